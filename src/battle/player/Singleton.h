#pragma once

#include "data/defResBase.h"
#include "runtime/core/App.h"

namespace game {

class BattlePlayer;

/** What all battles of a run share. */
class Singleton final : public Object {
public:
    static Singleton& getSingleton() { return single<Singleton>(); }

    Weak<BattlePlayer> battlePlayer; // the one that was made last
    defResBase defaultResBase;

private:
    OnlyOne<Singleton> onlyOne { "请使用getSingleton方法获取单例" };
};

}
