#pragma once

#include "game.h"
#include "runtime/core/App.h"
#include "runtime/data/Value.h"
#include "services/BaseCfg.h"

namespace game {

/** One flight of `fly`. */
struct FlyObj final : Object {
    Ref<Sprite> spr; // holds the object from the start of the flight
    Ref<DisplayObject> flySpr; // without it the flight ends, with no callback
    double endX = 0;
    double endY = 0;
    double endScale = 1;
    double endAlpha = 1;
    Handler<FlyObj&> endFun;
    double speed = 0; // the share of the remaining distance per frame; for a uniform flight, pixels per frame
    Value param; // for the end function
    std::string type;
};

/** Lets display objects fly to a place while they grow and fade. */
class fly final : public Object {
public:
    static constexpr auto TYPE_EASING = "typeEasing";
    static constexpr auto TYPE_UNIFORM = "typeUniform";

    struct Look {
        double x;
        double y;
        double scale = 1;
        double alpha = 1;
    };

    static fly& getInstance() { return single<fly>(); }

    fly();

    /**
     * Shows the object at its starting point; the flight begins with `addFly`. It ends within 3 pixels of the target.
     */
    static Ref<FlyObj> getFlyObj(const Ref<Sprite>& spr, const Ref<DisplayObject>& flySpr, const Look& start,
        const Look& end, const Handler<FlyObj&>& endFun = {}, double speed = 0.3, const Value& param = nullptr);
    /** Flies at a constant speed, for about 1 / `factor` frames, exactly to the target. Only the position changes. */
    static Ref<FlyObj> getUniformFlyObj(const Ref<Sprite>& spr, const Ref<DisplayObject>& flySpr, const Look& start,
        const Look& end, const Handler<FlyObj&>& endFun = {}, double factor = 0.3, const Value& param = nullptr);

    /** The object comes to the front of its container, and stays there after the flight. */
    void addFly(const Ref<FlyObj>& flight);

private:
    void flyEnterFrameFun();

    OnlyOne<fly> onlyOne { BaseCfg::SINGLETON_MSG };
    std::vector<Ref<FlyObj>> flyArr;
};

}
