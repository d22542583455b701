#pragma once

#include "BEventDispatcher.h"
#include "Coord.h"
#include "runtime/gpu/Texture.h"

namespace game {

/**
 * A node of the engine's own tree. Nodes come from a pool (see ObjectPool.h) and are initialised by their
 * `...OverWriteParam` method. Use the setters: writing a field doesn't change what is drawn.
 */
class BDisplayObject : public BEventDispatcher {
public:
    std::string name;
    double alpha = 1;
    bool visible = false;
    double rotation = 0; // degrees
    double scaleX = 1;
    double scaleY = 1;
    double scaleZ = 1;
    std::string blendMode; // empty: inherited from the parent
    bool mouseEnabled = true;
    bool mouseChildren = true;
    Coord coord;

    /** Doesn't reset `scaleZ` or the weight: a node from the pool keeps its old ones. */
    void BDisplayObjectoverWriteParam(const std::string& name, BDisplayObject* parent);
    /**
     * Returns the node to its pool. The parent may hold the only reference, so an override that first removes the node
     * from the tree must keep a `Ref` to it.
     */
    virtual void Release();

    /** The root view for a top-level node; null after `Release`. */
    BDisplayObject* parent() const { return _parent.lock().get(); }
    /** `this` between initialisation and `Release`, otherwise null. */
    BDisplayObject* thisPointer() const { return _thisPointer; }

    // Both return a reference to the node's own coordinate.
    virtual Coord& getCoord() { return coord; }
    Coord& getBaseCoord() { return baseCoord; }
    double getScaleX() const { return scaleX; }
    double getScaleY() const { return scaleY; }
    double getScaleZ() const { return scaleZ; }
    double getRotation() const { return rotation; }
    bool getVisible() const { return visible; }
    const std::string& getBlendMode() const { return blendMode; }
    double getAlpha() const { return alpha; }
    virtual double getWeightiness() const { return weightiness; }
    const Ref<gpu::Texture>& getImageData() const { return imageData; }

    virtual void setCoord(const Coord& coordinate) { coord = coordinate; }
    virtual void setBaseCoord(const Coord& coordinate) { baseCoord = coordinate; }
    virtual void setScale(double x, double y, double z);
    virtual void setRotation(double degrees) { rotation = degrees; }
    virtual void setVisible(bool visible) { this->visible = visible; }
    virtual void setBlendMode(const std::string& mode = "") { blendMode = mode; }
    virtual void setAlpha(double alpha) { this->alpha = alpha; }
    virtual void setWeightiness(double weight) { weightiness = weight; }
    virtual void setImageData(const Ref<gpu::Texture>& texture) { imageData = texture; }

    /** Called once per frame. */
    virtual void RunFrameFun() { }
    /** Called once per animation step ("play step"), whose rate can differ from the frame rate. */
    virtual void RunPlayFun() { }

protected:
    BEventDispatcher* above() const override { return parent(); }

    Ref<gpu::Texture> imageData;
    double weightiness = 0; // drawing order: a higher weight is drawn in front
    Coord baseCoord; // the anchor: the point of the texture that is drawn at `coord`

private:
    BDisplayObject* _thisPointer = nullptr;
    Weak<BDisplayObject> _parent;
};

}
