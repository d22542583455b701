#include "SystemSetting.h"

#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "module/mainuimsg/constInfo/MainUIMsgNames.h"
#include "module/mainuimsg/ui/MainUIMsg.h"
#include "module/systemSetting/constInfo/SystemSetNames.h"
#include "runtime/display/Picture.h"
#include "services/Cookie.h"
#include "services/Drawing.h"
#include "services/SoundManager.h"
#include "services/Stream.h"
#include "toolkit/MainFont.h"
#include "toolkit/ReturnButton.h"
#include "toolkit/UIMakerFunction.h"

namespace game {

namespace {

constexpr auto yushan = "yushan"; // the adviser's fan
constexpr auto playerPath = "0";

struct Toggle {
    const char* type;
    const char* label;
    bool isImmediate = false; // the row has a note that says so
};
constexpr Toggle toggles[] {
    { SoundManager::SOUND_TYPE_BMG, "systemSetMusic" },
    { SoundManager::SOUND_TYPE_YX, "systemSetYinxiao" },
    { SoundManager::SOUND_TYPE_HEAD, "systemSetHead" },
    { SoundManager::SOUND_TYPE_FIGHT_BMG, "systemSetFightMusic", true },
    { SoundManager::SOUND_TYPE_FIGHT_YX, "systemSetFightYinxiao", true },
    { yushan, "systemSetyushan", true },
    { SoundManager::VIP_HIDE, "systemSetVIPhide" },
};

// In the design's 960 x 640 units.
constexpr int firstLine = 150;
constexpr int lineHeight = 55;
constexpr int onX = 470;
constexpr int offX = 630;
constexpr Rectangle onArea { 400, -10, 160, 50 }; // y is relative to the row
constexpr Rectangle offArea { 565, -10, 160, 50 };

constexpr std::uint32_t gold = 0xFFEA97;
constexpr std::uint32_t white = 0xFFFFFF;
constexpr std::uint32_t red = 0xFF0000;

constexpr double lineOf(std::size_t row) { return firstLine + lineHeight * double(row); }

constexpr double tipHeight = 85, tipTop = lineOf(std::size(toggles));
static_assert(tipTop + tipHeight < 640, "the tip below the rows needs its place: make the rows lower");

}

void SystemSetting::init()
{
    CUi::init();
    origin = { double(half(STAGE_WIDTH - 960)), double(half(STAGE_HEIGHT - 640)) };
    canvas = make<Bitmap>(make<Picture>(STAGE_WIDTH, STAGE_HEIGHT, false, ConstInfo::getInstance().BACKGROUND_ARGB));
    const auto page = make<Sprite>();
    page->add(canvas);
    page->onTap.add(handler(this, &SystemSetting::touch));
    add(page);
    paintPage();

    const auto back = returnButton();
    back->onTap.add(handler(this, &SystemSetting::close));
    add(back);
    const auto hook = BaseFun::pictureOf(BaseFun::GetObjByClassName("CPublic_hook"));
    for (std::size_t row = 0; row < std::size(toggles); ++row) {
        hokeArr.push_back(make<Bitmap>(hook));
        page->add(hokeArr.back());
    }
    refresh();
    getUserInfo(AskDataItem::DATA_TYPE_USER, playerPath, whileOpen(&SystemSetting::onPlayer));
}

void SystemSetting::release()
{
    removeAll();
    hokeArr.clear();
    canvas = nullptr;
    userData0 = {};
    CUi::release();
}

void SystemSetting::paintPage()
{
    const auto text = [](const char* key) { return LanguageInfo::text(key); };
    const auto titleCorner = Point { 330, 5 - origin.y }; // the title stays at the top edge
    paintArt("CPublic_title_bk", titleCorner);
    for (std::size_t row = 0; row < std::size(toggles); ++row)
        paintArt("C_TextFieldBack0", { 220, lineOf(row) - 10 }, { 535, 50 });
    paintArt("CPublic_bk_black", { 200, tipTop }, { 560, tipHeight });
    for (std::size_t row = 0; row < std::size(toggles); ++row)
        paintArt("CPublic_line_apart", { 566, lineOf(row) - 5 });
    paintArt("CGreenBack", { 440, 90 }, { 95, 45 });
    paintArt("CRedBack", { 600, 90 }, { 95, 45 });

    paintText(text("systemSetSetting"), { titleCorner.x, titleCorner.y, 300, 75 },
        { ConstInfo::font_minijiantie.fontName, 40, white });
    for (std::size_t row = 0; row < std::size(toggles); ++row)
        paintText(text(toggles[row].label), { 220, lineOf(row) - 10, 170, 50 }, mainFormat(32, gold));
    paintText(text("systemSetOpen"), { 440, 90, 95, 45 }, mainFormat(32, white));
    paintText(text("systemSetClose"), { 600, 90, 95, 45 }, mainFormat(32, white));
    for (std::size_t row = 0; row < std::size(toggles); ++row)
        if (toggles[row].isImmediate)
            paintNote(text("systemTipMsg"), { 750, lineOf(row) + 7, 110, 30 });
    paintNote(text("systemVerTip") + ConstInfo::GET_AppVersion, { 770, tipTop, 190, 30 });
    paintText(text("systemTip"), { 200, tipTop, 560, tipHeight }, {}, 460);
}

/** Red letters are hard to read on the brown page, so they get a slip of paper. */
void SystemSetting::paintNote(const std::string& text, const Rectangle& room)
{
    const auto format = mainFormat(25, red);
    const Point slip { BaseFun::createStrCacheBmd(text, format)->width + 12.0, room.height + 8 };
    paintArt("CPublic_bk_Input_Mid", { room.x + half(room.width - slip.x), room.y + half(room.height - slip.y) }, slip);
    paintText(text, room, format);
}

void SystemSetting::paintArt(const char* name, Point at, Point size)
{
    BaseFun::drawInto(
        canvas->picture, BaseFun::GetObjByClassName(name), { at.x + origin.x, at.y + origin.y, size.x, size.y });
}

void SystemSetting::paintText(
    const std::string& text, const Rectangle& room, const TextFormat& format, double wrapWidth)
{
    const auto drawn = BaseFun::createStrCacheBmd(text, format, {}, wrapWidth);
    BaseFun::DrawToCanvas(canvas->picture, drawn, static_cast<int>(room.x + origin.x) + half(room.width - drawn->width),
        static_cast<int>(room.y + origin.y) + half(room.height - drawn->height));
}

void SystemSetting::onPlayer(const Value& answers)
{
    userData0 = answers[0]["data"];
    refresh();
}

void SystemSetting::refresh()
{
    for (std::size_t row = 0; row < std::size(toggles); ++row)
        place(row, isOn(row));
}

bool SystemSetting::isOn(std::size_t row) const
{
    const std::string type = toggles[row].type;
    const auto player = Cookie::getInstance().cookie;
    if (type == yushan)
        return !player.has(adviserButtonSetting) || player[adviserButtonSetting].toInt() != 0;
    if (type == SoundManager::VIP_HIDE)
        return player[SoundManager::VIP_HIDE].toInt() != 0;
    return SoundManager::getInstance().GetSoundState(type);
}

void SystemSetting::place(std::size_t row, bool on)
{
    hokeArr[row]->x = (on ? onX : offX) + origin.x;
    hokeArr[row]->y = lineOf(row) + origin.y;
}

void SystemSetting::touch(TouchEvent& touch)
{
    const auto at = toLocal(touch.stage);
    const Point designed { at.x - origin.x, at.y - origin.y };
    for (std::size_t row = 0; row < std::size(toggles); ++row)
        for (const bool on : { true, false })
            if (UIMakerFunction::IsMouseInArea({ designed.x, designed.y - lineOf(row) }, on ? onArea : offArea)) {
                set(row, on);
                return;
            }
}

void SystemSetting::set(std::size_t row, bool on)
{
    place(row, on);
    const std::string type = toggles[row].type;
    const auto player = Cookie::getInstance().cookie;
    if (type == yushan) {
        player.set(adviserButtonSetting, on ? 1 : 0);
        MainUIMsg::getInstance().ShowYuShanByCookie();
    } else if (type == SoundManager::VIP_HIDE) {
        player.set(SoundManager::VIP_HIDE, on ? 1 : 0);
        Stream::getInstance().SetUserVip(on ? 0 : userData0["vipLevel"].toInt());
    } else {
        SoundManager::getInstance().SaveSoundState(type, on);
    }
}

void SystemSetting::close()
{
    Cookie::getInstance().FlushCookie();
    SetNotice(ModuleName::systemSet, SystemSetCommandName::systemset,
        record({ { "type", SystemSetEventType::Order_close } }));
}

}
