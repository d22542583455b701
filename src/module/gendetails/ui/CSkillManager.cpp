/*
 * Builds a grid of skill buttons from tables, colours it by what the shown general has, and posts
 * the player's requests to learn, refresh, advance, level up or forget a skill. The requests
 * change nothing here: the new state comes in through the watched data and is shown by
 * SkillManagerDataChange. Learning and refreshing also start a frame-driven draw, which is only an
 * animation and holds back that update until it ends. init must run before the rest, and SetMyGen
 * belongs after a refresh, because refreshing sets the buttons' visibility without regard to the
 * owner.
 */
#include "CSkillManager.h"

#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "module/gendetails/constInfo/GenDetailsNames.h"
#include "module/gendetails/constInfo/genDetailsConstInfo.h"
#include "module/gendetails/stateswitch/switchGenDetails.h"
#include "module/shell/lookUps.h"
#include "services/Drawing.h"
#include "toolkit/DisplayUtils.h"
#include "words/words.h"

namespace game {

namespace {

using SkillLook = CSkillItemBut::Look;

constexpr std::size_t advancedMember = 2; // index in a group; the skills before it are learnt
constexpr int highestSkillLevel = 8;
constexpr double holdMilliseconds = 1000;

Value skillTable() { return tableData("skill"); }

double skillRowY(std::size_t row) { return 75 + 45.0 * double(row); }

Value duelRowOf(int skill) { return tableData("fightParObj")["skill" + std::to_string(skill)]; }

bool isSkillProp(const char* prop)
{
    const auto table = skillTable();
    return table["levelupPropID"] == prop || table["learnPropID"] == prop || table["refreshPropID"] == prop
        || std::ranges::any_of(
            table["skill"].fields(), [&](const Field& skill) { return skill.value["propID"] == prop; });
}

}

void CSkillManager::init()
{
    // `panel` tells whether the tab is built. A second init does nothing until release has set it
    // back to null.
    if (panel)
        return;
    CUi::init();
    mouseEnabled = false;
    panel = make<DetailPage>(genDetailsConstInfo::skillmanagerConfig(), handler(this, &CSkillManager::onButton));
    add(panel);

    skills = skillRules::GetSkillGroupData(tableData("fightParObj"), skillTable());
    for (std::size_t row = 0; row < skills.groups.size(); ++row) {
        const auto& group = skills.groups[row];
        // Members stand 120 apart, with 80 more from the third on: x is 50, 170 and 370. The gap
        // holds the group's arrow at 295.
        for (std::size_t member = 0; member < group.size(); ++member)
            addSkill(
                group[member], { 50 + 120.0 * double(member) + (member >= advancedMember ? 80 : 0), skillRowY(row) });
        // A group without a third skill gets an arrow too, so that an arrow's index is its group's
        // index. showGroup keeps such an arrow hidden.
        sm_advanceButton.push_back(addButton("CPublic_btn_arrow", "advance" + std::to_string(row),
            { 295, skillRowY(row) }, handler(this, &CSkillManager::advance, group.front())));
    }
    for (std::size_t row = 0; row < skills.super.size(); ++row) {
        addSkill(skills.super[row], { 490, skillRowY(row) });
        sm_levelupButton.push_back(addButton("CPublic_btn_LvUP", "levelup" + std::to_string(row),
            { 585, skillRowY(row) }, handler(this, &CSkillManager::levelUp, skills.super[row])));
    }
    InitSkillProp();
    wakeup();
}

void CSkillManager::addSkill(int skill, Point at)
{
    const auto button = buttons[skill] = make<CSkillItemBut>(duelRowOf(skill)["name"].toText());
    button->name = "skill" + std::to_string(skill);
    button->x = at.x;
    button->y = at.y;
    button->onPress.add(handler(this, &CSkillManager::onSkillPress, skill));
    add(button);
}

Ref<DisplayObject> CSkillManager::addButton(
    const char* art, const std::string& name, Point at, const Handler<TouchEvent&>& onTapped)
{
    const auto button = BaseFun::GetObjByClassName(art);
    DisplayUtils::cover(*button, { at.x, at.y, 34, 34 });
    button->name = name;
    // Stays hidden until showGroup or showSuperSkill finds that the general can use it.
    button->visible = false;
    if (auto* parts = dynamic_cast<Sprite*>(button.get()))
        parts->mouseChildren = false;
    button->onTap.add(onTapped);
    add(button);
    return button;
}

void CSkillManager::InitSkillProp()
{
    for (const auto& [prop, left] : { std::pair("prop322", 155), std::pair("prop323", 475) }) {
        if (!isSkillProp(prop))
            continue;
        const auto counter = counters.emplace_back(make<CSkillPropItemBut>(prop));
        counter->x = left;
        counter->y = 5;
        add(counter);
    }
}

void CSkillManager::release()
{
    if (!panel)
        return;
    // Ends the hold first, so that neither the timer nor the stage listener outlives the buttons.
    endHold();
    draw.reset();
    HideLoadingTip();
    removeAll();
    panel = nullptr;
    buttons.clear();
    sm_advanceButton.clear();
    sm_levelupButton.clear();
    counters.clear();
    CUi::release();
}

void CSkillManager::sleep()
{
    // Without this the timer of a held skill could still ask to forget it after the tab is hidden.
    endHold();
    sleeping = true;
    visible = false;
}

void CSkillManager::wakeup()
{
    sleeping = false;
    visible = true;
    watchData({ Collection::props }, whileAwake(&CSkillManager::RefreshSkillProp));
}

void CSkillManager::refresh()
{
    if (!panel)
        return;
    const auto& opening = switchGenDetails::getInstance();
    // Both the key and the owner are compared, since two lords can have generals with the same
    // key. A hold begun on the previous general must not go on to ask about the new one.
    if (const auto key = opening.gid[opening.gidIndex].toText(); key != sm_genID || owner != opening.UID) {
        endHold();
        sm_genID = key;
        owner = opening.UID;
    }
    watchData({ "2.gens." + sm_genID }, whileAwake(&CSkillManager::SkillManagerDataChange), owner);
    RefreshSkillManager();
}

void CSkillManager::SetMyGen(bool isOwn)
{
    if (!panel)
        return;
    isMyGen = isOwn;
    for (const auto* key : { "jinjienum", "zhuanjingnum", ETGenDetails::learnSkill, ETGenDetails::refreshSkill })
        panel->get(key).visible = isOwn;
    for (const auto& counter : counters)
        counter->visible = isOwn;
    // This can only hide. A button hidden for another lord's general comes back when
    // RefreshSkillManager works out its visibility again, not through SetMyGen(true) alone.
    for (const auto& column : { sm_advanceButton, sm_levelupButton })
        for (const auto& button : column)
            button->visible = button->visible && isOwn;
}

Value CSkillManager::general() const { return generalRecord(sm_genID, owner); }

bool CSkillManager::SkillGetState(int skill, int invalid) const
{
    return skillRules::GetSkillState(skill, general(), skillTable(), invalid) != 0;
}

int CSkillManager::SkillGetLevel(int skill) const { return skillRules::GetSkillLevel(skill, general(), skillTable()); }

void CSkillManager::RefreshSkillManager()
{
    for (std::size_t group = 0; group < skills.groups.size(); ++group)
        showGroup(group);
    for (std::size_t place = 0; place < skills.super.size(); ++place)
        showSuperSkill(place);
    RefreshSkillProp();
}

void CSkillManager::showGroup(std::size_t group)
{
    const auto& members = skills.groups[group];
    for (std::size_t member = 0; member < members.size(); ++member) {
        auto& button = *buttons[members[member]];
        const bool isOwned = SkillGetState(members[member]), isLearnt = member < advancedMember;
        button.setLook(!isOwned ? SkillLook::notOwned : isLearnt ? SkillLook::plain : SkillLook::precious);
        // Only the first two skills carry their number in the group, "1" or "2", and only when
        // owned. The third is marked by its precious look instead.
        button.SetIndex(isOwned && isLearnt ? std::to_string(member + 1) : "");
        button.setInvalid(member == advancedMember && SkillGetState(members[member], 1));
    }
    auto& arrow = *sm_advanceButton[group];
    // The arrow shows while the third skill is missing and the first is owned. It can be tapped
    // only once the second is owned too; until then it is dimmed to 0.1.
    arrow.visible
        = members.size() > advancedMember && !SkillGetState(members[advancedMember]) && SkillGetState(members[0]);
    arrow.mouseEnabled = arrow.visible && SkillGetState(members[1]);
    arrow.alpha = arrow.mouseEnabled ? 1 : 0.1;
}

void CSkillManager::showSuperSkill(std::size_t place)
{
    const int skill = skills.super[place], level = SkillGetLevel(skill);
    const bool isOwned = SkillGetState(skill);
    auto& button = *buttons[skill];
    button.setLook(isOwned ? SkillLook::precious : SkillLook::notOwned);
    // Levels count from 0 and are shown from 1, so an owned skill at level 0 reads "1". For a
    // skill that isn't owned, level 0 shows nothing and level 1 reads "2".
    button.SetLevel(level >= (isOwned ? 0 : 1) ? Value(level + 1.0).toText() : "");
    button.setInvalid(SkillGetState(skill, 1));
    // The button is offered for levels 0 to 7. At level 8, shown as "9", it is gone.
    sm_levelupButton[place]->visible = isOwned && level >= 0 && level < highestSkillLevel;
}

void CSkillManager::RefreshSkillProp()
{
    for (const auto& counter : counters)
        counter->Refresh();
}

/** During a draw the change is shown when the animation ends. */
void CSkillManager::SkillManagerDataChange()
{
    if (draw)
        return;
    RefreshSkillManager();
    // RefreshSkillManager has just set the arrows and level buttons by skill alone, so the last
    // known ownership is applied again.
    SetMyGen(isMyGen);
}

void CSkillManager::post(const char* action, std::vector<Field> fields) const
{
    fields.insert(fields.begin(), { { "start", 1 }, { "type", action }, { "genID", sm_genID } });
    SetNotice(ModuleName::genDetails, GenDetailsCommandName::gendetails, record(fields));
}

bool CSkillManager::SkillManagerCheckProp(const Value& prop, const Value& needed, const char* textKey) const
{
    if (BaseFun::GetPropNum(prop.toText(), playerData(Collection::props)) >= needed.toInt())
        return true;
    AddMsg(LanguageInfo::text(textKey, { { "@n", needed.toText() }, { "@p", propRow(prop)["name"].toText() } }));
    return false;
}

void CSkillManager::onButton(TouchEvent& event)
{
    const bool learns = event.currentTarget->name == ETGenDetails::learnSkill;
    const std::string needs = learns ? "learnProp" : "refreshProp";
    // A running draw blocks both buttons, so a second request can't be posted before the animation
    // ends.
    if (draw
        || !SkillManagerCheckProp(skillTable()[needs + "ID"], skillTable()[needs + "Num"],
            learns ? "sm_learnPropLess" : "sm_refreshPropLess"))
        return;
    post(learns ? ETGenDetails::skillLearn : ETGenDetails::skillRefresh);
    SkillRandom(learns ? learning : refreshing);
}

/** The VIP discount only decides whether advancing is free; it doesn't lower the price. */
void CSkillManager::advance(int skill)
{
    const auto money = skillTable()["advancedMoney"];
    const auto discount = ownPrivilege("privilege35");
    // Posts at once if the general has advanced fewer times than its level, or if the discount
    // leaves less than 1 to pay. With a price of 100, a discount of 100 is free, while one of 40
    // still needs and quotes the full 100.
    if (general()["skillAdvanced"].toInt() < general()["level"].toInt() || money.toNumber() - discount.toNumber() < 1)
        post(ETGenDetails::skillAdvance, { { "skillID", skill } });
    else if (playerData("0.userMoney").toNumber() < money.toNumber())
        AddMsg(LanguageInfo::text("sm_useMoneyLess", { { "@money", money.toText() } }));
    else
        post(ETGenDetails::skillAdvanceMessageBox, { { "skillID", skill }, { "advancedMoney", money } });
}

void CSkillManager::levelUp(int skill)
{
    // The amount is indexed by the current level, so going from level 0 to 1 costs entry 0.
    const auto prop = skillTable()["levelupPropID"], needed = skillTable()["levelupPropNum"][SkillGetLevel(skill)];
    if (SkillManagerCheckProp(prop, needed, "sm_upPropLess"))
        post(ETGenDetails::skillLevelup, { { "skillID", skill } });
}

void CSkillManager::SkillRandom(DrawKind kind)
{
    constexpr int mostOwned = 15;
    std::vector<int> candidates;
    for (const auto& group : skills.groups) {
        // Learning draws from all but the last skill of each group, which for a group of three is
        // the first two. Refreshing draws from the third skills and the super skills.
        if (kind == learning)
            candidates.insert(candidates.end(), group.begin(), group.end() - 1);
        else if (group.size() > advancedMember)
            candidates.push_back(group[advancedMember]);
    }
    if (kind == refreshing)
        candidates.insert(candidates.end(), skills.super.begin(), skills.super.end());
    const auto owned = std::ptrdiff_t(std::erase_if(candidates, [&](int skill) { return SkillGetState(skill); }));
    // erase_if has left only skills the general lacks, and its count is how many were owned.
    // Learning needs more than one left to choose from: with 6 groups of three there are 12
    // candidates, and 11 owned ones already skip the draw. Refreshing is skipped when none was
    // owned. The request has been posted in either case.
    if (owned > mostOwned || (kind == learning ? owned >= 2 * std::ssize(skills.groups) - 1 : owned == 0))
        return;
    ShowLoadingTip();
    draw.emplace(candidates);
    drawKind = kind;
    startEnterFrame();
}

void CSkillManager::OnEnterFrame()
{
    // release drops the draw, and a frame that still arrives after that has nothing to do.
    if (!draw)
        return;
    const int before = draw->lit();
    const auto step = draw->nextFrame(app().random);
    if (step == SkillDraw::Step::ends)
        return endDraw();
    if (step == SkillDraw::Step::waits)
        return;
    PlaySound("CSkillRandoming");
    // Candidates are all skills the general lacks, so the one that was lit goes back to notOwned.
    // A negative index means that none is lit.
    if (before >= 0)
        buttons[before]->setLook(SkillLook::notOwned);
    if (draw->lit() >= 0)
        buttons[draw->lit()]->setLook(drawKind == learning ? SkillLook::plain : SkillLook::precious);
}

void CSkillManager::endDraw()
{
    PlaySound("CSkillRandomEnd");
    removeEnterFrame();
    // Must come before SkillManagerDataChange, which returns early while a draw exists. That call
    // then shows the result held back during the animation.
    draw.reset();
    SkillManagerDataChange();
    HideLoadingTip();
}

void CSkillManager::onSkillPress(int skill, TouchEvent& event)
{
    event.stop();
    // Clears an earlier hold so that only one timer and one listener exist. It also resets
    // nowClickSkill, so the new skill is stored after it.
    endHold();
    nowClickSkill = skill;
    // Listening on the stage in the capture phase catches a release outside the button as well.
    app().stage->onRelease.capture().add(handler(this, &CSkillManager::onFingerLifted));
    if (owner == ownUid() && SkillGetState(skill)) // in another lord's data the same key is a different general
        app().clock.after(holdMilliseconds, handler(this, &CSkillManager::askToForget));
}

/** A release anywhere ends the hold. One over the pressed skill also shows its description. */
void CSkillManager::onFingerLifted(TouchEvent& event)
{
    // Read before endHold, which sets it to -1.
    const int skill = nowClickSkill;
    endHold();
    if (event.target != buttons[skill])
        return;
    event.stop();
    const auto row = duelRowOf(skill);
    ShowExpound(row["name"].otherwise("").toText(), row["detail"].otherwise("").toText(), "", event.stage, false);
}

void CSkillManager::endHold()
{
    nowClickSkill = -1;
    // Stopping and removing work with a freshly made handler because it stands for the same object
    // and method as the registered one.
    app().clock.stop(handler(this, &CSkillManager::askToForget));
    app().stage->onRelease.capture().remove(handler(this, &CSkillManager::onFingerLifted));
}

void CSkillManager::askToForget()
{
    // The finger is still down here, so nowClickSkill is valid; endHold stops this timer whenever
    // it resets the skill.
    post(ETGenDetails::forgetSkill,
        { { "gid", sm_genID }, { "skillID", nowClickSkill }, { "skillName", pubinfo()["skillNameArr"][nowClickSkill] },
            { "cost", pubinfo()["forgetSkillCost"] } });
}

}
