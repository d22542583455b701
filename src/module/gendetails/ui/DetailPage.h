#pragma once

#include "module/gendetails/rules/ShownGeneral.h"
#include "toolkit/UIMakerFunction.h"

namespace game {

/** An area that opens at a level. Below that, a tip in its place names the level. */
struct LevelGate {
    const char* area;
    const char* tip;
    const char* setting; // the level, in pubinfo
    const char* textKey;
    const char* help = nullptr; // a button that stands beside the tip, or else at its own place
    Point helpPlace = {};
};

/** One tab, built from its layout, with its controls and its text rows by key. */
class DetailPage final : public Sprite {
public:
    struct TextRow {
        Ref<TextField> field;
        std::optional<Point> center;
        bool diebao;
    };

    DetailPage(const LayoutRow& layout, const UIMakerFunction::ClickFunction& onTapped);

    template <class Class = DisplayObject> Class& get(const std::string& key) const { return controls.get<Class>(key); }
    /** Takes markup, and centres it in the row's band. A key that the tab lacks does nothing. */
    void write(const std::string& key, const std::string& text) const;
    /** Shows the area or its tip; neither for a general whom it doesn't concern. */
    void showGated(const LevelGate& gate, const ShownGeneral& general, bool isConcerned = true) const;

    std::map<std::string, TextRow> texts;

private:
    void GetShowLimit(const LayoutRow& row);

    Controls controls;
};

}
