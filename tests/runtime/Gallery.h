#pragma once

#include "runtime/display/Sprite.h"

namespace rt {

/** A page of captioned cells that is compared with a stored reference picture. */
class Gallery {
public:
    static constexpr int cellWidth = 120, contentHeight = 80, cellHeight = 100, columns = 8;

    /** The content's area is 120 x 80 pixels, on a background that goes from dark to light. */
    void add(const std::string& caption, const Ref<DisplayObject>& content);

    /**
     * Saves the page as build/gallery/NAME.png, and returns the captions of the cells that differ from
     * tests/gallery/NAME.png. To accept a new look, copy the saved page over that file.
     */
    std::vector<std::string> changes(const std::string& name) const;

private:
    Ref<Sprite> page = make<Sprite>();
    std::vector<std::string> captions;
};

}
