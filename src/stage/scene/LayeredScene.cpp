/*
 * Builds a scene out of its table row: one pooled child per layer row, scaled, placed and weighted
 * from that row. The scene and its children keep pointers into the table, so the table must
 * outlive them. A still layer gets its texture once, while an animated one starts without a
 * picture and asks its parent scene for the next one as it plays, naming itself by its full tag.
 */
#include "LayeredScene.h"

#include "stage/ObjectPool.h"

namespace game {

void SceneChild::SceneChildOverWriteParam(
    LayeredScene& scene, const SceneLayerRow& row, const Ref<gpu::Texture>& picture)
{
    overWriteParam(scene.tag + row.suffix, "SceneChild", &scene, "SceneChild");
    BaseObjectOverWriteParam();
    _row = &row;
    autoPlayZone = 0;
    setScale(row.shownSize.x / row.textureSize.x, row.shownSize.y / row.textureSize.y);
    setCoord(row.position);
    setBaseCoord(row.anchor);
    setRotation(row.rotation);
    setVisible(row.visible);
    setAlpha(row.alpha);
    setImageData(picture);
    setWeightiness(row.weight);
}

void SceneChild::PlayLoop()
{
    constexpr int stepsPerKey = 2;
    const auto& keys = _row->playKeyList;
    if (keys.empty())
        return;
    // The counter is raised first and a key lasts two steps, so with three keys the steps show 0,
    // 1, 1, 2, 2, 0, 0 and so on: the first showing of key 0 is one step short.
    const auto& nowPlayKey = keys[++autoPlayZone / stepsPerKey % keys.size()];
    setImageData(static_cast<LayeredScene*>(parent())->getImageByTag(tag, nowPlayKey));
}

void SceneChild::Release()
{
    imageData = nullptr;
    BaseObject::Release();
}

void LayeredScene::ObjectOverWriteParam(
    const std::string& tag, const std::string& objectName, BDisplayObject* parent, const Value&)
{
    const auto found = std::ranges::find(sceneTable(), objectName, &SceneRow::objectName);
    if (found == sceneTable().end())
        throw Error("no such scene: " + objectName);
    // Must be set before SceneOverWriteParam, which calls getSceneSize and the other getters that
    // read this row.
    row = &*found;
    if (!SceneOverWriteParam(tag, objectName, parent))
        return;
    for (const auto& layerRow : row->layers) {
        const auto picture = layerRow.playKeyList.empty() ? getTexture(layerRow.texture) : nullptr;
        layers.push_back(ObjectPool::GetObject<SceneChild>());
        layers.back()->SceneChildOverWriteParam(*this, layerRow, picture);
    }
}

void LayeredScene::Release()
{
    layers.clear();
    Scene::Release();
}

SceneChild& LayeredScene::layer(std::string_view suffix) const
{
    // Compares the suffix from the table, not the whole tag, so callers need not know the scene's
    // tag.
    for (const auto& layer : layers)
        if (layer->row().suffix == suffix)
            return *layer;
    throw Error(className + " has no layer " + std::string(suffix));
}

const SceneChild* LayeredScene::findByTag(const std::string& layerTag) const
{
    const auto found = std::ranges::find_if(layers, [&](const auto& layer) { return layer->tag == layerTag; });
    return found == layers.end() ? nullptr : found->get();
}

double LayeredScene::getWeightnessByTag(const std::string& layerTag) const
{
    const auto* layer = findByTag(layerTag);
    return layer ? layer->row().weight : 0;
}

Ref<gpu::Texture> LayeredScene::getImageByTag(const std::string& layerTag, const std::string& key) const
{
    const auto* layer = findByTag(layerTag);
    return layer && !layer->row().playKeyList.empty() ? getPicture(key, layer->row().texture) : nullptr;
}

void LayeredScene::setForeGroundVisible(bool visible)
{
    for (const auto& layer : layers)
        if (layer->row().isForeGround)
            layer->setVisible(visible);
}

}
