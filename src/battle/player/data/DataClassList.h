#pragma once

#include "dataBase.h"

#include <map>

namespace game {

/** The data classes of a duel by their names. One whose name contains "scene" is a scene, any other a fighter. */
class DataClassList final : public Object {
public:
    explicit DataClassList(BattlePlayer& player)
        : player(player)
    {
    }

    int DecodeFormat = 0;

    /** Reads a data class from the ByteArray of its file. It replaces any class of the same name. */
    void dataClassPush(const std::string& className, const Value& data, const Handler<>& callBack = {});
    /** Null unless the data class is prepared and is a `Class`. */
    template <class Class = dataBase> Ref<Class> getDataClass(const std::string& className) const
    {
        const auto found = dataClassList.find(className);
        const bool exists = found != dataClassList.end() && found->second->prePared();
        return Ref<Class>(exists ? dynamic_cast<Class*>(found->second.get()) : nullptr);
    }
    void releaseDataClass(const std::string& className);
    void releaseDataClassList();

private:
    BattlePlayer& player;
    std::map<std::string, Ref<dataBase>> dataClassList;
};

}
