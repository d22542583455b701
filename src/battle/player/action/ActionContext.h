#pragma once

#include "logicBase.h"
#include "moveAction.h"
#include "tarDataClass.h"

namespace game {

class BattlePlayer;

/**
 * The state that a fighter's action data can refer to, and the evaluation of the small records ("descriptions") by
 * which that data gives points, angles, delays and counts. A field that is absent, 0 or empty takes its default. A
 * faulty description gives a neutral value and a debug line. An `index` parameter is the number of the particle or
 * response being built; it also selects the target.
 */
class ActionContext final : public dataLogic::Owner {
public:
    static constexpr int mostOfOneKind = 200; // limit of particles or responses per description

    BattlePlayer* player = nullptr;
    std::string tag; // the fighter's
    Value curActData; // the current action
    Point nowXY;
    Value standXY; // a point record, shared with the actions as their "targetPoint"
    int standAngle = 0;
    int curkeyAngle = 0; // angle of the part most recently added to a play list
    tarDataClass targetData;
    moveAction* curMoveMotionClass = nullptr;

    /** "nowXY", "standXY", "targetXY", "effectPos", "enemyNum" and the like. Null for other names. */
    Value getDataByName(const std::string& name, int index = 0, bool quietly = false) const;
    /** Returns the current action's record for "actTypeData", else null. */
    Value getDataPointerByName(const std::string& name) const;

    /** Evaluates the record's condition, "term". True if it has none; false if the record is missing. */
    bool termPermit(const Value& record) const;
    /** The expression may use the variables "enemyNum" and "random". */
    double calc(const std::string& expression) const;

    int getDelayFrom(const Value& description, int index = 0) const;
    int getNumFrom(const Value& description) const;
    int getAngleFrom(const Value& description) const;
    std::optional<Point> getPointFrom(const Value& description, int index = 0) const;
    /** Where the fighter goes to strike its targets. */
    std::optional<Point> getPointByTargetInfo(const Value& attackInfo) const;
    /** Builds the `extra` of a `ResponseEvent`; absent if `source` is missing. */
    Value getResponseExtra(const Value& source, int index) const;
    /** A particle's tag: the fighter's tag plus the pattern, with "@index@" replaced by the index. */
    std::string grainTag(const Value& pattern, int index) const;

    Value getData(const DataReference& reference) const override;
    Value getReferData(const std::string& text) const override;
    bool getReachTarget() const override;

private:
    std::optional<Value> getTargetDatum(const std::string& name, int index) const;
    std::string replaceCalc(std::string expression) const;
    double baseDelay(const Value& description, int index) const;
    int baseAngle(const Value& description) const;
    Point basePoint(const Value& description, int index) const;
    Point getReferPoint(const Value& name, int index) const;
};

}
