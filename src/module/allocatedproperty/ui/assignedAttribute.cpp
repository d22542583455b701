/*
 * Shows a general's stats before and after a random spending of his free points, and lets the
 * player draw again or confirm. init() paints the fixed parts once, while propose() replaces the
 * proposal and redraws the canvas of values. SltAddType() asks for plain or double allocation, and
 * onChoice() reports the answer. The general is found through allocated, so his gid must be set
 * before refresh() runs. The screen does not hide itself: confirming and closing both send a
 * notice, which CmdAssignedAttribute carries out.
 */
#include "assignedAttribute.h"

#include "app/HelpType.h"
#include "app/LanguageInfo.h"
#include "module/allocatedproperty/constInfo/AssignedAttributeNames.h"
#include "module/allocatedproperty/stateswitch/allocated.h"
#include "module/shell/lookUps.h"
#include "services/Cookie.h"
#include "services/GeneralStats.h"
#include "services/Resource.h"
#include "toolkit/MainFont.h"
#include "toolkit/PictureLoads.h"
#include "toolkit/ScreenFrame.h"
#include "toolkit/Tints.h"
#include "toolkit/buttonAt.h"
#include "words/figures.h"

namespace game {

namespace {

constexpr auto storedPointsChoice = "allocatedpropertyDefaultSlt";
constexpr Point valuesCorner { 330, 150 }, valuesSize { 630, 380 };
constexpr double headSide = 256;

/** The columns of the table of stats, within the canvas `values`. Row 0 is the header. */
enum Column { labelColumn, beforeColumn, afterColumn, riseColumn };
Rectangle tableCell(Column column, int row)
{
    // The fifth entry is only the right edge of the last column. A width is the distance to the
    // next left edge, so afterColumn is 470 - 240 = 230 wide, and row 1 starts at 56 + 62 = 118.
    constexpr double lefts[] { 0, 110, 240, 470, 625 };
    return { lefts[column], 56.0 + 62 * row, lefts[column + 1] - lefts[column], 50 };
}

}

void assignedAttribute::init()
{
    CUi::init();
    const auto shift = ScreenFrame::offset();
    const auto frame
        = make<ScreenFrame>(LanguageInfo::text("assignedAttribute_str0"), handler(this, &assignedAttribute::close));
    paintFixedParts(*frame, shift);
    add(frame);
    head = placed(make<TapCanvas>(Point { headSide, headSide }), { shift.x + 37, shift.y + 221 });
    values = placed(make<TapCanvas>(valuesSize), { shift.x + valuesCorner.x, shift.y + valuesCorner.y });
    // This canvas lies above the frame and covers the help button painted there, so it must let
    // taps through.
    values->mouseEnabled = false;
    add(head);
    add(values);
    add(buttonAt(LanguageInfo::text("assignedAttribute_str10"), { shift.x + 400, shift.y + 548 },
        handler(this, &assignedAttribute::propose)));
    const auto sure = buttonAt(LanguageInfo::text("assignedAttribute_str11"), { shift.x + 680, shift.y + 548 },
        handler(this, &assignedAttribute::SltAddType));
    sure->setBackFilters(tint::green());
    add(sure);
    // Comes last because it draws on values, which must exist by then.
    refresh();
}

void assignedAttribute::release()
{
    // The picture handlers use head without a check, so the loads are dropped before head becomes
    // null.
    loads->drop();
    removeAll();
    head = values = nullptr;
    general = {};
    proposal.reset();
    CUi::release();
}

void assignedAttribute::paintFixedParts(TapCanvas& frame, Point shift)
{
    // Moves a cell from the coordinates of the values canvas to those of the frame, so that the
    // labels painted here line up with the figures that propose() paints there.
    const auto cell = [&](Column column, int row) {
        auto area = tableCell(column, row);
        area.x += shift.x + valuesCorner.x;
        area.y += shift.y + valuesCorner.y;
        return area;
    };
    frame.paintText(LanguageInfo::text("assignedAttribute_str1"), mainFormat(25),
        frame.paintArt("CPublic_bk_topLine", { 0, shift.y + 86, 1.0 * STAGE_WIDTH, 50 }));
    frame.paintArt("CPublic_head_bk", { shift.x + 20, shift.y + 180 });
    frame.paintArt("CPublic_kirin", { shift.x + 20, shift.y + 505 });
    frame.paintText(LanguageInfo::text("assignedAttribute_before"), mainFormat(32, 0xFFEA97), cell(beforeColumn, 0));
    frame.paintText(LanguageInfo::text("assignedAttribute_after"), mainFormat(32, 0xFFEA97), cell(afterColumn, 0));
    // Rows 1 to 4 take the texts assignedAttribute_str4 to assignedAttribute_str7.
    for (int row = 1; row <= 4; ++row) {
        const auto label = cell(labelColumn, row);
        frame.paintArt("C_CountDownBack", { label.x, label.y, valuesSize.x - 10, label.height });
        frame.paintText(LanguageInfo::text("assignedAttribute_str" + std::to_string(3 + row)), mainFormat(32),
            frame.paintArt("C_TextFieldBack4", label));
    }
    // The help button can stand in this cell because propose() writes no rise in row 4.
    const auto last = cell(riseColumn, 4),
               help = frame.paintArt("CPublic_btn_help", { last.x + 90, last.y + 5, 40, 40 });
    frame.addArea(help, handler(this, &assignedAttribute::showHelp, Point { help.x, help.y }));
}

void assignedAttribute::refresh()
{
    const auto& key = allocated::getInstance().gid;
    const auto asked = generalRecord(key), row = generalRow(asked["id"]);
    if (!asked || !row)
        return;
    // When the number of free points changes, the proposal on show no longer fits it, so a new one
    // is drawn.
    watchData({ std::string(Collection::generals) + '.' + key + ".urplus" }, whileOpen(&assignedAttribute::propose));
    general = asked;
    loads->drop();
    loads->load(bigHeadPath(row["headPic"].toInt()), handler(this, &assignedAttribute::onHead, general["id"].toInt()));
    propose();
}

void assignedAttribute::propose()
{
    if (!general)
        return;
    if (!generalRecord(allocated::getInstance().gid)) // he is gone
        return close();
    // Replaces the earlier draw. A message box that is already open keeps the ability list it was
    // given.
    proposal.emplace(general);
    values->reset(valuesSize);
    const auto row = generalRow(general["id"]);
    // The level is stored one lower than it is shown: 9 appears as LV 10.
    values->paintText(generalName(row)
            + (row["z"] ? LanguageInfo::text("assignedAttribute_courtesyName", { { "@name", row["z"].toText() } }) : "")
            + "  LV " + std::to_string(general["level"].toInt() + 1),
        mainFormat(32, 0xFFFF00), { 0, 0, 0, 50 });
    int line = 0;
    for (const auto& [now, max, add] : proposal->figures) {
        // Moves on to the next row, which the two cells below share, so the three figures fill
        // rows 1 to 3.
        values->paintText(withDecimals(now * BaseFun::shownPart, 1), mainFormat(32), tableCell(beforeColumn, ++line));
        values->paintText(mainMarkup(shortFigure((now + add) * BaseFun::shownPart), 32, "#00ff00")
                + mainMarkup('/' + shortFigure(max * BaseFun::shownPart), 32, "#ffffff"),
            {}, tableCell(afterColumn, line));
        // The rise is a share of the limit, not of the present value: 5 points with a limit of 200
        // give 2.50%. A limit of 0 shows 0 instead of dividing by it.
        values->paintText(withDecimals(max ? 1.0 * add / max * 100 : 0, 2) + "%↑", mainFormat(32, 0x00FF00),
            tableCell(riseColumn, line));
    }
    const auto most
        = BaseFun::GetLigenData(general, tableData("generalConProp"), pubinfo()["genAddAssistantPer"].toNumber());
    values->paintText(BaseFun::GetGenAwaken(general, most, pubinfo()).name, mainFormat(32), tableCell(afterColumn, 4));
}

void assignedAttribute::onHead(int id, const Ref<Picture>& picture)
{
    head->paintPicture(picture, { 0, 0, headSide, headSide });
    // The name is requested only now because it is drawn over the head, which would cover it if it
    // were painted later.
    loads->load(Resource::getInstance().GetHeroNamePath(Resource::RESTYPE_HERO_NAME, id),
        handler(this, &assignedAttribute::onName));
}

void assignedAttribute::onName(const Ref<Picture>& picture)
{
    // Puts the name in the bottom right corner: a picture of 100 by 60 starts at (156, 196).
    BaseFun::DrawToCanvas(head->picture(), picture, headSide - picture->width, headSide - picture->height, 1, 1,
        { .blendMode = BlendMode::add });
}

void assignedAttribute::showHelp(Point at)
{
    ShowExpound(LanguageInfo::text("usetool_current_title"), LanguageInfo::text("usetool_current_content"),
        HelpType::GetHelpUrl(HelpType::helpType_awakening), at);
}

void assignedAttribute::SltAddType()
{
    if (!proposal)
        return;
    const auto price = proposal->priceText();
    // The general's key, the ability list and the price travel with the question, so the answer
    // applies to what the player was shown, even if propose() has drawn again since.
    AddMsg(price,
        { .title = LanguageInfo::text("assignedAttribute_msg_title"),
            .onAnswer
            = whileOpen(&assignedAttribute::onChoice, allocated::getInstance().gid, proposal->ability(), price),
            .options
            = { LanguageInfo::text("assignedAttribute_btn_nomal"), LanguageInfo::text("assignedAttribute_btn_double") },
            .defSlt = Cookie::getInstance().cookie[storedPointsChoice].toInt() });
}

/** Doubling is paid, and the price depends on the VIP level. */
void assignedAttribute::onChoice(
    const std::string& gid, const Value& ability, const std::string& price, const MsgAnswer& answer)
{
    constexpr int doubling = 1;
    // Without a choice, or if the screen has moved on to another general, nothing is spent.
    if (answer.option == -1 || gid != allocated::getInstance().gid)
        return;
    // The price text is built again from the current proposal and compared. If it differs from the
    // one the player accepted, he is asked again with the new price. This reads proposal
    // unchecked, so it must not run after release().
    if (answer.option == doubling && price != proposal->priceText())
        return SltAddType();
    // The choice is preselected the next time the question is shown.
    Cookie::getInstance().cookie.set(storedPointsChoice, answer.option);
    Cookie::getInstance().FlushCookie();
    // The option's index serves directly as dou: 0 for the plain allocation, 1 for the double one.
    SetNotice(moduleName, AllocatedPropertyEventType::AssignedAttribe,
        record(
            { { "logicType", ETAssignedAttribute::sureAssigned }, { "dou", answer.option }, { "ability", ability } }));
}

// Only asks for the close. CallBack makes the command notify the opener too, with an answer that
// has no ability.
void assignedAttribute::close()
{
    SetNotice(moduleName, AllocatedPropertyEventType::AssignedAttribe,
        record({ { "logicType", ETAssignedAttribute::close }, { "CallBack", true } }));
}

}
