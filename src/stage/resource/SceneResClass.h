#pragma once

#include "BaseResClass.h"

namespace game {

/** The content of a scene's resource file. */
class SceneResClass final : public BaseResClass {
public:
    const Value& getSceneResData() const { return getResClassData(); }
};

}
