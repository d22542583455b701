#pragma once

#include "BaseResClass.h"

namespace game {

/** Holds what a scene's file has brought. */
class SceneResClass final : public BaseResClass {
public:
    const Value& getSceneResData() const { return getResClassData(); }
};

}
