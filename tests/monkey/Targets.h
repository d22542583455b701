/*
 * Lists what can be tapped at this moment by walking the display tree down from the stage, and
 * adds the cities from the map's own data. On the way down, collect hands each child the nearest
 * listener, the placement, the visible area and the screen's name, and add makes a named target of
 * what it finds. Whether something covers a target is left to isReachable, which asks the stage
 * what a touch would hit. The listener pointers own nothing, so a list should be used before the
 * app steps on.
 */
#pragma once

#include "app/ModuleName.h"
#include "app/View.h"
#include "map/CityView.h"
#include "map/MapContain.h"
#include "module/map/CCityDB.h"
#include "module/map/ui/CMap.h"
#include "runtime/display/Bitmap.h"
#include "runtime/display/Writings.h"
#include "runtime/text/InputField.h"

namespace game {

inline std::string textOf(Point place) { return std::to_string(int(place.x)) + ',' + std::to_string(int(place.y)); }

/** Something worth a tap. Its name is the same whenever it shows again. */
struct Target {
    std::string name;
    Rectangle area;
    bool isText = false;
    const DisplayObject* listener = nullptr; // none for a city

    /** Parts of it may do different things. */
    bool isWide() const { return area.width > 200 || area.height > 120; }

    Point middle() const { return { area.x + area.width / 2, area.y + area.height / 2 }; }
};

/** Finds the texts, pictures, listeners and cities that show on the screens that take touches. */
class Targets {
public:
    static std::vector<Target> now()
    {
        Targets targets;
        targets.collect(stage(), nullptr, {}, wholeStage(), "");
        targets.collectCities();
        return std::move(targets.found);
    }

    // Divided by the scale, because targets are measured in the stage's own units and not in
    // pixels.
    static Rectangle wholeStage()
    {
        return { 0, 0, stage().stageWidth() / stage().scale(), stage().stageHeight() / stage().scale() };
    }

    /** Nothing but the map would hear of a touch there. */
    static bool isOverMap(Point place)
    {
        for (const auto* touched = stage().touched(place); touched; touched = touched->parent())
            if (listens(*touched))
                return false;
        return CMap::getInstance().takesTouches();
    }

    /** Nothing covers it. This takes long, so ask only about those that are to be tapped. */
    static bool isReachable(const Target& target)
    {
        if (!target.listener)
            return isOverMap(target.middle());
        // A touch hits the innermost object, so the listener is sought among its parents.
        const DisplayObject* touched = stage().touched(target.middle());
        while (touched && touched != target.listener)
            touched = touched->parent();
        return touched || (target.isWide() && !target.isText); // a cover shows beside its panel
    }

private:
    static Stage& stage() { return *app().stage; }

    static bool listens(const DisplayObject& object)
    {
        // Counted as listeners, these two would make everything on the stage a target and hide the
        // map from isOverMap.
        if (&object == &stage() || &object == stage().childAt(0).get()) // these hear of what nobody else takes
            return false;
        return object.onTap.isHeard() || object.onPress.isHeard() || object.onRelease.isHeard()
            || dynamic_cast<const InputField*>(&object);
    }

    /** The listener is the nearest object from this one upwards that hears of touches. */
    void collect(const DisplayObject& object, const DisplayObject* listener, const Matrix& outerPlace, Rectangle seen,
        std::string screen)
    {
        if (!object.isSeen())
            return;
        if (const auto* layer = dynamic_cast<const ViewContain*>(&object)) {
            // Only the active view of a layer is searched, and none if the layer keeps touches
            // from its children. The screen's name is passed by value, so it reaches what lies
            // below but not the neighbouring layers.
            const auto item = layer->GetCurrentActiveViewItem();
            if (!item || !layer->mouseChildren)
                return;
            screen = item->name;
        }
        const auto place = object.placement().then(outerPlace);
        // Clips add up on the way down. What is scrolled out of sight ends with an empty area, and
        // add drops it.
        if (object.clipRectangle)
            seen = seen.overlap(place.apply(*object.clipRectangle));
        if (listens(object))
            listener = &object;
        const auto note = [&](const std::string& text, const Rectangle& own) {
            add(screen, text, place.apply(own).overlap(seen), listener);
        };

        const auto* field = dynamic_cast<const TextField*>(&object);
        const auto* bitmap = dynamic_cast<const Bitmap*>(&object);
        // A field that listens itself is noted without its text, which may change, and so gets its
        // name from its position.
        if (field || bitmap || listener == &object)
            note(field && listener != &object ? field->text() : "", object.bounds());
        if (bitmap && bitmap->picture)
            for (const auto& [text, area] : Writings::of(*bitmap->picture))
                note(text, area);
        if (const auto* sprite = dynamic_cast<const Sprite*>(&object))
            for (const auto& child : sprite->children())
                collect(*child, listener, place, seen, screen);
    }

    void add(const std::string& screen, std::string text, const Rectangle& area, const DisplayObject* listener)
    {
        if (!listener || area.isEmpty())
            return;
        // Decided before the digits go, so "120" still counts as text although its name will be a
        // position.
        Target target { .area = area, .isText = !text.empty(), .listener = listener };
        // Without digits a counter keeps its name while it runs, and Monkey does not take its
        // change for the effect of a tap.
        std::erase_if(text, [](char letter) { return letter >= '0' && letter <= '9'; });
        // Rounded down to steps of 20, so that a small shift seldom changes the name: a middle at
        // 133,47 gives "120,40".
        if (text.empty())
            text = std::to_string(int(target.middle().x) / 20 * 20) + ','
                + std::to_string(int(target.middle().y) / 20 * 20);
        target.name = screen + ':' + text.substr(0, 24);
        found.push_back(target);
    }

    void collectCities()
    {
        const auto& map = CMap::getInstance();
        if (!map.isReady || !map.mapContain || !map.takesTouches())
            return;
        // The prefix keeps the tries of a city on the normal map apart from those made while one
        // is to be picked.
        const auto* mode = switchMap::getInstance().type == switchMap::MAPTYPE_NORMAL ? "map:" : "pick:";
        for (const auto& [key, city] : CCityDB::getInstance().cityData.fields())
            if (const auto view = map.mapContain->cityViewHashMap.get(CityVo::getID(key.toText()))) {
                // toStage gives pixels here, so the point is divided by the scale. The 4 by 4 area
                // puts the target's middle exactly on it.
                const auto pixel = view->toStage({ 0, -12 });
                const Point gate { pixel.x / stage().scale(), pixel.y / stage().scale() };
                if (wholeStage().contains(gate))
                    found.push_back({ mode + key.toText(), { gate.x - 2, gate.y - 2, 4, 4 } });
            }
    }

    std::vector<Target> found;
};

}
