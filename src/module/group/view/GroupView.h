#pragma once

#include "game.h"
#include "runtime/display/Sprite.h"
#include "words/words.h"

namespace game {

class AllGroupView;
class GroupInfoView;
class MyGroupView;

/**
 * Shows one of the guild's three pages and holds their shared data. Their requests to the module are dispatched as
 * `UIEvent`s.
 */
class GroupView final : public Sprite {
public:
    GroupView(const Value& groupCfg, const Value& myGroup);
    ~GroupView() override;

    // `show` false closes the page; `notify` then opens the page that follows it (see `hideHandler`).
    void showAllGroupUI(bool show = true, bool notify = true);
    void showMyGroupUI(bool show = true, bool notify = true);
    /** Shows another guild's page, which is empty until the guild's record arrives. */
    void showGroupInfoUI(const Value& guildId);
    /** Opens the page that follows the closed one, or closes the screen. */
    void hideHandler(const Sprite& left);

    void close();
    /** The request's `name` is its type. */
    void phpHnadler(const Value& request);
    void goToHelp();
    void gotoHuoDong(const std::string& eventType);

    /** Hands a guild's record to the page that shows this guild. The player stays on the page where he is. */
    void setGangMemberList(const Value& guild);
    void closeDialogs() const;

    std::string ownGuildId() const { return isSet(myGroup["groupID"]) ? myGroup["groupID"].toText() : ""; }
    bool isOwnGuild(const Value& id) const { return !ownGuildId().empty() && id.toText() == ownGuildId(); }
    int ownPost() const { return myGroup["post"].toInt(); }

    Value groupCfg; // the guilds' configuration
    Value myGroup; // the player's membership
    Value userData8; // root "8" of the player's data, with the attempts at the guild's events

    const Ref<AllGroupView> _allGroupUI;
    const Ref<MyGroupView> _myGroupUI;
    const Ref<GroupInfoView> _groupInfoUI;
};

}
