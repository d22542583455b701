/*
 * Owns the data classes of a duel by name, choosing the kind from the name and releasing each
 * class as it leaves the map.
 */
#include "DataClassList.h"

#include "FighterData.h"
#include "SceneData.h"

namespace game {

/** A replaced data class stays alive as long as fighters refer to it. */
void DataClassList::dataClassPush(const std::string& className, const Value& data, const Handler<>& callBack)
{
    Ref<dataBase> dataClass;
    if (className.find("scene") != className.npos)
        dataClass = make<SceneData>(player, className, DecodeFormat);
    else
        dataClass = make<FighterData>(player, className, DecodeFormat);
    // Stored before the reading starts, because the reading can finish within overWriteParam and
    // its callback may already ask for the class by name.
    dataClassList[className] = dataClass;
    dataClass->overWriteParam(Ref<ByteArray>(data.as<ByteArray>()), callBack);
}

void DataClassList::releaseDataClass(const std::string& className)
{
    if (const auto taken = dataClassList.extract(className))
        taken.mapped()->Release();
}

void DataClassList::releaseDataClassList()
{
    // The map is emptied first, so a lookup during the releases finds no class that is half
    // cleared.
    for (const auto& [name, dataClass] : std::exchange(dataClassList, {}))
        dataClass->Release();
}

}
