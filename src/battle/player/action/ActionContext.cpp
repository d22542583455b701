/*
 * Turns the names and small records of a fighter's action data into points, angles, delays, counts
 * and conditions. Most records are evaluated in two steps: the type selects a base value, then the
 * record's plain field of the same kind is added to it. Expressions get their variables replaced
 * as text before they are calculated, and conditions go to dataLogic, which calls back here for
 * the data they mention. Nothing is cached: positions, angles and targets are read as they stand
 * at the call, so they must be set beforehand.
 */
#include "ActionContext.h"

#include "battle/player/BattlePlayer.h"
#include "battle/player/simpleCalc.h"
#include "services/Utilities.h"

namespace game {

namespace {

constexpr std::size_t mostKeys = 9;

// The area may have no size, in which case the result is its corner.
Point randomIn(const Rectangle& area)
{
    return { area.x + app().random.fraction() * area.width, area.y + app().random.fraction() * area.height };
}

Value toValueOrNull(const std::optional<Rectangle>& area) { return area ? simpleCalc::toValue(*area) : nullptr; }

}

Value ActionContext::getDataByName(const std::string& name, int index, bool quietly) const
{
    if (name == "nowXY")
        return simpleCalc::toValue(nowXY);
    // This is the shared record itself, so changing it through the result would move the stand
    // point; "nowXY" above is converted anew at each call.
    if (name == "standXY")
        return standXY;
    if (name == "targetXY")
        return curActData["targetPoint"];
    if (name == "curkeyAngle")
        return curkeyAngle;
    if (name == "standAngle")
        return standAngle;
    // The optional keeps two cases apart: a target name without a target yields a null value and
    // returns here, while an unknown name yields nothing and goes on to the debug line.
    if (const auto datum = getTargetDatum(name, index))
        return *datum;
    if (!quietly)
        BattlePlayer::traceMsg("controlMode.public.data can not getDataByName whose name is ", name);
    return nullptr;
}

/** Null if there is no such target; nothing if the name is not about targets. */
std::optional<Value> ActionContext::getTargetDatum(const std::string& name, int index) const
{
    if (name == "enemyNum")
        return targetData.targetNum();
    if (name == "totalEffectRect")
        return toValueOrNull(targetData.getTotalRect());
    if (name == "totalEffectBottom")
        return toValueOrNull(targetData.getTotalBottom());
    // Null when the index has no target, so the four names below test it first.
    const auto* target = targetData.getTargetData(index);
    if (name == "enemy_nowXY")
        return target ? simpleCalc::toValue(target->nowXY) : nullptr;
    if (name == "effectPos")
        return target ? simpleCalc::toValue(target->effectPos) : nullptr;
    if (name == "effectRect")
        return target ? simpleCalc::toValue(target->effectRect) : nullptr;
    if (name == "effectBottom")
        return target ? simpleCalc::toValue(target->effectBottom) : nullptr;
    return {};
}

Value ActionContext::getDataPointerByName(const std::string& name) const
{
    if (name == "actTypeData")
        return curActData;
    BattlePlayer::traceMsg("can not get dataPointer which name is ", name);
    return nullptr;
}

Value ActionContext::getData(const DataReference& reference) const
{
    const auto& [name, keys] = reference;
    auto value = getDataPointerByName(name);
    // A bare name is a named value such as "enemyNum"; only a name with keys is followed into the
    // action record.
    if (keys.empty())
        return getDataByName(name);
    // Longer paths give 0 instead of being followed partway.
    if (keys.size() > mostKeys) {
        BattlePlayer::traceMsg("logic getData paramObj paramNum error", keys.size());
        return 0;
    }
    // Each key goes one level deeper: "actTypeData" with the keys a and b reads curActData[a][b].
    for (const auto& key : keys)
        value = value[key];
    return value;
}

// A text that names no value stands for itself, which is an ordinary case here, hence the quiet
// lookup.
Value ActionContext::getReferData(const std::string& text) const
{
    return getDataByName(text, 0, true).otherwise(text);
}

bool ActionContext::getReachTarget() const
{
    // No move, or one that is not active, counts as not reached, so a condition can ask this at
    // any time.
    return curMoveMotionClass && curMoveMotionClass->active() && curMoveMotionClass->reachTarget();
}

bool ActionContext::termPermit(const Value& record) const
{
    const auto term = record["term"];
    return record && (!term || dataLogic(*this).getResult(term.text()));
}

double ActionContext::calc(const std::string& expression) const { return BattlePlayer::calc(replaceCalc(expression)); }

std::string ActionContext::replaceCalc(std::string expression) const
{
    // Spaces must go first, since the character check at the end does not allow them. The
    // parameter is unsigned because std::isspace is undefined for negative characters.
    std::erase_if(expression, [](unsigned char letter) { return std::isspace(letter); });
    // With 3 targets, "enemyNum * 10 - 5" has become "3*10-5" after this step.
    expression = BaseFun::ReplaceString({ "enemyNum" }, { Value(targetData.targetNum()) }, expression);
    if (expression.find("random") != expression.npos) {
        // With six decimals the number is never written with an exponent, whose minus would be read as an operator.
        constexpr int steps = 1000000;
        // Drawn afresh at each call and below 1: a draw of 250000 gives 0.25.
        const Value fraction = app().random.below(steps) / double(steps);
        expression = BaseFun::ReplaceString({ "random" }, { fraction }, expression);
    }
    // This only reports; the expression is still passed on to be calculated.
    if (expression.find_first_not_of("0123456789+-*/().") != expression.npos)
        BattlePlayer::traceMsg("包含非法字符或者未替换的字符", expression);
    return expression;
}

std::string ActionContext::grainTag(const Value& pattern, int index) const
{
    constexpr std::string_view mark = "@index@";
    auto text = pattern.toText();
    // Replaces the first mark only. For the fighter tag "A1", the pattern "blood_@index@" and
    // index 2 the result is "A1blood_2"; a pattern without the mark gives the same tag for every
    // index.
    if (const auto at = text.find(mark); at != text.npos)
        text.replace(at, mark.size(), std::to_string(index));
    return tag + text;
}

int ActionContext::getDelayFrom(const Value& description, int index) const
{
    // The sum is converted once, so fractions on both sides count: 2.5 + 1.5 gives 4.
    return Value(baseDelay(description, index) + description["delay"].toNumber()).toInt();
}

double ActionContext::baseDelay(const Value& description, int index) const
{
    const auto type = description["type"].otherwise("normal");
    if (type == "calc")
        return calc(description["calc"].toText());
    // Waits on another particle, found by its tag. If that one has delay 5 and life 20,
    // "another_grain_over" gives 25, and "another_grain_zone" with an rpZone of 8 gives 13. If no
    // such particle is found, the base is 0.
    if (const bool untilOver = type == "another_grain_over"; untilOver || type == "another_grain_zone") {
        const auto grain = player->getGrainByTag(grainTag(description["rpTag"], index));
        return grain ? grain->delay() + (untilOver ? grain->maxLife() : description["rpZone"].toNumber()) : 0;
    }
    if (type != "normal")
        BattlePlayer::traceMsg("ResponseEvent no path get delay which type is ", type.toText());
    return 0;
}

int ActionContext::getNumFrom(const Value& description) const
{
    const auto type = description["type"];
    // Stays at 1 when the type is unknown or absent; unlike delays and angles, counts have no
    // default type.
    Value count = 1;
    if (type == "normal")
        count = description["num"].otherwise(1);
    else if (type == "enemyNum")
        count = targetData.targetNum();
    else if (type == "calc")
        count = calc(description["calc"].toText());
    else
        BattlePlayer::traceMsg("grain num error type ", type.toText());
    // Caps a large calculated count. A result of 0 or less passes through, and a loop up to it
    // then does nothing.
    return std::min(count.toInt(), mostOfOneKind);
}

int ActionContext::getAngleFrom(const Value& description) const
{
    // Added in 64 bits so that two large angles cannot overflow. The remainder keeps its sign: 350
    // + 20 gives 10, but 0 - 30 stays -30.
    return static_cast<int>((std::int64_t(baseAngle(description)) + description["angle"].toInt()) % 360);
}

int ActionContext::baseAngle(const Value& description) const
{
    const auto type = description["type"].otherwise("normal");
    if (type == "referAngle") {
        // Another name is reported, yet standAngle is returned all the same.
        if (const auto refer = description["refer"].otherwise("standAngle"); refer != "standAngle")
            BattlePlayer::traceMsg("getReferAngle error angleName ", refer.toText());
        return standAngle;
    }
    // The first choice whose condition holds decides, and its "param" is a complete angle
    // description, which may itself choose by term. The outer angle is added afterwards: a chosen
    // 90 with an outer 10 gives 100. If no choice holds, the base is 0.
    if (type == "byTerm") {
        for (const auto& choice : description["termList"].items())
            if (termPermit(choice))
                return getAngleFrom(choice["param"]);
    } else if (type != "normal") {
        BattlePlayer::traceMsg("createGrain error Angle Type ", type.toText());
    }
    return 0;
}

std::optional<Point> ActionContext::getPointFrom(const Value& description, int index) const
{
    // Empty rather than (0, 0), so that the caller can tell a missing point and choose its own
    // fallback.
    if (!description)
        return {};
    const auto base = basePoint(description, index), offset = simpleCalc::toPoint(description["offset"]);
    // The rectangle is relative to the point already offset, so { -15, -15, 30, 30 } scatters up
    // to 15 to each side.
    const auto scatter
        = description["randomRect"] ? randomIn(simpleCalc::toRectangle(description["randomRect"])) : Point();
    return Point { base.x + offset.x + scatter.x, base.y + offset.y + scatter.y };
}

Point ActionContext::basePoint(const Value& description, int index) const
{
    const auto type = description["type"];
    if (type == "referPoint")
        return getReferPoint(description["refer"], index);
    // The index selects the target, so with "effectRect" each particle lands in the area of its
    // own target.
    if (type == "randomFromRect")
        return randomIn(simpleCalc::toRectangle(getDataByName(description["rectName"].toText(), index)));
    if (type == "moveFromPoint" || type == "moveFrom") {
        // Index 0 ties the start to the first target, whichever particle is being built. A
        // distance of 100 at angle 90 adds 100 to y and leaves x as it was.
        const auto from = getReferPoint(description["refer"], 0);
        const double angle = simpleCalc::getRadianFromAngle(getAngleFrom(description["angle"]));
        const double distance = description["dis"].toNumber();
        return { from.x + distance * std::cos(angle), from.y + distance * std::sin(angle) };
    }
    BattlePlayer::traceMsg("createGrain error point Type ", type.toText());
    return {};
}

Point ActionContext::getReferPoint(const Value& name, int index) const
{
    const auto point = getDataByName(name.toText(), index);
    if (point == nullptr)
        BattlePlayer::traceMsg("getReferPoint error posName ", name.toText());
    return simpleCalc::toPoint(point);
}

std::optional<Point> ActionContext::getPointByTargetInfo(const Value& attackInfo) const
{
    const auto stand = simpleCalc::toPoint(standXY);
    const auto* first = targetData.getTargetData(0);
    if (!first)
        return stand; // without a target the fighter strikes where it stands
    if (attackInfo["type"] != "normal") {
        BattlePlayer::traceMsg("err attackInfo type ", attackInfo["type"].toText());
        return {};
    }
    // The side is judged by the first target alone, even when the area below covers them all.
    const bool standsLeft = stand.x < first->nowXY.x;
    const auto areaType = attackInfo["areaType"];
    double near = 0;
    if (areaType == "pos") {
        near = targetData.getEffectPos(standsLeft ? tarDataClass::Side::left : tarDataClass::Side::right)->x;
    } else if (areaType == "rect" || areaType == "bottom") {
        // Dereferencing relies on the early return above: there is at least one target here.
        const auto area = *(areaType == "rect" ? targetData.getTotalRect() : targetData.getTotalBottom());
        near = standsLeft ? area.x : area.x + area.width;
    } else {
        BattlePlayer::traceMsg("Error areaType", areaType.toText());
        return {};
    }
    const double damageDis = attackInfo["damageDis"].toInt();
    // Stops damageDis short of the near edge, on the fighter's own side: an area from 300 to 380
    // and a distance of 40 give x 260 from the left and 420 from the right. The y of the stand
    // point is kept.
    return Point { standsLeft ? near - damageDis : near + damageDis, stand.y };
}

Value ActionContext::getResponseExtra(const Value& source, int index) const
{
    if (!source)
        return {};
    const auto extra = record({ { "AP", source["AP"].toInt() } });
    // The field is added only if the source asks for it. It is an empty tag when the index has no
    // target or the kind of tag is unknown.
    if (const auto who = source["who"]) {
        const bool isKnown = who == "tag_of_targetIndex";
        if (!isKnown)
            BattlePlayer::traceMsg("getResponWhoTag no path get tag whic tagType is  ", who.toText());
        const auto* target = isKnown ? targetData.getTargetData(index) : nullptr;
        extra.set("who", target ? target->tag : "");
    }
    // "sou" names a field of the current action, so it is looked up now and the receiver needs no
    // access to the action data.
    if (const auto sound = source["playSound"])
        extra.set("playSound",
            record(
                { { "delay", sound["delay"] }, { "sou", curActData[sound["sou"]] }, { "volume", sound["volume"] } }));
    return extra;
}

}
