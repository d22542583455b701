#include "dataBase.h"

#include "battle/player/BattlePlayer.h"

namespace game {

void dataBase::overWriteParam(const Ref<ByteArray>& data, const Handler<>& callBack)
{
    prePareCallBack = callBack;
    isReading = true;
    if (!data)
        return fail("null data");
    // Takes the bytes over, so the caller's array is empty even if the reading fails.
    ByteArray own(std::exchange(data->bytes, {}));
    data->clear();
    step([&] { read(own); });
}

void dataBase::step(const std::function<void()>& work)
{
    if (!isReading)
        return;
    // Keeps this object alive while the work, a listener or the callback drops other references to
    // it.
    const Ref<dataBase> kept(this);
    try {
        work();
    } catch (const Error& error) {
        reason = error.what();
        Log::named("battle").warn(dataClassName, " can't be used: ", reason);
        clearData();
        useStandIn();
        markComplete();
    }
    if (!isComplete || !isReading) // with a cached file, a nested step has finished the reading already
        return;
    isReading = false;
    // Set before the event and the callback, so that both can already get this class from the
    // list.
    isPrepared = true;
    player.dispatchEvent(ResourceEvent(dataClassName, kept));
    std::exchange(prePareCallBack, {})();
}

void dataBase::fail(const std::string& why)
{
    step([&] { throw Error(why); });
}

void dataBase::Release()
{
    isReading = isPrepared = false;
    prePareCallBack = {};
    clearData();
}

}
