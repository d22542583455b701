#pragma once

#include "battle/player/BattlePlayer.h"

namespace game {

/**
 * The receiver of the fighters' delayed events and sounds, so that these still happen after a fighter has been removed.
 * They are dropped when the duel ends.
 */
class LaterCalls final : public Object {
public:
    static void sendEvent(BattlePlayer& player, int frames, const ResponseEvent& event)
    {
        player.createDelayFun(frames, handler(&single<LaterCalls>(), &LaterCalls::send, &player, event));
    }
    static void playSound(BattlePlayer& player, int frames, const std::string& name, double volume)
    {
        player.createDelayFun(frames, handler(&single<LaterCalls>(), &LaterCalls::play, &player, name, volume));
    }

private:
    void send(BattlePlayer* player, ResponseEvent event) { player->dispatchEvent(event); }
    void play(BattlePlayer* player, const std::string& name, double volume) { player->PlaySound(name, volume); }
};

}
