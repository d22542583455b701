#pragma once

#include "ItemFly.h"

#include "runtime/core/App.h"
#include "services/BaseCfg.h"

namespace game {

/**
 * Animates display objects to an exact position, size and opacity. Its records are pooled: take one, register it, and
 * give it back at the end of the flight. No screen uses it today: what flies is moved by `fly`.
 */
class TweenFly final : public Object {
public:
    static constexpr std::uint32_t TYPE_EASING = 1;
    static constexpr std::uint32_t TYPE_UNIFORM = 2;

    static TweenFly& getInstance() { return single<TweenFly>(); }

    TweenFly();

    /** The previous user's settings are still in it, except for objects and the end function. */
    Ref<ItemFly> getItem();
    /** Starts a flight. A record that flies already, or lacks its objects, is left alone. */
    void registerFly(std::uint32_t id);
    /** Gives a record back. A flight that is under way ends where it is. */
    void disposeFly(std::uint32_t id);

private:
    void onEnterFrame();
    void addItem();

    static constexpr int defaultItemPoolLength = 5;

    OnlyOne<TweenFly> onlyOne { BaseCfg::SINGLETON_MSG };
    std::vector<Ref<ItemFly>> _flyItemPoolVct;
    std::vector<std::uint32_t> _unlockItemIDVct;
    std::vector<std::uint32_t> _lockingItemIDVct;
    std::vector<std::uint32_t> _activeItemIDVct;
};

}
