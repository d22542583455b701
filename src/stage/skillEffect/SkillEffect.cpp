/*
 * Takes the effect's resource and keeps the extras record, to which subclasses add the hits and
 * the end delay. Release leaves a fresh empty record, not a null value, so that the setters can
 * write to it on the next use.
 */
#include "SkillEffect.h"

#include "stage/ErrorReportClass.h"
#include "stage/ObjectClassName.h"
#include "stage/Releaser.h"

namespace game {

bool SkillEffect::SkillEffectOverWriteParam(
    const std::string& tag, const std::string& className, BDisplayObject* parent)
{
    constexpr Family family { ObjectClassName::SKILLEFFECT_OBJECT_CLASSNAME, "skillEffectData",
        ErrorReportClass::SKILLEFFECT_RES_CLASS_PREPARED_DATA_NULL };
    if (!takeResource(family, tag, className, parent))
        return false;
    skillEffectScale = gameObjectScale;
    return true;
}

void SkillEffect::Release()
{
    Releaser::ReleaseData(std::exchange(extrasData, record()));
    ResourceObject::Release();
}

void SkillEffect::setPlayEndDelay(int endDelay) { extrasData.set("autoPlay", record({ { "endDelay", endDelay } })); }

void SkillEffect::setEffectData(int delay, const std::string& type, const Value& tag)
{
    // Made on the first hit, so an effect without targets has no such entry.
    if (!extrasData["effect"])
        extrasData.set("effect", list());
    extrasData["effect"].push(record({ { "delay", delay }, { "type", type }, { "tag", tag } }));
}

}
