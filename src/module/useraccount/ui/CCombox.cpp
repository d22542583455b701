/*
 * Combines a text field with a drop-down list, so that a value can be typed or picked. `items`
 * holds the entries and `layOutRows` draws them anew after each change. Picking goes through
 * `setSelected` and typing through `onTyped`; both update `position` before they call `onSelect`,
 * so a listener can read the new selection. While the box is on the stage, a tap elsewhere closes
 * the list.
 */
#include "CCombox.h"

#include "app/ConstInfo.h"
#include "app/DoubleTapGuard.h"
#include "runtime/core/App.h"
#include "runtime/display/Bitmap.h"
#include "runtime/display/Picture.h"
#include "services/Drawing.h"
#include "services/PlatformAPI.h"

namespace game {

namespace {

constexpr int listTop = 32;

TextFormat usualFormat()
{
    return { ConstInfo::font_Tahoma.fontName, ConstInfo::getInstance().HighQuality() ? 20.0 : 30.0 };
}

}

CCombox::CCombox(
    const std::string& allowedLetters, std::size_t maximumLength, const std::optional<TextFormat>& format, int style)
    : format(format.value_or(usualFormat()))
{
    rows->y = listTop;
    rows->visible = false;
    // The rows do not take taps themselves, so `onList` gets the tap for the whole list and works
    // out the row from its height.
    rows->mouseChildren = false;
    rows->onTap.add(handler(this, &CCombox::onList));
    add(rows);

    const auto back = BaseFun::GetObjByClassName("CComboxMov_TextBack");
    back->mouseEnabled = false;
    add(back);
    buildButton(back, style);

    field->format = { ConstInfo::font_Tahoma.fontName, 20 };
    field->allowedLetters = allowedLetters;
    field->maximumLength = maximumLength;
    // The width leaves out the arrow, so the arrow must be built before the field.
    field->setWidth(back->width() - arrow->width() - textPosition.x);
    field->setHeight(arrow->height());
    field->x = textPosition.x;
    field->y = textPosition.y;
    field->onChange.add(handler(this, &CCombox::onTyped));
    field->onKeyDown.add(handler(this, &CCombox::onKey));
    PlatformAPI::getInstance().inputListenerHandler(field);
    add(field);

    onAddedToStage.add(handler(this, &CCombox::startListening));
    onRemovedFromStage.add(handler(this, &CCombox::stopListening));
}

void CCombox::buildButton(const Ref<DisplayObject>& back, int style)
{
    const auto plate = BaseFun::GetObjByClassName("CComboxMov_Back");
    const auto sign = BaseFun::GetObjByClassName("CComboxMov_Arrow");
    sign->x = half(plate->width() - sign->width());
    sign->y = half(plate->height() - sign->height());
    arrow->add(plate);
    arrow->add(sign);
    arrow->mouseChildren = false;
    // The style flag puts the arrow at the left edge. Otherwise it ends flush with the background:
    // widths of 260 and 40 put it at 220.
    arrow->x = style & STYLE_BUTTON_LEFT ? 0 : back->width() - plate->width();
    arrow->onTap.add(handler(this, &CCombox::onArrow));
    add(arrow);
}

// Entries without a label are ignored. A caller that keeps a parallel list must leave them out as
// well, or the indexes will differ.
void CCombox::AddItem(const Value& item)
{
    if (!item["label"])
        return;
    items.push_back(item);
    layOutRows();
}

// Finds the entry with `same` and returns it, or an empty value if it is not in the list.
Value CCombox::RemoveItem(const Value& item)
{
    const auto found = std::find_if(items.begin(), items.end(), [&](const Value& own) { return own.same(item); });
    return found == items.end() ? Value() : RemoveItemAt(static_cast<int>(found - items.begin()));
}

Value CCombox::RemoveItemAt(int index)
{
    if (index < 0 || index >= static_cast<int>(items.size()))
        return {};
    const auto removed = items[index];
    items.erase(items.begin() + index);
    layOutRows();
    return removed;
}

void CCombox::layOutRows()
{
    rows->removeAll();
    // A single white pixel is stretched behind the rows. It must stay the first child, as `onList`
    // takes child 1 for the first row.
    const auto back = make<Bitmap>(make<Picture>(1, 1, false, 0xFFFFFFFF));
    rows->add(back);
    double height = 0;
    const double width = arrow->x + arrow->width();
    for (const auto& item : items) {
        const auto row = make<TextField>();
        row->format = format;
        row->setText(item["label"].toText());
        row->setHeight(row->textHeight() + 4);
        row->setWidth(width - textPosition.x);
        row->x = textPosition.x;
        row->y = height;
        height += row->height();
        rows->add(row);
    }
    back->setWidth(width);
    back->setHeight(height);
    back->visible = !items.empty();
}

// An index of -1 clears the field, and anything else outside the list is ignored. Listeners are
// told even if the same entry is chosen again.
void CCombox::setSelected(int next)
{
    if (next < -1 || next >= static_cast<int>(items.size()))
        return;
    position = next;
    field->setText(next < 0 ? "" : items[next]["label"].toText());
    closeList();
    onSelect();
}

void CCombox::onTyped()
{
    const auto isTyped = [typed = text()](const Value& item) { return item["label"].toText() == typed; };
    const auto found = std::find_if(items.begin(), items.end(), isTyped);
    const int typed = found == items.end() ? -1 : static_cast<int>(found - items.begin());
    // Tells the listeners only when the matching entry changes. Typing on through names that match
    // nothing keeps -1 and stays silent.
    if (std::exchange(position, typed) != typed)
        onSelect();
}

void CCombox::onKey(KeyEvent& key)
{
    if (key.code == KeyEvent::enter)
        closeList();
}

void CCombox::onArrow(TouchEvent& touch)
{
    // Keeps the tap from reaching the stage, whose handler would close the list that is being
    // opened.
    touch.stop();
    single<DoubleTapGuard>().skipSecondTap(); // it would undo this
    rows->visible = !rows->visible;
}

void CCombox::onList(TouchEvent& touch)
{
    touch.stop();
    // An empty list has no child 1 to measure, so this case is handled first.
    if (items.empty())
        setSelected(-1);
    else
        setSelected(static_cast<int>(touch.local().y / rows->childAt(1)->height()));
}

void CCombox::startListening() { app().stage->onTap.add(handler(this, &CCombox::closeList)); }
void CCombox::stopListening() { app().stage->onTap.remove(handler(this, &CCombox::closeList)); }

void CCombox::Release()
{
    stopListening();
    removeAll();
    items.clear();
}

}
