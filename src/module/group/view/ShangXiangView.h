#pragma once

#include "module/group/ui/GroupList.h"
#include "module/group/ui/GuildPage.h"
#include "toolkit/PictureLoads.h"

namespace game {

/** The guild's three events: two fights, and the offering of incense (shangxiang). */
class ShangXiangView final : public GuildPage {
public:
    explicit ShangXiangView(GroupView& root);

private:
    void showEvents();
    void showIncense();
    void onPicture(const Ref<Picture>& picture);
    void onSelected();
    void onButton();
    void offer();
    bool hasReward(int row) const;

    const Ref<GroupList> events;
    Ref<PictureLoads> loads; // null until the incense pane is first shown
    bool collects = false; // the selected event's button collects a reward
};

}
