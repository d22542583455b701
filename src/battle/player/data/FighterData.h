#pragma once

#include "SmallUnit.h"
#include "dataBase.h"

#include <map>

namespace game {

/**
 * A file "fighter.kmf": its own size in 32 bits, then a serialised record of files, each with its "bytearray" and
 * perhaps the "zip" that it is compressed with.
 *
 *     json.dat      two texts and the serialised description: frames, and actions as ActionData.h tells them
 *     fighter.xml   where the frames lie in the texture
 *     fighter.gtex  the texture; or fighter.png; or fighter_pic.gtex with fighter_mask.gtex
 */
class FighterData final : public dataBase {
public:
    using dataBase::dataBase;

    /** The description. */
    const Value& getTotalData() const { return JSONData; }
    /** A copy for one fighter. */
    Value getActionData() const { return copy(JSONData["actionData"]); }
    /** The first of that main picture with this index. */
    Ref<SmallUnit> getResSmallUnit(const std::string& bmdName, int index) const;
    /** The action that is played for a word of a round. */
    std::string getMotionName(const std::string& name) const;
    bool getFighterResOK() const { return bool(totalTextureObj); }

    // What holds for frames that tell nothing else.
    int getFighterWidth() const { return JSONData["fighterWidth"].toInt(); }
    int getFighterHeight() const { return JSONData["fighterHeight"].toInt(); }
    Point getBasePoint() const;
    EffectAreas getEffectAreas() const;

private:
    void read(ByteArray& data) override;
    void standIn() override;
    void letGo() override;

    void createTexture(const Value& files);
    void onPicture(const Value& bitmap);
    void joinTextures(const Ref<gpu::Texture>& colors, const Ref<gpu::Texture>& mask);
    void prePareTextureDataOK(const Ref<gpu::Texture>& texture);
    void createMainMaterial();
    Ref<SmallUnit> createSmallBmdUnit(
        const Value& frame, const std::string& bmdName, const std::string& fileName) const;

    Value JSONData;
    std::string kivXml;
    Value totalTextureObj;
    Value fTextureBmd;
    std::map<std::string, std::vector<Ref<SmallUnit>>> units; // by the name of their main picture
    std::map<std::string, std::string> actTypeObj; // the first action of each type
};

}
