#pragma once

#include "SkillEffect.h"
#include "SkillEffectChild.h"
#include "runtime/media/SoundChannel.h"

namespace game {

/**
 * Plays the row of SkillEffectTable.h that its object name tells, one picture in each play step, and then clears
 * itself. Its parameter has the caster's "roleTag", a "targetList" of records with a "tag" each, and the "keyCoord"
 * that the skill aims at; each may be missing.
 */
class LibraryEffect final : public SkillEffect {
public:
    void ObjectOverWriteParam(
        const std::string& tag, const std::string& objectName, BDisplayObject* parent, const Value& param) override;
    void FrameLoop() override;
    void PlayLoop() override;
    /** Sounds play on to their end. */
    void Release() override;

    /** In the order in which they were made. */
    const std::vector<Ref<SkillEffectChild>>& children() const { return skillChildList; }
    /** Of the sound that the effect is going to stop. */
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
    int autoPlayZone = 0; // the index of the frame lists that shows next
    Ref<SoundChannel> _sound;
};

/** Names every effect of the library to the class table. */
void declareSkillEffects();

}
