#pragma once

#include "PorpIconParent.h"
#include "runtime/display/Bitmap.h"

namespace game {

/** A prop's picture with a count in its corner and a name below. */
class CPropIcon final : public Sprite {
public:
    static constexpr int backSize = 64;

    explicit CPropIcon(const Ref<PorpIconParent>& loader);

    void setPropNum(const std::string& text);
    void setPropName(const std::string& text);
    /** The icon stays empty until that prop's picture has loaded. */
    void propUrl(const std::string& id, int toolPic);

private:
    void LoadIconOK(const Ref<Picture>& picture, const std::string& id);

    const Ref<PorpIconParent> porpIconParent;
    const Ref<Bitmap> propIcon = make<Bitmap>();
    const Ref<Bitmap> numBm = make<Bitmap>();
    const Ref<Bitmap> nameBm = make<Bitmap>();
    std::string propId;
    std::string propName;
};

}
