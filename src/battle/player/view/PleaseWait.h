#pragma once

#include "game.h"
#include "runtime/display/DisplayObject.h"

#include <map>

namespace game {

class BattlePlayer;

/** Shows a waiting clip at the position of each fighter whose data is still loading. */
class PleaseWait final : public Object {
public:
    explicit PleaseWait(BattlePlayer& player)
        : player(player)
    {
    }

    void Init();
    void Release();
    void showPleaseWait(const std::string& tag, Point standPoint);

private:
    void pleaseWaitLoop();

    BattlePlayer& player;
    std::map<std::string, Ref<DisplayObject>> pleaseWaitResObj; // by the fighter's tag
};

}
