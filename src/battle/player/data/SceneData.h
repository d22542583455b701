#pragma once

#include "dataBase.h"
#include "runtime/gpu/Texture.h"

namespace game {

/**
 * The data of one scene, from its folder: records in "scene.dat", the texture in "sceneBack.kiv", and the music in
 * "sceneSou.jpg" (not a picture, despite its name). A record is a name and a type, each preceded by its length in 16
 * bits, and a serialised value.
 */
class SceneData final : public dataBase {
public:
    static constexpr const char* RES_TYPE_OBJECT = "Object";
    static constexpr const char* RES_TYPE_BYTEARRAY = "ByteArray";
    static constexpr const char* RES_TYPE_BITMAP = "Bitmap"; // the bytes of a picture file
    static constexpr const char* RES_NAME_SCENEDATA = "sceneData";
    static constexpr double timerTime = 30; // milliseconds between records, so that a long file does not stall a frame

    using dataBase::dataBase;

    const Ref<gpu::Texture>& getSceneTexture() const { return sceneTexture; }
    /** Absent when the file has no such record. */
    const Value& getSceneInfo() const { return sceneObjData; }
    const std::string& getSceneMusicURL() const { return sceneMusicURL; }

private:
    void read(ByteArray& data) override;
    void useStandIn() override;
    void clearData() override;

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
