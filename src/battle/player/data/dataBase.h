#pragma once

#include "game.h"
#include "runtime/core/Event.h"
#include "runtime/data/ByteArray.h"

namespace game {

class BattlePlayer;

/** Tells, on the battle player, that a data class can be used. Its data is that class. */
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
 * A data class: what is read from the file of one kind of fighter, or of one scene. It always becomes prepared: where
 * its file is missing or damaged, something plain stands in, so that the duel can go on.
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
    const int decodeType; // no file depends on it

    /** Takes the bytes over, if there are any. The call-back comes once, perhaps within this call. */
    void overWriteParam(const Ref<ByteArray>& data, const Handler<>& callBack);
    bool prePared() const { return isPrepared; }
    /** Why something stands in; empty when all is well. */
    const std::string& fault() const { return reason; }
    /** What is still on its way to it changes nothing any more. */
    void Release();

protected:
    virtual void read(ByteArray& data) = 0;
    virtual void standIn() = 0;
    virtual void letGo() = 0;

    /** Makes one step of the reading, unless that has ended. An Error in it brings the stand-in. */
    void step(const std::function<void()>& work);
    void fail(const std::string& why);
    /** For a step that has read the last of it. */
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
