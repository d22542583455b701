/*
 * Lays cells out in lines inside a scroll area, fills them from a shared list, and turns a tap on
 * a filled cell into a notice. An entry and its cell have the same index; deleting an entry moves
 * cells on the screen, but their indexes stay until refresh lays everything out again. init has to
 * come before setStyle, which fills the container, and setStyle before a refresh with entries or
 * any use of the scroll position, which need the scroll area. Sleeping drops the cells but keeps
 * the container and the scroll area.
 */
#include "Bag.h"

#include "BagBmdManger.h"

#include "app/ModuleName.h"

namespace game {

namespace {

constexpr int edge = 2; // pixels before the first cell
constexpr int contentMargin = 15; // the content is always larger than the view that fits the cells
constexpr int viewMargin = 12;
constexpr int tapTolerance = 10; // pixels in each direction

}

void Bag::init()
{
    CUi::init();
    isAwake = true;
    // A repeated init still wakes the grid, but it keeps the container, which the scroll area may
    // already hold.
    if (mainContain)
        return;
    mainContain = make<Sprite>();
    mainContain->mouseEnabled = false;
    // One pixel is enough, as fitContent stretches it to the size of the content.
    backBm = make<Bitmap>(make<Picture>(1, 1));
    mainContain->add(backBm);
    add(mainContain);
}

void Bag::release()
{
    dropCells();
    CUi::release();
}

void Bag::dropCells()
{
    // The stage would otherwise go on calling handlers of a grid without cells, and onRelease
    // reads curSelectedProp, which is cleared next.
    endPress();
    curSelectedProp = nullptr;
    for (const auto& cell : propDict) {
        cell->removeFromParent();
        cell->release();
    }
    propDict.clear();
    deletePropArr.clear();
    maxOnePagePropNum = 0;
    isAwake = false;
}

void Bag::setStyle(int scrollType, int viewWidth, int viewHeight)
{
    huaDongType = scrollType;
    layOut(leastLines());
    // Later calls only change the direction and the cells; the view keeps the size and type that
    // it got the first time.
    if (iosscrollArea)
        return;
    const auto size = sizeOf(leastLines());
    iosscrollArea = make<IOSScrollArea>();
    add(iosscrollArea);
    iosscrollArea->setWidth(viewWidth < 0 ? size.x + viewMargin : viewWidth);
    iosscrollArea->setHeight(viewHeight < 0 ? size.y + viewMargin : viewHeight);
    iosscrollArea->setType(scrollType);
    iosscrollArea->setItem(mainContain);
    iosscrollArea->IOSScrollInit();
    fitContent(leastLines());
}

Point Bag::sizeOf(int lines) const
{
    const int across = isVertical() ? columns() : lines, down = isVertical() ? lines : rows();
    // The last cell has no gap behind it, so one gap is taken off again: 3 cells across with a
    // spaceW of 6 are (84 + 6) * 3 - 6 = 264 pixels wide.
    return { double((Prop::W + cfg.spaceW) * across - cfg.spaceW), double((Prop::H + cfg.spaceH) * down - cfg.spaceH) };
}

void Bag::layOut(int lines)
{
    maxOnePagePropNum = lines * lineLength();
    while (static_cast<int>(propDict.size()) < maxOnePagePropNum)
        propDict.push_back(makeCell());
    // Old cells are placed anew as well, because closeGap may have moved them and `cfg` may have
    // changed.
    for (int i = 0; i < static_cast<int>(propDict.size()); ++i) {
        const auto& cell = propDict[i];
        place(*cell, i);
        if (i >= maxOnePagePropNum)
            cell->removeFromParent();
        else if (!cell->parent())
            mainContain->add(cell);
    }
}

Ref<Prop> Bag::makeCell()
{
    const auto cell = make<Prop>();
    cell->name = std::to_string(propDict.size());
    cell->onPress.add(handler(this, &Bag::onPress));
    return cell;
}

void Bag::place(Prop& cell, int place) const
{
    const int line = place / lineLength(), placeInLine = place % lineLength();
    cell.x = (Prop::W + cfg.spaceW) * (isVertical() ? placeInLine : line) + edge;
    cell.y = (Prop::H + cfg.spaceH) * (isVertical() ? line : placeInLine) + edge;
}

void Bag::fitContent(int lines) const
{
    const auto size = sizeOf(lines);
    backBm->setWidth(size.x + edge);
    backBm->setHeight(size.y + edge);
    iosscrollArea->setItemSize(
        0, 0, static_cast<int>(size.x) + contentMargin, static_cast<int>(size.y) + contentMargin);
}

void Bag::SetItenSize(int x, int y, int width, int height)
{
    iosscrollArea->setWidth(width - 3);
    iosscrollArea->setHeight(height - 50);
    iosscrollArea->IOSScrollInit();
    iosscrollArea->setItemSize(x, y, width, height);
}

void Bag::refresh()
{
    if (!isAwake)
        return;
    deletePropArr.clear();
    const int entries = propDataArr ? static_cast<int>(propDataArr->size()) : 0;
    // Rounds up to whole lines, but not below what `cfg` asks for: 9 entries in lines of 4 need (9
    // + 3) / 4 = 3 lines.
    const int lines = std::max(leastLines(), (entries + lineLength() - 1) / lineLength());
    if (entries > 0 && isVertical())
        std::erase_if(*propDataArr, [](const auto& entry) { return !entry || entry->isEmpty(); });
    layOut(lines);
    fillCells();
    if (entries > 0)
        fitContent(lines);
}

/** Most pictures only move to another cell. None is given back before all cells have theirs. */
void Bag::fillCells()
{
    auto& pictures = BagBmdManger::GetInstance();
    std::vector<std::string> icons;
    for (const auto& cell : propDict)
        icons.push_back(cell->icon());
    // This extra reference keeps a picture's count above zero while one cell drops it and another
    // has yet to take it. Without it, the picture would be freed in between and loaded again.
    for (const auto& icon : icons)
        pictures.GetUrl(icon);
    for (int i = 0; i < static_cast<int>(propDict.size()); ++i)
        propDict[i]->setData(entry(i));
    for (const auto& icon : icons)
        pictures.BackBmd(icon);
}

Ref<StructPropData> Bag::entry(int index) const
{
    // An index outside the list gives null, which setData shows as an empty cell. This is how the
    // cells behind the last entry are cleared.
    const bool exists = propDataArr && index >= 0 && index < static_cast<int>(propDataArr->size());
    return exists ? (*propDataArr)[index] : nullptr;
}

void Bag::refreshPropDataByIndex(int index)
{
    if (index >= 0 && index < maxOnePagePropNum)
        propDict[index]->setData(entry(index));
}

void Bag::deletePropByIndex(int index)
{
    const auto deleted = entry(index);
    // A second deletion of the same index would count it twice in deletePropArr, and closeGap
    // would then put cells in the wrong places.
    if (!deleted || isDeleted(index))
        return;
    // The shared record is blanked and not erased, so the indexes of the entries behind it stay
    // valid for the list's owner too.
    deleted->empty();
    if (index >= maxOnePagePropNum)
        return;
    propDict[index]->setData({});
    deletePropArr.push_back(index);
    closeGap(index);
}

bool Bag::isDeleted(int index) const
{
    return std::find(deletePropArr.begin(), deletePropArr.end(), index) != deletePropArr.end();
}

/** The emptied cell goes to the end, before those that were emptied earlier. */
void Bag::closeGap(int emptied) const
{
    // With 6 cells, deleting index 1 sends its cell to place 5. Deleting index 3 after that sends
    // its cell to 4, and as two gaps now lie before them, cells 4 and 5 move to places 2 and 3.
    // Cells before the emptied one are already right.
    place(*propDict[emptied], maxOnePagePropNum - static_cast<int>(deletePropArr.size()));
    int gaps = 0;
    for (int i = 0; i < maxOnePagePropNum; ++i)
        if (isDeleted(i))
            ++gaps;
        else if (i > emptied)
            place(*propDict[i], i - gaps);
}

double Bag::scrollX() const { return isVertical() ? iosscrollArea->itemScrolY() : iosscrollArea->itemScrolX(); }

void Bag::setScrollX(double offset)
{
    auto& area = *iosscrollArea;
    // Offsets run from 0 at the start down to a negative end: content 300 high in a view of 200
    // allows -100 to 0. Content that is smaller than the view allows only 0.
    const double more = isVertical() ? area._item_h() - area.height() : area._item_w() - area.width();
    offset = std::clamp(offset, -std::max(more, 0.0), 0.0);
    if (isVertical())
        area.setItemScrolY(offset);
    else
        area.setItemScrolX(offset);
}

Rectangle Bag::getPropLocal(int place) const
{
    if (place < 0 || place >= maxOnePagePropNum)
        return {};
    const auto& cell = propDict[place];
    return { cell->x, cell->y, Prop::W, Prop::H };
}

void Bag::onPress(TouchEvent& event)
{
    // makeCell adds this handler to cells only, so the current target is a Prop.
    curSelectedProp = Ref<Prop>(dynamic_cast<Prop*>(event.currentTarget.get()));
    // Taken at the press, so that the notice tells where the cell was before the touch could
    // scroll it a little.
    curSelectedProp->nowPoint = curSelectedProp->toStage({});
    finger = event.id;
    mouseDownPos = event.stage;
    isMouseMove = false;
    // Listening on the stage instead of the cell lets the grid follow the finger after it has left
    // the cell.
    app().stage->onMove.add(handler(this, &Bag::onMove));
    app().stage->onRelease.add(handler(this, &Bag::onRelease));
    PlaySound("CSound_btnClick");
}

void Bag::onMove(TouchEvent& event)
{
    // The fraction is dropped before the comparison, so 10.9 pixels still count as a tap and 11
    // make a drag. Once the flag is set, coming back to the start doesn't make the touch a tap
    // again.
    const auto isFar = [](double way) { return std::abs(static_cast<int>(way)) > tapTolerance; };
    if (event.id == finger)
        isMouseMove = isMouseMove || isFar(event.stage.x - mouseDownPos.x) || isFar(event.stage.y - mouseDownPos.y);
}

void Bag::onRelease(TouchEvent& event)
{
    if (event.id != finger)
        return;
    // The release point may be further away than the last reported move, so it is checked in the
    // same way before the touch counts as a tap.
    onMove(event);
    endPress();
    if (!isMouseMove && !curSelectedProp->data()->isEmpty())
        select(*curSelectedProp);
}

void Bag::endPress()
{
    app().stage->onMove.remove(handler(this, &Bag::onMove));
    app().stage->onRelease.remove(handler(this, &Bag::onRelease));
}

void Bag::select(Prop& chosen)
{
    for (const auto& cell : propDict)
        cell->setIsSelected(cell.get() == &chosen);
    SetNotice(ModuleName::bag, ETBag::SelectProp, make<SelectedProp>(chosen.data(), chosen.nowPoint));
}

}
