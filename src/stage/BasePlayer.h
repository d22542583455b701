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

    /** Starts the engine, after `setGpuParam`. It calls back once, in the first frame in which it can draw. */
    void BasePlayerOverWriteParam(
        const Ref<Stage>& stage, Point gameSize, Point scale = { 1, 1 }, const Handler<>& onPrepared = {});
    /** Ends everything that the engine shows and plays. */
    void Release();
    bool getPlayerRunning() const { return basePlayerRunning; }

    // The screen that the engine's objects fit themselves to.

    void setGameUISize(double width, double height) { gameUISize = { width, height }; }
    Point getGameUISize() const { return gameUISize; }
    void setGameUIScale(double x, double y) { gameUIScale = { x, y }; }
    Point getGameUIScale() const { return gameUIScale; }
    /** How much smaller or larger than drawn the objects fit on it. */
    double getObjectEqualScale() const;

    // What every object is told in each frame.

    /** The part of the world that is seen. A size of 0 stays as it was. */
    void setCameraLens(double x, double y, double width = 0, double height = 0);
    void reset() { setCameraLens(0, 0); }
    /** Where the world's corner lies on the screen. */
    Point getPlayerPos() const { return viewPoint; }
    void setViewSize(int width, int height) { viewSize = { double(width), double(height) }; }
    Point getViewSize() const { return viewSize; }
    void setMasterRoleCoord(double x, double y, double z) { masterRoleCoord = { x, y, z }; }

    // Pictures that the engine doesn't make itself lie among its objects at a fixed weight. Touches go through them.

    void addSpecialDisplay(
        const std::string& tag, const Ref<Object>& object, const Ref<gpu::Node>& display, double weight);
    void removeSpecialDisplay(const std::string& tag);

    // What objects are drawn from; ResourcePipeline.h tells more.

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

    const CustomDeclare declared; // an engine knows its objects' classes from the beginning
    Point gameUISize { 1136, 640 };
    Point gameUIScale { 1, 1 };
    Rectangle cameraLens { 0, 0, 960, 640 };
    Point viewPoint;
    Point viewSize { 2048, 640 };
    Coord masterRoleCoord;
    bool basePlayerRunning = false;
};

}
