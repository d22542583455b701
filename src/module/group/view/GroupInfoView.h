#pragma once

#include "module/group/ui/GroupList.h"
#include "module/group/ui/GuildPage.h"

namespace game {

/** A guild that is not the player's own. */
class GroupInfoView final : public GuildPage {
public:
    explicit GroupInfoView(GroupView& root);

    /** The page is empty until this guild's record arrives. */
    void open(const Value& guildId);
    /** Ignores the record of a guild that was shown before. */
    void take(const Value& guild);

private:
    void showPage();
    void apply();
    void hide();

    Value shownId;
    Value groupData;
    const Ref<GroupList> members;
};

}
