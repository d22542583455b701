#pragma once

#include "stage/object/ResourceObject.h"

namespace game {

/** A light effect over the whole scene. */
class ShadowMask : public ResourceObject {
protected:
    /** Clears the mask and returns false if its resource isn't prepared. */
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
