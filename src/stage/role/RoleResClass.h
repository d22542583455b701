#pragma once

#include "stage/resource/BaseResClass.h"

namespace game {

/** Holds a fighter's file, with its data prepared once for all roles of that fighter. */
class RoleResClass final : public BaseResClass {
public:
    /** Doesn't call `ready` if the data can't be prepared. */
    void overWriteParam(const std::string& name, const Value& data, const Ready& ready) override;

    /** Null if the atlas has no picture of that name. */
    Ref<gpu::Texture> getImageTexture(const Value& name) { return Ref(getTextureList()[name].as<gpu::Texture>()); }
    const Value& getRoleResData() const { return getResClassData(); }
};

}
