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

    /** The pages keep their data from one opening to the next, until the next login. */
    Ref<GroupView> rootView;

private:
    void onData(const Value& all);
    void makeRootView(const Value& configuration);
    void forgetLogin();
    void followMembership();
    void fetchPage();

    void onRequest(Event& event);
    void confirm(int box, const std::string& text, const Value& request, std::vector<std::string> options = {});
    void askForWelfare(const Value& request);
    void onAnswer(int box, const NoticeEvent& answer);
    void pass(const Value& request);

    void close();
    void showHelp();
    void showActivities();

    OnlyOne<CgroupUI> onlyOne { "CgroupUI" };
};

}
