#pragma once

#include "IRole.h"
#include "IScene.h"
#include "ISkillEffect.h"
#include "ObjectRegistry.h"
#include "stage/ErrorReportClass.h"
#include "stage/Player.h"

namespace game {

/**
 * Creates, finds, changes and clears the engine's objects. The caller chooses each object's tag; if the tag is in use,
 * the existing object stays. An object is created as soon as its resource is ready, often within the call. A call for a
 * tag without an object does nothing.
 */
class ObjectPlayer : public Player {
public:
    using OnMade = Handler<const std::string&>; // called with the new object's tag

    /** Clears the objects of all kinds. */
    void clearDisplayList();
    /** Called by an object when it is released. */
    void forget(const BaseGameObject& object) { objects->forget(object); }

    // Fighters.

    void createRole(const std::string& tag, const std::string& name, const OnMade& onMade = {})
    {
        create(role, tag, name, onMade);
    }
    Ref<BaseGameObject> getRole(const std::string& tag) { return objects->find(role.name, tag); }
    void roleDoAction(const std::string& tag, const std::string& action = "ready", double angle = 0, int delay = 0,
        const Value& targets = {}, const Handler<const Value&>& onCourse = {})
    {
        ask(role, tag, &IRole::doAction, action, angle, delay, targets, onCourse);
    }
    void reSetRole(const std::string& tag, const std::string& action = "ready", double angle = 0)
    {
        ask(role, tag, &IRole::reSet, action, angle);
    }
    void setRoleName(
        const std::string& tag, const std::string& markup, const LabelFilters& filters = {}, bool embed = false)
    {
        ask(role, tag, &IRole::setName, markup, filters, embed);
    }
    void setRoleFactionName(
        const std::string& tag, const std::string& markup, const LabelFilters& filters = {}, bool embed = false)
    {
        ask(role, tag, &IRole::setFactionName, markup, filters, embed);
    }
    void setRoleCoord(const std::string& tag, const Coord& coord) { ask(role, tag, &BaseObject::setCoord, coord); }
    void setRoleVisible(const std::string& tag, bool visible) { ask(role, tag, &BaseObject::setVisible, visible); }
    void setRoleAlpha(const std::string& tag, double alpha) { ask(role, tag, &BaseObject::setAlpha, alpha); }
    void setRoleShadowVisible(const std::string& tag, bool visible)
    {
        ask(role, tag, &IRole::setShadowVisible, visible);
    }
    /** Has no effect: shadows keep their size. */
    void setRoleShadowScale(const std::string& tag, double = 1) { asked<IRole>(role, tag, getRole(tag)); }
    /** Always null: fighters don't expose their picture. */
    Ref<gpu::Texture> getRoleBodyImage(const std::string& tag)
    {
        asked<IRole>(role, tag, getRole(tag));
        return {};
    }
    void setRoleBmdBack(
        const std::string& tag, const Ref<Picture>& picture, const Coord& anchor, double width, double height)
    {
        ask(role, tag, &IRole::setBmdBack, picture, anchor, width, height);
    }
    void roleAddEvent(const std::string& tag, const std::string& type, const BListener& listener)
    {
        ask(role, tag, &BaseObject::addEventListener, type, listener);
    }
    void roleRemoveEvent(const std::string& tag, const std::string& type, const BListener& listener)
    {
        ask(role, tag, &BaseObject::removeEventListener, type, listener);
    }
    void clearRole(const std::string& tag) { clear(role, tag); }
    void clearRoleList() { clearList(role); }

    // Over a fighter's head. The keys are those of BPAllocClass::getAppendantName.

    void addRoleSign(const std::string& tag, const std::string& key, const OnMade& onMade = {});
    void removeRoleSign(const std::string& tag, const std::string& key) { ask(role, tag, &IRole::removeSign, key); }
    void removeRoleSignList(const std::string& tag) { ask(role, tag, &IRole::removeSignList); }
    void roleSignAddEvent(const std::string& tag, const std::string& type, const BListener& listener);
    void roleSignRemoveEvent(const std::string& tag, const std::string& type, const BListener& listener);
    void addRoleIcon(const std::string& tag, const std::string& key, const OnMade& onMade = {});
    void removeRoleIcon(const std::string& tag, const std::string& key) { ask(role, tag, &IRole::removeIcon, key); }
    void removeRoleIconList(const std::string& tag) { ask(role, tag, &IRole::removeIconList); }
    void roleIconAddEvent(const std::string& tag, const std::string& type, const BListener& listener);
    void roleIconRemoveEvent(const std::string& tag, const std::string& type, const BListener& listener);

    // Scenes.

