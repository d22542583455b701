#pragma once

#include "game.h"
#include "runtime/core/App.h"
#include "runtime/display/Canvas.h"
#include "runtime/display/Picture.h"
#include "runtime/input/Finger.h"
#include "runtime/system/Window.h"
#include "runtime/text/InputField.h"
#include "runtime/text/TextField.h"
#include "toolkit/LabelledButton.h"

#include <filesystem>

namespace game {

/**
 * Acts as a player: reads the texts on the stage, including painted ones, waits for them and taps them. It doesn't see
 * what is scrolled out of view, but does see what another screen covers.
 */
class Eyes {
public:
    /** From now on, pictures record the texts that are painted into them. */
    Eyes(App& app, Finger& finger);

    /** The centre of the topmost text that equals `text`, or else contains it; empty if there is none. */
    std::optional<Point> find(const std::string& text) const;
    /** All visible texts, the topmost first. */
    std::vector<std::string> texts() const;
    /** The centre of the topmost visible object with this name. */
    std::optional<Point> findNamed(const std::string& name) const
    {
        return findIn(*app.stage, [&](const DisplayObject& object) { return object.name == name; });
    }
    bool see(const std::string& text) const { return find(text).has_value(); }

    /** Steps the clock until the text is visible. */
    bool waitFor(const std::string& text, int seconds = 30)
    {
        for (int tenths = 0; tenths < seconds * 10 && !see(text); ++tenths)
            app.step(100);
        return see(text);
    }
    /** Waits for the text and taps it. Returns false if it doesn't appear. */
    bool tap(const std::string& text, int seconds = 30)
    {
        if (!waitFor(text, seconds))
            return false;
        finger.tap(*find(text));
        app.step(100);
        return true;
    }

    /** Replaces the text of the input field that is `distance` pixels to the right of the label. */
    bool write(const std::string& label, const std::string& text, double distance = 180)
    {
        const auto place = find(label);
        if (!place)
            return false;
        finger.tap({ place->x + distance, place->y });
        auto* field = dynamic_cast<InputField*>(app.stage->focus().get());
        if (!field)
            return false;
        field->selectAll();
        field->type(text);
        return true;
    }

    /** Saves a screenshot in build/pictures. */
    void save(const std::string& name) const
    {
        const std::filesystem::path path("build/pictures/" + name + ".png");
        std::filesystem::create_directories(path.parent_path());
        if (window)
            window->draw();
        (window ? window->picture() : stagePicture())->savePng(path);
    }
    Ref<Window> window; // needed for screenshots of the map; not `app.window`, which draws every frame

private:
    Ref<Picture> stagePicture() const
    {
        const auto& stage = *app.stage;
        const auto picture = make<Picture>(stage.stageWidth(), stage.stageHeight(), false, 0xFF000000);
        Canvas(*picture, { .a = stage.scale(), .d = stage.scale() }).drawContent(stage);
        return picture;
    }

    template <class Test> static std::optional<Point> findIn(const DisplayObject& object, const Test& isWanted)
    {
        if (!object.isSeen())
            return {};
        if (isWanted(object)) {
            const auto area = object.bounds();
            return object.toStage({ area.x + area.width / 2, area.y + area.height / 2 });
        }
        const auto* sprite = dynamic_cast<const Sprite*>(&object);
        if (!sprite)
            return {};
        const auto& children = sprite->children();
        for (auto child = children.rbegin(); child != children.rend(); ++child) // the topmost first
            if (const auto place = findIn(**child, isWanted))
                return place;
        return {};
    }

    App& app;
    Finger& finger;
};

}
