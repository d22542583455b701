#pragma once

#include "SmallUnit.h"
#include "dataBase.h"

#include <map>

namespace game {

/**
 * The data of one kind of fighter, from "fighter.kmf". That file holds its own size in 32 bits, then a serialised
 * record of files, each with a "bytearray" and an optional compression method "zip":
 *
 *     json.dat      two texts and the serialised description: the frames, and the actions (see ActionData.h)
 *     fighter.xml   where the frames lie in the texture
 *     fighter.gtex  the texture; or fighter.png; or fighter_pic.gtex with fighter_mask.gtex
 */
class FighterData final : public dataBase {
public:
    using dataBase::dataBase;

    /** The description from "json.dat". */
    const Value& getTotalData() const { return JSONData; }
    /** A copy for one fighter. */
    Value getActionData() const { return copy(JSONData["actionData"]); }
    /** The frame with this index in the named picture sheet, or null. */
    Ref<SmallUnit> getResSmallUnit(const std::string& bmdName, int index) const;
    /** The name of the action that plays one of `Motion`. */
    std::string getMotionName(const std::string& name) const;
    bool getFighterResOK() const { return bool(totalTextureObj); }

    // Defaults for frames that have no values of their own.
    int getFighterWidth() const { return JSONData["fighterWidth"].toInt(); }
    int getFighterHeight() const { return JSONData["fighterHeight"].toInt(); }
    Point getBasePoint() const;
    EffectAreas getEffectAreas() const;

private:
    void read(ByteArray& data) override;
    void useStandIn() override;
    void clearData() override;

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
    std::map<std::string, std::map<int, Ref<SmallUnit>>> units; // frames by the name of their sheet and their index
    std::map<std::string, std::string> actTypeObj; // the first action of each type
};

}
