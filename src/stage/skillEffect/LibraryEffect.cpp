/*
 * Plays a skill effect from its table row. Setup reads the cast from the parameter, makes the
 * children that exist once and then those for each target, and records the hits, the end and the
 * first sounds. After that PlayLoop goes through the steps, changing pictures and sounds, while
 * FrameLoop makes the children follow; at the row's length the effect clears itself.
 */
#include "LibraryEffect.h"

#include "stage/BasePlayer.h"
#include "stage/ObjectPool.h"

namespace game {

namespace {

using Copies = SkillClip::Copies;

const SkillEffectRow& rowOf(const std::string& objectName)
{
    static const auto rows = [] {
        std::map<std::string, const SkillEffectRow*> byName;
        for (const auto& row : skillEffectTable())
            byName[row.objectName()] = &row;
        return byName;
    }();
    // Throws std::out_of_range for a name that no row has.
    return *rows.at(objectName);
}

}

void declareSkillEffects()
{
    for (const auto& row : skillEffectTable())
        declareObjectClass<LibraryEffect>(row.objectName());
}

void LibraryEffect::ObjectOverWriteParam(
    const std::string& tag, const std::string& objectName, BDisplayObject* parent, const Value& param)
{
    if (!SkillEffectOverWriteParam(tag, objectName, parent))
        return;
    row = &rowOf(objectName);
    autoPlayZone = row->odd.firstFrame;
    const auto targetList = param["targetList"].items();
    readCast(param, targetList);
    // Must come after readCast, which fills the cast that the clips depend on. The order of
    // creation also decides which child addChild sees as the former one.
    addSingleChildren();
    for (std::size_t i = 0; i < targetList.size(); ++i) {
        const auto targetTag = targetList[i]["tag"];
        addTargetChildren(i, targetTag == param["roleTag"]);
        // A length of 20 and a point of 0.5 give a delay of 10. It is recorded for each target,
        // even one that gets no child.
        setEffectData(int(cast.length * row->timing.point), row->type, targetTag);
    }
    setPlayEndDelay(int(cast.length * row->timing.end));
    setBlendMode(row->odd.blendMode);
    stepSounds(SkillSound::atStart);
}

void LibraryEffect::readCast(const Value& param, const std::vector<Value>& targetList)
{
    if (row->odd.storesKeyCoord && param.isRecord() && !param["keyCoord"])
        param.set("keyCoord", Coord());
    cast.caster = AimedRole(param["roleTag"]);
    // One entry per record, found or not, so that indexes agree with the target list.
    for (const auto& target : targetList)
        cast.targets.emplace_back(target["tag"]);
    cast.keyPoint = Coord(param["keyCoord"]);
    cast.scale = skillEffectScale;
    cast.length = row->length();
}

void LibraryEffect::addSingleChildren()
{
    for (const auto& clip : row->clips) {
        if (clip.isOnTargets() || (clip.copies == Copies::oneIfCasterFound && !cast.caster))
            continue;
        // A clip at the mean centre of the targets is tagged with their number, such as 3; the
        // others in this loop get no ending.
        const bool standsForAll = clip.spot == SkillClip::Spot::meanTargetCentre;
        addChild(clip, standsForAll ? std::to_string(cast.targets.size()) : "");
    }
}

void LibraryEffect::addTargetChildren(std::size_t index, bool isCaster)
{
    const auto& target = cast.targets[index];
    for (const auto& clip : row->clips) {
        const bool isLeftOut = (clip.copies == Copies::eachTargetFound && !target)
            || (clip.copies == Copies::eachTargetButCaster && isCaster);
        if (clip.isOnTargets() && !isLeftOut)
            addChild(clip, std::to_string(index), target);
    }
}

void LibraryEffect::addChild(const SkillClip& clip, const std::string& ending, const AimedRole& target)
{
    const bool isFormerMirrored = !skillChildList.empty() && skillChildList.back()->isMirrored();
    const auto child = ObjectPool::GetObject<SkillEffectChild>();
    child->SkillEffectChildOverWriteParam(tag + clip.suffix + ending, *this, clip, cast, target, isFormerMirrored);
    skillChildList.push_back(child);
}

void LibraryEffect::FrameLoop()
{
    for (const auto& child : skillChildList)
        child->follow(autoPlayZone);
}

void LibraryEffect::PlayLoop()
{
    // Steps run up to length - 1, so a sound whose stop lies at the length or later isn't stopped
    // here.
    if (autoPlayZone >= cast.length)
        return clearSelf();
    stepSounds(autoPlayZone);
    for (const auto& child : skillChildList)
        child->setImageData(getPicture(child->frameName(autoPlayZone)));
    ++autoPlayZone;
}

void LibraryEffect::stepSounds(int step)
{
    for (const auto& sound : row->sounds) {
        if (step == sound.step) {
            const auto channel = theEngine().playSoundCName(sound.name);
            // Just one channel is held; a later sound with a stop step replaces it.
            if (sound.stop)
                _sound = channel;
        }
        if (!sound.stop || !_sound)
            continue;
        const int stepsLeft = *sound.stop - step;
        // If fadeSteps were 5, 2 steps left would give a volume of 0.4.
        if (sound.fades && stepsLeft < SkillSound::fadeSteps)
            _sound->setVolume(double(stepsLeft) / SkillSound::fadeSteps);
        if (stepsLeft == 0)
            std::exchange(_sound, nullptr)->stop();
    }
}

void LibraryEffect::Release()
{
    // Setup appends to the children and the targets, so both must be empty before the object is
    // used again.
    skillChildList.clear();
    cast.caster = {};
    cast.targets.clear();
    _sound = nullptr;
    SkillEffect::Release();
}

}
