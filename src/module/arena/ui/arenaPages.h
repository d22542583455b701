#pragma once

#include "arenaTiles.h"

namespace game {

// Both pages open on top of the arena's main page. Their back button removes them.

/** The rank list of the best lords. A tapped row is replaced by its detailed form. */
class ArenaListView final : public Sprite {
public:
    /** `entries` has the best lord first; `node` is the root of the player's generals. */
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

/** Shows one lord and his team. */
class ArenaDetailView final : public Sprite {
public:
    explicit ArenaDetailView(const Value& entry);

private:
    static Ref<CUserhead> cardOf(const Value& entry, int slot);
    void goBack() { removeFromParent(); }
};

}
