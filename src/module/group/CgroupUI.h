#pragma once

#include "app/CUi.h"
#include "runtime/core/App.h"

namespace game {

class GroupView;

/** Hosts the guild's pages, and asks for confirmation before a request that is irreversible or costs money. */
class CgroupUI final : public CUi {
public:
    static CgroupUI& getInstance() { return single<CgroupUI>(); }

    CgroupUI();
    ~CgroupUI() override;

    void init() override;
    void renew(const Value& lostTypes) override;

    /** The pages keep their data from one opening to the next, until the next login. */
    Ref<GroupView> rootView;

private:
    void onData(const Value& all);
    void makeRootView(const Value& configuration);
    void forgetLogin();
    void followMembership();
    /** The player's guild, or the list of guilds if he has none. */
    void showFirstPage();

    void onRequest(Event& event);
    void prepareWelfare(const Value& request);
    /** Asks once for all taps until then: another answer may free the screen for a second tap. */
    void askForWelfare(const Value& request, int question);
    void onWelfare(const Value& request, const MsgAnswer& answer);
    /** Passes the request on if the player agrees. */
    void confirm(const std::string& text, const Value& request, const std::vector<std::string>& options = {});
    /** `onSure` is not called once the player has left the guild in which he was asked. */
    void ask(const std::string& text, const Handler<const MsgAnswer&>& onSure, const std::vector<std::string>& options);
    void onAnswer(const std::string& guild, const Handler<const MsgAnswer&>& onSure, const MsgAnswer& answer);
    void pass(const Value& request);

    void close();
    void showHelp();
    void showActivities();

    std::string guildId; // the player's guild; empty for none
    int welfareQuestions = 0; // how many have been asked

    OnlyOne<CgroupUI> onlyOne { "CgroupUI" };
};

}
