/*
 * Shows its own copy of a record as an icon with a count. setData copies and refresh draws; as
 * long as the settings are missing, refresh only asks for them, and their arrival calls it again.
 * The name of iconBitmap is the path for which the cell holds a reference in the picture cache, so
 * it must change through showIcon alone, which keeps references and loads in step.
 */
#include "Prop.h"

#include "BagBmdManger.h"

#include "runtime/display/GlowFilter.h"
#include "services/Drawing.h"
#include "services/Resource.h"
#include "toolkit/MainFont.h"

namespace game {

namespace {

constexpr auto NodePath_PropConfData = "propsConProp.data";
constexpr Point iconPlace { 2, 2 };
constexpr double iconSize = 80;
constexpr double countRight = 80;
constexpr double countBottom = 88;
constexpr int roomForDigits = 4;
constexpr double emptyAlpha = 0.35;

}

void Prop::init()
{
    CUi::init();
    mouseChildren = false;
    frame = BaseFun::GetObjByClassName("CPublic_bk_select");
    frame->visible = false;
    iconBitmap->x = iconPlace.x;
    iconBitmap->y = iconPlace.y;
    for (const auto& part : { BaseFun::GetObjByClassName("CPublic_bk_prop"), Ref<DisplayObject>(iconBitmap), frame,
             Ref<DisplayObject>(count) })
        add(part);
}

void Prop::release()
{
    // Showing nothing gives the reference back to the cache and stops waiting for a load; removing
    // the bitmap alone would leave both behind.
    showIcon("");
    showCount("");
    removeAll();
    Data_PropConf = {};
    CUi::release();
}

void Prop::setData(const Ref<StructPropData>& data)
{
    if (data)
        _data->copy(*data);
    else
        _data->empty();
    refresh();
}

void Prop::refresh()
{
    if (!Data_PropConf) {
        // The record waits in _data meanwhile. After several calls of setData, the answer draws
        // the last one.
        getUserInfo(AskDataItem::DATA_TYPE_FIXED, NodePath_PropConfData, whileOpen(&Prop::onPropConf));
        return;
    }
    setIsSelected(false);
    alpha = _data->isEmpty() ? emptyAlpha : 1;
    const auto row = Data_PropConf[_data->id];
    showIcon(row ? Resource::getInstance().GetToolPicPath(Resource::RESTYPE_TOOLPIC, row["toolPic"].toInt()) : "");
    // Only counts above 1 are written, so a single prop and the -1 of one that isn't owned show no
    // number.
    showCount(!_data->isEmpty() && _data->number > 1 ? std::to_string(_data->number) : "");
}

void Prop::onPropConf(const Value& answers)
{
    for (const auto& answer : answers.items())
        if (answer["nodePath"] == NodePath_PropConfData)
            Data_PropConf = answer["data"];
    // Without this check, an answer that lacks the settings would make refresh ask for them again
    // at once.
    if (Data_PropConf)
        refresh();
}

void Prop::showIcon(const std::string& path)
{
    if (path == icon())
        return;
    auto& pictures = BagBmdManger::GetInstance();
    // The old load and picture go first: BackBmd may free the picture, so the bitmap must not hold
    // it any more by then.
    pictures.killURL(std::exchange(urlNum, 0));
    iconBitmap->picture = nullptr;
    pictures.BackBmd(std::exchange(iconBitmap->name, path));
    if (path.empty())
        return;
    // The reference has to come before the load, as the cache frees a picture that arrives for a
    // path without users.
    pictures.GetUrl(path);
    if (pictures.CheakBmd(path))
        showPicture();
    else
        urlNum = pictures.LoadPropPic(path, whileOpen(&Prop::onIcon), whileOpen(&Prop::onNoIcon));
}

void Prop::onIcon(const Value&, const Ref<WebRequest>& request)
{
    if (request->url != icon()) // the cell has shown something else meanwhile
        return;
    urlNum = 0;
    showPicture();
}

/** The next time that the cell shows something, it asks anew. */
void Prop::onNoIcon(const std::string&, const Ref<WebRequest>& request)
{
    if (request->url != icon())
        return;
    urlNum = 0;
    // If the path stayed, showIcon would take the same one for already shown and return early.
    // Clearing it also gives the reference back.
    showIcon("");
}

void Prop::showPicture()
{
    iconBitmap->picture = BagBmdManger::GetInstance().GetBmd(icon());
    iconBitmap->setWidth(iconSize);
    iconBitmap->setHeight(iconSize);
}

void Prop::showCount(const std::string& text)
{
    if (text == count->name)
        return;
    count->name = text;
    count->picture = nullptr;
    if (text.empty())
        return;
    count->picture = BaseFun::createStrCacheBmd(
        text, digitsFormat(text, 30, roomForDigits), { make<GlowFilter>(0x000000, 3, 10) });
    // The right and bottom edges are fixed and the text grows to the left: a count 30 wide starts
    // at x = 80 - 30 = 50.
    count->x = countRight - count->width();
    count->y = countBottom - count->height();
}

}
