#pragma once

#include "game.h"
#include "runtime/gpu/Image.h"
#include "runtime/gpu/Sprite.h"

namespace game {

/** One picture of a particle. */
struct GrainFrame {
    Ref<gpu::Texture> texture; // null draws nothing
    Point basePoint = {}; // the pixel that is drawn at the particle's position
    double scaleX = 1; // 0 counts as 1
    double scaleY = 1;
};

/** The parameters of a particle. Speeds are changes per frame. A non-empty list is cycled and overrides its speed. */
struct GrainRecord {
    std::string tag = {};
    std::string type = {}; // the particle moves only with `Grain::MOVE_TO_POINT` or `STRAIGHT_LINE`
    int delay = 0; // frames
    int level = 0; // drawing order, from 0 (back) to 9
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
    std::optional<std::vector<GrainFrame>> auto_ = {}; // the pictures, cycled; required
    Ref<gpu::Sprite> gSpr = {}; // the player's `getGpuGrainSpr()`; if null, nothing is drawn
};

/** A particle: a small picture that flies or blinks over the duel, and ends by itself. */
class Grain final : public Object {
public:
    static constexpr const char* MOVE_TO_POINT = "move_to_point";
    static constexpr const char* STRAIGHT_LINE = "STRAIGHT_LINE"; // same as `MOVE_TO_POINT`
    static constexpr const char* STAY_AND_DISAPPEAR = "stay_and_disappear";

    void overWriteParam(GrainRecord record);
    void Move();
    /** Updates and returns the image; null while the particle is not visible. */
    Ref<gpu::Image> Refresh();
    void Release();

    bool active() const { return isActive; }
    /** Still valid after the particle has ended. */
    const std::string& tag() const { return now.tag; }
    int level() const { return now.level; }
    /** The remaining frames of the delay. */
    int delay() const { return now.delay; }
    int maxLife() const { return now.maxLife; }

private:
    void fly();

    GrainRecord now; // its delay, alpha and scale are updated in every frame
    Point place;
    Point step;
    int life = 0; // remaining frames
    std::size_t frame = 0;
    bool isActive = false;
    const Ref<gpu::Image> image = make<gpu::Image>();
};

}
