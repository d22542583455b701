#pragma once

#include "game.h"
#include "runtime/gpu/Image.h"
#include "runtime/gpu/Sprite.h"

namespace game {

/** One picture of a particle. */
struct GrainFrame {
    Ref<gpu::Texture> texture; // none shows nothing
    Point basePoint = {}; // the pixel that lies on the particle's place
    double scaleX = 1; // 0 counts as 1
    double scaleY = 1;
};

/** What a particle is started from. Speeds count for each frame, and a list, which repeats, goes before a speed. */
struct GrainRecord {
    std::string tag = {};
    std::string type = {}; // it stays in its place unless this is Grain::MOVE_TO_POINT
    int delay = 0; // frames
    int level = 0; // from 0, the lowest, to 9
    Point startPoint = {};
    std::optional<Point> endPoint = {};
    double speed = 0;
    int maxLife = 0; // frames after the delay
    double alpha = 1;
    double alphaSpeed = 0;
    std::vector<double> alphaList = {};
    Point scale = { 1, 1 };
    Point scaleSpeed = {};
    std::vector<Point> scaleList = {};
    double rotation = 0; // degrees; it never changes
    std::optional<std::vector<GrainFrame>> auto_ = {}; // shown in turn; without them nothing starts
    Ref<gpu::Sprite> gSpr = {}; // the player's `getGpuGrainSpr()`; without it nothing shows
};

/** A particle: a small picture that flies or blinks over the duel, and ends by itself. */
class Grain final : public Object {
public:
    static constexpr const char* MOVE_TO_POINT = "move_to_point";
    static constexpr const char* STRAIGHT_LINE = "STRAIGHT_LINE"; // the same
    static constexpr const char* STAY_AND_DISAPPEAR = "stay_and_disappear";

    void overWriteParam(GrainRecord record);
    void Move();
    /** The picture as it shows now; none while there is nothing to see. */
    Ref<gpu::Image> Refresh();
    void Release();

    bool active() const { return isActive; }
    /** It keeps its tag after its end. */
    const std::string& tag() const { return now.tag; }
    int level() const { return now.level; }
    /** The frames that it still waits. */
    int delay() const { return now.delay; }
    int maxLife() const { return now.maxLife; }

private:
    void fly();

    GrainRecord now; // the delay, alpha and scale change in here
    Point place;
    Point step;
    int life = 0; // steps that are left
    std::size_t frame = 0;
    bool isActive = false;
    const Ref<gpu::Image> image = make<gpu::Image>();
};

}
