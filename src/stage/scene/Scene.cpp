/*
 * Sets a scene up in a fixed order: take the resource, ask the subclass for the size, build the
 * data record, then fit the view and the scale. The size and the other getters are virtual, so a
 * subclass must have its data ready before it calls in.
 */
#include "Scene.h"

#include "stage/BasePlayer.h"
#include "stage/Releaser.h"
#include "stage/display/BSingleton.h"
#include "stage/display/PlayerView.h"

namespace game {

bool Scene::SceneOverWriteParam(const std::string& tag, const std::string& name, BDisplayObject* parent)
{
    constexpr Family family { ObjectClassName::SCENE_OBJECT_CLASSNAME, "sceneData",
        ErrorReportClass::SCENE_RES_CLASS_PREPARED_DATA_NULL };
    if (!takeResource(family, tag, name, parent))
        return false;
    const auto size = getSceneSize();
    sceneData = describe(size);
    sceneLogicData = resPointer->getResClassData()["sceneLogicData"]["data"];
    // A scene is enlarged only if it is lower than the screen, and then enough to cover both its width and height.
    sceneTrueScale = size.y >= gameHeight ? 1 : std::max(gameWidth / size.x, gameHeight / size.y);
    // For example, a 2048 by 640 scene on a 1280 by 800 screen gets the scale max(0.625, 1.25) =
    // 1.25 and a view of 2560 by 800; the display rectangle below stays in unscaled units.
    theEngine().setViewSize(int(size.x * sceneTrueScale), int(size.y * sceneTrueScale));
    BSingleton::getInstance().viewPointer->setDisplayRect(0, 0, size.x, size.y);
    setScale(sceneTrueScale, sceneTrueScale, sceneTrueScale);
    return true;
}

Value Scene::describe(Point size) const
{
    const auto start = getDefaultCoord();
    return record({
        { "mainMapWidth", size.x },
        { "mainMapHeight", size.y },
        { "cameraMoveRect", record({ { "x", 0 }, { "y", 0 }, { "width", size.x }, { "height", size.y } }) },
        { "defaultX", start.x },
        { "defaultY", start.y },
        { "defaultZ", start.z },
        { "safeLineY", getSafeLineY() },
        { "music", getBgmUrl() },
    });
}

void Scene::Release()
{
    sceneLogicData = {};
    // The member is emptied before the old record is released.
    Releaser::ReleaseData(std::exchange(sceneData, {}));
    ResourceObject::Release();
}

}
