#pragma once

#include "stage/object/ISkillEffect.h"
#include "stage/object/ResourceObject.h"

namespace game {

/**
 * What all effects of skills share: their resource, and the record that tells their starter, in play steps, when they
 * hit whom ("effect") and when they are over ("autoPlay"). The release empties that record.
 */
class SkillEffect : public ResourceObject, public ISkillEffect {
public:
    static constexpr auto SKILL_EFFECT_TYPE_DAMAGE = "damage";
    static constexpr auto SKILL_EFFECT_TYPE_HEAL = "heal";
    static constexpr auto SKILL_EFFECT_TYPE_REDUCTION = "reduction";
    static constexpr auto SKILL_EFFECT_TYPE_STRENGTHEN = "strengthen";
    static constexpr auto SKILL_EFFECT_TYPE_NORMAL = "normal";

    double skillEffectScale = 1; // places in the world are divided by it for the effect's sprites

    /** False when the resource is missing: the effect has cleared itself then. */
    bool SkillEffectOverWriteParam(const std::string& tag, const std::string& className, BDisplayObject* parent);
    void Release() override;

    Value getExtrasData() const override { return extrasData; }
    void setPlayEndDelay(int endDelay);
    void setEffectData(int delay, const std::string& type, const Value& tag);

private:
    Value extrasData = record();
};

}
