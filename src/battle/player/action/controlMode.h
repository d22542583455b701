#pragma once

#include "ActionContext.h"
#include "battle/player/Round.h"

namespace game {

class fighterBase;

/**
 * The interpreter of a fighter's action data. In each frame it moves the fighter, tells of the zone's nodes, decides on
 * the next zone, and then does what the zone's entries say. Whoever hears its events may give it another action, or
 * take its fighter off the stage, in the middle of that.
 */
class controlMode final : public Object {
public:
    /** Frames after which a fighter that hasn't come to rest is put back, so that faulty data can't hold up a duel. */
    static constexpr int longestAction = 600;

    void overWriteParam(BattlePlayer& player, fighterBase& fighter, const Value& actionData, double scale = 1);
    void Release();
    void frameFun();

    /** One that the fighter lacks is played as "ready". The extra is that of the response which asked for it. */
    void playAction(const std::string& name, tarDataClass targets = {}, const std::string& dispatchText = "",
        const Value& extra = {});

    /** It rests, and exactly on its stand point. */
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

    // Act entries, in ActEntries.cpp.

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

    fighterBase* fighter = nullptr; // none while it is released
    ActionContext context;
    Value dataObj;
    double totalScale = 1;
    std::string actionName;
    Value zones; // of that action, as the fighter faces
    int nowFps = 0;
    Value curZoneData; // whose entries run in this frame
    std::string disPatchInfo;
    bool doSomeThing = false; // it owes an "isready"
    std::optional<int> restlessFrames; // since it was given an action, until it has told of resting in its place
    linearMotion lineMotionClass;
    parabolaMotion parabolaMotionClass;
};

}
