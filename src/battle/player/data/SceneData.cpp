/*
 * Reads a scene's records one per timer tick and then loads its texture from the scene's folder.
 * When no bytes are left, sceneReadComFun stops the timer, picks the scene's record and asks for
 * the texture, whose arrival completes the reading. While a picture is being decoded, readingRes
 * holds the ticks back, so the end is not reached before that picture is stored.
 */
#include "SceneData.h"

#include "StandIn.h"
#include "battle/player/BattlePlayer.h"

namespace game {

void SceneData::read(ByteArray& data)
{
    sceneRoot = player.getSceneRoot(dataClassName);
    // The bytes are moved out because `data` lasts only as long as the call to read, while the
    // ticks come later.
    byteReadData = make<ByteArray>(std::move(data.bytes));
    app().clock.every(timerTime, handler(this, &SceneData::readByteArrayByTime));
}

void SceneData::readByteArrayByTime()
{
    if (!readingRes)
        step([this] { byteReadData->bytesAvailable() > 0 ? readRecord() : sceneReadComFun(); });
}

void SceneData::readRecord()
{
    const auto name = byteReadData->readUTF(), type = byteReadData->readUTF();
    const auto value = byteReadData->readObject();
    if (byteReadData->isOverrun())
        throw Error("a record is damaged");
    if (type == RES_TYPE_OBJECT || type == RES_TYPE_BYTEARRAY) {
        thisResObj[{ type, name }] = value;
        return;
    }
    if (type != RES_TYPE_BITMAP)
        throw Error("a record is of no known type");
    // Set before the call: if onPicture ran within it, setting the flag afterwards would leave it
    // up and no tick would read on.
    readingRes = true;
    player.LoadByteArray(Ref<ByteArray>(value.as<ByteArray>()),
        { handler(this, &SceneData::onPicture, name), handler<dataBase>(this, &SceneData::fail) });
}

void SceneData::onPicture(const std::string& name, const Value& picture)
{
    step([&] {
        thisResObj[{ RES_TYPE_BITMAP, name }] = picture;
        readingRes = false;
    });
}

void SceneData::sceneReadComFun()
{
    app().clock.stop(handler(this, &SceneData::readByteArrayByTime));
    sceneObjData = thisResObj[{ RES_TYPE_OBJECT, RES_NAME_SCENEDATA }];
    sceneMusicURL = sceneRoot + "sceneSou.jpg";
    player.LoadText(sceneRoot + "sceneBack.kiv",
        { handler(this, &SceneData::sceneBmdLoaded), handler<dataBase>(this, &SceneData::fail) });
}

void SceneData::sceneBmdLoaded(const Value& bytes)
{
    step([&] {
        sceneTexture = gpu::Texture::read(bytes.as<ByteArray>()->bytes);
        if (!sceneTexture)
            throw Error("its picture is damaged");
        markComplete();
    });
}

void SceneData::useStandIn()
{
    sceneObjData = StandIn::sceneRecord();
    sceneTexture = StandIn::sceneTexture();
}

void SceneData::clearData()
{
    // This also runs when a step has failed, so that no further tick touches the reader dropped
    // below.
    app().clock.stop(handler(this, &SceneData::readByteArrayByTime));
    byteReadData = nullptr;
    thisResObj.clear();
    sceneObjData = {};
    sceneTexture = nullptr;
    sceneMusicURL.clear();
}

}
