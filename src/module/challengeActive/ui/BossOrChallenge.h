#pragma once

#include "app/CUi.h"
#include "module/challengeActive/rules/ActivityRules.h"

namespace game {

class ActivitySheet;
class ItemSelectTab;

/** Shows the activities of one city, or the guild activities, one at a time. */
class BossOrChallenge final : public CUi {
public:
    static BossOrChallenge& getInstance() { return single<BossOrChallenge>(); }
    BossOrChallenge();
    ~BossOrChallenge() override;

    void init() override;
    void release() override;
    void renew(const Value& lostTypes) override;

private:
    void build();
    void addControl(const Ref<DisplayObject>& control, Point place, const Handler<TouchEvent&>& onTapped);
    void addTabs();

    // Called in this order: each sends the request for the next.
    void onData(const Value& all);
    void onAttempts(const NoticeEvent& notice);
    void onRanking(const NoticeEvent& notice);

    void replaceSheet();
    void display();
    void step(int direction);
    void onTabTap();
    void showCostDetails();
    void challenge();
    void order(const char* type, const Value& fields = record());

    OnlyOne<BossOrChallenge> onlyOne { "这是一个单例类，如要使用请用getInstance()函数" };
    ActivityRules rules;
    Value table; // all activities
    std::vector<ActivityKind> kinds; // the kinds with a tab; empty while loading
    std::size_t kindIndex = 0;
    std::size_t position = 0;

    Ref<Sprite> page; // holds the layout, centred on the stage
    Ref<ActivitySheet> sheet;
    Ref<ItemSelectTab> tabs;
};

}
