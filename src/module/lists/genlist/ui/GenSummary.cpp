/*
 * Draws the summary of one general into pictures that are created once and reused for each
 * general. show() drops the previous general, wipes the pictures and then draws the portrait, the
 * figures and the icons from row. The head arrives later through loads, and its callback paints
 * the labels over it, so row must stay set until the loading has ended or been dropped. Figures
 * that the player may not know depend on isShowAllInfo.
 */
#include "GenSummary.h"

#include "app/LanguageInfo.h"
#include "module/gendetails/rules/genRules.h"
#include "runtime/text/Markup.h"
#include "services/Drawing.h"
#include "services/Utilities.h"
#include "toolkit/FittedText.h"
#include "toolkit/MainFont.h"
#include "toolkit/PictureLoads.h"
#include "toolkit/Tints.h"
#include "words/words.h"

namespace game {

namespace {

// The inside of the 108 by 108 frame, which leaves a border of one pixel; its right edge is at
// 107.
constexpr Rectangle portraitInside { 1, 1, 106, 106 };
// A nickname is fitted to this width before it is placed.
constexpr double nicknameRoom = 80;

// One icon in a strip; an unfilled one is drawn in grey.
struct StatusIcon {
    std::string art; // suffix of the art's name
    bool isFilled;
};

/** The id of a prop is a text, such as "prop2". */
bool isWorn(const Value& slot) { return slot["id"] && slot["id"] != 0 && slot["id"] != -1; }

// Slot 1 is read from the field "li1id". An id that equals an empty value or -1 means that the
// place is vacant.
bool hasFollower(const Value& followers, int slot)
{
    const auto id = followers["li" + std::to_string(slot) + "id"];
    return id != Value() && id != -1;
}

std::vector<StatusIcon> configure_EquipmentStatus(const genDB& row)
{
    const auto& general = row.genDataObj;
    return { { isOfficial(row.config) ? "PropAddAttackBook" : "PropAddAttack", isWorn(general["props0"]) },
        { "PropAddDefense", isWorn(general["props1"]) }, { "PropAddSpeed", isWorn(general["props2"]) },
        { "PropAddMultiple", isWorn(general["props3"]) }, { "Lieutenant", hasFollower(general["lieutenant"], 0) },
        { "Lieutenant", hasFollower(general["lieutenant"], 1) }, { "Wife", hasFollower(general["wife"], 0) } };
}

// Gives one amulet, five places for followers and one more: seven icons, as many as the equipment
// strip has. A protectWarForver of 1 changes the amulet's art and also fills it, whatever
// protectWar holds.
std::vector<StatusIcon> configure_LieutenantStatus(const Value& general)
{
    const bool isForever = general["protectWarForver"] == 1;
    std::vector<StatusIcon> icons { { isForever ? "AmuletX_forver" : "AmuletX",
        isForever || general["protectWar"] == 1 } };
    for (int slot = 0; slot < 5; ++slot)
        icons.push_back({ "Pianjiang", hasFollower(general["piangiang"], slot) });
    icons.push_back({ "Smallwife", hasFollower(general["smallwife"], 0) });
    return icons;
}

void paintIcons(const Ref<Picture>& strip, const std::vector<StatusIcon>& icons)
{
    // Seven icons take 7 * 22 = 154 pixels of a strip that is 172 wide, so one more would be cut
    // off.
    constexpr double size = 22;
    double left = 0;
    for (const auto& [name, isFilled] : icons) {
        const auto icon = BaseFun::GetObjByClassName("CDsp_Spr_" + name);
        if (!isFilled)
            icon->filters = tint::grey();
        BaseFun::drawInto(strip, icon, { left, 0, size, size });
        left += size;
    }
}

std::string figureLine(const std::string& field, const std::string& figure)
{
    return LanguageInfo::text("genList_DG_fieldName_" + field) + "：" + figure;
}

std::vector<std::string> strengthLines(const genDB& row)
{
    // The maximum is added after a slash when all information may be shown; otherwise the current
    // power stands alone.
    const auto power = row.curCombatPower() + (row.isShowAllInfo ? "/" + row.maxCombatPower() : "");
    return { figureLine("attack", row.attackMix()), figureLine("defense", row.defenseMix()),
        figureLine("speed", row.speedMix()), figureLine("combatPower", power) };
}

std::vector<std::string> serviceLines(const genDB& row)
{
    const auto& data = GenListData::getInstance();
    const auto& general = row.genDataObj;
    const auto lastFight = general["attPcRecentTime"];
    // The stored count belongs to the day of the last fight. If that day doesn't match the system
    // time, the line shows 0 fights, even if the count still says 3.
    const bool foughtToday = lastFight
        && BaseFun::CreateDate(lastFight.toText()).utcDay() == ConstInfo::getInstance().GET_SYSTEMTIME().utcDay();
    // The VIP level must come from the owner of the list, as it enters into the maximum of fights
    // abroad.
    const int vipLevel = (row.isOwnList ? data.Data_MyZero : data.Data_OtherZero)["vipLevel"].toInt();
    const auto shown = [&](const std::string& count) {
        return row.isShowAllInfo ? count : LanguageInfo::text("UnKnownPropertyStr");
    };
    const auto fights = shown(std::to_string(foughtToday ? general["attPcRecentTimes"].toInt() : 0));
    const auto abroad = shown(genRules::GetGenAttotherTime(general)) + "/"
        + shown(genRules::GetGenAttOtherMaxTime(data.Data_PubInfo["privilegeObj"]["privilege24"], vipLevel));
    return { figureLine("mer", row.meritorious()),
        mainMarkup(LanguageInfo::text("genList_smallDetail_tili") + row.lifeAndMax(), 22, "#ffffff"),
        LanguageInfo::text("genList_smallDetail_fightNums", { { "@num", fights } }),
        LanguageInfo::text("genList_smallDetail_fightNumsYuwai", { { "@num", abroad } }) };
}

void paintFigures(Picture& panel, double left, const std::vector<std::string>& lines)
{
    constexpr double lineHeight = 25; // four lines end above the buttons
    double top = 0;
    for (const auto& line : lines) {
        panel.draw(*BaseFun::createStrCacheBmd(line, mainFormat(22)), Point { left, top });
        top += lineHeight;
    }
}

void showUnderPortrait(Bitmap& line, const std::string& plain, std::uint32_t color)
{
    // The name is escaped so that characters with a meaning in markup appear as typed.
    line.picture = legibleText(escaped(plain), mainFormat(22, color));
    line.x = half(160 - line.picture->width) - 15;
}

}

GenSummary::GenSummary(const Ref<GenCellArt>& art)
    : art(art)
{
    // The frame is drawn once; later drawing stays within portraitInside and so leaves its border
    // intact.
    BaseFun::drawInto(portrait->picture, BaseFun::GetObjByClassName("CDsp_Spr_genHeadBack"), { 0, 0, 108, 108 });
    // Each separator is a horizontal line of 101 pixels turned by 90 degrees, which makes it run
    // from -110 down to -9.
    for (const double left : { 450, 720 }) {
        const auto line = BaseFun::GetObjByClassName("CPublic_linew");
        line->setWidth(101);
        line->rotation = 90;
        line->x = left;
        line->y = -110;
        add(line);
    }
}

// Creates a child and adds it at once, so the order of the member declarations is also the
// stacking order. Without a size the piece has no picture yet; showUnderPortrait() supplies one
// for each text.
Ref<Bitmap> GenSummary::addPiece(Point place, Point size)
{
    const auto piece = make<Bitmap>(size.x > 0 ? make<Picture>(size.x, size.y) : nullptr);
    piece->x = place.x;
    piece->y = place.y;
    add(piece);
    return piece;
}

void GenSummary::show(const Ref<genDB>& general)
{
    forget();
    row = general;
    // The text and the icons are drawn on top of what is there, and refreshStatus() may draw
    // nothing at all, so without this the previous general's details would show through.
    for (const auto& piece : { panel, equipment, retinue })
        piece->picture->fill(piece->bounds(), 0);
    refreshHeadBm();
    refreshGenInfo();
    refreshStatus();
}

void GenSummary::forget()
{
    // Loading is dropped before row becomes null, because onCompleteLoadPic() reads row.
    loads->drop();
    row = nullptr;
}

void GenSummary::refreshHeadBm()
{
    // Hides the previous head while the new one loads. The labels are painted by the callback, so
    // until then the frame is just black.
    portrait->picture->fill(portraitInside, 0xFF000000);
    loads->load(bigHeadPath(row->config["headPic"].toInt()), handler(this, &GenSummary::onCompleteLoadPic));
}

void GenSummary::onCompleteLoadPic(const Ref<Picture>& head)
{
    // The head fills the whole inside, so the labels have to be painted after it.
    BaseFun::drawInto(portrait->picture, make<Bitmap>(head), portraitInside);
    const auto paint = [&](const Ref<Picture>& label, Point at) {
        portrait->picture->draw(*label, { .tx = at.x, .ty = at.y }, { .clip = portraitInside });
    };
    paint(art->typeLabel(*row), { 79, 3 });
    // levelByExp() counts from zero: a result of 0 is shown as level 1.
    const auto level = LanguageInfo::text("default_level") + std::to_string(row->levelByExp() + 1);
    paint(outlinedText(level, mainFormat(18)), { 3, 3 });
    paint(outlinedText(row->genAttribute(), mainFormat(20)), { 3, 80 });
    if (row->isOwnList && isInService(row->genDataObj) && !row->GenNickname().empty()) {
        const auto nickname = fittedText(outlinedText(row->GenNickname(), mainFormat(20)), nicknameRoom);
        // A nickname 20 wide starts at 79. One that is 80 wide starts at 107 - 80 = 27, so that it
        // ends at the inner edge of the frame.
        paint(nickname, { std::min<double>(79, 107 - nickname->width), 80 }); // in line with the element
    }
}

void GenSummary::refreshGenInfo() const
{
    showUnderPortrait(*nameLine, row->genName(), row->quality.color);
    showUnderPortrait(*loyaltyLine, LanguageInfo::text("genList_DG_fieldName_loyalty") + row->loyalty(),
        loyaltyColor(Value(row->loyalty()).toInt(), 0));

    const auto grade = row->isShowAllInfo
        ? BaseFun::GetGenAwaken(row->genDataObj, row->curLiObj, GenListData::getInstance().Data_PubInfo).name
        : LanguageInfo::text("UnKnownPropertyStr");
    const auto column = BaseFun::createStrCacheBmd(grade, mainFormat(22), {}, 23);
    // A column 90 high starts at 15. One that is 100 high starts at 110 - 100 = 10, so that its
    // end still fits on the panel.
    panel->picture->draw(*column, Point { 0, std::min(15.0, panel->height() - column->height) });
    paintFigures(*panel->picture, column->width + 8, strengthLines(*row));
    // The panel starts at 162, which puts this column at 480, to the right of the separator at
    // 450.
    paintFigures(*panel->picture, 318, serviceLines(*row));
}

void GenSummary::refreshStatus() const
{
    // The strips stay blank for such a general, as show() has just wiped them.
    if (!row->isShowAllInfo)
        return;
    paintIcons(equipment->picture, configure_EquipmentStatus(*row));
    paintIcons(retinue->picture, configure_LieutenantStatus(row->genDataObj));
}

}
