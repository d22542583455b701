#pragma once

#include "RoleFigure.h"
#include "TimedEvents.h"
#include "stage/branch/RoleHeadGroup.h"
#include "stage/branch/SimpleObject.h"
#include "stage/object/IRole.h"

namespace game {

/** A fighter on the stage. It plans each action ahead as timed events, and shows one frame in each play step. */
class Role final : public RoleFigure, public IRole {
public:
    static constexpr auto ACTION_NAME_READY = "ready"; // the initial action, and the fallback for unknown names
    static constexpr auto ACTION_NAME_RUN = "run";
    static constexpr auto ACTION_NAME_WALK = "walk";
    static constexpr auto ACTION_NAME_ZAZEN = "zazen";

    void ObjectOverWriteParam(
        const std::string& tag, const std::string& name, BDisplayObject* parent, const Value&) override
    {
        RoleOverWriteParam(tag, name, parent);
    }
    /** Clears the role and returns false if the fighter's resource isn't prepared. */
    bool RoleOverWriteParam(const std::string& tag, const std::string& name, BDisplayObject* parent);
    void Release() override;

    /** A positive delay postpones both the planning and `onCourse` by that many steps. */
    void doAction(const std::string& name = ACTION_NAME_READY, double angle = 0, int delay = 0,
        const Value& targets = {}, const Handler<const Value&>& onCourse = {}) override;
    void reSet(const std::string& action = ACTION_NAME_READY, double angle = 0) override;

    void setName(const std::string& markup, const LabelFilters& filters = {}, bool embedFonts = false) override;
    void setFactionName(const std::string& markup, const LabelFilters& filters = {}, bool embedFonts = false) override;
    void addSign(const std::string& key, const std::string& appendant, const OnMade& onMade) override;
    void removeSign(const std::string& key) override;
    void removeSignList() override { removeSign(""); }
    Ref<BaseGameObject> getSign() const override { return headGroup ? headGroup->getSign() : nullptr; }
    void addIcon(const std::string& key, const std::string& appendant, const OnMade& onMade) override;
    void removeIcon(const std::string& key) override;
    void removeIconList() override { removeIcon(""); }
    Ref<BaseGameObject> getIcon() const override { return headGroup ? headGroup->getIcon() : nullptr; }

    /** Takes effect in the next play step. */
    void setShadowVisible(bool visible) override { roleShadowVisible = visible; }
    /** Also puts the role in front of everything else, permanently. */
    void setBmdBack(const Ref<Picture>& picture, const Coord& anchor, double width, double height) override;

    Coord getBodyRectCentralCoord() override;
    int getAngleDirect() const override { return Value(nowPlayAngle).toInt(); }
    int getLife() const override { return life; }

    void setCoord(const Coord& coordinate) override;
    void PlayLoop() override;
    void FrameLoop() override;

private:
    friend class ActionCompiler;

    void createChildren();
    void releaseChildren();
    void setChildWeightiness();
    void childPlayLoop();
    void drawBody(const ElementLook& look);
    void drawParts();

    void startAction(const std::string& name, double angle, int delay = 0, const Value& targets = {},
        const Handler<const Value&>& onCourse = {});
    void planNextAction(const std::string& next, double angle, TimedEvents::Steps time);
    /** `name` if the fighter has that action, otherwise ACTION_NAME_READY. */
    std::string playedFor(const std::string& name) const;

    // Called by timed events.
    static void playSound(const Value& sound);
    void createGrain(const Value& grain);
    void roleFightGrainCreated(const std::string& grainTag);
    void playPublicMovie(const std::string& key, const Value& param);
    void createFightEffectBack(const std::string& effectTag);

    TimedEvents events;
    std::vector<std::string> actionChain; // the actions that have followed one another within this step

    // Not reset when the pool reuses the role, as it may get the same tag again.
    int life = 0;
    int grainIndex = 0;
    int publicMovieIndex = 0;

    Ref<SimpleObject> body;
    Ref<SimpleObject> shadow;
    Ref<SimpleObjectGroup> partGroupUp;
    Ref<RoleHeadGroup> headGroup;
    Ref<SimpleObject> colorBack;
    double extrasWeightiness = 0;
    bool roleShadowVisible = true;

    bool roleInCamaraLens = true; // off screen, the role acts but its pictures aren't updated
    int roleCLensZone = 0; // frames since `roleInCamaraLens` was updated
    int maxCLensRate = 0; // frames between two updates
};

/** Adds the classes of fighters, their resources and their grains to the class table. */
void declareRoles();

}
