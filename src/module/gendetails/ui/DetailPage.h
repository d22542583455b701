#pragma once

#include "module/gendetails/rules/ShownGeneral.h"
#include "toolkit/UIMakerFunction.h"

namespace game {

/** An area that is unlocked at a general's level. Below that level, a tip that names the level replaces it. */
struct LevelGate {
    const char* area;
    const char* tip;
    const char* setting; // the level's name in "pubinfo"
    const char* textKey;
    const char* help = nullptr; // a button: beside the tip while locked, else at `helpPlace`
    Point helpPlace = {};
};

/** One tab, built from its layout, with its controls and its text rows by key. */
class DetailPage final : public Sprite {
public:
    struct TextRow {
        Ref<TextField> field;
        std::optional<Point> center;
        bool diebao;
        double top;
    };

    DetailPage(const LayoutRow& layout, const UIMakerFunction::ClickFunction& onTapped);

    template <class Class = DisplayObject> Class& get(const std::string& key) const { return controls.get<Class>(key); }
    /** Sets a text row's markup, and centres it if the row has a band. An unknown key is ignored. */
    void write(const std::string& key, const std::string& text) const;
    /** Shows the area or its tip; neither if `isConcerned` is false. */
    void showGated(const LevelGate& gate, const ShownGeneral& general, bool isConcerned = true) const;

    std::map<std::string, TextRow> texts;

private:
    void GetShowLimit(const LayoutRow& row);

    Controls controls;
};

}
