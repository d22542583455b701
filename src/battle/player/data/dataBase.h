#pragma once

#include "game.h"
#include "runtime/core/Event.h"
#include "runtime/data/ByteArray.h"

namespace game {

class BattlePlayer;

/** Dispatched on the battle player when a data class is ready for use. The event's data is that data class. */
struct ResourceEvent : Event {
    static constexpr const char* PREPARE = "prepare";

    ResourceEvent(std::string resName, const Value& dataClass)
        : Event(PREPARE, dataClass)
        , resName(std::move(resName))
    {
    }

    std::string resName;
};

/**
 * A data class: the contents of the file of one kind of fighter, or of one scene. It always ends up prepared: if the
 * file is missing or damaged, a plain stand-in is used so that the duel can go on.
 */
class dataBase : public Object {
public:
    dataBase(BattlePlayer& player, std::string className, int decodeFormat)
        : dataClassName(std::move(className))
        , decodeType(decodeFormat)
        , player(player)
    {
    }

    const std::string dataClassName;
    const int decodeType; // does not affect how files are read

    /** Starts reading and empties `data`, which may be null. Calls back once, possibly within this call. */
    void overWriteParam(const Ref<ByteArray>& data, const Handler<>& callBack);
    bool prePared() const { return isPrepared; }
    /** Why the stand-in is used; empty if the file was read. */
    const std::string& fault() const { return reason; }
    /** Loads that finish later are ignored. */
    void Release();

protected:
    virtual void read(ByteArray& data) = 0;
    virtual void useStandIn() = 0;
    virtual void clearData() = 0;

    /** Runs one step of the reading, unless the reading is over. An `Error` in it switches to the stand-in. */
    void step(const std::function<void()>& work);
    void fail(const std::string& why);
    /** Called by the last step. */
    void markComplete() { isComplete = true; }

    BattlePlayer& player;

private:
    Handler<> prePareCallBack;
    std::string reason;
    bool isReading = false;
    bool isComplete = false;
    bool isPrepared = false;
};

}
