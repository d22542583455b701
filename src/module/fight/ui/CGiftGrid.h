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

    /** The call-back learns of every tap on a part, and where on the stage it was. */
    explicit CGiftGrid(const Handler<Part, Point>& callback);
    ~CGiftGrid() override;

    /** Takes the prop's row in the table. */
    void showProp(const Value& row, int count);
    static std::string shortName(const std::string& name, int count);

    /** The card is struck out. */
    bool state() const { return hongGouBm->visible; }
    void setState(bool isRemoved);
    void setDeleteState(bool isShown) { deleteSp->visible = isShown; }
    void setLingquState(bool isShown);
    void setNameState(bool isShown) { nameBm->visible = isShown; }

    /** In degrees: 0 is face up, 180 face down. A card that has turned edge-on shows its back from the next turn on. */
    double giftRotation() const { return backBmSp->rotationY; }
    void setGiftRotation(double degrees);

private:
    void setPicture(const Ref<Picture>& picture);
    void onPartTap(Part part, TouchEvent& event) { callback(part, event.stage); }

    const Handler<Part, Point> callback;
    const Ref<PictureLoads> loads = make<PictureLoads>();
    const Ref<Sprite> backBmSp = make<Sprite>(); // turns about the card's middle
    const Ref<Bitmap> backBm = make<Bitmap>();
    const Ref<DisplayObject> hongGouBm;
    const Ref<ValueBand> nameBm;
    const Ref<Sprite> deleteSp = make<Sprite>();
    const Ref<button> lingquBut;
    bool showsBack = false;
};

}
