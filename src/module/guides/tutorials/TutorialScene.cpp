/*
 * Builds the still screen behind a tutorial from lists of JSON items. show() finds the items of a
 * stop, clears the previous scene and passes them to addItems(), which fills in their texts and
 * lets makeItem() turn them into display objects. A "part" item leads back into addItems() with
 * its own list, so parts can contain parts. Pictures arrive through onPicture(), at once if they
 * are cached and otherwise when their load ends.
 */
#include "TutorialScene.h"

#include "runtime/data/Json.h"
#include "runtime/files/Files.h"
#include "services/Resource.h"
#include "toolkit/BlueBlue.h"
#include "toolkit/MainFont.h"
#include "toolkit/Tints.h"
#include "toolkit/ValueBand.h"
#include "toolkit/button.h"
#include "toolkit/placed.h"

namespace game {

namespace {

Value readDelivered(const std::string& path)
{
    return readJson(Files::read(Files::Folder::application, path).value_or(""));
}

Point placeOfItem(const Value& item) { return { item[2].toNumber(), item[3].toNumber() }; }
Rectangle areaOfItem(const Value& item)
{
    return { item[2].toNumber(), item[3].toNumber(), item[4].toNumber(), item[5].toNumber() };
}

// A field "$1" takes field 3 + 1 = 4 of the part item, the first one after its kind, name, x and
// y. Because this runs before makeItem(), a part inside a part can hand the outer texts on. A
// literal text can't begin with "$".
Value withTextsOf(const Value& part, const Value& item)
{
    constexpr int beforeTexts = 3;
    const auto filled = list();
    for (const auto& field : item.items()) {
        const auto text = field.toText();
        filled.push(text.starts_with('$') ? part[beforeTexts + Value(text.substr(1)).toInt()] : field);
    }
    return filled;
}

Ref<DisplayObject> makeItemText(const Value& item)
{
    const auto color = static_cast<std::uint32_t>(item[7].otherwise(0xFFFFFF).toInt());
    const auto band = make<ValueBand>(areaOfItem(item), mainFormat(item[6].toNumber(), color));
    band->setText(item[1].toText());
    return band;
}

Ref<DisplayObject> dressItemButton(const Ref<LabelledButton>& made, const Value& item)
{
    made->setLabel(item[1].toText());
    if (const auto name = item[4])
        made->setBackFilters(name == "green" ? tint::green() : name == "blue" ? tint::blue() : tint::grey());
    // A button 180 wide is scaled by 126 / 180 = 0.7, while one 100 wide keeps its size because
    // the factor stops at 1.
    constexpr double widest = 126; // a wider button would exceed the tutorial's tap area
    made->scaleX = made->scaleY = std::min(1.0, widest / made->width());
    const auto middle = placeOfItem(item);
    return placed(made, { middle.x - half(made->width()), middle.y - half(made->height()) });
}

}

TutorialScene::TutorialScene(const std::string& tutorial)
    : scenes(readDelivered("res/tutorials/scenes.json")[tutorial])
    , parts(readDelivered("res/tutorials/parts.json"))
    , mapPlaces(readDelivered("res/guide/heartland.json"))
{
    // The buttons in a scene are real button objects, so touches are turned off for the scene and
    // its children.
    mouseEnabled = mouseChildren = false;
    clipRectangle = Rectangle { 0, 0, ConstInfo::buildSize.x, ConstInfo::buildSize.y };
}

void TutorialScene::show(std::size_t stop)
{
    const auto items = scenes[std::to_string(stop)];
    if (!items)
        return;
    // Loads still under way are meant for bitmaps that the next step removes.
    loads->drop();
    removeAll();
    addItems(*this, items);
}

void TutorialScene::addItems(Sprite& parent, const Value& items, const Value& part)
{
    for (const auto& item : items.items())
        parent.add(makeItem(withTextsOf(part, item)));
}

Ref<DisplayObject> TutorialScene::makeItem(const Value& item)
{
    const auto kind = item[0].toText(), name = item[1].toText();
    if (kind == "art")
        return ornament(name, areaOfItem(item));
    if (kind == "picture")
        return makePicture(name, areaOfItem(item));
    if (kind == "text")
        return makeItemText(item);
    if (kind == "button")
        return dressItemButton(make<button>(), item);
    if (kind == "smallButton")
        return dressItemButton(make<BlueBlue>(), item);
    if (kind == "map")
        return makeMap(item);
    if (kind != "part" || !parts.has(name))
        throw Error("unknown item in a tutorial: " + writeJson(item));
    // The items of a part are placed relative to its group: art at 10, 5 in a part at 100, 50
    // appears at 110, 55.
    const auto group = make<Sprite>();
    addItems(*group, parts[name], item);
    return placed(group, placeOfItem(item));
}

Ref<DisplayObject> TutorialScene::makeMap(const Value& item)
{
    const auto city = mapPlaces[item[1].toText()];
    const auto at = placeOfItem(item);
    // If the city lies at 1200, 800 on the map and should stand at 480, 320, the picture's corner
    // goes to -720, -480.
    return makePicture("res/guide/heartland.jpg",
        { at.x - city["x"].toInt(), at.y - city["y"].toInt(), mapPlaces["width"].toNumber(),
            mapPlaces["height"].toNumber() });
}

Ref<Bitmap> TutorialScene::makePicture(const std::string& file, const Rectangle& area)
{
    const auto bitmap = placed(make<Bitmap>(), { area.x, area.y });
    const Point size { area.width, area.height };
    // The bitmap is returned even while it is still empty. The cache is keyed by the path as the
    // JSON gives it, not by the true path used for loading.
    if (const auto found = pictures.find(file); found != pictures.end())
        onPicture(file, bitmap, size, found->second);
    else
        loads->load(
            Resource::getInstance().GetTruePath(file), handler(this, &TutorialScene::onPicture, file, bitmap, size));
    return bitmap;
}

void TutorialScene::onPicture(
    const std::string& file, const Ref<Bitmap>& bitmap, Point size, const Ref<Picture>& picture)
{
    bitmap->picture = pictures[file] = picture;
    bitmap->setWidth(size.x);
    bitmap->setHeight(size.y);
}

}
