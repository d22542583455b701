#pragma once

#include "EngineSounds.h"

#include "display/GpuParam.h"
#include "object/CustomDeclare.h"
#include "object/ObjectPlayer.h"
#include "resource/ResourcePipeline.h"

namespace game {

/** The render engine: it draws the map and the battles on the GPU stage under the display tree. */
class BasePlayer final : public ObjectPlayer, public GpuParam, public EngineSounds {
public:
    BasePlayer();

    /**
     * Starts the engine; call `setGpuParam` first. `onPrepared` is called once, in the first frame that can be drawn.
     */
    void BasePlayerOverWriteParam(
        const Ref<Stage>& stage, Point gameSize, Point scale = { 1, 1 }, const Handler<>& onPrepared = {});
    /** Releases all objects, resources and sounds. */
    void Release();
    bool getPlayerRunning() const { return basePlayerRunning; }

    // The screen size that the engine's objects are fitted to.

    void setGameUISize(double width, double height) { gameUISize = { width, height }; }
    Point getGameUISize() const { return gameUISize; }
    void setGameUIScale(double x, double y) { gameUIScale = { x, y }; }
    Point getGameUIScale() const { return gameUIScale; }
    /** The uniform scale that fits the standard screen of 1136 x 640 into that size. */
    double getObjectEqualScale() const;

    // Camera and view settings, which are passed to every object in each frame.

    /** Sets the visible part of the world. A width or height of 0 keeps the previous one. */
    void setCameraLens(double x, double y, double width = 0, double height = 0);
    void reset() { setCameraLens(0, 0); }
    /** The screen position of the world's origin. */
    Point getPlayerPos() const { return viewPoint; }
    void setViewSize(int width, int height) { viewSize = { double(width), double(height) }; }
    Point getViewSize() const { return viewSize; }
    void setMasterRoleCoord(double x, double y, double z) { masterRoleCoord = { x, y, z }; }

    // Adds an external GPU node among the engine's objects, at a fixed weight. It takes no touches.

    void addSpecialDisplay(
        const std::string& tag, const Ref<Object>& object, const Ref<gpu::Node>& display, double weight);
    void removeSpecialDisplay(const std::string& tag);

    // The objects' resources; see ResourcePipeline.h.

    void prepareResourceList(const ResourcePipeline::Names& objects, const ResourcePipeline::Answer& callBack = {})
    {
        resources->prepareResourceList(objects, callBack);
    }
    void prepareSuperResourceList(const ResourcePipeline::Names& objects, const ResourcePipeline::Answer& callBack = {})
    {
        resources->prepareSuperResourceList(objects, callBack);
    }
    void releaseResourceList(const ResourcePipeline::Names& objects) { resources->releaseResourceList(objects); }
    void setStaticResList(const ResourcePipeline::Names& names) { resources->setStaticResList(names); }
    void deleteStaticResList(const ResourcePipeline::Names& names) { resources->deleteStaticResList(names); }
    Ref<BaseResClass> getObjectResData(const std::string& objectName) const
    {
        return resources->getObjectResData(objectName);
    }
    void setHostURL(const std::string& address) { resources->setHostURL(address); }
    const std::string& getHostURL() const { return resources->getHostURL(); }

private:
    void BasePlayerLoop();

    const CustomDeclare declared; // its constructor registers the object classes
    Point gameUISize { 1136, 640 };
    Point gameUIScale { 1, 1 };
    Rectangle cameraLens { 0, 0, 960, 640 };
    Point viewPoint;
    Point viewSize { 2048, 640 };
    Coord masterRoleCoord;
    bool basePlayerRunning = false;
};

}
