#pragma once

#include "runtime/display/Bitmap.h"
#include "toolkit/PictureLoads.h"

#include <map>

namespace game {

/** A general's large portrait, into which his name or his frame of possession, and his badge, are painted. */
class HeadPortrait final : public Bitmap {
public:
    struct Look {
        int headPic = 0;
        int id = 0; // of the picture of his name
        std::string frame = {}; // in place of the name, when there is one
        std::optional<int> level = {}; // in the frame; a lock below 1
        std::string badge = {};
    };

    /** The old portrait stays until the new one is there. */
    void show(const Look& look);
    void stopLoading() { loads->drop(); }

    // Where they lie in the picture; nothing as long as they are not drawn.
    std::optional<Rectangle> corner; // of the lock
    std::optional<Rectangle> badgeArea;

private:
    using Painter = void (HeadPortrait::*)(const Ref<Picture>&);

    void onPortrait(const Ref<Picture>& loaded);
    void fetchMark(const std::string& path, Painter painter);
    void onMark(const std::string& path, Painter painter, const Ref<Picture>& mark);
    void paintName(const Ref<Picture>& plate);
    void paintFrame(const Ref<Picture>& frame);
    void paintBadge(const Ref<Picture>& badge);

    Look look;
    const Ref<PictureLoads> loads = make<PictureLoads>();
    std::map<std::string, Ref<Picture>> marks; // frames and badges, by path
    Ref<Picture> lock;
};

}
