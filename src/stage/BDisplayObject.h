#pragma once

#include "BEventDispatcher.h"
#include "Coord.h"
#include "runtime/gpu/Texture.h"

namespace game {

/**
 * A node of the stage's own tree: what is to be drawn, and where. Nodes come from the pool (see ObjectPool.h), and are
 * set up by their `...OverWriteParam`. Writing a field reaches nothing that shows, only the setters do.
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
    std::string blendMode; // empty does as the parent does
    bool mouseEnabled = true;
    bool mouseChildren = true;
    Coord coord;

    /** A node that comes from the pool keeps its height scale and its weight until they are set. */
    void BDisplayObjectoverWriteParam(const std::string& name, BDisplayObject* parent);
    /**
     * Gives the node back to its pool. Perhaps only the parent holds it: a release that takes the node out of the tree
     * first, and then goes on, has to hold the node itself.
     */
    virtual void Release();

    /** The root view for a topmost node; none after the release. */
    BDisplayObject* parent() const { return _parent.lock().get(); }
    /** The node itself from its set-up to its release, else none. */
    BDisplayObject* thisPointer() const { return _thisPointer; }

    // Both give the node's own place, not a copy.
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

    /** The step of every frame. */
    virtual void RunFrameFun() { }
    /** The step of the animation, which comes at a rate of its own. */
    virtual void RunPlayFun() { }

protected:
    BEventDispatcher* above() const override { return parent(); }

    Ref<gpu::Texture> imageData;
    double weightiness = 0; // the heavier one is drawn in front
    Coord baseCoord; // the point of the texture that lies at the node's place

private:
    BDisplayObject* _thisPointer = nullptr;
    Weak<BDisplayObject> _parent;
};

}
