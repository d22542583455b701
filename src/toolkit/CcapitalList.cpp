/*
 * Turns a list of records into a column of buttons painted as a single picture, and finds the
 * tapped one by its area, since the buttons are not objects of their own. Setting a list first
 * paints the names, whose sizes then decide the size of the whole picture, and afterwards keeps
 * only keys and tap areas. Touches are stopped here, and a tap ends in the callback.
 */
#include "CcapitalList.h"
#include "MainFont.h"

#include "UIMakerFunction.h"

#include "runtime/display/Picture.h"
#include "services/Drawing.h"

namespace game {

namespace {

// Pixels around and between the buttons.
constexpr int Bx = 27;
// Above the first button.
constexpr int Th = 35;
// Below the last button.
constexpr int Eh = 28;
// Between one button and the next.
constexpr int Bs = 13;
// Added to the widest name to get the width that the buttons share.
constexpr int besideName = 10;

}

CcapitalList::CcapitalList(double scale)
    : nameFormat(mainFormat(24 * scale))
    , buttonBack(BaseFun::GetObjByClassName("CDsp_Spr_BlueBack"))
    , listBack(BaseFun::GetObjByClassName("CMenu_bk_list"))
{
    // Touches then belong to the list itself and not to the bitmap in it.
    mouseChildren = false;
    add(listBitmap);
    for (auto* signal : swallowed())
        signal->add(handler(this, &CcapitalList::swallow));
    onTap.add(handler(this, &CcapitalList::onListTap));
}

void CcapitalList::setBtnData(const Value& entries)
{
    if (entries.same(this->entries))
        return;
    this->entries = entries;
    readEntries();
    paintList();
}

void CcapitalList::readEntries()
{
    items.clear();
    for (const auto& entry : entries.items())
        items.push_back({ entry["key"].toText(), BaseFun::createStrCacheBmd(entry["name"].toText(), nameFormat) });
}

void CcapitalList::paintList()
{
    int nameWidth = 0, height = 0;
    for (const auto& item : items) {
        nameWidth = std::max(nameWidth, item.nameBmd->width);
        height = item.nameBmd->height; // the same for all
    }
    const int count = int(items.size()), buttonWidth = nameWidth + besideName, width = 2 * Bx + buttonWidth;
    // Three buttons 30 high need 35 + 28 + 90 + 26 = 179 pixels.
    const auto picture = make<Picture>(width, Th + Eh + height * count + Bs * (count - 1));
    BaseFun::drawInto(picture, listBack, { 0, 0, double(picture->width), double(picture->height) });
    for (int place = 0; place < count; ++place) {
        auto& item = items[place];
        const int y = Th + (height + Bs) * place;
        BaseFun::drawInto(picture, buttonBack, { double(Bx), double(y), double(buttonWidth), double(height) });
        // Centres the name in its button: with a widest name of 100 the buttons are 110 wide, so a
        // name of 80 starts 15 pixels in.
        const int nameX = Bx + half(buttonWidth - item.nameBmd->width);
        BaseFun::DrawToCanvas(picture, item.nameBmd, nameX, y);
        item.nameBmd = nullptr;
        item.rct = tapArea(place, width, height);
    }
    listBitmap->picture = picture;
}

/** The areas meet between the buttons, and the outer ones reach over the margins. */
Rectangle CcapitalList::tapArea(std::size_t place, double listWidth, double buttonHeight) const
{
    // Each neighbour gets half of the space between. With buttons 30 high, the first area covers 0
    // to 71.5 and a middle one after it 71.5 to 114.5.
    constexpr double halfGap = Bs / 2.0;
    const double outer = Th + buttonHeight + halfGap;
    if (place == 0)
        return { 0, 0, listWidth, outer };
    const bool isLast = place + 1 == items.size();
    return { 0, Th - halfGap + (buttonHeight + Bs) * double(place), listWidth, isLast ? outer : buttonHeight + Bs };
}

void CcapitalList::onListTap(TouchEvent& event)
{
    event.stop();
    // Before the first list there is nothing to hit, and the callback is not called.
    if (!listBitmap->picture)
        return;
    const auto point = toLocal(event.stage);
    std::string tapped;
    for (const auto& item : items)
        if (UIMakerFunction::IsMouseInArea(point, item.rct))
            tapped = item.key; // on the edge between two, the lower one counts
    // The key was copied, so it stays valid if the callback sets another list and `items` is
    // refilled.
    callBackFun(tapped);
}

void CcapitalList::Release()
{
    // Null once this has run, so a second call does nothing. `backFilters` and `setBackFilters`
    // dereference it and must not be called afterwards.
    if (!buttonBack)
        return;
    for (auto* signal : swallowed())
        signal->remove(handler(this, &CcapitalList::swallow));
    onTap.remove(handler(this, &CcapitalList::onListTap));
    listBitmap->picture = nullptr;
    listBitmap->removeFromParent();
    buttonBack = listBack = nullptr;
    items.clear();
    entries = {};
    callBackFun = {};
}

}
