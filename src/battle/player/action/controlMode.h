#pragma once

#include "ActionContext.h"
#include "battle/player/Round.h"

namespace game {

class fighterBase;

/**
 * The interpreter of a fighter's action data (see ActionData.h). In each frame it moves the fighter, dispatches the
 * zone's nodes, chooses the next zone, and then runs the zone's entries. In the middle of that, a listener may start
 * another action or remove the fighter.
 */
class controlMode final : public Object {
public:
    /** A fighter that is not at rest after this many frames is reset, so that faulty data cannot stall a duel. */
    static constexpr int longestAction = 600;

    void overWriteParam(BattlePlayer& player, fighterBase& fighter, const Value& actionData, double scale = 1);
    void Release();
    void frameFun();

    /**
     * An action that the fighter lacks is played as "ready". `extra` comes from the event that triggered the action.
     */
    void playAction(const std::string& name, tarDataClass targets = {}, const std::string& dispatchText = "",
        const Value& extra = {});

    /** Whether the fighter is at rest, exactly on its stand point. */
    bool IsReady() const;
    Value getNowActZone() const { return zones[nowFps]; }
    const std::string& nowAniType() const { return actionName; }
    Point nowXY() const { return context.nowXY; }

private:
    // Actions and steps.

    bool canPlay(const std::string& name);
    bool leavesWithoutAction(const std::string& name);
    void preDo(const Value& action);
    void prePareDoAction(const std::string& name);
    void doExtraAction(const Value& extra);
    void runWithZone();
    void doNext(const Value& step);
    void goToFrame(double frame);
    void responseReadyEvent();
    void watchOverAction();
    void startMove(const Value& description);
    void setMoveMotionPos();
    ResponseEvent getResponseEvent(const Value& source, int index) const;

    // The entries of a zone's "actList"; defined in ActEntries.cpp.

    void Execute();
    void doActionByUnit(const Value& entry);
    void draw(const Value& entry);
    void setShadow(const Value& entry);
    void createGrain(const Value& entry);
    void responseEvent(const Value& entry);
    void dataOperate(const Value& entry);
    void jumpZone(const Value& entry);
    void playSound(const Value& entry);
    void shakeScene(const Value& entry);
    void playLater(const Value& name, const Value& sound);

    fighterBase* fighter = nullptr; // null after `Release`
    ActionContext context;
    Value dataObj;
    double totalScale = 1;
    std::string actionName;
    Value zones; // of the current action, for the fighter's direction
    int nowFps = 0;
    Value curZoneData; // the zone whose entries run in this frame
    std::string disPatchInfo;
    bool doSomeThing = false; // an action is running and `ISREADY` has not been sent yet
    std::optional<int> restlessFrames; // frames since the action began; empty once back at rest
    linearMotion lineMotionClass;
    parabolaMotion parabolaMotionClass;
};

}
