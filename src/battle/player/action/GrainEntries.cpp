/*
 * Turns particle descriptions into complete grain records and hands them to the player, one per
 * index up to the description's count. The steps of building depend on each other: the points come
 * first, the flight between them then fixes speed and life, and alpha and rotation are derived
 * from that life and those points. The built-in particles are composed as descriptions of the same
 * form as those in the action data, so they take the same path.
 */
#include "GrainEntries.h"

#include "battle/player/BattlePlayer.h"
#include "battle/player/Singleton.h"
#include "battle/player/simpleCalc.h"
#include "battle/player/view/fighterBase.h"

namespace game {

namespace {

void setFlight(GrainRecord& grain, const Value& speed)
{
    // Needs the end point, so this may be called only once that is set.
    const double distance = simpleCalc::disBetweenPoint(grain.startPoint, *grain.endPoint);
    const auto type = speed["type"].otherwise(moveAction::staticSpeed);
    if (type == moveAction::staticSpeed)
        grain.speed = speed["speed"].toNumber();
    else if (type == moveAction::staticLife)
        grain.speed = distance / speed["life"].toNumber();
    else
        BattlePlayer::traceMsg("createGrain error moveInfo type ", type.toText());
    // Replaces the life given in the description. A distance of 100 at speed 8 gives 13 frames,
    // rounded up so that the end is reached; with a life of 20 the speed is 5 and the life stays
    // 20.
    grain.maxLife = Value(std::ceil(distance / grain.speed)).toInt();
}

void setAlpha(GrainRecord& grain, const Value& alpha)
{
    // An alpha of 0 counts as absent and becomes 1.
    grain.alpha = alpha["alpha"].otherwise(1).toNumber(1);
    const auto type = alpha["type"].otherwise("normal");
    // The other types spread a whole step of 1 over the life, so maxLife must be final by now:
    // with 20 frames, "1-0" changes alpha by -0.05 each.
    if (type == "normal")
        grain.alphaSpeed = alpha["alphaSpeed"].toNumber();
    else if (type == "0-1" || type == "1-0")
        grain.alphaSpeed = (type == "0-1" ? 1.0 : -1.0) / grain.maxLife;
    for (const auto& step : alpha["alphaList"].itemsInPlace())
        grain.alphaList.push_back(step.toNumber());
}

void setRotation(GrainRecord& grain, const Value& rotation)
{
    grain.rotation = rotation["rotation"].toNumber();
    const auto type = rotation["type"].otherwise("normal");
    // Without an end point the start stands in for it, so there is always a pair to measure.
    const auto start = grain.startPoint, end = grain.endPoint.value_or(start);
    // The described rotation is subtracted from the direction of flight: a line at 90 with a
    // rotation of 30 gives 60. The "normal" type uses the rotation as it is.
    if (type == "sp_to_ep")
        grain.rotation = simpleCalc::getAngle(start.x, start.y, end.x, end.y) - grain.rotation;
    else if (type != "normal")
        BattlePlayer::traceMsg("createGrain no path set Rotation which type is ", type.toText());
}

// Helpers for the descriptions of the built-in particles.

Value besideFighter(Point offset)
{
    return record({ { "type", "referPoint" }, { "refer", "nowXY" }, { "offset", simpleCalc::toValue(offset) } });
}

Value lasting(int frames) { return record({ { "type", moveAction::staticLife }, { "life", frames } }); }

Value times(int count) { return record({ { "type", "normal" }, { "num", count } }); }

Value fading() { return record({ { "type", "1-0" } }); }

Value defaultFrames(const char* resName, int count = 1)
{
    const auto frames = list();
    // Picture indexes start at 1, so a count of 3 asks for 1, 2 and 3.
    for (int index = 1; index <= count; ++index)
        frames.push(record({ { "resName", resName }, { "rectIndex", index } }));
    return frames;
}

}

void GrainEntries::prepareCreateGrain(const Value& description) const
{
    // The count is evaluated once, before the loop; an expression with "random" would otherwise be
    // drawn again at each pass.
    for (int index = 0, count = context.getNumFrom(description["num"]); index < count; ++index)
        context.player->createGrain(build(description, index));
}

GrainRecord GrainEntries::build(const Value& description, int index) const
{
    // The frame list is created empty here because the loop at the end appends through it. The
    // maxLife read here lasts only if there is no flight.
    GrainRecord grain { .type = description["type"].toText(),
        .delay = context.getDelayFrom(description["delay"], index),
        .level = description["level"].toInt(),
        .maxLife = description["maxLife"].toInt(),
        .auto_ = std::vector<GrainFrame>(),
        .gSpr = context.player->getGpuGrainSpr() };
    if (const auto tag = description["tag"])
        grain.tag = context.grainTag(tag, index);
    const auto start = context.getPointFrom(description["sp"], index);
    grain.startPoint = start.value_or(context.nowXY);
    // An end point counts only together with a start point; otherwise the particle stays at the
    // fighter's present position.
    grain.endPoint = start ? context.getPointFrom(description["ep"], index) : std::nullopt;
    if (grain.endPoint)
        setFlight(grain, description["speed"]);
    // Has to follow setFlight, which may still change the life.
    setAlpha(grain, description["alpha"]);
    setRotation(grain, description["rotation"]);
    for (const auto& entry : description["auto"].items())
        grain.auto_->push_back(frameOf(entry));
    return grain;
}

GrainFrame GrainEntries::frameOf(const Value& entry) const
{
    // The fighter's own pictures take precedence over the shared default ones. If neither has the
    // picture, an empty frame keeps its place in the list.
    auto unit = fighter.getResSmallUnit(entry["bmd"], entry["rectIndex"]);
    if (!unit)
        unit = Singleton::getSingleton().defaultResBase.getDefaultRes(entry);
    if (!unit)
        return {};
    return { unit->texture, unit->basePoint, entry["scaleX"].toNumber(), entry["scaleY"].toNumber() };
}

void GrainEntries::createSmokeGrain(const Value& entry) const
{
    const auto behind = besideFighter({ entry["faceToRight"] ? -30.0 : 30.0, 0 });
    // The scatter is drawn for each of the five particles, so they leave one point and fan out.
    // For a fighter at x 200 facing right, they end between x 155 and 185.
    behind.set("randomRect", simpleCalc::toValue(Rectangle { -15, -15, 30, 30 }));
    prepareCreateGrain(
        record({ { "type", Grain::MOVE_TO_POINT }, { "num", times(5) }, { "sp", besideFighter({}) }, { "ep", behind },
            { "speed", lasting(12) }, { "alpha", fading() }, { "auto", defaultFrames(defResBase::smokeName) } }));
}

void GrainEntries::createBloodGrain(const Value& entry) const
{
    // With a single particle the index is 0, so the tag is the fighter's followed by "blood_0".
    // Having no end point, it keeps the life of 3.
    prepareCreateGrain(record({ { "type", Grain::STAY_AND_DISAPPEAR }, { "num", times(1) }, { "tag", "blood_@index@" },
        { "maxLife", 3 }, { "sp", besideFighter(simpleCalc::toPoint(entry["offset"])) },
        { "auto", defaultFrames(defResBase::bloodName, 3) } }));
}

void GrainEntries::createDodgeGrain(const Value& entry) const
{
    const auto offset = simpleCalc::toPoint(entry["offset"]);
    // The end differs from the start by 20 in y only, which over 20 frames makes a speed of 1.
    prepareCreateGrain(record({ { "type", Grain::MOVE_TO_POINT }, { "num", times(1) }, { "tag", "Dodge_@index@" },
        { "sp", besideFighter(offset) }, { "ep", besideFighter({ offset.x, offset.y - 20 }) }, { "speed", lasting(20) },
        { "alpha", fading() }, { "auto", defaultFrames(defResBase::dodgeName) } }));
}

void GrainEntries::createDefenseGrain(const Value& entry) const
{
    // The picture is turned by 180 degrees, not mirrored, when the fighter faces left.
    prepareCreateGrain(record({ { "type", Grain::STAY_AND_DISAPPEAR }, { "num", times(1) },
        { "tag", "Defense_@index@" }, { "maxLife", 4 }, { "sp", besideFighter(simpleCalc::toPoint(entry["offset"])) },
        { "rotation", record({ { "rotation", entry["faceToRight"] ? 0 : 180 } }) },
        { "auto", defaultFrames(defResBase::defenseName) } }));
}

}
