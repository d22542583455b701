#pragma once

#include "battle/player/Round.h"
#include "battle/player/action/controlMode.h"
#include "battle/player/data/FighterData.h"
#include "runtime/gpu/Image.h"
#include "runtime/gpu/Sprite.h"

namespace game {

/** How a fighter's body or shadow is drawn in one frame. */
struct FighterPicture {
    Ref<gpu::Texture> texture;
    Point place; // relative to the fighter's position
    Point pivot; // the pixel that is drawn at `place`
    Point scale;
    double rotation; // degrees
};

/** A fighter on the stage: its body and its shadow, which its `controlMode` sets in each frame. */
class fighterBase final : public Object {
public:
    static constexpr double FIGHTER_DIE_ALPHA = 0.6;
    static constexpr double FIGHTER_NORMAL_ALPHA = 1;
    static constexpr Rectangle defaultBodyRect { -50, -110, 135, 120 };

    struct SetUp {
        Ref<FighterData> dataClass;
        std::string className;
        std::string tag;
        double scale;
        int angle;
        Point standPoint;
        gpu::Smoothing smoothing;
    };

    fighterBase();

    void overWriteParam(BattlePlayer& player, gpu::Sprite& parent, const SetUp& setUp);
    void Release();

    void doAction(const RoundUnit& unit);
    void runFrameFun();

    const std::string& tag() const { return given.tag; }
    int initalAngle() const { return given.angle; }
    Point initalXY() const { return given.standPoint; }
    bool IsReady() const { return ControlMode && ControlMode->IsReady(); }
    bool getFighterResOK() const { return given.dataClass && given.dataClass->getFighterResOK(); }
    Point getFighterNowXY() const { return ControlMode->nowXY(); }
    const std::string& getNowActName() const { return ControlMode->nowAniType(); }
    Rectangle getFighterBodyRect() const;
    /** Where it stands and can be hit; no value if it has no current zone. */
    std::optional<singleTarget> getDataAsTarget() const;

    // Used by `controlMode`.

    Ref<SmallUnit> getResSmallUnit(const Value& bmdName, const Value& index) const;
    void moveTo(Point place);
    void setFighterBm(const FighterPicture& picture);
    void setShadowBm(FighterPicture picture);
    /** Whether the body was last drawn mirrored. */
    bool isMirrored() const { return fighterBm->scaleX < 0; }

private:
    void show(gpu::Image& image, const FighterPicture& picture) const;
    /** 0 is in front of all other fighters. */
    void addFighterAt(std::size_t fromTop);

    BattlePlayer* player = nullptr;
    SetUp given {};
    Value actionData;
    Ref<controlMode> ControlMode;
    std::size_t shadowRunIndex = 0;
    const Ref<gpu::Sprite> mainSpr = make<gpu::Sprite>();
    const Ref<gpu::Image> shadowBm = make<gpu::Image>();
    const Ref<gpu::Image> fighterBm = make<gpu::Image>();
};

}
