/*
 * Turns calls for a tag into calls on the registered object. A kind pairs the registry's name for
 * a group of objects with the error code for a missing one. Commands without a result go through
 * ask, while queries fetch the object themselves, cast it with asked and fall back to a default
 * value. The registry does the creating, finding and clearing, and shares the resource pipeline
 * made here.
 */
#include "ObjectPlayer.h"

#include "stage/resource/BPAllocClass.h"
#include "stage/resource/ResourcePipeline.h"

namespace game {

// The registry receives the pipeline, so resources must stay declared before objects in the class:
// members are initialised in that order.
ObjectPlayer::ObjectPlayer()
    : resources(make<ResourcePipeline>())
    , objects(make<ObjectRegistry>(resources))
{
}

void ObjectPlayer::clearDisplayList()
{
    for (const auto* kind : { &role, &scene, &shadowMask, &appendant, &fightEffect, &skillEffect, &fightGrain })
        clearList(*kind);
}

void ObjectPlayer::addRoleSign(const std::string& tag, const std::string& key, const OnMade& onMade)
{
    // The fighter gets both the key, by which the sign is removed later, and the name of the
    // appendant that shows it.
    ask(role, tag, &IRole::addSign, key, BPAllocClass::getAppendantName(key), onMade);
}

void ObjectPlayer::addRoleIcon(const std::string& tag, const std::string& key, const OnMade& onMade)
{
    ask(role, tag, &IRole::addIcon, key, BPAllocClass::getAppendantName(key), onMade);
}

// Tells two failures apart. If the fighter is missing, asked reports the kind's error; if only the
// mark is missing, the given code is reported. The result is null in both cases.
Ref<BaseGameObject> ObjectPlayer::mark(const std::string& tag, Ref<BaseGameObject> (IRole::*get)() const, int missing)
{
    const auto object = getRole(tag);
    const auto* found = asked<IRole>(role, tag, object);
    const auto mark = found ? (found->*get)() : nullptr;
    if (found && !mark)
        ErrorReportClass::ReportError(missing, tag);
    return mark;
}

void ObjectPlayer::roleSignAddEvent(const std::string& tag, const std::string& type, const BListener& listener)
{
    // Despite its name, this code is reported when the fighter has no sign.
    if (const auto sign = mark(tag, &IRole::getSign, ErrorReportClass::ROLE_HAS_SIGN_EXIST))
        sign->addEventListener(type, listener);
}

void ObjectPlayer::roleSignRemoveEvent(const std::string& tag, const std::string& type, const BListener& listener)
{
    if (const auto sign = mark(tag, &IRole::getSign, ErrorReportClass::ROLE_HAS_SIGN_EXIST))
        sign->removeEventListener(type, listener);
}

void ObjectPlayer::roleIconAddEvent(const std::string& tag, const std::string& type, const BListener& listener)
{
    // As with the sign, this code stands for a missing icon.
    if (const auto icon = mark(tag, &IRole::getIcon, ErrorReportClass::ROLE_HAS_ICON_EXIST))
        icon->addEventListener(type, listener);
}

void ObjectPlayer::roleIconRemoveEvent(const std::string& tag, const std::string& type, const BListener& listener)
{
    if (const auto icon = mark(tag, &IRole::getIcon, ErrorReportClass::ROLE_HAS_ICON_EXIST))
        icon->removeEventListener(type, listener);
}

double ObjectPlayer::getSceneScale(const std::string& tag)
{
    // The local reference keeps the scene alive while the plain pointer below is in use.
    const auto object = getScene(tag);
    const auto* found = asked<IScene>(scene, tag, object);
    return found ? found->getSceneScale() : 1;
}

Value ObjectPlayer::getSceneExtrasData(const std::string& tag)
{
    const auto object = getScene(tag);
    const auto* found = asked<IScene>(scene, tag, object);
    return found ? found->getSceneExtrasData() : Value();
}

void ObjectPlayer::playFightEffectMovie(
    const std::string& tag, const std::string& key, const OnMade& onMade, const Value& param)
{
    const auto name = BPAllocClass::getFightEffectName(key);
    if (!name.empty())
        createFightEffect(tag, name, onMade, param);
}

Value ObjectPlayer::getSkillEffectExtrasData(const std::string& tag)
{
    // Held for the same reason as the scene above: found doesn't own the effect.
    const auto object = getSkillEffect(tag);
    const auto* found = asked<ISkillEffect>(skillEffect, tag, object);
    return found ? found->getExtrasData() : Value();
}

void ObjectPlayer::setRolePlayRate(double rate)
{
    // Effects and grains must keep step with the fighters, and getRolePlayRate reads only the
    // fighters' rate, so these kinds are set together. Scenes and shadow masks have setters of
    // their own.
    for (const auto* kind : { &role, &fightEffect, &skillEffect, &fightGrain })
        objects->setPlayRate(kind->name, rate);
}

}
