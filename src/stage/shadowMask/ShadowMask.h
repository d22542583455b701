#pragma once

#include "stage/object/ResourceObject.h"

namespace game {

/** Light that lies over the whole scene. */
class ShadowMask : public ResourceObject {
protected:
    /** False when the resource isn't prepared: the light is cleared then. */
    bool ShadowMaskOverWriteParam(const std::string& tag, const std::string& name, BDisplayObject* parent = nullptr);
};

/** Rays from the upper edge, which pulse, and turn as the camera moves across the world. */
class ShadowMask0 final : public ShadowMask {
public:
    void ObjectOverWriteParam(const std::string& tag, const std::string& name, BDisplayObject*, const Value&) override;

    void setCoord(const Coord& coordinate) override;
    void PlayLoop() override;

private:
    int autoPlayZone = 0; // counts the play steps
};

}
