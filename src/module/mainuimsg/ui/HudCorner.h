#pragma once

#include "app/BasePatterns.h"
#include "module/mainuimsg/constInfo/MainUIMsgConstInfo.h"
#include "module/mainuimsg/rules/HudData.h"
#include "runtime/display/Bitmap.h"
#include "runtime/display/Clip.h"

namespace game {

/** A bottom corner of the HUD: buttons in a ring that fills up, and a name plate. Ignores taps during its request. */
class HudCorner : public BasePatterns {
public:
    /** Call when the request has ended. */
    void endLoading();

protected:
    using Slot = MainUIMsgConstInfo::Slot;

    HudCorner(const HudData& data, const MainUIMsgConstInfo::Corner& corner);

    /** Adds a button with the slot's art at the slot's size, or with `picture` at its own size. */
    Ref<Sprite> addButton(const Slot& slot, const Handler<TouchEvent&>& onTap, const Ref<DisplayObject>& picture = {});
    void showPlate(const Ref<Picture>& picture);
    /** Shows the loading clip, and posts the order to the HUD's command. */
    void ask(const char* order);
    bool isLoading() const { return loadingClip->visible; }

    const HudData& data;
    const Ref<Clip> ring;
    const Ref<Bitmap> plate = make<Bitmap>();

private:
    const MainUIMsgConstInfo::Corner& corner;
    const Rectangle ringArea;
    const Ref<Sprite> buttons = make<Sprite>();
    const Ref<Clip> loadingClip;
};

}
