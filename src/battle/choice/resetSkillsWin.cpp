/*
 * Lets the player pick a limited number of skills before a timer runs out, and hands the result to
 * a callback. show restores the last pick from a cookie, builds the window and starts a check of
 * the time in every frame. Taps change the pick, and Refresh then copies it to the prompt, the OK
 * button and the signs. Both the OK button and the timer end in skillSelectCom, which takes the
 * window down and has answer store the pick and call back.
 */
#include "resetSkillsWin.h"

#include "battle/kelmarShell.h"
#include "battle/kmCookie.h"
#include "choiceParts.h"
#include "runtime/data/Json.h"
#include "runtime/display/Bitmap.h"
#include "services/CreateFilters.h"
#include "toolkit/MainFont.h"

namespace game {

namespace {

constexpr int BUT_NUM_EVERY_LINE_SORTED = 4;
constexpr Point cellSize { 96, 38 };

/** The range of skill numbers that are grades of one skill. They share one cell position. */
struct Family {
    int lowest;
    int top;
};

/** In the order of the grid. A skill that is not listed has no cell, but a stored or random pick may include it. */
constexpr Family sortFightParList[] = {
    { 3, 5 }, { 19, 21 }, { 6, 6 }, { 31, 31 }, //
    { 10, 12 }, { 22, 24 }, { 7, 7 }, { 32, 32 }, //
    { 13, 15 }, { 25, 27 }, { 8, 8 }, { 33, 33 }, //
    { 16, 18 }, { 28, 30 }, { 9, 9 }, { 34, 34 }, //
};

const Family& familyOf(int skill)
{
    // The skill must lie in one of the families, as the result of the search is not checked. It
    // has to be a reference into the table, because placeOfCell works out the position from its
    // address.
    return *std::ranges::find_if(
        sortFightParList, [&](const Family& family) { return skill >= family.lowest && skill <= family.top; });
}

Point placeOfCell(const Family& family)
{
    const auto number = &family - sortFightParList;
    const auto column = number % BUT_NUM_EVERY_LINE_SORTED, row = number / BUT_NUM_EVERY_LINE_SORTED;
    // For the family from 25 to 27, number 5, this is column 1 and row 1, so (258, 120). Columns 2
    // and 3 are shifted 20 further right.
    return { 158.0 + 100 * column + (column >= 2 ? 20 : 0), 80.0 + 40 * row };
}

void fillIn(std::string& text, std::string_view placeholder, int number)
{
    if (const auto found = text.find(placeholder); found != text.npos)
        text.replace(found, placeholder.size(), std::to_string(number));
}

}

resetSkillsWin::resetSkillsWin(kelmarShell& engine)
    : engine(engine)
{
}

void resetSkillsWin::show(
    const Value& nowObj, const SkillList& skills, int allowed, const Handler<const SkillList&>& callBack)
{
    selectCallBack = callBack;
    storeKey = "selectSkill_" + nowObj["gid"].toText();
    pick.emplace(engine.duel().skills, skills, allowed);
    // toggle ignores stored skills that the general no longer owns, and drops the earliest ones if
    // fewer are allowed now.
    for (const int skill : toSkillList(readJson(readKmCookie(storeKey).toText())))
        pick->toggle(skill);

    mainMovieInit();
    addCells(nowObj);
    Refresh();
    openedAt = app().clock.now();
    app().onFrame.add(handler(this, &resetSkillsWin::refreshWaitTimer));
    refreshWaitTimer();
}

void resetSkillsWin::Release()
{
    app().onFrame.remove(handler(this, &resetSkillsWin::refreshWaitTimer));
    removeAll();
    selectSigns.clear();
}

void resetSkillsWin::mainMovieInit()
{
    // Clears what an earlier show may have left, so that the frame handler and the cells are not
    // there twice.
    Release();
    const auto text = [&](const char* key) { return engine.constInfoData[key].toText(); };
    back = choiceParts::art("kmB_selectSkillBottom_res");
    add(back);
    choiceParts::addCentredText(*back, { 360, 27 }, 400,
        { .font = ConstInfo::font_minijiantie.fontName, .size = 30, .color = 0xFFE9B0 },
        text("kmB_selectSkillWin_Title"));
    prompt = choiceParts::addCentredText(*back, { 360, 64 }, 600, mainFormat(20));
    countDown = choiceParts::addCentredText(*back, { 646, 160 }, 60, mainFormat(24, choiceParts::grey));
    const auto glow = make<GlowFilter>(choiceParts::white, 3, 10);
    glow->quality = 3;
    countDown->filters = { glow };

    const auto addButton = [&](const char* art, double left, const char* key, auto method) {
        const TextFormat format { .font = ConstInfo::font_lishu.fontName, .size = 40, .color = choiceParts::white };
        const auto button
            = choiceParts::button(art, { left, 250 }, { TextButton::createParam(text(key), format, { 10, -2 }) });
        button->onTap.add(handler(this, method));
        back->add(button);
        return button;
    };
    addButton("CPublic_btn_red", 205, "kmB_butRandomName", &resetSkillsWin::skillSelectRandom);
    okButton = addButton("kmB_btn_green", 425, "kmB_butOKName", &resetSkillsWin::skillSelectCom);
}

void resetSkillsWin::addCells(const Value& nowObj)
{
    // The signs lie in a layer of their own that is added after the cells, so they are drawn above
    // them and let taps through.
    marks = make<Sprite>();
    marks->mouseEnabled = marks->mouseChildren = false;
    for (const auto& family : sortFightParList) {
        const auto cellsBefore = selectSigns.size();
        for (int skill = family.lowest; skill <= family.top; ++skill)
            if (pick->owns(skill))
                addCell(skill, nowObj);
        // If the general owns no grade of this family, its lowest grade is shown in grey instead.
        // A tap on it does nothing, since toggle ignores it.
        if (selectSigns.size() == cellsBefore && engine.duel().skills.isLimited(family.lowest))
            addCell(family.lowest, nowObj);
        addInvalidSigns(family.lowest, family.top, nowObj);
    }
    back->add(marks);
}

void resetSkillsWin::addCell(int skill, const Value& nowObj)
{
    const auto& family = familyOf(skill);
    const auto place = placeOfCell(family);
    const bool isOwned = pick->owns(skill);
    const auto cell = placed(choiceParts::art("kmB_BlueSkillButton_res"), place);
    cell->mouseChildren = false;
    cell->onTap.add(handler(this, &resetSkillsWin::clickOnButton, skill));
    // The top grade has its own tint; a family with a single number, such as 6, has it whenever
    // owned.
    if (!isOwned)
        cell->filters = { CreateFilters::CreateColorMatrixFilter(0, -100, -10, 0) };
    else if (skill == family.top)
        cell->filters = { CreateFilters::CreateColorMatrixFilter(-160, 50, 0, 0) };
    back->add(cell);

    choiceParts::addCentredText(*cell, { cellSize.x / 2, cellSize.y / 2 }, cellSize.x,
        mainFormat(24, isOwned ? choiceParts::white : choiceParts::grey), engine.duel().skills[skill]["name"].toText());
    // The level is shown one higher than stored: 2 becomes 3.
    if (const auto level = nowObj["s" + std::to_string(skill) + "Lev"]; isOwned && !level.isAbsent())
        choiceParts::addCentredText(*cell, { 81, 24 }, 26, mainFormat(15), Value(level.toNumber() + 1).toText());

    const auto sign = placed(choiceParts::art("kmB_selected_res"), { place.x + cellSize.x - 20, place.y - 9 });
    marks->add(sign);
    selectSigns.emplace_back(skill, sign);
}

void resetSkillsWin::addInvalidSigns(int first, int last, const Value& nowObj)
{
    const auto place = placeOfCell(familyOf(first));
    for (int skill = first; skill <= last; ++skill) {
        if (!engine.duel().skills.isLimited(skill) || nowObj["invalidSkill" + std::to_string(skill)].toNumber() == 0)
            continue;
        const auto icon = CreateInstance::getObjectByName<Picture>("InvalidSkillIcon");
        marks->add(
            placed(make<Bitmap>(icon), { place.x + 6 - half(icon->width), place.y + half(cellSize.y - icon->height) }));
    }
}

void resetSkillsWin::clickOnButton(int skill)
{
    pick->toggle(skill);
    Refresh();
}

void resetSkillsWin::skillSelectRandom()
{
    pick->pickAtRandom(app().random);
    Refresh();
}

void resetSkillsWin::Refresh()
{
    auto text = engine.constInfoData["kmB_selectSkillWin_prompt"].toText();
    fillIn(text, "@maxChoseNum@", pick->selectMaxNum);
    fillIn(text, "@choseNum@", pick->count());
    prompt->setText(text);
    // An empty pick cannot be confirmed by hand; only the timer gets past this, after trying a
    // random one.
    okButton->setMouseEnabled(pick->count() > 0);
    for (const auto& [skill, sign] : selectSigns)
        sign->visible = pick->isChosen(skill);
}

void resetSkillsWin::refreshWaitTimer()
{
    const double left = std::max(WAIT_TIME - (app().clock.now() - openedAt), 0.0);
    // Whole seconds, rounded down: 4900 ms left show as 4.
    countDown->setText(std::to_string(static_cast<int>(left / 1000)));
    if (left > 0)
        return;
    // A pick already begun is kept, even if it is not full.
    if (pick->count() == 0)
        skillSelectRandom();
    skillSelectCom();
}

void resetSkillsWin::skillSelectCom()
{
    // Takes the frame handler off first, so that the timer cannot confirm a second time during the
    // delay.
    Release();
    engine.display->createDelayFun(1, handler(this, &resetSkillsWin::answer));
}

void resetSkillsWin::answer()
{
    // Only the limited skills are stored, since the free ones come back with the general's list.
    writeKmCookie(storeKey, writeJson(toValue(pick->chosen())));
    selectCallBack(pick->result());
}

}
