#pragma once

#include "PictureLoads.h"
#include "runtime/display/Bitmap.h"

namespace game {

/** A head, a prop or another loaded picture, stretched over an area. Only the one requested last is ever shown. */
class PortraitView final : public Bitmap {
public:
    explicit PortraitView(const Rectangle& area);

    void showHead(int headPic) { show(headPath(headPic)); }
    void showProp(int toolPic) { show(propPath(toolPic)); }
    /** It is empty until the picture is there, and without a path. What shows already is not loaded again. */
    void show(const std::string& path);
    void clear() { show(""); }

private:
    void onArrival(const Ref<Picture>& loaded);

    const Point size;
    const Ref<PictureLoads> loads = make<PictureLoads>();
    std::string shownPath;
};

}
