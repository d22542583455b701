#pragma once

#include "game.h"
#include "runtime/display/Geometry.h"
#include "runtime/media/Sound.h"

#include <string>

namespace game {

/** What the battle player needs from its owner. Folder paths end with a slash. */
class BattleOwner {
public:
    virtual ~BattleOwner() = default;

    /** Receives debug output. */
    virtual void addText(const std::string&) { }

    // These take the name of a data class, such as "fighterg8" or "scene9".
    virtual std::string getResURL(const std::string& className) = 0;
    virtual std::string getSceneRoot(const std::string& className) = 0;
    virtual std::string getFighterRoot(const std::string& className) = 0;

    // The stand point of the fighter with this tag, such as "team1.mem0".
    virtual Point getFighterPos(const std::string& tag) = 0;
    /** 0 faces right, 180 left. */
    virtual int getFighterAngle(const std::string& tag) = 0;

    virtual Ref<Sound> getSoundRes(const std::string& className) = 0;
    virtual bool IsExists(const std::string& path) = 0;
};

}