    void createScene(const std::string& tag, const std::string& name, const OnMade& onMade = {})
    {
        create(scene, tag, name, onMade);
    }
    Ref<BaseGameObject> getScene(const std::string& tag) { return objects->find(scene.name, tag); }
    /** 1 if there is no such scene. */
    double getSceneScale(const std::string& tag);
    /** Absent if there is no such scene. */
    Value getSceneExtrasData(const std::string& tag);
    void setSceneCoord(const std::string& tag, const Coord& coord) { ask(scene, tag, &BaseObject::setCoord, coord); }
    void setSceneVisible(const std::string& tag, bool visible) { ask(scene, tag, &BaseObject::setVisible, visible); }
    void setSceneAlpha(const std::string& tag, double alpha) { ask(scene, tag, &BaseObject::setAlpha, alpha); }
    void sceneAddEvent(const std::string& tag, const std::string& type, const BListener& listener)
    {
        ask(scene, tag, &BaseObject::addEvent, type, listener);
    }
    void sceneRemoveEvent(const std::string& tag, const std::string& type, const BListener& listener)
    {
        ask(scene, tag, &BaseObject::removeEvent, type, listener);
    }
    /** Only hides it. */
    void removeScene(const std::string& tag) { setSceneVisible(tag, false); }
    void clearScene(const std::string& tag) { clear(scene, tag); }
    void clearSceneList() { clearList(scene); }

    // Shadow masks: light over a scene.

    void createShadowMask(const std::string& tag, const std::string& name, const OnMade& onMade = {})
    {
        create(shadowMask, tag, name, onMade);
    }
    Ref<BaseGameObject> getShadowMask(const std::string& tag) { return objects->find(shadowMask.name, tag); }
    void setShadowMaskCoord(const std::string& tag, const Coord& coord)
    {
        ask(shadowMask, tag, &BaseObject::setCoord, coord);
    }
    void setShadowMaskVisible(const std::string& tag, bool visible)
    {
        ask(shadowMask, tag, &BaseObject::setVisible, visible);
    }
    void setShadowMaskAlpha(const std::string& tag, double alpha)
    {
        ask(shadowMask, tag, &BaseObject::setAlpha, alpha);
    }
    void setShadowMaskScale(const std::string& tag, double scale = 1)
    {
        ask(shadowMask, tag, &BaseObject::setScale, scale, scale, 0);
    }
    void setShadowMaskRotation(const std::string& tag, double degrees)
    {
        ask(shadowMask, tag, &BaseObject::setRotation, degrees);
    }
    /** Only hides it. */
    void removeShadowMask(const std::string& tag) { setShadowMaskVisible(tag, false); }
    void clearShadowMask(const std::string& tag) { clear(shadowMask, tag); }
    void clearShadowMaskList() { clearList(shadowMask); }

    // Appendants: marks on fighters and positions.

    void createAppendant(
        const std::string& tag, const std::string& name, const OnMade& onMade = {}, const Value& param = {})
    {
        create(appendant, tag, name, onMade, param);
    }
    void createAppWithParent(const std::string& tag, const std::string& name, const Ref<BDisplayObject>& parent,
        const OnMade& onMade = {}, const Value& param = {})
    {
        create(appendant, tag, name, onMade, param, parent);
    }
    Ref<BaseGameObject> getAppendant(const std::string& tag) { return objects->find(appendant.name, tag); }
    /** Its current picture; null for an appendant that consists of several pictures. */
    Ref<gpu::Texture> getAppendantImage(const std::string& tag)
    {
        const auto* found = asked<BaseObject>(appendant, tag, getAppendant(tag));
        return found ? found->getImageData() : nullptr;
    }
    void setAppendantCoord(const std::string& tag, const Coord& coord)
    {
        ask(appendant, tag, &BaseObject::setCoord, coord);
    }
    void setAppendantVisible(const std::string& tag, bool visible)
    {
        ask(appendant, tag, &BaseObject::setVisible, visible);
    }
    /** Only hides it. */
    void removeAppendant(const std::string& tag) { setAppendantVisible(tag, false); }
    void clearAppendant(const std::string& tag) { clear(appendant, tag); }
    void clearAppendantList() { clearList(appendant); }

    // Fight effects, which all fighters share, and grains (particles).

    void createFightEffect(
        const std::string& tag, const std::string& name, const OnMade& onMade = {}, const Value& param = {})
    {
        create(fightEffect, tag, name, onMade, param);
    }
    /** The keys are those of BPAllocClass::getFightEffectName; an unknown key creates nothing. */
    void playFightEffectMovie(
        const std::string& tag, const std::string& key, const OnMade& onMade = {}, const Value& param = {});
    Ref<BaseGameObject> getFightEffect(const std::string& tag) { return objects->find(fightEffect.name, tag); }
    void clearFightEffect(const std::string& tag) { clear(fightEffect, tag); }
    void clearFightEffectList() { clearList(fightEffect); }

    /** Always creates the grain within the call. */
    void createFightGrain(const std::string& tag, const Value& grain, const OnMade& onMade = {})
    {
        create(fightGrain, tag, "fightGrain", onMade, grain);
    }
    Ref<BaseGameObject> getFightGrain(const std::string& tag) { return objects->find(fightGrain.name, tag); }
    void clearFightGrain(const std::string& tag) { clear(fightGrain, tag); }
    void clearFightGrainList() { clearList(fightGrain); }

