#pragma once

#include "game.h"
#include "runtime/display/Sprite.h"

namespace game {

class AllGroupView;
class GroupInfoView;
class MyGroupView;

/**
 * Shows one of the guild's three pages and holds what they share. All that they want of the module leaves it as a
 * `UIEvent`.
 */
class GroupView final : public Sprite {
public:
    GroupView(const Value& groupCfg, const Value& myGroup);
    ~GroupView() override;

    // Without `show`, the page is left; with `notify`, the one that follows it comes.
    void showAllGroupUI(bool show = true, bool notify = true);
    void showMyGroupUI(bool show = true, bool notify = true);
    void showGroupInfoUI();
    /** Chooses what follows a page that was left. */
    void hideHandler(const Sprite& left);

    void close();
    /** The request's `name` is its type. */
    void phpHnadler(const Value& request);
    void goToHelp();
    void gotoHuoDong(const std::string& eventType);

    /** Shows a guild's record on the own page or on that of other guilds. */
    void setGangMemberList(const Value& guild);

    std::string ownGuildId() const { return myGroup["groupID"].toText(); }
    bool isOwnGuild(const Value& id) const { return !ownGuildId().empty() && id.toText() == ownGuildId(); }
    int ownPost() const { return myGroup["post"].toInt(); }

    Value groupCfg; // the guilds' configuration
    Value myGroup; // the player's membership
    Value userData8; // holds his records of the guild's events

    const Ref<AllGroupView> _allGroupUI;
    const Ref<MyGroupView> _myGroupUI;
    const Ref<GroupInfoView> _groupInfoUI;
};

}
