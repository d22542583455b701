#pragma once

#include "runtime/display/Bitmap.h"
#include "runtime/display/Sprite.h"
#include "toolkit/PictureLoads.h"

#include <map>

namespace game {

/**
 * What a tutorial shows behind the adviser's words: a still likeness of a screen, made of that screen's own art.
 *
 * "res/tutorials/scenes.json" has, for each tutorial, a list of items under the number of each stop (from 0) at which
 * the scene changes. Places are in the clip's 960 x 640 units:
 *
 *     ["art", class name, x, y, width, height]
 *     ["picture", path, x, y, width, height]
 *     ["text", text, x, y, width, height, size, colour]   in the middle of that area; without a width, from x on
 *     ["button", label, x, y, tint]                       around that point; likewise "smallButton"
 *     ["map", city key, x, y]                             the map, moved so that the city stands at that point
 *     ["part", name, x, y, text, ...]                     the items of "parts.json", with these texts for "$1" ...
 */
class TutorialScene final : public Sprite {
public:
    explicit TutorialScene(const std::string& tutorial);

    /** A stop without a scene of its own keeps the previous scene. */
    void show(std::size_t stop);

private:
    /** `part` is the "part" item that these items come from; it supplies the texts for "$1" ... */
    void addItems(Sprite& parent, const Value& items, const Value& part = {});
    Ref<DisplayObject> makeItem(const Value& item);
    Ref<DisplayObject> makeMap(const Value& item);
    Ref<Bitmap> makePicture(const std::string& file, const Rectangle& area);
    void onPicture(const std::string& file, const Ref<Bitmap>& bitmap, Point size, const Ref<Picture>& picture);

    const Value scenes;
    const Value parts;
    const Value mapPlaces;
    const Ref<PictureLoads> loads = make<PictureLoads>();
    std::map<std::string, Ref<Picture>> pictures; // cached, so that they don't flicker when the scene changes
};

}
