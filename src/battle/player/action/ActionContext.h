#pragma once

#include "logicBase.h"
#include "moveAction.h"
#include "tarDataClass.h"

namespace game {

class BattlePlayer;

/**
 * What a fighter's action data can refer to while it plays, and the meaning of the small records by which that data
 * describes points, angles, delays and counts. A field that is absent, 0 or empty takes its default; a faulty
 * description gives a neutral value and a line in the trace.
 *
 * An index is the count of the particle or response that is being built, and chooses among the targets.
 */
class ActionContext final : public dataLogic::Owner {
public:
    static constexpr int mostOfOneKind = 200; // particles or responses from one description

    BattlePlayer* player = nullptr;
    std::string tag; // the fighter's
    Value curActData; // the action that plays
    Point nowXY;
    Value standXY; // a point; actions share it as their target
    int standAngle = 0;
    int curkeyAngle = 0; // of the part that was put into a play list last
    tarDataClass targetData;
    moveAction* curMoveMotionClass = nullptr;

    /** "nowXY", "standXY", "targetXY", "effectPos", "enemyNum" and the like. Null for other names. */
    Value getDataByName(const std::string& name, int index = 0, bool quietly = false) const;
    /** The action's record for "actTypeData". */
    Value getDataPointerByName(const std::string& name) const;

    /** False without a record; true when it has no "term". */
    bool termPermit(const Value& record) const;
    /** May name "enemyNum" and "random". */
    double calc(const std::string& expression) const;

    int getDelayFrom(const Value& description, int index = 0) const;
    int getNumFrom(const Value& description) const;
    int getAngleFrom(const Value& description) const;
    std::optional<Point> getPointFrom(const Value& description, int index = 0) const;
    /** Where the fighter goes to strike its targets. */
    std::optional<Point> getPointByTargetInfo(const Value& attackInfo) const;
    /** What a response tells those who answer it; absent without a source. */
    Value getResponseExtra(const Value& source, int index) const;
    /** The tag of a particle of this fighter, with the index in the place of "@index@". */
    std::string grainTag(const Value& pattern, int index) const;

    Value getData(const DataReference& reference) const override;
    Value getReferData(const std::string& text) const override;
    bool getReachTarget() const override;

private:
    Value getTargetDatum(const std::string& name, int index) const;
    std::string replaceCalc(std::string expression) const;
    double baseDelay(const Value& description, int index) const;
    int baseAngle(const Value& description) const;
    Point basePoint(const Value& description, int index) const;
    Point getReferPoint(const Value& name, int index) const;
};

}
