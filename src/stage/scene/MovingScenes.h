#pragma once

#include "LayeredScene.h"

namespace game {

/** Its far layer slides with the camera, its clouds drift to the left, and its light pulses. */
class Scene1001 final : public LayeredScene {
public:
    void PlayLoop() override;

private:
    // Not reset when the pool reuses the scene.
    int autoPlayZone = 0;
    int cloudOffsetX = 0;
};

/** Two of its layers rise as the master role walks away from the viewer. */
class Scene1003 final : public LayeredScene {
public:
    void PlayLoop() override;
};

/** Its distant pieces slide with the camera, each at its own rate. */
class Scene1004 final : public LayeredScene {
public:
    void PlayLoop() override;

private:
    /** Parallax: the piece moves by `travel` while the camera crosses the whole scene. */
    Coord computeSceneLevPosNew(const SceneLayerRow& piece, double travel) const;
    /** Parallax: the piece moves by `travel` while it is within the camera's view. */
    Coord computeSceneLevPos(const SceneLayerRow& piece, double travel) const;
};

/** Its clouds and its ship loop to the right, and the whole scene pans back and forth. */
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

/** Adds all scene classes to the class table. */
void declareScenes();

}
