/*
 * Paints a help picture or one chosen prop onto the shared canvas, and remembers which actions the
 * prop allows. show and showPlaceholder switch between the two states, and each erases what was
 * painted before, since everything here is drawn under one key. The draw methods read the choice
 * stored in `shown`, so it must be set before they run. The prop's cell is a separate display
 * object, and the prices and texts are placed relative to its corner.
 */
#include "ShopDetail.h"

#include "app/LanguageInfo.h"
#include "module/shop/constInfo/ShopNames.h"
#include "services/Resource.h"
#include "toolkit/MainFont.h"
#include "toolkit/PropertyGain.h"
#include "toolkit/Tints.h"
#include "toolkit/button.h"
#include "words/codes.h"

namespace game {

namespace {

constexpr auto detailKey = "detail";
constexpr const char* DISSHOPHELP[] { "res/showpic/shop/shop0.png", "res/showpic/shop/shop1.png",
    "res/showpic/shop/shop2.png" };

// Relative to the top left of the selected prop's cell.
constexpr Rectangle helpSquare { -15, -15, 400, 400 };
constexpr double columnWidth = 370;
constexpr double descriptionWidth = 320;
constexpr double priceLineY = Prop::H - 30;
constexpr double priceLineHeight = 38;

std::string limitsOf(const Value& entry)
{
    std::string limits;
    // The shown level is one higher than the stored one: 4 reads as 5, and 0 means no limit.
    if (const int level = entry["level"].toInt())
        limits = LanguageInfo::text("shopXianZhi") + LanguageInfo::text("shopLevle") + Value(level + 1.0).toText();
    const int sex = entry["par1"].toInt();
    if (sex != 0)
        limits += limits.empty() ? LanguageInfo::text("shopXianZhi") : "、";
    if (sex == 1 || sex == 2)
        limits += LanguageInfo::text(sex == 1 ? "sexuality0" : "sexuality1");
    return limits;
}

}

ShopDetail::ShopDetail(const Ref<ShopCanvas>& canvas)
    : canvas(canvas)
    , corner(canvas->at(CfgDisplayResource::curselectprop))
{
    curselectprop->x = corner.x;
    curselectprop->y = corner.y;
    curselectprop->visible = curselectprop->mouseEnabled = curselectprop->mouseChildren = false;
    // These buttons are not added to any parent here; drawActions paints their look onto the
    // canvas, and actionArea supplies the matching areas.
    for (const auto& row : CfgDisplayResource::actions) {
        const auto action = make<button>();
        action->setLabel(LanguageInfo::text(row.label));
        if (row.keyName != std::string_view(ETShop::PropUse))
            action->setBackFilters(tint::blue());
        buttons[row.keyName] = action;
    }
}

void ShopDetail::release()
{
    loads->drop();
    curselectprop->release();
}

void ShopDetail::showPlaceholder()
{
    // A repeated call keeps the help picture already there instead of choosing and loading
    // another.
    if (std::exchange(isDisOrDetail, true))
        return;
    shown.reset();
    actions.clear();
    curselectprop->visible = false;
    curselectprop->setData({});
    canvas->erase(detailKey);
    // A fraction of 0.5 gives 50, and 50 % 3 is 2, which picks shop2.png.
    const auto* path = DISSHOPHELP[static_cast<int>(app().random.fraction() * 100) % 3];
    loads->load(Resource::getInstance().GetTruePath(path), handler(this, &ShopDetail::onHelpPicture));
}

void ShopDetail::onHelpPicture(const Ref<Picture>& picture)
{
    // The picture is centred in a square of 400 that starts 15 left of and above the cell. One 300
    // wide lies 50 further in, so it begins 35 right of the cell's left edge.
    canvas->draw(detailKey, picture,
        { corner.x + helpSquare.x + half(helpSquare.width - picture->width),
            corner.y + helpSquare.y + half(helpSquare.height - picture->height) });
}

void ShopDetail::show(const ShopChoice& choice, bool isForSale)
{
    // A help picture that is still loading must not arrive later and be painted over the prop.
    loads->drop();
    isDisOrDetail = false;
    shown = choice;
    curselectprop->setData(choice.prop);
    curselectprop->visible = true;
    canvas->erase(detailKey);
    drawTitle();
    drawActions(isForSale);
    if (isForSale)
        drawPrices();
    // An offer fills two price lines, so all that follows moves down by 38.
    const double top = corner.y + Prop::H + 12 + (choice.offer ? priceLineHeight : 0);
    drawName(top);
    drawGains(top + 48);
    drawLimits(top + 80);
    drawText(choice.entry["maxIntr"].toText(), mainFormat(22), { corner.x + 20, top + 112 }, descriptionWidth);
}

void ShopDetail::drawTitle()
{
    const auto& row = CfgDisplayResource::detailtitleback;
    const auto back = BaseFun::GetObjByClassName("CPublic_title_bk");
    const double scale = CfgDisplayResource::detailTitleScale;
    const auto plate = canvas->draw(
        detailKey, BaseFun::pictureOf(back, back->width() * scale, back->height() * scale), canvas->at(row.place));
    const auto title = BaseFun::createStrCacheBmd(LanguageInfo::text(row.label), mainFormat(26, 0xFFEA97));
    canvas->draw(
        detailKey, title, { plate.x + half(plate.width - title->width), plate.y + half(plate.height - title->height) });
}

Rectangle ShopDetail::actionArea(std::size_t index) const
{
    const auto first = canvas->at(CfgDisplayResource::actions[0].place);
    const auto& action = *buttons.begin()->second;
    // Each further button lies one step to the left. The first button in the map lends its size to
    // all of them, so the buttons must be equal in size.
    return { first.x - CfgDisplayResource::actionStep * index, first.y, action.width(), action.height() };
}

void ShopDetail::drawActions(bool isForSale)
{
    actions.clear();
    // These checks run in the order of the buttons from right to left, and actionAt uses the same
    // index. An offer with a price of 0 gets no buy button, and an own prop gets a sell button
    // when its canSale is 0.
    if (isForSale && (!shown->offer || shown->price.amount != 0))
        actions.push_back(ETShop::ShopBuy);
    if (!isForSale && shown->entry["canSale"].toInt() == 0)
        actions.push_back(ETShop::PropSale);
    if (!isForSale && isUsable(shown->entry))
        actions.push_back(ETShop::PropUse);
    for (std::size_t index = 0; index < actions.size(); ++index) {
        const auto area = actionArea(index);
        canvas->draw(detailKey, buttons.at(actions[index]), { area.x, area.y });
    }
}

void ShopDetail::drawPrices()
{
    const Point line { corner.x + Prop::W + 6, corner.y + priceLineY };
    if (!shown->offer) {
        drawPrice(shown->price, line);
        return;
    }
    const double nextY = line.y + priceLineHeight;
    const auto label = drawText(LanguageInfo::text("oldPrice"), mainFormat(22, 0xFF6A5A), line);
    drawText(LanguageInfo::text("currPrice"), mainFormat(22, 0x00FF00), { line.x, nextY });
    const double x = label.x + label.width;
    // The old price covers the whole package: 5 pieces at 20 each show 100. The factor 1.0 makes
    // it a multiplication of doubles.
    drawPrice({ 1.0 * shown->ownPrice() * shown->offer->packageNum, shown->ownCurrency() }, { x, line.y });
    if (shown->price.amount == 0)
        drawText(LanguageInfo::text("shop_emptyProp"), mainFormat(22, 0x00FF00), { x, nextY });
    else
        drawPrice(shown->price, { x, nextY });
}

void ShopDetail::drawPrice(const ShopPrice& price, Point at)
{
    constexpr double iconSize = 34;
    const auto* icon = price.currency == Currency::ingots ? "CIcon_yuanbao" : "CIcon_tongqian";
    const auto mark = price.currency == Currency::realMoney
        ? BaseFun::createStrCacheBmd(shown->entry["priceStr"].otherwise("RMB").toText(), mainFormat(32))
        : BaseFun::pictureOf(BaseFun::GetObjByClassName(icon), iconSize, iconSize);
    const auto box = CfgRefreshPos::figureBox;
    canvas->draw(detailKey, mark, { at.x, at.y + half(box.y - mark->height) });
    canvas->drawFigure(detailKey, Value(price.amount).toText(), { at.x + mark->width + 2, at.y, box.x, box.y }, false);
}

void ShopDetail::drawName(double y)
{
    auto name = shown->entry["name"].toText();
    if (shown->offer && shown->offer->packageNum > 1)
        name += " X" + std::to_string(shown->offer->packageNum);
    const auto text = BaseFun::createStrCacheBmd(name, mainFormat(26, 0xFFEA97));
    if (!text)
        return;
    constexpr double margin = 30, height = 42;
    // A text 110 wide starts 130 right of the corner, and its plate starts at 100 with a width of
    // 170.
    const double x = corner.x + half(columnWidth - text->width);
    const auto back = BaseFun::GetObjByClassName("CPublic_bk_xinxi");
    canvas->draw(detailKey, BaseFun::pictureOf(back, text->width + 2 * margin, height), { x - margin, y });
    canvas->draw(detailKey, text, { x, y + half(height - text->height) });
}

void ShopDetail::drawGains(double y)
{
    const auto& entry = shown->entry;
    // Gives a fifth of the stored value, to two decimals: 25 becomes 500 and then 5.
    const auto shownGain = [&](const char* field) { return Value(entry[field].toNumber() * 20).toInt() / 100.0; };
    const double attack = shownGain("addAttack"), defense = shownGain("addDefense"), speed = shownGain("addSpeed");
    const auto gains = make<PropertyGain>();
    // Only one kind of gain is drawn: experience goes before life, and life before the three
    // others. Those need at least one value of 1 or more, which is 5 in the entry.
    if (const double experience = entry["addExp"].toNumber(); experience != 0)
        gains->gain(experience, 0, 0, true);
    else if (const double life = entry["addLife"].toNumber(); life != 0)
        gains->gain(life, 0, 0, false, true);
    else if (attack >= 1 || defense >= 1 || speed >= 1)
        gains->gain(attack, defense, speed);
    canvas->draw(detailKey, gains->picture, { corner.x + 20, y });
}

void ShopDetail::drawLimits(double y)
{
    drawText(limitsOf(shown->entry), mainFormat(22, 0xFF9060), { corner.x + 20, y });
}

Rectangle ShopDetail::drawText(const std::string& markup, const TextFormat& format, Point at, double wrapWidth)
{
    return markup.empty() ? Rectangle()
                          : canvas->draw(detailKey, BaseFun::createStrCacheBmd(markup, format, {}, wrapWidth), at);
}

}
