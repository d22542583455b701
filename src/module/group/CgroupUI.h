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

    void onRequest(Event& event);
    void askForWelfare(const Value& request);
    void onWelfare(const Value& request, const MsgAnswer& answer);
    /** Passes the request on if the player agrees. */
    void confirm(const std::string& text, const Value& request, const std::vector<std::string>& options = {});
    void onConfirmed(const Value& request, const MsgAnswer& answer);
    void ask(
        const std::string& text, const Handler<const MsgAnswer&>& onAnswer, const std::vector<std::string>& options);
    void pass(const Value& request);

    void close();
    void showHelp();
    void showActivities();

    OnlyOne<CgroupUI> onlyOne { "CgroupUI" };
};

}
