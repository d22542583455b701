#pragma once

#include "module/group/ui/GroupList.h"
#include "module/group/ui/GuildPage.h"

namespace game {

/** A guild that is not the player's own. */
class GroupInfoView final : public GuildPage {
public:
    explicit GroupInfoView(GroupView& root);

    /** The page is empty while `groupData` is absent. */
    void showPage();

    Value groupData;

private:
    void apply();
    void hide();

    const Ref<GroupList> members;
};

}
