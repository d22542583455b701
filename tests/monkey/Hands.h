/*
 * Turns random choices into touches and key presses on the app's stage. Taps, drags and pinches go
 * through two fingers, and typing goes through a keyboard that writes into the focused field.
 * Longer gestures step the app between their moves, so the game runs on while the fingers are
 * down. Each event is attempted on its own, so a release still follows a press that failed.
 */
#pragma once

#include "Dice.h"
#include "Targets.h"

#include "runtime/core/Log.h"
#include "runtime/input/Finger.h"
#include "runtime/input/Keyboard.h"

namespace game {

/** A careless player's two fingers and his keys. As in the real loop, an error is logged and ends only its event. */
class Hands {
public:
    explicit Hands(Dice& dice)
        : dice(dice)
    {
    }

    /* Without a time to hold, press and release come at the same moment of the clock. */
    void tap(Point place, double held = 0)
    {
        attempt([&] { first.press(place); });
        if (held > 0)
            app().step(held);
        attempt([&] { first.release(place); });
    }

    void drag(Point from, Point to) { draw({ { first, from, to } }); }
    void pinch()
    {
        /* The fingers start or end 80 apart around (480, 320), one on each side, so they never
           cross. */
        const Point left = dice.in({ 60, 150, 200, 300 }), right = dice.in({ 700, 150, 200, 300 });
        if (dice.oneIn(2))
            draw({ { first, left, { 440, 320 } }, { second, right, { 520, 320 } } });
        else
            draw({ { first, { 440, 320 }, left }, { second, { 520, 320 }, right } });
    }
    /* Strokes that end where they begin keep both fingers down together for at least 140 ms. */
    void tapBoth(Point one, Point other) { draw({ { first, one, one }, { second, other, other } }); }

    void press(int key)
    {
        attempt([&] { keyboard.press({ .code = key }); });
        attempt([&] { keyboard.release({ .code = key }); });
    }

    bool canType() const { return bool(keyboard.field()); }
    /* Needs a focused field, so canType() must be true before the call. */
    void type()
    {
        static const std::vector<std::string> texts { "1", "3", "12", "500", "0", "-1", "99999999999999999999", "1001",
            "abc123", "关羽", "天下", "桃园结义", " ", "<b>&amp;</font><a href='event:x'>", "a|b@c.d-e", "\"\\'%s{0}",
            "😀", std::string(300, 'w') };
        /* Three times in four the new text replaces the old one; otherwise it is added to it. */
        if (!dice.oneIn(4))
            keyboard.field()->selectAll();
        attempt([&] { keyboard.type(dice.oneOf(texts)); });
        if (dice.oneIn(3))
            press(dice.oneOf(std::array { KeyEvent::enter, KeyEvent::backspace, KeyEvent::tab, KeyEvent::left }));
    }

private:
    struct Stroke {
        Finger& finger;
        Point from, to;
    };

    void draw(const std::vector<Stroke>& strokes)
    {
        for (const auto& stroke : strokes)
            attempt([&] { stroke.finger.press(stroke.from); });
        /* Two to six steps of 70 ms each. With two, a drag from 0 to 100 passes 50 and ends at
           100, so the release adds no jump. */
        const int steps = 2 + dice.below(5);
        for (int step = 1; step <= steps; ++step) {
            /* Both fingers move before the app steps, so the game sees them advance together. */
            for (const auto& stroke : strokes) {
                const Point place { std::lerp(stroke.from.x, stroke.to.x, double(step) / steps),
                    std::lerp(stroke.from.y, stroke.to.y, double(step) / steps) };
                attempt([&] { stroke.finger.move(place); });
            }
            app().step(70);
        }
        for (const auto& stroke : strokes)
            attempt([&] { stroke.finger.release(stroke.to); });
    }

    /* Shared with the caller, so one seed decides the whole sequence of choices; it must outlive
       this object. */
    Dice& dice;
    Finger first { app().stage, 0 }, second { app().stage, 1 };
    Keyboard keyboard { app().stage };
};

}
