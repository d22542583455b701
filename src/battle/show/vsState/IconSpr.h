#pragma once

#include "VsPictures.h"

#include "runtime/display/Bitmap.h"
#include "runtime/display/Sprite.h"

namespace game {

/**
 * A member's head with the marks of his element and his protection amulet ("hsf"). A small icon also shows whether he
 * is fighting or out.
 */
class IconSpr final : public Sprite {
public:
    static constexpr double largeSize = 68;
    static constexpr double smallSize = 50;

    explicit IconSpr(double size);

    /** If the head picture has not loaded yet, a later call shows it. */
    void Refresh(const VsMember& member, VsPictures& pictures);
    /** Enlarges the element's mark for a moment. */
    void scaleAttributeBmd();
    /** The name of the head picture that is shown. */
    const std::string& getwjHeadPic() const { return wjHeadPic; }

private:
    void isUseHsf(int mark);
    void setState(const VsMember& member);
    void setIcon(const Ref<Picture>& picture, const std::string& headPic);
    void setAttributeBmd(const Ref<Picture>& picture);
    void shrinkAttributeBmd();

    const double size;
    Ref<DisplayObject> frame;
    const Ref<Bitmap> head = make<Bitmap>();
    const Ref<Bitmap> attributeBm = make<Bitmap>();
    // The art in these two is centred on their origin, so that they scale around the centre.
    const Ref<Sprite> attributeMark = make<Sprite>();
    const Ref<Sprite> slash = make<Sprite>();
    Ref<DisplayObject> protection;
    Ref<DisplayObject> lastingProtection;
    std::string wjHeadPic;
};

}
