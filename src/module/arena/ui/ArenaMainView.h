#pragma once

#include "arenaTiles.h"

namespace game {

class Countdown;
class ScreenFrame;

/** The arena's main page: the opponents at the top, the player's rank and team below. */
class ArenaMainView final : public Sprite {
public:
    ArenaMainView();
    ~ArenaMainView() override;

    /** `generalsNode` is the live player data, so later updates change it in place. `rewardPeriod` is in seconds. */
    void setData(const Value& generalsNode, int rewardPeriod);

    void RefreshArenaMainUI(bool isFull);
    void RefreshMyGens();
    void RefreshFailtime();
    void RefreshRewardtime();
    void RefreshRankuser(const Value& entries);
    bool hasNoOpponents() const { return rankuserData.empty(); }

    /** Hides the selection's frame and buttons, but keeps the selected indices. */
    void hideSelection();

private:
    void paintFixedParts(ScreenFrame& frame);
    void addStanding();
    void addOpponents();
    void addTeam();
    void addControl(Sprite& parent, const Ref<DisplayObject>& control, const char* order, const Rectangle& area);
    Ref<button> addButton(const char* order, const char* labelKey, const Rectangle& area);
    Ref<Countdown> addCountdown(const char* name, bool hasHours, Point place);
    Ref<ValueBand> addText(const Rectangle& band);

    void showCoolDown(bool isShown);
    void hideOpponentButtons();
    void OnClickRankhead(std::size_t index, TouchEvent& event);
    void OnClickMygens(int slot, TouchEvent& event);
    void OnClickArenaBut(const char* order);
    Value teamFields() const;

    Value node;
    int rewardCountdown = 0; // seconds from one reward to the next
    std::vector<Value> rankuserData;
    std::optional<std::size_t> nowSelectUserIndex;
    int nowSelectIndex = -1; // the selected slot of the team; -1 for none

    const Ref<Sprite> page = make<Sprite>(); // holds the layout, centred on the stage
    Ref<ValueBand> rankText, powerText, fightsText, noRankText;
    Ref<Countdown> rewardTimer, failCountdown;
    Ref<DisplayObject> speedUp;
    std::vector<Ref<CUserhead>> tiles;
    Ref<button> fightButton, checkButton, despiseButton;
    std::vector<Ref<ArenaRankHead>> slots;
    const Ref<Sprite> selectionFrame = make<Sprite>();
};

}
