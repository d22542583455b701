#pragma once

#include "app/BasePatterns.h"

namespace game {

/** A column of sections below their headers. A tap on a header unfolds its section and folds the open one. */
class Accordion final : public Sprite {
public:
    static constexpr int headerHeight = 50;

    explicit Accordion(Point size);

    void addContent(const std::string& title, const Ref<DisplayObject>& content);

    int numItems() const { return static_cast<int>(sections.size()); }
    /** -1 until the first tap. */
    int selectedIndex() const { return selected; }
    double contentHeight() const { return size.y - numItems() * headerHeight; }
    const Ref<Sprite>& getHeaderAt(int index) const { return sections.at(index).header; }
    const Ref<DisplayObject>& getContentAt(int index) const { return sections.at(index).content; }

private:
    struct Section {
        Ref<Sprite> header;
        Ref<DisplayObject> content;
    };
    class Ticker;

    Ref<Sprite> createHeader(const std::string& title) const;
    void setOpenLook(int index, bool isOpen);
    void onClickHeader(int index);
    /** One step of the unfolding animation; true after the last step. */
    bool updating();
    void moveSection(int index, double top);
    /** Clips a section's content at the next header, or at `bottom` for the last section. Returns its height. */
    double clipContent(int index, double bottom);
    void updated();

    const Point size;
    std::vector<Section> sections;
    std::vector<Ref<Object>> tickers; // each tap starts an animation timer of its own
    int selected = -1;
    int oldIndex = -1;
    double realHeight = 0; // the total height; grows while the first section unfolds
};

}
