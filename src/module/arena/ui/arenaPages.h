#pragma once

#include "arenaTiles.h"

namespace game {

// Both pages lie over the arena's first one, and their way back takes them off the screen.

/** The top of the ladder. A tapped row opens in its place. */
class ArenaListView final : public Sprite {
public:
    /** Takes the entries from the best down, and the player's node of generals. */
    ArenaListView(const std::vector<Value>& entries, const Value& node);

private:
    void onRowPress(TouchEvent& event) { pressPoint = event.stage; }
    void onArenaRankClick(std::size_t index, TouchEvent& event);
    void RefreshRankLine(std::size_t index);
    void goBack() { removeFromParent(); }

    const std::vector<Value> dataArr;
    const Value node;
    const Ref<Sprite> content = make<Sprite>();
    std::vector<Ref<ArenaRank>> arenaRankArr;
    Ref<ArenaRankDetail> arenaRankDetail;
    std::optional<Point> pressPoint;
};

/** One lord with his team. */
class ArenaDetailView final : public Sprite {
public:
    explicit ArenaDetailView(const Value& entry);

private:
    static Ref<CUserhead> cardOf(const Value& entry, int slot);
    void goBack() { removeFromParent(); }
};

}
