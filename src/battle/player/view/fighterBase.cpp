/*
 * Draws a fighter as a body and a shadow in one sprite, and leaves its animation to a
 * `controlMode`. `overWriteParam` prepares a pooled object and `Release` has to undo that before
 * the object goes back. In between, `doAction` starts animations, and `runFrameFun` clears both
 * pictures so that the controller can set them again through `setFighterBm` and `setShadowBm`.
 */
#include "fighterBase.h"

#include "battle/player/BattlePlayer.h"
#include "battle/player/RoundRunner.h"
#include "battle/player/data/ActionData.h"
#include "battle/player/simpleCalc.h"

namespace game {

namespace {

/** The shadow pulses: its scale is multiplied by these factors in turn. */
constexpr double shadowScaleList[] { 1.003851396932473, 1.004998497434761, 1.0042002013195088, 1.0014533763397557,
    0.9973912556483685, 0.9931585543085915, 0.9888804129393846, 0.9862511347300393, 0.985005203575774,
    0.9857173345669926, 0.988433327502639, 0.9920155991055797, 0.9966287989066653, 1.0005658991796313,
    1.0036756026871418, 1.004955989294418, 1.0042885769849457, 1.0020184466813922, 0.9980631275019386,
    0.9939816068994717, 0.9895587194192477, 0.9866469746050548, 0.9850665658634827, 0.9855435364196468,
    0.9878293904023889, 0.9913567320099698, 0.9958698013279419, 0.9999145256421667, 1.0033073320426307 };

// An attack is played with the data of the unit's target, an action with a default target. With
// `nothing` the current animation goes on, and only the depth may change.
enum class Plays { nothing, action, attack };

/** What a fighter does for one of `Motion`. */
struct Conduct {
    std::string_view word;
    Plays plays = Plays::action;
    std::optional<std::size_t> fromTop = {}; // its new depth among the fighters; 0 is in front
};

// A word that is not in the table gets the default conduct: it plays an action and leaves the
// depth as it is.
Conduct conductFor(std::string_view word)
{
    using enum Plays;
    static constexpr Conduct table[] {
        { Motion::ATTACK, attack, 0 },
        { Motion::SUPER_COMBO, attack, 0 },
        { Motion::DEFENSE, action, 1 },
        { Motion::DODGE, action, 1 },
        { Motion::HIT, action, 1 },
        { Motion::DIE, action, 0 },
        { Motion::VICTORY, action, 0 },
        { Motion::COME_IN, action, 0 },
        { Motion::GO_OUT, action, 0 },
        { Motion::READY, action, 0 },
        { Motion::POSE, action, 0 },
        { Motion::TALK, nothing, 0 },
        { Motion::SKILL, nothing, 0 },
        { Motion::USE_TOOL, nothing, 0 },
        { Motion::PROPERTY_CHANGE, nothing, 0 },
    };
    const auto* found = std::ranges::find(table, word, &Conduct::word);
    return found == std::end(table) ? Conduct() : *found;
}

/** The unit's dispatch id and the nodes that triggered it: "8.hit|hit_finish". */
std::string getDisPatch(const RoundUnit& unit)
{
    auto text = std::to_string(unit.dispatchId);
    // The first node follows a dot and each later one a bar. Without nodes the text is the id
    // alone, such as "8".
    char separator = '.';
    for (const auto& node : unit.responsedNode)
        text += std::exchange(separator, '|') + node;
    return text;
}

}

fighterBase::fighterBase()
{
    // The shadow is added first, so that it lies behind the body.
    mainSpr->add(shadowBm);
    mainSpr->add(fighterBm);
}

void fighterBase::overWriteParam(BattlePlayer& battlePlayer, gpu::Sprite& parent, const SetUp& setUp)
{
    player = &battlePlayer;
    given = setUp;
    // Such a class ignores the scale of the list. The smoothing below depends on the result, so
    // this has to come first.
    if (given.dataClass->getTotalData()["scaleMode"] == "noScale")
        given.scale = 1;
    fighterBm->smoothing = shadowBm->smoothing = given.scale == 1 ? gpu::Smoothing::none : given.smoothing;
    // A pooled object may still be mirrored from its last use, and `isMirrored` would report that
    // before the first picture is drawn.
    fighterBm->scaleX = 1;
    shadowRunIndex = 0;
    moveTo(given.standPoint);
    parent.add(mainSpr);
    actionData = given.dataClass->getActionData();
    ActionData::link(actionData, *given.dataClass);
    ControlMode = BattlePools::getObject<controlMode>();
    ControlMode->overWriteParam(battlePlayer, *this, actionData, given.scale);
}

// Needs an earlier `overWriteParam`, since the controller and the player are used unchecked.
void fighterBase::Release()
{
    mainSpr->removeFromParent();
    fighterBm->texture = shadowBm->texture = nullptr;
    ControlMode->Release();
    BattlePools::returnObject(std::exchange(ControlMode, nullptr));
    // The action data goes to the round runner with the class name, as other fighters may use the
    // same class. `FighterList` has cleared this fighter's slot by now, so `caseClassFree` no
    // longer counts it.
    player->rounds().releaseWhenClassFree(given.className, std::exchange(actionData, {}));
    given.dataClass = nullptr;
}

void fighterBase::doAction(const RoundUnit& unit)
{
    const auto [word, plays, fromTop] = conductFor(unit.Do);
    // The local reference keeps the controller alive even if playing the action removes the
    // fighter.
    if (const auto interpreter = ControlMode; plays != Plays::nothing)
        interpreter->playAction(given.dataClass->getMotionName(unit.Do),
            plays == Plays::attack ? player->rounds().GetTargetData(unit.par.target) : tarDataClass(),
            getDisPatch(unit), unit.extra);
    if (fromTop)
        addFighterAt(*fromTop);
}

void fighterBase::addFighterAt(std::size_t fromTop)
{
    // After `Release` the sprite has no parent, and so no depth to change.
    auto* parent = mainSpr->parent();
    if (!parent)
        return;
    // The last child is in front. With three fighters `top` is 2, so a `fromTop` of 1 gives index
    // 1; a lone fighter stays at index 0, because `fromTop` is capped at `top`.
    const auto top = parent->children().size() - 1;
    parent->addAt(mainSpr, top - std::min(top, fromTop));
}

void fighterBase::runFrameFun()
{
    // Otherwise a part that the controller does not set in this step would still show its picture
    // from the previous frame.
    fighterBm->texture = shadowBm->texture = nullptr;
    const auto interpreter = ControlMode; // keeps it alive: the fighter may be removed during the step
    interpreter->frameFun();
}

Rectangle fighterBase::getFighterBodyRect() const
{
    return simpleCalc::toRectangle(given.dataClass->getTotalData()["bodyRect"], defaultBodyRect);
}

std::optional<singleTarget> fighterBase::getDataAsTarget() const
{
    const auto zone = ControlMode ? ControlMode->getNowActZone() : Value();
    if (!zone)
        return {};
    auto areas = EffectAreas::read(zone, EffectAreas::none());
    // The areas are given for angle 0 and are mirrored for any other. A rectangle with x 20 and
    // width 50 spans 20 to 70, and gets x -70 to span -70 to -20.
    if (given.angle != 0) {
        areas.effectPos.x = -areas.effectPos.x;
        for (auto* area : { &areas.effectRect, &areas.effectBottom })
            area->x = -(area->x + area->width);
    }
    return singleTarget(given.tag, given.standPoint, areas);
}

Ref<SmallUnit> fighterBase::getResSmallUnit(const Value& bmdName, const Value& index) const
{
    return given.dataClass->getResSmallUnit(bmdName.toText(), index.toInt());
}

void fighterBase::moveTo(Point place)
{
    mainSpr->x = place.x;
    mainSpr->y = place.y;
}

void fighterBase::setFighterBm(const FighterPicture& picture)
{
    // Without a texture the old scale stays, so `isMirrored` still tells the side that was drawn
    // last.
    if (picture.texture)
        show(*fighterBm, picture);
}

void fighterBase::setShadowBm(FighterPicture picture)
{
    if (!picture.texture)
        return;
    // The pulse stands still while the fighter dies or celebrates. Otherwise the index moves
    // before it is used, so a new fighter starts with the second factor.
    if (getNowActName() != Motion::DIE && getNowActName() != Motion::VICTORY)
        ++shadowRunIndex;
    const double breath = shadowScaleList[shadowRunIndex % std::size(shadowScaleList)];
    picture.scale = { picture.scale.x * breath, picture.scale.y * breath };
    show(*shadowBm, picture);
}

void fighterBase::show(gpu::Image& image, const FighterPicture& picture) const
{
    image.texture = picture.texture;
    // Has to follow the change of texture, as the pictures of an animation may differ in size.
    image.takeSize();
    image.x = picture.place.x;
    image.y = picture.place.y;
    image.pivotX = picture.pivot.x;
    image.pivotY = picture.pivot.y;
    image.scaleX = picture.scale.x;
    image.scaleY = picture.scale.y;
    image.rotation = simpleCalc::getRadianFromAngle(picture.rotation);
    // Set with each picture, so a fighter becomes opaque again with its first picture after dying.
    image.alpha = getNowActName() == Motion::DIE ? FIGHTER_DIE_ALPHA : FIGHTER_NORMAL_ALPHA;
}

}
