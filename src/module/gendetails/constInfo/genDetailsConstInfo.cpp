/*
 * Builds the layouts of the detail screen as plain data; nothing is drawn here. Small makers each
 * fill one kind of row, `area` nests rows in a container, and the exported functions at the end
 * assemble whole trees from them. A child's position counts from its container's corner, so moving
 * a container takes its contents along. Texts that change later are found by key and carry
 * `refresh`, while painted art and fixed labels have neither. Labels are looked up and measured
 * while a layout is being built, so a finished tree keeps its words.
 */
#include "genDetailsConstInfo.h"

#include "GenDetailsNames.h"

#include "app/LanguageInfo.h"
#include "runtime/text/TextField.h"
#include "toolkit/MainFont.h"
#include "toolkit/Tints.h"
#include "toolkit/UIMakerFunction.h"

namespace game::genDetailsConstInfo {

namespace {

using Rows = std::vector<LayoutRow>;
namespace Key = ETGenDetails;

constexpr bool secret = true; // marks a value that is hidden until the player has spied
constexpr double cellHeight = 36;

// Splices groups into one list in the given order. It is needed because helpers such as
// `valueCell` yield several rows, which a braced list of single rows cannot take in.
Rows joinedRows(std::initializer_list<Rows> parts)
{
    Rows all;
    for (const auto& part : parts)
        all.insert(all.end(), part.begin(), part.end());
    return all;
}

LayoutRow painted(const char* art, const Rectangle& area)
{
    return { .type = "draw", .className = art, .x = area.x, .y = area.y, .w = area.width, .h = area.height };
}

/** A fixed text, centred in the area. */
LayoutRow label(const char* textKey, const Rectangle& area, std::uint32_t color = 0xFFEA97)
{
    // This field just measures the text and is not part of the row. The row repeats its size of
    // 22, so both must change together or the text goes off centre. A text 60 wide in an area 104
    // wide starts 22 from the left edge.
    const auto field = make<TextField>();
    field->format = mainFormat(22);
    field->htmlText = LanguageInfo::text(textKey);
    return { .type = "text",
        .x = area.x + half(area.width - field->width()),
        .y = area.y + half(area.height - field->height()),
        .text = field->htmlText,
        .size = 22,
        .color = color };
}

LayoutRow artButton(const char* key, const char* art, Point at, double size = cellHeight)
{
    return { .type = "add",
        .className = art,
        .key = key,
        .x = at.x,
        .y = at.y,
        .w = size,
        .h = size,
        .refresh = true,
        .mouse = true };
}

LayoutRow helpButton(const char* key, Point at) { return artButton(key, "CPublic_btn_help", at); }

LayoutRow labelledButton(
    const char* key, const char* textKey, Point at, const Filters& tint = {}, const char* type = "button")
{
    // The parameter `type` goes into the ButtonConfig; the row's own type stays "button".
    return { .type = "button",
        .key = key,
        .x = at.x,
        .y = at.y,
        .refresh = true,
        .mouse = true,
        .config = ButtonConfig { type, LanguageInfo::text(textKey), tint } };
}

LayoutRow tabBar(const char* key, Point at, const TabBarConfig& config)
{
    return { .type = "selectTab", .key = key, .x = at.x, .y = at.y, .refresh = true, .mouse = true, .config = config };
}

/** A changing text, centred in the band of that width that starts at `at`. */
LayoutRow centredValue(const std::string& key, Point at, double width, bool isSecret = false, double size = 22)
{
    // `x` stays unset because `center` holds a band and not a point: first its start, then its
    // width. For example, { 78, 212 } centres the text between 78 and 290.
    return { .type = "dytext",
        .key = key,
        .y = at.y,
        .refresh = true,
        .format = { .size = size },
        .center = Point { at.x, width },
        .diebao = isSecret };
}

LayoutRow wrappedText(const char* key, Point at, double width, double leading = 0)
{
    return { .type = "dytext",
        .key = key,
        .x = at.x,
        .y = at.y,
        .refresh = true,
        .format = { .size = 20, .leading = leading },
        .shuxing = { list({ "width", width }), list({ "wordWrap", true }) } };
}

LayoutRow unopenTip(const char* key, Point at)
{
    return { .type = "dytext", .key = key, .x = at.x, .y = at.y, .refresh = true, .format = { .color = 0xFFFF00 } };
}

/** A container; its rows are positioned relative to its corner. */
LayoutRow area(const std::string& key, const Rectangle& place, Rows rows)
{
    // Callers that give just a corner, as for "skillSp" and "liGensMain", leave the size at
    // Rectangle's defaults.
    return { .type = "add",
        .key = key,
        .x = place.x,
        .y = place.y,
        .refresh = true,
        .childw = place.width,
        .childh = place.height,
        .childBackAlpha = true,
        .child = std::move(rows) };
}

LayoutRow touchableArea(const char* key, const Rectangle& place, Rows rows)
{
    auto row = area(key, place, std::move(rows));
    row.mouse = true;
    return row;
}

// `width` covers the label, a gap of 2 and the value box. With a width of 290 and a label of 76,
// the box starts at 78 and is 212 wide, so it ends at 290. `key` and `isSecret` concern the value
// alone.
Rows valueCell(const char* textKey, const char* key, Point at, double width, bool isSecret, double labelWidth = 104)
{
    const Rectangle name { at.x, at.y, labelWidth, cellHeight };
    const Rectangle value { at.x + labelWidth + 2, at.y, width - labelWidth - 2, cellHeight };
    return { painted("C_TextFieldBack4", name), label(textKey, name), painted("C_CountDownBack", value),
        centredValue(key, { value.x, at.y + 3 }, value.width, isSecret) };
}

Rows uprightLabel(const char* textKey, const Rectangle& place)
{
    return { painted("C_TextFieldBack5", place), label(textKey, place) };
}

/** One of the three help links under the head panel. */
LayoutRow helpRow(const char* key, const char* textKey, int place)
{
    // Places 0, 1 and 2 give the tops 438, 478 and 518. The icon is painted art and not a
    // `helpButton`, so the whole row answers under one key. The tabs start at x 300, so -288 puts
    // the row at 12.
    return touchableArea(key, { -288, 438 + 40.0 * place, 220, cellHeight },
        { painted("CPublic_btn_help", { 0, 0, cellHeight, cellHeight }),
            label(textKey, { 40, 0, 150, cellHeight }, 0xFFFF00) });
}

/** Exempts the row's descendants from the offset of a larger stage, as they already move with the row. */
LayoutRow pinned(LayoutRow row)
{
    // The row passed in keeps its own flag; a caller that wants it exempt as well must set that
    // itself. The recursion ends at rows without children.
    for (auto& child : row.child) {
        child.nopianyi = true;
        child = pinned(std::move(child));
    }
    return row;
}

// The equipment tab and the detail tab both include this block with the same keys, so a change
// here affects both.
LayoutRow gensAttiConfig()
{
    const auto stat = [](const char* textKey, const char* key, int line) {
        return valueCell(textKey, key, { 0, 40.0 * line }, 290, secret, 76);
    };
    return area("attributes", { 10, 317, 290, 236 },
        joinedRows({
            { painted("C_CountDownBack", { 0, 0, 290, cellHeight }), centredValue("juexing", { 6, 6 }, 128, secret, 17),
                centredValue("pointlimit", { 134, 6 }, 120, secret, 17), helpButton("possessedHelp", { 254, 0 }) },
            stat("genDetailgongji", "gongji", 1),
            stat("genDetailfangyu", "fangyu", 2),
            stat("genDetailsudu", "sudu", 3),
            stat("gendetail_zhanli", "zhanli", 4),
            stat("genDetailtili", "tili", 5),
            { artButton("showAttiDetail", "CButton_details", { 257, 43 }, 30) },
        }));
}

LayoutRow talentConfig()
{
    // The two buttons share the position (249, 5), so whoever shows one must hide the other.
    return area("tianfuMain", { -288, 436, 290, 118 },
        joinedRows({
            uprightLabel("gendetails_talent", { 0, 0, 36, 64 }),
            { painted("C_CountDownBack", { 40, 0, 250, 117 }), centredValue("tianfuName", { 40, 6 }, 220),
                wrappedText("tianfuDetail", { 50, 44 }, 230),
                artButton(Key::talentLevelup, "CPublic_btn_LvUP", { 249, 5 }),
                artButton(Key::talentLearn, "CPublic_btn_build", { 249, 5 }) },
        }));
}

LayoutRow liGensConfig()
{
    Rows rows { tabBar("ligenChangeTab", {},
        { .type = "change",
            .noselectstr = { LanguageInfo::text("genDetailFujiang"), LanguageInfo::text("gendetails_pianjiang") },
            .jiangex = -2,
            .noSelectSp = "CDsp_Spr_NoSelectedShopTable",
            .selectSp = "SDsp_Spr_SelectedShopTable",
            .width = 120,
            .height = 36,
            .format = mainFormat(24, 0xFFEA97),
            .noselectAlpha = 0.5 }) };
    // Keys count from 1 while `row` counts from 0: row 4 gives the container "fujiangb5" at 42 + 4
    // * 40 = 202, with the text "fujiang5" inside. All five rows are built whichever page is
    // chosen, although page 0 has two slots.
    for (int row = 0; row < followerRows; ++row) {
        const auto number = std::to_string(row + 1);
        rows.push_back(area("fujiangb" + number, { 0, fujiangPosY + fujiangPosJG * row, 331, cellHeight },
            { painted("C_CountDownBack", { 0, 0, 331, cellHeight }),
                centredValue("fujiang" + number, { 0, 3 }, 310) }));
    }
    // Removing and setting share one spot on the line of the tab bar. With their size of 36 they
    // end at 331, flush with the follower rows below.
    rows.push_back(artButton(Key::removeFujiang, "CPublic_btn_remove", { 295, 0 }));
    rows.push_back(artButton(Key::setFujiang, "CPublic_btn_setting", { 295, 0 }));
    return area("liGensMain", { 310, 315 }, rows);
}

// `who` is the prefix of two keys: "wife" gives "wifeName" and "wifeHead". The cell as a whole
// answers under `key`.
LayoutRow wifeCell(const char* key, const char* textKey, const std::string& who, double x)
{
    // The name lies over the picture box, which reaches down to 70, so it gets a glow and is
    // listed after the portrait.
    auto name = centredValue(who + "Name", { 50, 42 }, 64, false, 20);
    name.filter = { UIMakerFunction::TextGlowfilter };
    return touchableArea(key, { x, 0, 118, 70 },
        joinedRows({ uprightLabel(textKey, { 8, 0, 36, 70 }),
            { painted("CPublic_bk_prop", { 47, 0, 70, 70 }),
                { .type = "add", .key = who + "Head", .x = 50, .y = 3, .refresh = true }, name } }));
}

LayoutRow qiqieConfig()
{
    // Each cell is 118 wide and starts 120 to the left of its remove position, which leaves a gap
    // of 2. The wife's cell spans -22 to 96, with the button at 98. There is one remove button,
    // built beside the wife; 260 is the matching place beside the concubine's cell.
    return area("qiqieMain", { 324, 440 },
        { wifeCell(Key::quqi, "gendetails_getWife_vertical", "wife", removeWifeX - 120),
            wifeCell(Key::naqie, "gendetails_getSmallWife_vertical", "concubine", removeSmallWifeX - 120),
            artButton(Key::removeWifes, "CPublic_btn_remove", { removeWifeX, 34 }) });
}

Rows bagBand()
{
    // These rows have no container of their own, so they count from the corner of the equipment
    // tab. The two use buttons share one position, and so do the two "enough" texts; of each pair,
    // one has to be hidden while the other shows.
    return {
        painted("CPublic_bk_black", { 10, 0, 640, 310 }),
        painted("CPublic_linew", { 22, 63, 616, 2 }),
        painted("CPublic_line_apart", { 414, 72, 4, 226 }),
        tabBar("equipSelect", { 25, 14 },
            { .type = "proptable",
                .noselectstr = { LanguageInfo::text("tool_type_weap"), LanguageInfo::text("tool_type_tool") } }),
        labelledButton(Key::buyProps, "shopBuy", { 526, 11 }),
        wrappedText("equip_detail", { 430, 72 }, 200, 5),
        labelledButton(Key::useProps, "usetool_btn_used", { 478, 244 }, tint::green()),
        labelledButton(Key::useWeapon, "tool_type_weap", { 478, 244 }, tint::green()),
        wrappedText(Key::wineEnough, { 430, 262 }, 210),
        wrappedText(Key::redEnough, { 430, 262 }, 210),
    };
}

}

LayoutRow mainUIConfig()
{
    auto bar = tabBar("mainSelect", { 200, 14 },
        { .type = "shoptable",
            .noselectstr = { LanguageInfo::text("gendetails_weaponTabName"),
                LanguageInfo::text("gendetails_skillTabName"), LanguageInfo::text("gendetails_detailTabName") },
            .jiangex = -5,
            .openArea = { .top = 10 } });
    // The flag is set directly because `pinned` would mark just the children, and a tab bar has
    // none.
    bar.nopianyiy = true;
    return bar;
}

LayoutRow equipmentTabConfig()
{
    const auto pet = touchableArea("wochong", { 310, 517, 331, cellHeight },
        joinedRows({ valueCell("genDetails_wochongAtti", "wochongTxt", {}, 331, secret, 76),
            { artButton(Key::pet_showDetails, "CPublic_btn_setting", { 295, 0 }) } }));
    // The help buttons and "Unopen" tips lie over the blocks but are their siblings, so hiding a
    // block leaves them in place. The awakening help falls on the same spot as "possessedHelp" in
    // the attributes: 10 + 254 = 264, and 317 + 0.
    return pinned(area("equipSp", { 300, 5, 660, 560 },
        joinedRows({
            bagBand(),
            { gensAttiConfig(), talentConfig(), liGensConfig(), qiqieConfig(), pet },
            { helpButton(Key::talentHelp, talentHelpPos), helpButton(Key::fujiangHelp, fujiangHelpPos),
                helpButton(Key::awakenHelp, { 264, 317 }) },
            { unopenTip("talentUnopen", { -250, 474 }), unopenTip("ligensUnopen", { 380, 356 }),
                unopenTip("qiqieUnopen", { 380, 456 }), unopenTip("wochongUnopen", { 380, 518 }) },
        })));
}

LayoutRow skillTabConfig()
{
    // This tab holds nothing but help links; the skill panel is a separate layout, from
    // `skillmanagerConfig`.
    return pinned(area("skillSp", { 300, 5 },
        { helpRow(Key::help_learnskill, "sm_helpstr", 0), helpRow(Key::help_refreshskill, "sm_randstr", 1),
            helpRow(Key::help_upgradeskill, "sm_levelupstr", 2) }));
}

LayoutRow gendetailTabConfig()
{
    const auto lineAt = [](int line) { return 10 + 43.0 * (line - 1); };
    const auto left = [&](int line, const char* textKey, const char* key, bool isSecret = false, double width = 290) {
        return valueCell(textKey, key, { 10, lineAt(line) }, width, isSecret);
    };
    const auto right = [&](int line, const char* textKey, const char* key, bool isSecret = false, double width = 290) {
        return valueCell(textKey, key, { 310, lineAt(line) }, width, isSecret);
    };
    const auto help = [&](int line, const char* key) { return helpButton(key, { 605, lineAt(line) }); };
    return pinned(area("detailSp", { 300, 5, 645, 555 },
        joinedRows({
            left(1, "cityDetailjunzhu", "junzhu"),
            right(1, "cityDetail_city", "chengchi", false, 331),
            left(2, "gendetails_quality", "pinjie", false, 631),
            left(3, "gendetails_level", "dengji", secret, 631),
            left(4, "genDetailzhongcheng", "zhongcheng", secret),
            right(4, "genDetailtalent", "tianfu", secret),
            left(5, "genDetailzhuangtai", "zhuangtai"),
            right(5, "genDetailattackNum", "fighttoday", secret),
            left(6, "genDetailgongxun", "gongxun", secret),
            right(6, "genDetails_hunpo", "hunpo", secret),
            left(7, "genDetailguanjie", "guanjie", secret, 590),
            { help(4, Key::talentHelp), help(5, Key::fightHelp), help(6, Key::hunpoHelp), help(7, Key::postHelp) },
            { gensAttiConfig(), { .type = "add", .key = "awakenPic", .x = 325, .y = 317, .refresh = true },
                labelledButton(Key::gensXiaye, "genList_expButsName_hr_stepDown", { 437, 514 }, {}, "blue") },
            { helpRow(Key::help_detail1, "gendetails_detailhelp1", 0),
                helpRow(Key::help_detail2, "gendetails_detailhelp2", 1),
                helpRow(Key::help_detail3, "gendetails_detailhelp3", 2) },
        })));
}

LayoutRow skillmanagerConfig()
{
    // A counter consists of art and a label. The box from 106 to 250 is the ground for the number,
    // for which there is no text row here.
    const auto counterBox = [](const char* key, const char* textKey, double x) {
        const Rectangle name { 0, 0, 104, cellHeight };
        return area(key, { x, 0, 250, cellHeight },
            { painted("C_TextFieldBack4", name), label(textKey, name),
                painted("C_CountDownBack", { 106, 0, 144, cellHeight }) });
    };
    auto panel = area("skillPanel", { 0, 0, 650, 560 },
        { painted("CPublic_bk_black", { 10, 46, 640, 440 }), counterBox("jinjienum", "gendetails_propname0", 40),
            counterBox("zhuanjingnum", "gendetails_propname1", 360),
            labelledButton(Key::learnSkill, "sm_learn", { 130, 498 }),
            labelledButton(Key::refreshSkill, "sm_rand", { 410, 498 }, tint::blue()) });
    // `pinned` leaves its root unmarked, so the panel's own flag is set by hand. The tabs do not
    // do this.
    panel.nopianyi = true;
    return pinned(panel);
}

}
