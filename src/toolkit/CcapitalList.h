#pragma once

#include "game.h"
#include "runtime/data/Value.h"
#include "runtime/display/Bitmap.h"
#include "runtime/display/Sprite.h"
#include "runtime/text/TextFormat.h"

namespace game {

/** One button of a list. */
struct CcapitalListBtnItem {
    std::string key;
    Ref<Picture> nameBmd; // only until it is painted into the list
    Rectangle rct = {}; // where the button takes taps
};

/** A pop-up column of buttons, painted into one picture. It stops every touch on it. */
class CcapitalList final : public Sprite {
public:
    /** The scale is that of the letters. */
    explicit CcapitalList(double scale = 1);

    /** Gets the key of the tapped button, or an empty text for a tap on none. */
    Handler<const std::string&> callBackFun;

    const Value& btnData() const { return entries; }
    /** Takes a list of records with a "key" and a "name". The same list is not painted again. */
    void setBtnData(const Value& entries);

    /** The filters for the buttons' backgrounds, from the next list on. */
    const Filters& backFilters() const { return buttonBack->filters; }
    void setBackFilters(const Filters& filters) { buttonBack->filters = filters; }

    void Release();

private:
    std::vector<TouchSignal*> swallowed() { return { &onPress, &onMove, &onRelease, &onOut }; }
    void swallow(TouchEvent& event) { event.stop(); }
    void onListTap(TouchEvent& event);

    void readEntries();
    void paintList();
    Rectangle tapArea(std::size_t place, double listWidth, double buttonHeight) const;

    const TextFormat nameFormat;
    Ref<DisplayObject> buttonBack;
    Ref<DisplayObject> listBack;
    const Ref<Bitmap> listBitmap = make<Bitmap>();
    Value entries;
    std::vector<CcapitalListBtnItem> items;
};

}