    // Effects of skills.

    void playSkillEffectMovie(
        const std::string& tag, const std::string& name, const OnMade& onMade = {}, const Value& param = {})
    {
        create(skillEffect, tag, name, onMade, param);
    }
    Ref<BaseGameObject> getSkillEffect(const std::string& tag) { return objects->find(skillEffect.name, tag); }
    Value getSkillEffectExtrasData(const std::string& tag);
    void clearSkillEffect(const std::string& tag) { clear(skillEffect, tag); }
    void clearSkillEffectList() { clearList(skillEffect); }

    // Aliases.

    void removeRole(const std::string& tag) { clearRole(tag); }
    Ref<BaseGameObject> getRoleInfo(const std::string& tag) { return getRole(tag); }
    Ref<BaseGameObject> getSceneInfo(const std::string& tag) { return getScene(tag); }
    Ref<BaseGameObject> getShadowMaskInfo(const std::string& tag) { return getShadowMask(tag); }
    Ref<BaseGameObject> getAppendantInfo(const std::string& tag) { return getAppendant(tag); }
    Ref<BaseGameObject> getSkillEffectInfo(const std::string& tag) { return getSkillEffect(tag); }

    // A play rate is the number of frames per animation step: 0.5 means two steps in every frame.

    /** Applies to fighters, grains and all effects. */
    void setRolePlayRate(double rate = 1);
    double getRolePlayRate() { return objects->playRate(role.name); }
    void setScenePlayRate(double rate = 1) { objects->setPlayRate(scene.name, rate); }
    double getScenePlayRate() { return objects->playRate(scene.name); }
    void setShadowMaskPlayRate(double rate = 1) { objects->setPlayRate(shadowMask.name, rate); }

    // Functions that are called before each play step of a kind (see ObjectClassName.h).

    void registPlayEventFun(const std::string& kind, const Handler<>& fun) { objects->registPlayEventFun(kind, fun); }
    void deletePlayEventFun(const std::string& kind, const Handler<>& fun) { objects->deletePlayEventFun(kind, fun); }

protected:
    const Ref<ResourcePipeline> resources;
    const Ref<ObjectRegistry> objects;

    ObjectPlayer();

private:
    struct Kind {
        const char* name;
        int missing; // the error code for a tag without an object
    };
    static constexpr Kind role { ObjectClassName::ROLE_OBJECT_CLASSNAME, ErrorReportClass::ROLE_NOT_EXIST };
    static constexpr Kind scene { ObjectClassName::SCENE_OBJECT_CLASSNAME, ErrorReportClass::SCENE_NOT_EXIST };
    static constexpr Kind shadowMask { ObjectClassName::SHADOWMASK_OBJECT_CLASSNAME,
        ErrorReportClass::SHADOWMASK_NOT_EXIST };
    static constexpr Kind appendant { ObjectClassName::APPENDANT_OBJECT_CLASSNAME,
        ErrorReportClass::APPENDANT_NOT_EXIST };
    // No error code: never used with `ask`.
    static constexpr Kind fightEffect { ObjectClassName::FIGHTEFFECT_OBJECT_CLASSNAME, 0 };
    static constexpr Kind fightGrain { ObjectClassName::FIGHTGRAIN_OBJECT_CLASSNAME, 0 };
    static constexpr Kind skillEffect { ObjectClassName::SKILLEFFECT_OBJECT_CLASSNAME,
        ErrorReportClass::SKILLEFFECT_NOT_EXIST };

    void create(const Kind& kind, const std::string& tag, const std::string& name, const OnMade& onMade,
        const Value& param = {}, const Ref<BDisplayObject>& parent = {})
    {
        objects->create({ kind.name, tag, name, parent, onMade, param });
    }
    void clear(const Kind& kind, const std::string& tag) { objects->clearBaseObject(kind.name, tag); }
    void clearList(const Kind& kind) { objects->releaseBaseObjectList(kind.name); }

    /** Casts the object to `Class`. Reports the kind's error and returns null if that fails. */
    template <class Class>
    static Class* asked(const Kind& kind, const std::string& tag, const Ref<BaseGameObject>& object)
    {
        auto* found = dynamic_cast<Class*>(object.get());
        if (!found)
            ErrorReportClass::ReportError(kind.missing, tag);
        return found;
    }
    template <class Class, class... Parameters>
    void ask(const Kind& kind, const std::string& tag, void (Class::*method)(Parameters...),
        const std::type_identity_t<Parameters>&... arguments)
    {
        const auto object = objects->find(kind.name, tag); // keeps it alive if the call clears it
        if (auto* found = asked<Class>(kind, tag, object))
            (found->*method)(arguments...);
    }
    /** The sign or the icon over a fighter's head. */
    Ref<BaseGameObject> mark(const std::string& tag, Ref<BaseGameObject> (IRole::*get)() const, int missing);
};

}
