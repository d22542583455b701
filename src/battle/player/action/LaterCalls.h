#pragma once

#include "battle/player/BattlePlayer.h"

namespace game {

/** Receives what fighters put off. It comes even when the fighter has left, but not after the duel. */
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
