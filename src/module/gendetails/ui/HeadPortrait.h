#pragma once

#include "runtime/display/Bitmap.h"
#include "toolkit/PictureLoads.h"

#include <map>

namespace game {

/** A general's large portrait, overlaid with his name or his possession frame, and with his badge. */
class HeadPortrait final : public Bitmap {
public:
    struct Look {
        int headPic = 0;
        int id = 0; // selects the picture of his name
        std::string frame = {}; // if set, replaces the name
        std::optional<int> level = {}; // written on the frame; below 1 a lock is drawn
        std::string badge = {};
    };

    /** The old picture of the same general stays until the new one has loaded. */
    void show(const Look& look);
    void stopLoading() { loads->drop(); }

    // Areas in the picture; empty until they are drawn.
    std::optional<Rectangle> corner; // the lock's area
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
