#pragma once

#include "DetailPage.h"
#include "skillButtons.h"

#include "app/CUi.h"
#include "module/gendetails/rules/SkillDraw.h"
#include "module/gendetails/rules/skillRules.h"
#include "services/BaseCfg.h"

namespace game {

/** The skills tab: every skill that can be learnt, in colour where the shown general has it. */
class CSkillManager final : public CUi {
public:
    static CSkillManager& getInstance() { return single<CSkillManager>(); }

    void init() override;
    void release() override;
    void sleep() override;
    void wakeup() override;
    /** Shows the current general of `switchGenDetails`. */
    void refresh() override;
    /** The counters and buttons are shown only for the player's own general. */
    void SetMyGen(bool isOwn = true);

    bool sleeping = false;

private:
    enum DrawKind { learning, refreshing };

    void addSkill(int skill, Point at);
    Ref<DisplayObject> addButton(
        const char* art, const std::string& name, Point at, const Handler<TouchEvent&>& onTapped);
    void InitSkillProp();

    Value general() const;
    bool SkillGetState(int skill, int invalid = 0) const;
    int SkillGetLevel(int skill) const;
    void RefreshSkillManager();
    void showGroup(std::size_t group);
    void showSuperSkill(std::size_t place);
    void RefreshSkillProp();
    void SkillManagerDataChange();

    void post(const char* action, std::vector<Field> fields = {}) const;
    /** Shows the text of `textKey` and returns false if the player has too few of the prop. */
    bool SkillManagerCheckProp(const Value& prop, const Value& needed, const char* textKey) const;
    void onButton(TouchEvent& event);
    void advance(int skill);
    void levelUp(int skill);

    void SkillRandom(DrawKind kind);
    void OnEnterFrame() override;
    void endDraw();

    void onSkillPress(int skill, TouchEvent& event);
    void onFingerLifted(TouchEvent& event);
    void endHold();
    void askToForget();

    OnlyOne<CSkillManager> onlyOne { "CUi Singleton already constructed!" };
    Ref<DetailPage> panel; // null before init
    skillRules::Grouping skills;
    std::map<int, Ref<CSkillItemBut>> buttons; // by skill
    std::vector<Ref<DisplayObject>> sm_advanceButton; // by group
    std::vector<Ref<DisplayObject>> sm_levelupButton; // by index in `skills.super`
    std::vector<Ref<CSkillPropItemBut>> counters;

    std::string sm_genID;
    std::string owner;
    bool isMyGen = true;
    std::optional<SkillDraw> draw;
    DrawKind drawKind = learning;
    int nowClickSkill = -1; // the skill being pressed
};

}
