/*
 * Draws one card per uid onto a shared canvas, lets a tap move a marker from card to card, and
 * hands the marked uid to the callback when the login button is tapped. The cards first show bare
 * uids; names and portraits are asked for by notice and filled in by `onUsers` and `onHead` when
 * they arrive. Cards stand in the order of `users`, so `sltIndex` serves for both lists. `Release`
 * takes back the notice listener and the callback.
 */
#include "CSelectUID.h"

#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "module/useraccount/constInfo/UserAccountNames.h"
#include "runtime/display/Picture.h"
#include "services/Cookie.h"
#include "services/Drawing.h"
#include "services/Envelope.h"
#include "toolkit/DisplayUtils.h"
#include "toolkit/FittedText.h"
#include "toolkit/MainFont.h"
#include "toolkit/PictureLoads.h"
#include "toolkit/Tints.h"
#include "words/words.h"

namespace game {

namespace {

// Both sides of a portrait. On a card 270 wide it leaves 20 free at the left and right.
constexpr int headSize = 230;
constexpr int rowTop = 100;

std::vector<LayoutRow> layout(double stageWidth)
{
    const auto text = [](const char* key) { return LanguageInfo::text(key); };
    return {
        { .type = "draw", .className = "CPublic_title_bk", .x = 305, .y = 13, .w = 300, .h = 75, .nopianyiy = true },
        { .type = "draw",
            .className = "CPublic_bk_topLine",
            .y = 50,
            .w = stageWidth,
            .h = 45,
            .laytype = 2,
            .nopianyi = true },
        { .type = "text",
            .x = 365,
            .y = 30,
            .nopianyiy = true,
            .text = text("sltUID_title"),
            .font = ConstInfo::font_minijiantie.fontName,
            .size = 40,
            .color = 0xFFFFFF },
        { .type = "text", .x = 40, .y = 45, .laytype = 2, .nopianyi = true, .text = text("sltUID_msg") },
        { .type = "button",
            .key = "login",
            .x = 110,
            .y = 58,
            .laytype = 3,
            .nopianyi = true,
            .refresh = true,
            .mouse = true,
            .config = ButtonConfig { .type = "button", .label = text("buts_ok"), .backfilters = tint::green() } },
    };
}

}

CSelectUID::CSelectUID(const std::vector<std::string>& users, const CallBack& callBack)
    : users(users)
    , callBack(callBack)
{
    if (!callBack)
        throw Error("SelectUID need callBackFun!");
    // Here the callback runs inside the constructor, before the caller holds the object. No
    // display parts are built in this case.
    if (users.empty()) {
        callBack("");
        return;
    }
    build();
    // The listener is in place before the request goes out, so even an immediate reply is heard.
    Notice::getInstance().AddListener(
        ModuleName::useraccount, UserAccountEventType::GETUSERDATAOK, handler(this, &CSelectUID::onUsers));
    // The order carries the module and event name of the reply, which must match the listener
    // above.
    SetNotice(ModuleName::useraccount, UserAccountEventType::UserAccountOrder,
        record({ { "type", UserAccountEventType::GETUSERDATA }, { "uidArr", list({ users.begin(), users.end() }) },
            { "modulename", ModuleName::useraccount }, { "eventname", UserAccountEventType::GETUSERDATAOK } }));
}

void CSelectUID::build()
{
    const auto& settings = ConstInfo::getInstance();
    // The OR makes the colour opaque: 0x00123456 becomes 0xFF123456.
    const auto background
        = make<Picture>(settings.STAGEW, settings.STAGEH, false, 0xFF000000 | settings.BACKGROUND_ARGB);
    add(make<Bitmap>(background));
    UIMakerFunction::MakeUIByConfig(
        layout(settings.STAGEW), *this, background.get(), nullptr, handler(this, &CSelectUID::onDone));
    buildCards();
}

void CSelectUID::buildCards()
{
    const auto& settings = ConstInfo::getInstance();
    // Each card brings its own gap, plus one more for the far end: 4 cards need 4 * 290 + 20 =
    // 1180. A row that fits exactly doesn't scroll.
    const double needed = double(users.size()) * (WIDTH + jiange) + jiange;
    const bool scrolls = needed > settings.STAGEW;
    row = make<Sprite>();
    row->y = rowTop;
    // The row itself takes the taps, so `touch` can compare their position with the card areas,
    // which use the row's coordinates.
    row->mouseChildren = false;
    row->onTap.add(handler(this, &CSelectUID::touch));
    canvas = make<Picture>(scrolls ? needed + startX : settings.STAGEW, settings.STAGEH - 160, false,
        0xFF000000 | settings.BACKGROUND_ARGB);
    // The canvas goes in first, so that the portraits and the marker lie above it.
    row->add(make<Bitmap>(canvas));
    add(row);

    double x = scrolls ? startX : half(settings.STAGEW - needed);
    for (const auto& uid : users) {
        cards.push_back(buildCard(uid, x));
        x += WIDTH + jiange;
    }
    marker = BaseFun::GetObjByClassName("CPublic_Sp_HongQuan");
    marker->visible = false;
    row->add(marker);
    // Marks the uid stored in the cookie. If it is not in the list, the marker stays hidden and
    // `sltIndex` stays 0, so the login button hands over the first uid.
    const auto last = std::find(users.begin(), users.end(), Cookie::getInstance().rootCookie["lastSltUID"].toText());
    if (last != users.end())
        select(static_cast<int>(last - users.begin()));
    if (!scrolls)
        return;

    scrollArea = make<IOSScrollArea>();
    scrollArea->y = rowTop;
    add(scrollArea);
    scrollArea->setUp(IOSScrollArea::HORIZONTAL, row, { double(settings.STAGEW), double(canvas->height) },
        { canvas->width + 10.0, double(canvas->height) });
}

// Draws the fixed parts straight onto the canvas. Only the portrait is an object of its own,
// because its picture arrives later.
CSelectUID::Card CSelectUID::buildCard(const std::string& uid, double x)
{
    const auto back = BaseFun::GetObjByClassName("CDsp_Spr_headnewbk");
    BaseFun::drawInto(canvas, back, { x, starty, WIDTH, HEIGHT });
    Card card { uid, { x, double(starty), double(WIDTH), double(HEIGHT) }, make<Bitmap>(), "" };
    card.head->x = x + 20;
    card.head->y = 95;
    row->add(card.head);

    const double plateTop = starty + back->height() + 10;
    // The plate is centred on the card: (270 - 235) / 2 gives 17 in whole numbers.
    BaseFun::drawInto(canvas, BaseFun::GetObjByClassName("C_CountDownBack"), { x + 17, plateTop, UISBKW, UISBKH });
    centerText(uid, card, plateTop + 5);
    return card;
}

// The text becomes part of the canvas and can't be taken off again, so each text of a card needs
// its own `y`. A text 100 wide on a card at x 35 starts at 35 + 85 = 120.
void CSelectUID::centerText(const std::string& text, const Card& card, double y)
{
    const auto drawn = fittedText(BaseFun::createStrCacheBmd(escaped(text), mainFormat(28)), WIDTH);
    BaseFun::DrawToCanvas(
        canvas, drawn, static_cast<int>(card.area.x) + half(WIDTH - drawn->width), static_cast<int>(y));
}

void CSelectUID::select(int index)
{
    // A wrong index is dropped before anything changes, so `sltIndex` keeps pointing at a card.
    if (index < 0 || index >= static_cast<int>(cards.size()))
        return;
    const auto& area = cards[index].area;
    marker->x = area.x + area.width - marker->width() - 20;
    marker->y = area.y + area.height - marker->height() - 25;
    marker->visible = true;
    sltIndex = index;
}

// A tap in the gap between two cards hits no area and keeps the selection.
void CSelectUID::touch(TouchEvent& touch)
{
    const auto at = touch.local();
    for (std::size_t index = 0; index < cards.size(); ++index) {
        const auto& area = cards[index].area;
        if (UIMakerFunction::IsMouseInArea(at, area)) {
            select(static_cast<int>(index));
            return;
        }
    }
}

// The button exists only if `users` is not empty, so index 0 is valid even before a first tap.
void CSelectUID::onDone()
{
    const auto tell = callBack; // a copy, because the callback releases this object
    tell(users[sltIndex]);
}

// Matches by uid, so the reply may come in another order. A user without a readable name gets
// neither name nor portrait and keeps the bare uid.
void CSelectUID::onUsers(const NoticeEvent& notice)
{
    for (const auto& user : notice.body.items())
        for (auto& card : cards) {
            const auto name = decodedName(user["nick"]);
            if (user["uid"] != card.uid || name.empty())
                continue;
            centerText(name, card, card.area.y + 29);
            // The path is stored before loading starts, because `onHead` finds the card by it.
            card.headPath = bigHeadPath(user["icon"].toInt()); // as a number, so that it can't change the path
            LoadResource(card.headPath, handler(this, &CSelectUID::onHead), handler(this, &CSelectUID::ignore));
        }
}

// Two cards may share a portrait path. Each answer fills the first one still without a picture, so
// two answers fill both. An answer that no card waits for is dropped.
void CSelectUID::onHead(const Value& picture, const Ref<WebRequest>& request)
{
    const auto waits = [&](const Card& card) { return card.headPath == request->url && !card.head->picture; };
    const auto card = std::find_if(cards.begin(), cards.end(), waits);
    if (card == cards.end())
        return;
    DisplayUtils::show(*card->head, picture, { headSize, headSize });
}

void CSelectUID::Release()
{
    Notice::getInstance().RemoveListener(
        ModuleName::useraccount, UserAccountEventType::GETUSERDATAOK, handler(this, &CSelectUID::onUsers));
    if (scrollArea)
        scrollArea->release();
    // With no cards left, a portrait that arrives late finds nothing to fill.
    cards.clear();
    removeAll();
    callBack = {};
}

}
