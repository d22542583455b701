#pragma once

#include "data/defResBase.h"
#include "runtime/core/App.h"

namespace game {

class BattlePlayer;

/** State shared by all battle players. */
class Singleton final : public Object {
public:
    static Singleton& getSingleton() { return single<Singleton>(); }

    Weak<BattlePlayer> battlePlayer; // the most recently created one
    defResBase defaultResBase;

private:
    OnlyOne<Singleton> onlyOne { "请使用getSingleton方法获取单例" };
};

}
