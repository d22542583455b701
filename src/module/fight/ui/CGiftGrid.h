#pragma once

#include "runtime/display/Bitmap.h"
#include "toolkit/PictureLoads.h"
#include "toolkit/ValueBand.h"

namespace game {

class button;

/** One reward card. */
class CGiftGrid final : public Sprite {
public:
    static constexpr int size = 84;
    enum class Part { grid, deleteSp, lingqu };

    /** The callback gets every tapped part, and the tap's stage position. */
    explicit CGiftGrid(const Handler<Part, Point>& callback);
    ~CGiftGrid() override;

    /** `row` is the prop's row in the table of props. */
    void showProp(const Value& row, int count);
    static std::string shortName(const std::string& name, int count);

    /** True if the card is struck out. */
    bool state() const { return hongGouBm->visible; }
    void setState(bool isRemoved);
    void setDeleteState(bool isShown) { deleteSp->visible = isShown; }
    /** Shows or hides the button that takes (lingqu) the card. */
    void setLingquState(bool isShown);
    void setNameState(bool isShown) { nameBm->visible = isShown; }

    /**
     * In degrees: 0 is face up, 180 face down. Once it has reached 90, the next `setGiftRotation` shows the card's
     * back.
     */
    double giftRotation() const { return backBmSp->rotationY; }
    void setGiftRotation(double degrees);

private:
    void setPicture(const Ref<Picture>& picture);
    void onPartTap(Part part, TouchEvent& event) { callback(part, event.stage); }

    const Handler<Part, Point> callback;
    const Ref<PictureLoads> loads = make<PictureLoads>();
    const Ref<Sprite> backBmSp = make<Sprite>(); // rotates about the card's centre
    const Ref<Bitmap> backBm = make<Bitmap>();
    const Ref<DisplayObject> hongGouBm; // the stroke over a removed card
    const Ref<ValueBand> nameBm;
    const Ref<Sprite> deleteSp = make<Sprite>(); // the removal mark
    const Ref<button> lingquBut;
    bool showsBack = false;
};

}
