#pragma once

#include "LayeredScene.h"

namespace game {

/** Its far layer slides with the camera, its clouds drift to the left, and its light pulses. */
class Scene1001 final : public LayeredScene {
public:
    void PlayLoop() override;

private:
    // One from the pool goes on where it was.
    int autoPlayZone = 0;
    int cloudOffsetX = 0;
};

/** Two of its layers rise as the master role walks into the depth. */
class Scene1003 final : public LayeredScene {
public:
    void PlayLoop() override;
};

/** Its distant pieces slide with the camera, each at its own rate. */
class Scene1004 final : public LayeredScene {
public:
    void PlayLoop() override;

private:
    /** The piece travels while the camera crosses the whole scene. */
    Coord computeSceneLevPosNew(const SceneLayerRow& piece, double travel) const;
    /** The piece travels while the camera can see it. */
    Coord computeSceneLevPos(const SceneLayerRow& piece, double travel) const;
};

/** Its clouds and its ship go to the right without end, and the whole sways between its edges. */
class Scene3000 final : public LayeredScene {
public:
    void ObjectOverWriteParam(
        const std::string& tag, const std::string& objectName, BDisplayObject* parent, const Value& param) override;
    void PlayLoop() override;

private:
    void driftClouds();
    void sail();
    void sway();

    double sceneX = 0;
    bool sceneGotoRight = true;
};

/** Names every scene to the class table. */
void declareScenes();

}
