#pragma once

#include "game.h"
#include "runtime/core/Handler.h"
#include "runtime/data/Value.h"
#include "runtime/display/Geometry.h"
#include "runtime/display/Picture.h"

#include <optional>
#include <string>
#include <vector>

namespace game {

/** Receives the name of the requested head picture and the picture, which is null if it could not be loaded. */
using HeroIconHandler = Handler<const std::string&, const Ref<Picture>&>;

/** What a duel needs of the screen that runs it. */
class IDuelHost {
public:
    virtual ~IDuelHost() = default;

    // Both return the folder that holds these files, with a trailing slash.
    virtual std::string getFighterPath(int styleRes, const std::vector<std::string>& files) = 0;
    virtual std::string getScenePath(int sceneId, const std::vector<std::string>& files) = 0;
    virtual bool IsExists(const std::string& path) = 0;

    /** Sends a report. Only the final report has a callback; it is called once the server has accepted the report. */
    virtual void SendData(const Value& data, const Handler<>& callBack, bool isLast, bool caseFallBack) = 0;
    /** The final report has timed out: asks the player whether to retry or to close. */
    virtual void FightAddMsg(const Handler<>& retry, const Handler<>& close) = 0;
    /** The server's time. */
    virtual std::string getTimeStamp() = 0;

    virtual void ShowMsg(const std::string& text) = 0;
    virtual void FightShowExpound(const std::string& title, const std::string& text, std::optional<Point> position) = 0;
    virtual void GetHeroIcon(const std::string& headPic, const HeroIconHandler& callBack) = 0;
    virtual void setProgress(bool show, int percent) = 0;
    virtual void showProgressDelay(int frames) = 0;
    /** Called in every tick in which both sides are on the field. */
    virtual void hideProgressDelay() = 0;

    /** The player's VIP level. */
    virtual int caseVipPlayer() = 0;
    /** False while the duel must wait, as under a message box. */
    virtual bool caseFightPermit() { return true; }

    virtual void SetBgmState(bool isOn) = 0;
    virtual void SetSoundState(bool isOn) = 0;
    virtual bool GetBgmState() = 0;
    virtual bool GetSoundState() = 0;
};

}
