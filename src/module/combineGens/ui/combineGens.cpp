/*
 * Shows the screen on which the player picks generals, combines them and sees the result. Taps
 * become orders for the command, and the answers return as notices that change the slots or the
 * state. Each such change ends in `refresh`, which repaints the whole board for the current state,
 * so the paint methods only read the fields. A tap on a slot stores its index until the pick
 * arrives, because the pick itself is not matched to a slot.
 */
#include "combineGens.h"

#include "app/HelpType.h"
#include "app/LanguageInfo.h"
#include "module/combineGens/constInfo/ETCombineGens.h"
#include "module/shell/lookUps.h"
#include "runtime/display/GlowFilter.h"
#include "toolkit/MainFont.h"
#include "toolkit/PictureLoads.h"
#include "toolkit/PortraitView.h"
#include "toolkit/ScreenFrame.h"
#include "toolkit/Tints.h"
#include "toolkit/buttonAt.h"
#include "toolkit/placed.h"
#include "words/figures.h"

namespace game {

namespace {

// `boardArea` is relative to the frame's offset, `headSquare` to the corner of a general's head
// art.
constexpr Rectangle boardArea { 0, 142, 960, 440 }, headSquare { 8, 20, 128, 128 };
constexpr std::uint32_t emptyGrey = 0x666666;

// The clamp lets callers ask for the quality above the highest: 5 gives the row of 4.
Value qualityRow(int quality) { return pubinfo()["genType"][1][std::clamp(quality, 0, CombiningSlots::MAX_INDEX)]; }
std::uint32_t qualityColor(int quality) { return qualityRow(quality)["color"].toInt(); }

}

void combineGens::init()
{
    CUi::init();
    currentState = State::choosing;
    tabSelectedIndex = 0;
    const auto shift = ScreenFrame::offset();
    const auto frame
        = make<ScreenFrame>(LanguageInfo::text("combineGens_gensCombine"), handler(this, &combineGens::onClickBackBtn));
    frame->paintArt("CPublic_bk_black", { shift.x + 10, shift.y + 136, 940, 496 });
    frame->paintArt("CDsp_Spr_Line", { shift.x + 40, shift.y + 580, 880, 3 });
    const Rectangle helpBar { shift.x + 45, shift.y + 584, 170, 40 };
    frame->paintText(
        LanguageInfo::text("combineGens_rules"), mainFormat(24, 0xFFEA97), { helpBar.x, helpBar.y, 0, helpBar.height });
    frame->paintArt("CPublic_btn_help", { helpBar.x + helpBar.width - 38, helpBar.y + 2, 36, 36 });
    frame->addArea(helpBar, handler(this, &combineGens::onClickHelpBar));
    add(frame);

    std::vector<std::string> labels;
    for (int quality = 0; quality <= CombiningSlots::MAX_INDEX; ++quality)
        labels.push_back(qualityRow(quality)["name"].otherwise("").toText());
    tabs = placed(
        make<ShopTabs>(labels, 174, handler(this, &combineGens::onClickTabBtnArr)), { shift.x + 46, shift.y + 82 });
    add(tabs);
    // The size is only a start; `refresh` resets the board to the size of `boardArea`.
    board = placed(make<TapCanvas>(Point { 1, 1 }), { shift.x + boardArea.x, shift.y + boardArea.y });
    add(board);
    AddListener(moduleName, ETCombineGens::GEN_SELECTED, whileOpen(&combineGens::genSelectedHandler));
    AddListener(moduleName, ETCombineGens::GEN_COMBINED, whileOpen(&combineGens::genCombinedHandler));
    // This has to come last, because it paints and so needs both the tabs and the board.
    onClickResetBtn();
}

void combineGens::release()
{
    removeAll();
    tabs = nullptr;
    board = nullptr;
    // With empty slots `showsChoice` is false, which tells the proxy to report a late success by
    // message.
    slots = {};
    gifts = {};
    CUi::release();
}

void combineGens::refresh()
{
    tabs->select(tabSelectedIndex);
    // Pictures, bands and buttons are children on top of the bitmap, so they are removed
    // separately; otherwise each repaint would add another set.
    while (board->children().size() > 1) // the first child is the canvas's bitmap
        board->children().back()->removeFromParent();
    board->reset({ boardArea.width, boardArea.height });
    currentState == State::choosing ? paintChoice() : paintResult();
}

void combineGens::paintChoice()
{
    paintSubtitle("combineGens_costGens", { 45, 16 });
    for (int side = 0; side < 2; ++side) {
        // The two sides start at x 60 and 500; each has a general above and a victim slot below.
        const Point at { 60.0 + 440 * side, 66 };
        setGenInfo(side, at);
        board->addArea({ at.x + headSquare.x, at.y + headSquare.y, headSquare.width, headSquare.height },
            handler(this, &combineGens::choose, side));
        setVictimInfo(CombiningSlots::firstVictim + side, { at.x, 246 });
    }
    const auto about = board->paintArt("CPublic_btn_help", { 850, 246, 38, 38 });
    board->addArea(about, handler(this, &combineGens::onClickAboutVictimBtn, board->toStage({ about.x, about.y })));
    board->paintText(getNewTip(), {}, { 55, 306, 0, 40 });

    paintSubtitle("combineGens_costMoney", { 45, 372 });
    // The sign of the configured cost chooses the icon: -20 gets CIcon_yuanbao, 500 gets
    // CIcon_tongqian.
    const double cost = pubinfo()["combineGensCfg"][tabSelectedIndex]["cost"].toInt();
    board->paintArt(cost < 0 ? "CIcon_yuanbao" : "CIcon_tongqian", { 255, 370, 44, 44 });
    board->paintText(Cost::amount(cost), mainFormat(28), { 305, 372, 0, 40 });
    addButton("combineGens_reset", { 790, 306 }, !slots.isEmpty(), handler(this, &combineGens::onClickResetBtn));
    addButton("combineGens_combine", { 790, 370 }, slots.canCombine(), handler(this, &combineGens::onClickCombineBtn));
}

void combineGens::paintResult()
{
    paintSubtitle("combineGens_getGen", { 45, 16 });
    setGenInfo(0, { 300, 40 });
    paintSubtitle("combineGens_getGift", { 45, 212 });
    auto given = gifts.fields();
    // Gifts without a table row go before the layout is computed, so they leave no gap in the row.
    std::erase_if(given, [](const auto& gift) {
        const auto& [id, count] = gift;
        return !propRow(id);
    });
    // Centres the gifts, which stand 250 apart: one starts at 380, two at 255 and 505, three at
    // 130, 380 and 630. The signed size keeps the subtraction from wrapping when there are none.
    double left = boardArea.width / 2 - 100 - 125.0 * (std::ssize(given) - 1);
    for (const auto& [id, count] : given) {
        const auto row = propRow(id);
        board->paintArt("CPublic_bk_prop", { left, 268, 84, 84 });
        if (row.has("toolPic"))
            addPicture(propPath(row["toolPic"].toInt()), { left + 4, 272, 76, 76 });
        board->paintText(count.toText(), mainFormat(32), { left + 92, 266 });
        board->paintLines(row["name"].otherwise("").toText(), mainFormat(22, 0xFFEA97), { left + 92, 308 }, 120);
        left += 250;
    }
    addButton("combineGens_combineAgain", { 390, 374 }, true, handler(this, &combineGens::onClickResetBtn));
}

void combineGens::paintSubtitle(const char* key, Point at)
{
    board->paintText(
        LanguageInfo::text(key), mainFormat(26), board->paintArt("C_TextFieldBack4", { at.x, at.y, 194, 40 }));
}

// Serves both states: the two chosen generals, and the new one, which the result keeps in slot 0.
// An empty slot gets a prompt, a placeholder name and figures of zero.
void combineGens::setGenInfo(int index, Point at)
{
    const auto& slot = slots.genInfoArr[index];
    const Rectangle square { at.x + headSquare.x, at.y + headSquare.y, headSquare.width, headSquare.height };
    board->paintArt("CPublic_head_bk", { at.x, at.y, 146, 158 });
    if (slot)
        addPicture(bigHeadPath(slot.row["headPic"].toInt()), square);
    else
        board->paintText(LanguageInfo::text("combineGens_click2select"), mainFormat(24, emptyGrey), square);
    // The text is tested and not the number, because 0 is a usable index into the word lists.
    if (!slot.row["gtype"].toText().empty() && !slot.row["attribute"].toText().empty()) {
        const Rectangle band { square.x, square.y + 100, square.width, 28 };
        board->add(ornament("CMsgLineMov_Back", band));
        const auto words = make<ValueBand>(band, mainFormat(18), Filters { make<GlowFilter>(0, 3, 10) });
        // Levels count from 0 in the record, so level 0 is shown as LV1.
        words->setText("LV" + std::to_string(slot.general["level"].toInt() + 1) + ' '
            + pubinfo()["sortStr"][slot.row["gtype"].toInt()].toText() + ' '
            + pubinfo()["fiveElementsArr"][slot.row["attribute"].toInt()].toText());
        board->add(words);
    }

    // In the result state the flag adds 1, since the new general is one quality higher: tab 1
    // gives the colour of quality 2.
    const auto color = qualityColor(tabSelectedIndex + (currentState == State::result));
    board->paintText(slot ? generalName(slot.row) : LanguageInfo::text("combineGens_genName"), mainFormat(28, color),
        { at.x + 156, at.y });
    int line = 0;
    // The labels follow the order of `figures`, so the last one goes with the mean.
    for (const auto* label : { "genDetailgongji", "genDetailfangyu", "genDetailsudu", "gendetail_zhanli" }) {
        board->paintText(LanguageInfo::text(label) + "：" + shortFigure(slot.figures[line]) + '/'
                + shortFigure(slot.mostFigures[line]),
            mainFormat(22), { at.x + 156, at.y + 44 + 28 * line });
        ++line;
    }
}

void combineGens::setVictimInfo(int index, Point at)
{
    const auto& slot = slots.genInfoArr[index];
    const auto line = board->paintArt("C_CountDownBack", { at.x, at.y, 320, 37 });
    const auto name = slot ? generalName(slot.row) : LanguageInfo::text("combineGens_empty");
    board->paintText(mainMarkup(LanguageInfo::text("combineGens_victim") + "：", 24, "#FFFFFF")
            + mainMarkup(name, 24, getRGBStr(tabSelectedIndex > 0 ? qualityColor(tabSelectedIndex - 1) : emptyGrey)),
        {}, line);
    // The lowest quality has none below it to take victims from, so the line can't be tapped
    // there. This also keeps `listFilters` from being asked for quality -1.
    if (tabSelectedIndex > 0)
        board->addArea(line, handler(this, &combineGens::choose, index));
}

void combineGens::addButton(const char* label, Point at, bool isEnabled, const Handler<TouchEvent&>& onTap)
{
    const auto made = buttonAt(LanguageInfo::text(label), at, onTap);
    // This is what holds back a request without both generals; `onClickCombineBtn` doesn't check
    // for them itself.
    made->mouseEnabled = made->mouseChildren = isEnabled;
    if (!isEnabled)
        made->setBackFilters(tint::pale());
    board->add(made);
}

void combineGens::addPicture(const std::string& path, const Rectangle& area)
{
    const auto picture = make<PortraitView>(area);
    picture->show(path);
    board->add(picture);
}

// Puts the tip together from coloured pieces: on tab 1 it names quality 1 as what is combined and
// quality 2 as what comes out.
std::string combineGens::getNewTip() const
{
    const auto quality = [](int index) {
        return mainMarkup(qualityRow(index)["name"].otherwise("").toText() + LanguageInfo::text("combineGens_se"), 26,
            getRGBStr(qualityColor(index)));
    };
    const auto general = LanguageInfo::text("combineGens_gen");
    return quality(tabSelectedIndex)
        + mainMarkup(general + LanguageInfo::text("combineGens_combine2get"), 26, "#FFFFFF")
        + quality(tabSelectedIndex + 1) + mainMarkup(general, 26, "#FFFFFF");
}

void combineGens::choose(int slot)
{
    // Set before the order goes out, so that `genSelectedHandler` knows where the pick belongs.
    genSpSelectedIndex = slot;
    postOrder(ETCombineGens::COMMANDNAME, ETCombineGens::OPEN_GENLIST, slots.listFilters(slot, tabSelectedIndex));
}

void combineGens::onClickTabBtnArr(int tab)
{
    tabSelectedIndex = tab;
    // The picks were filtered for the old quality, so they can't stay under the new one.
    onClickResetBtn();
}

// Returns to an empty choice on the current tab. `init`, a change of tab and the button for
// another round all come through here.
void combineGens::onClickResetBtn()
{
    currentState = State::choosing;
    genSpSelectedIndex = -1;
    slots = {};
    gifts = {};
    refresh();
}

void combineGens::onClickCombineBtn()
{
    const auto keys = record();
    // The record's growing size numbers the keys gid0 to gid3 in slot order. An empty slot is sent
    // too, with empty text, so the numbers keep their meaning.
    for (const auto& slot : slots.genInfoArr)
        keys.set("gid" + std::to_string(keys.size()), slot.gID);
    postOrder(ETCombineGens::COMMANDNAME, ETCombineGens::COMBINE_GENS, keys);
}

void combineGens::onClickBackBtn() { postOrder(ETCombineGens::COMMANDNAME, ETCombineGens::CLOSE); }

void combineGens::onClickHelpBar() { ShowWeb(HelpType::GetHelpUrl(HelpType::helpType_combineGens)); }

void combineGens::onClickAboutVictimBtn(Point at)
{
    ShowExpound(LanguageInfo::text("combineGens_victim"), LanguageInfo::text("combineGens_aboutVictim"),
        HelpType::GetHelpUrl(HelpType::helpType_combineGens), at);
}

void combineGens::genSelectedHandler(const NoticeEvent& notice)
{
    // Taking the index also clears it, so a second answer, or one that comes after a reset, is
    // ignored. An answer without a pick leaves the slot as it was.
    const int slot = std::exchange(genSpSelectedIndex, -1);
    if (slot < 0 || notice.body["selectGens"].size() == 0)
        return;
    const auto key = generalKey(notice.body["selectGens"][0]);
    slots.genInfoArr[slot] = CombiningSlots::returnGenInfo(key, generalRecord(key));
    refresh();
}

void combineGens::genCombinedHandler(const NoticeEvent& notice)
{
    // After a failure the chosen generals stay, and the player can try again.
    if (notice.body["type"] != "ok")
        return;
    const auto outcome = notice.body["returndata"];
    // The new general is stored under the old key, which here only makes the slot count as filled.
    // The other slots keep their contents until the reset, but the result doesn't paint them.
    slots.genInfoArr[0] = CombiningSlots::returnGenInfo(slots.genInfoArr[0].gID, outcome["newGen"]);
    gifts = outcome["getprop"];
    currentState = State::result;
    refresh();
}

/** Chosen generals may have changed, or be gone. */
void combineGens::renew(const Value&)
{
    // The result must not be looked up again: slot 0 holds the new general under the key of a
    // combined one, so a lookup would replace or empty it.
    if (currentState != State::choosing)
        return;
    // Each general is read again by key. One whose data is no longer complete leaves its slot
    // empty, and if that is slot 0 or 1, the repaint disables the combine button.
    for (auto& slot : slots.genInfoArr)
        slot = CombiningSlots::returnGenInfo(slot.gID, generalRecord(slot.gID));
    refresh();
}

}
