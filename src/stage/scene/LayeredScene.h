#pragma once

#include "Scene.h"
#include "SceneTable.h"

namespace game {

class LayeredScene;

/** One layer of a scene: a picture or a looping animation. */
class SceneChild final : public BaseObject {
public:
    void SceneChildOverWriteParam(LayeredScene& scene, const SceneLayerRow& row, const Ref<gpu::Texture>& picture);
    void PlayLoop() override;
    void Release() override;

    const SceneLayerRow& row() const { return *_row; }

private:
    const SceneLayerRow* _row = nullptr;
    std::size_t autoPlayZone = 0; // counts the play steps
};

/** A scene that is built from its row in SceneTable.h. The subclasses in MovingScenes.h also move their layers. */
class LayeredScene : public Scene {
public:
    void ObjectOverWriteParam(
        const std::string& tag, const std::string& objectName, BDisplayObject* parent, const Value& param) override;
    void Release() override;

    void hideForeGround() override { setForeGroundVisible(false); }
    void showForeGround() override { setForeGroundVisible(true); }

    /** By the suffix of its tag. Throws if the scene has no such layer. */
    SceneChild& layer(std::string_view suffix) const;
    /** 0 for a tag that no layer has. */
    double getWeightnessByTag(const std::string& layerTag) const;
    /** A picture of an animated layer; null for any other tag or key. */
    Ref<gpu::Texture> getImageByTag(const std::string& layerTag, const std::string& key) const;

protected:
    Point getSceneSize() const override { return row->size; }
    Coord getDefaultCoord() const override { return row->defaultCoord; }
    double getSafeLineY() const override { return row->safeLineY; }
    std::string getBgmUrl() const override { return row->music; }

private:
    const SceneChild* findByTag(const std::string& layerTag) const;
    void setForeGroundVisible(bool visible);

    const SceneRow* row = nullptr;
    std::vector<Ref<SceneChild>> layers;
};

}
