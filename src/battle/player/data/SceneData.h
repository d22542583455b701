#pragma once

#include "dataBase.h"
#include "runtime/gpu/Texture.h"

namespace game {

/**
 * A scene's folder: its records in "scene.dat", its texture "sceneBack.kiv", and its music, which is named
 * "sceneSou.jpg". A record is a name and a type, each behind its length in 16 bits, and a serialised value.
 */
class SceneData final : public dataBase {
public:
    static constexpr const char* RES_TYPE_OBJECT = "Object";
    static constexpr const char* RES_TYPE_BYTEARRAY = "ByteArray";
    static constexpr const char* RES_TYPE_BITMAP = "Bitmap"; // the bytes of a picture file
    static constexpr const char* RES_NAME_SCENEDATA = "sceneData";
    static constexpr double timerTime = 30; // milliseconds for each record, so that a long file holds up no frame

    using dataBase::dataBase;

    const Ref<gpu::Texture>& getSceneTexture() const { return sceneTexture; }
    /** Absent when the file has no such record. */
    const Value& getSceneInfo() const { return sceneObjData; }
    const std::string& getSceneMusicURL() const { return sceneMusicURL; }

private:
    void read(ByteArray& data) override;
    void standIn() override;
    void letGo() override;

    void readByteArrayByTime();
    void readRecord();
    void onPicture(const std::string& name, const Value& picture);
    void sceneReadComFun();
    void sceneBmdLoaded(const Value& bytes);

    Ref<ByteArray> byteReadData;
    bool readingRes = false; // a picture is being decoded
    std::map<std::pair<std::string, std::string>, Value> thisResObj; // by type and name
    std::string sceneRoot;
    Value sceneObjData;
    Ref<gpu::Texture> sceneTexture;
    std::string sceneMusicURL;
};

}
