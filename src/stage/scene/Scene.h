#pragma once

#include "stage/object/IScene.h"
#include "stage/object/ResourceObject.h"

namespace game {

/** A backdrop on which roles stand. It draws nothing itself: each of its layers is sorted by its own weight. */
class Scene : public ResourceObject, public IScene {
public:
    Value sceneLogicData; // the resource's entry of that name, if it has one

    /**
     * Fits the scene to the screen, and the view size to the scene. Clears the scene and returns false if its resource
     * is missing.
     */
    bool SceneOverWriteParam(const std::string& tag, const std::string& name, BDisplayObject* parent);
    void Release() override;

    double getSceneScale() const override { return sceneTrueScale; }
    /** In the scene's own units. `Release` empties the record. */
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
