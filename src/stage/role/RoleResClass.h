#pragma once

#include "stage/resource/BaseResClass.h"

namespace game {

/** Holds a fighter's file, with its data prepared once for all roles of that fighter. */
class RoleResClass final : public BaseResClass {
public:
    /** Data that can't be prepared never get ready. */
    void overWriteParam(const std::string& name, const Value& data, const Ready& ready) override;

    /** Empty when the atlas has none of that name. */
    Ref<gpu::Texture> getImageTexture(const Value& name) { return Ref(getTextureList()[name].as<gpu::Texture>()); }
    const Value& getRoleResData() const { return getResClassData(); }
};

}
