#pragma once

#include "VsPictures.h"

#include "runtime/display/Bitmap.h"
#include "runtime/display/Sprite.h"

namespace game {

/** A member's head with the marks of his element and his protection. A small one shows his state too. */
class IconSpr final : public Sprite {
public:
    static constexpr double largeSize = 68;
    static constexpr double smallSize = 50;

    explicit IconSpr(double size);

    /** A head that hasn't arrived yet is taken up the next time. */
    void Refresh(const VsMember& member, VsPictures& pictures);
    /** Lets the element's mark swell for a moment. */
    void scaleAttributeBmd();
    /** Of the head that it shows. */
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
    // These two hold their art by its middle.
    const Ref<Sprite> attributeMark = make<Sprite>();
    const Ref<Sprite> slash = make<Sprite>();
    Ref<DisplayObject> protection;
    Ref<DisplayObject> lastingProtection;
    std::string wjHeadPic;
};

}
