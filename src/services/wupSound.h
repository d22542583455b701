#pragma once

#include "game.h"
#include "runtime/core/App.h"
#include "runtime/display/Sprite.h"
#include "runtime/media/Sound.h"

namespace game {

/** A library of sounds that keeps one instance of each. Duels don't use it today: see `BattleSounds`. */
class wupSound final : public Sprite {
public:
    void Init() { }
    void Release() { soundResObj.clear(); }

    /** Null when there is no such sound. */
    Ref<Sound> getSound(const std::string& name)
    {
        auto& sound = soundResObj[name];
        if (!sound)
            sound = getClassObj(name);
        return sound;
    }
    /** A new instance. */
    static Ref<Sound> getClassObj(const std::string& name) { return app().classes.get<Sound>(name); }

private:
    std::map<std::string, Ref<Sound>> soundResObj;
};

}
