/*
 * Plays the running app by weighted chance and learns from what its taps do. A tap compares the
 * targets on the stage before and after it; the counts of tries and effects steer later choices,
 * and the taps that worked build up the current route. When a screen or request turns up, the
 * route is stored under its name unless a shorter one is known. goToRarePlace starts a new route,
 * so the map must be in front when it is called; move then goes on from wherever that has led.
 */
#pragma once

#include "Hands.h"

#include "app/baseInfo.h"
#include "support/MenuTaps.h"

#include <set>

namespace game {

/**
 * Plays at random, and prefers what it has seldom tried. It remembers the shortest row of taps that has led from the
 * map to each screen and request, and goes there again to try what lies beyond.
 */
class Monkey {
public:
    Monkey(std::uint32_t seed, std::function<void(const std::string&)> tell)
        : dice(seed)
        , tell(std::move(tell))
    {
    }

    std::set<std::string> screens, requests; // that it has reached
    int moves = 0;

    void noteRequest(const std::string& type)
    {
        requests.insert(type);
        reach("request " + type);
    }

    /** From the map, as far as the remembered taps still lead. */
    void goToRarePlace()
    {
        route.clear();
        if (dice.oneIn(15))
            return;
        if (places.empty() || dice.oneIn(2))
            return goThroughADoor();
        // The weight falls with the visits and with the moves made among the same windows. A place
        // with 1 visit and 0 moves weighs 1 / 1 / 20 = 0.05, one with 4 visits and 60 moves 1 / 4
        // / 80 = 0.003.
        auto& [name, place] = dice.weighted(
            places, [&](const auto& one) { return 1 / one.second.visits / (20 + movesIn[one.second.windows]); });
        place.visits += 1;
        tell("goes to " + name);
        // A copy, because a tap may reach this very place again and replace place.route during the
        // loop.
        for (const auto& step : Route(place.route)) {
            const auto targets = Targets::now();
            const auto isThere = [&](const Target& one) { return one.name == step.name && one.area.contains(step.at); };
            const auto named = std::ranges::find(targets, step.name, &Target::name);
            // Moved means that the name is on the stage, but nowhere over the remembered point. If
            // the name is missing altogether, the old point is tapped all the same.
            const bool hasMoved = named != targets.end() && std::ranges::none_of(targets, isThere);
            tap({ step.name, hasMoved ? named->middle() : step.at }, 700);
        }
    }

    void move()
    {
        ++moves;
        ++movesIn[windows()];
        // Typing does not end the move: a kind below 70 also passes the next test, so a tap
        // follows.
        const int kind = dice.below(100);
        if (hands.canType() && kind < 70) {
            tell("types");
            hands.type();
        }
        if (kind < 82)
            tap(choose(Targets::now()), pause());
        else if (kind < 88)
            tap(anywhere(), pause());
        else
            fidget();
    }

    /** It has played much more among these windows than elsewhere. */
    bool isBored() { return dice.fraction() < 2.0 * movesIn[windows()] / (moves + 200); }

    /** The open screens, without those that come with the map. */
    static std::string windows()
    {
        // Left out so that the bare map gives an empty string, which WayOn requires for an
        // arrival.
        static const std::set<std::string> usual { ModuleName::map, ModuleName::mainuibtn, ModuleName::mainuimsg,
            ModuleName::MsgLine, ModuleName::clickring, ModuleName::getWorld };
        std::string names;
        for (const auto& [name, row] : baseInfo::MODULE_MAP())
            if (View::getInstance().isShown(name) && !usual.contains(name))
                names += name + ' ';
        return names;
    }

    // Must stay before hands, which is initialised with it.
    Dice dice;
    Hands hands { dice };

private:
    struct Tap {
        std::string name; // of the target
        Point at;
    };
    using Route = std::vector<Tap>;

    // Visits start at 1, so the weight never divides by zero. They grow by 1 for a trip and by 0.1
    // for an arrival.
    struct Place {
        Route route;
        std::string windows;
        double visits = 1;
    };

    struct Tries {
        int all = 0;
        int withEffect = 0;
    };

    int pause() { return dice.oneOf(std::array { 1, 10, 70, 200, 400, 400, 700, 700, 700, 1500 }); }

    Tap choose(std::vector<Target> targets)
    {
        // An untried short text scores 0.5, a target without text 0.2, a longer text 0.05. After
        // three tries a short text scores 3.5 / 4^1.3 = 0.58 if all had an effect, and 0.08 if
        // none had. With the exponent above 1, even a target that always works fades in the end.
        const auto interest = [&](const Target& one) {
            const auto [all, withEffect] = tries[one.name];
            const bool isLabel = one.isText && one.area.width < 130;
            const double hope = isLabel ? 1 : one.isText ? 0.1 : 0.4;
            return (withEffect + 0.5) / std::pow(all + 1, 1.3) * (leadsBack(one) ? 0.2 : hope);
        };
        while (!targets.empty()) {
            auto& target = dice.weighted(targets, interest);
            if (Targets::isReachable(target))
                return { target.name, target.isWide() || dice.oneIn(5) ? dice.in(target.area) : target.middle() };
            // Copied out before erase_if moves the targets about. Dropping the whole listener one
            // time in three leaves its other parts a chance, yet lets the loop end. Cities have no
            // listener and so go all together.
            const auto* covered = target.listener;
            if (dice.oneIn(3))
                std::erase_if(targets, [&](const Target& one) { return one.listener == covered; });
        }
        return anywhere();
    }

