#pragma once

#include "SkillEffect.h"
#include "SkillEffectChild.h"
#include "runtime/media/SoundChannel.h"

namespace game {

/**
 * Plays its row of SkillEffectTable.h, one picture per play step, and then clears itself. The parameter has the
 * caster's "roleTag", a "targetList" of records with a "tag", and the "keyCoord" that the skill aims at. Each may be
 * missing.
 */
class LibraryEffect final : public SkillEffect {
public:
    void ObjectOverWriteParam(
        const std::string& tag, const std::string& objectName, BDisplayObject* parent, const Value& param) override;
    void FrameLoop() override;
    void PlayLoop() override;
    /** Doesn't stop sounds that are playing. */
    void Release() override;

    /** In the order in which they were made. */
    const std::vector<Ref<SkillEffectChild>>& children() const { return skillChildList; }
    /** The channel of the sound that the effect will stop at a later step, or null. */
    const Ref<SoundChannel>& heldSound() const { return _sound; }

private:
    void readCast(const Value& param, const std::vector<Value>& targetList);
    void addSingleChildren();
    void addTargetChildren(std::size_t index, bool isCaster);
    void addChild(const SkillClip& clip, const std::string& ending, const AimedRole& target = {});
    void stepSounds(int step);

    const SkillEffectRow* row = nullptr;
    SkillCast cast;
    std::vector<Ref<SkillEffectChild>> skillChildList;
    int autoPlayZone = 0; // the next index into the frame lists
    Ref<SoundChannel> _sound;
};

/** Adds the effects of all rows to the class table. */
void declareSkillEffects();

}
