#pragma once

#include "stage/object/ISkillEffect.h"
#include "stage/object/ResourceObject.h"

namespace game {

/**
 * Base of skill effects. Its extras data is a record that says, in play steps, when each target is hit ("effect") and
 * when the effect ends ("autoPlay"). `Release` empties that record.
 */
class SkillEffect : public ResourceObject, public ISkillEffect {
public:
    static constexpr auto SKILL_EFFECT_TYPE_DAMAGE = "damage";
    static constexpr auto SKILL_EFFECT_TYPE_HEAL = "heal";
    static constexpr auto SKILL_EFFECT_TYPE_REDUCTION = "reduction";
    static constexpr auto SKILL_EFFECT_TYPE_STRENGTHEN = "strengthen";
    static constexpr auto SKILL_EFFECT_TYPE_NORMAL = "normal";

    double skillEffectScale = 1; // world positions are divided by it to position the sprites

    /** Clears the effect and returns false if its resource is missing. */
    bool SkillEffectOverWriteParam(const std::string& tag, const std::string& className, BDisplayObject* parent);
    void Release() override;

    Value getExtrasData() const override { return extrasData; }
    void setPlayEndDelay(int endDelay);
    void setEffectData(int delay, const std::string& type, const Value& tag);

private:
    Value extrasData = record();
};

}
