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
 * Plays as a player does: reads what is on the stage, painted texts too, waits for it and taps it. What is scrolled
 * away is not seen, but what lies beneath another screen is.
 */
class Eyes {
public:
    Eyes(App& app, Finger& finger)
        : app(app)
        , finger(finger)
    {
    }

    /** The middle of the topmost text that is this one, or else holds it; nothing when none shows. */
    std::optional<Point> find(const std::string& text) const;
    /** All that shows, the topmost first. */
    std::vector<std::string> texts() const;
    /** The middle of an object without a text, by its name. */
    std::optional<Point> findNamed(const std::string& name) const
    {
        return findIn(*app.stage, [&](const DisplayObject& object) { return object.name == name; });
    }
    bool see(const std::string& text) const { return find(text).has_value(); }

    /** Lets time pass until the text shows. */
    bool waitFor(const std::string& text, int seconds = 30)
    {
        for (int tenths = 0; tenths < seconds * 10 && !see(text); ++tenths)
            app.step(100);
        return see(text);
    }
    /** False when there is nothing to tap. */
    bool tap(const std::string& text, int seconds = 30)
    {
        if (!waitFor(text, seconds))
            return false;
        finger.tap(*find(text));
        app.step(100);
        return true;
    }

    /** Writes into the field that stands so far right of its label, in place of what is there. */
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

    /** What the player sees now, in build/pictures. */
    void save(const std::string& name) const
    {
        const std::filesystem::path path("build/pictures/" + name + ".png");
        std::filesystem::create_directories(path.parent_path());
        if (window)
            window->draw();
        (window ? window->picture() : stagePicture())->savePng(path);
    }
    Ref<Window> window; // pictures show the map only with one; not the app's, which would draw every frame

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