    Tap anywhere() { return { "anywhere", dice.in(Targets::wholeStage()) }; }

    /** Taps the capital, a city or any button, and then always something that has just appeared. */
    void goThroughADoor()
    {
        auto targets = Targets::now();
        // Half the draws want the capital. Without its button on the stage they fall through to
        // the cities, which are the targets without a listener.
        const int door = dice.below(10);
        const auto capital = MainUIBtn::getInstance().menu ? MenuTaps::button("Capital") : nullptr;
        if (door < 5 && capital && capital->isOnStage())
            targets = { { "capital", areaOf(*capital), false, capital.get() } };
        else if (door < 8)
            std::erase_if(targets, [](const Target& one) { return one.listener; });
        // Goes on only through names that were not there before the last tap, and stops when a tap
        // brings nothing new.
        for (int depth = 0; depth < 5 && !targets.empty(); ++depth) {
            const auto before = namesOfTargets();
            tap(choose(targets), 700);
            targets = Targets::now();
            std::erase_if(targets,
                [&](const Target& one) { return one.isWide() || leadsBack(one) || before.contains(one.name); });
        }
    }

    static bool leadsBack(const Target& target) { return target.area.x < 40 && target.area.y < 40 && !target.isWide(); }

    static Rectangle areaOf(const DisplayObject& object)
    {
        const auto corner = object.toStage({ object.bounds().x, object.bounds().y });
        return { corner.x, corner.y, object.width(), object.height() };
    }

    static std::set<std::string> namesOfTargets()
    {
        std::set<std::string> names;
        for (const auto& target : Targets::now())
            names.insert(target.name);
        return names;
    }

    void tap(const Tap& tap, int milliseconds)
    {
        tell("taps " + tap.name + " at " + textOf(tap.at));
        const auto before = namesOfTargets();
        // Added before the finger goes down, so that a request noted during the tap is stored with
        // the tap that caused it.
        route.push_back(tap);
        hands.tap(tap.at, dice.oneIn(15) ? pause() : 0);
        if (dice.oneIn(25))
            hands.tap(tap.at);
        app().step(milliseconds);
        const auto after = namesOfTargets();
        const bool hasEffect = after != before || hands.canType();
        tries[tap.name].all += 1;
        tries[tap.name].withEffect += hasEffect;
        // After 200 ms or less the effect may still be on its way, so such a tap stays in the
        // route.
        if (!hasEffect && milliseconds > 200)
            route.pop_back();
        else
            noteScreens(after.size());
    }

    // Nothing done here enters the route. A place first reached after a drag is remembered by its
    // taps alone.
    void fidget()
    {
        const auto targets = Targets::now();
        const Point one = choose(targets).at, other = choose(targets).at;
        const int kind = dice.below(24);
        if (kind < 14) {
            tell("drags");
            const double way = dice.below(800) - 400;
            hands.drag(one, dice.oneIn(2) ? Point { one.x + way, one.y } : Point { one.x, one.y + way });
        } else if (kind < 18) {
            tell("taps with two fingers");
            hands.tapBoth(one, other);
        } else if (kind < 20) {
            tell("presses the back key");
            hands.press(KeyEvent::back);
        } else if (kind < 22) {
            tell("pinches");
            hands.pinch();
        } else {
            tell("waits");
            app().step(8000);
        }
        app().step(pause());
    }

    /** The number of targets tells the pages of one screen apart. */
    void noteScreens(std::size_t targets)
    {
        for (const auto& [name, row] : baseInfo::MODULE_MAP())
            if (View::getInstance().isShown(name))
                screens.insert(name);
        // Squaring gives two classes for each doubling, so small changes keep the name: 8 to 11
        // targets give 7, 12 to 15 give 8, 16 to 22 give 9.
        reach(windows() + "with " + std::to_string(std::bit_width(targets * targets)));
    }

    void reach(const std::string& name)
    {
        constexpr std::size_t longestRoute = 25;
        if (route.size() > longestRoute)
            return;
        const auto [found, isNew] = places.try_emplace(name, Place { route, windows() });
        auto& place = found->second;
        place.visits += 0.1;
        // An equally long route also replaces the old one, so the newest of the shortest is kept.
        if (route.size() <= place.route.size())
            place.route = route;
    }

    std::function<void(const std::string&)> tell;
    std::map<std::string, Tries> tries; // by target
    std::map<std::string, Place> places;
    // With 100 moves among these windows and 400 in all, isBored is true with a chance of 2 * 100
    // / 600, or one in three.
    std::map<std::string, int> movesIn; // by the open windows
    Route route; // since it left the map
};

}
