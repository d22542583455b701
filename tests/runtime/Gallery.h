#pragma once

#include "runtime/display/Sprite.h"

namespace rt {

/** A page of captioned cells, on which everything of one kind can be looked at and is compared with what it was. */
class Gallery {
public:
    static constexpr int cellWidth = 120, contentHeight = 80, cellHeight = 100, columns = 8;

    /** The content has 120 x 80 pixels, over a ground that goes from dark to light. */
    void add(const std::string& caption, const Ref<DisplayObject>& content);

    /**
     * Saves the page as build/gallery/NAME.png, and gives the captions of the cells that look other than in
     * tests/gallery/NAME.png. When the new look is right, the saved page takes that one's place.
     */
    std::vector<std::string> changes(const std::string& name) const;

private:
    Ref<Sprite> page = make<Sprite>();
    std::vector<std::string> captions;
};

}
