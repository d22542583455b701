#pragma once

#include "stage/object/IScene.h"
#include "stage/object/ResourceObject.h"

namespace game {

/** A backdrop on which roles stand. It draws nothing itself: each of its layers has its own place among the weights. */
class Scene : public ResourceObject, public IScene {
public:
    Value sceneLogicData; // what the resource has under that name, if anything

    /** Fits the scene to the game, and the view to the scene. False when the resource is missing: it is cleared then.
     */
    bool SceneOverWriteParam(const std::string& tag, const std::string& name, BDisplayObject* parent);
    void Release() override;

    double getSceneScale() const override { return sceneTrueScale; }
    /** In the scene's own units. The release empties it. */
    Value getSceneExtrasData() const override { return sceneData; }

    virtual void hideForeGround() { }
    virtual void showForeGround() { }
    virtual void setMainGroundScale(double) { }

protected:
    virtual Point getSceneSize() const = 0;
    virtual Coord getDefaultCoord() const = 0;
    virtual double getSafeLineY() const = 0;
    virtual std::string getBgmUrl() const = 0;

private:
    Value describe(Point size) const;

    double sceneTrueScale = 1;
    Value sceneData;
};

}
