/*
 * Changes the scene at once if its data class is present, or else after loading it; both ways meet
 * in `canSetScene`. The request waits in the members meanwhile, so the latest one wins.
 */
#include "SceneSetter.h"

#include "battle/player/BattlePlayer.h"
#include "battle/player/data/DataClassList.h"
#include "battle/player/data/SceneData.h"
#include "gpuViewer.h"
#include "runtime/files/Files.h"

namespace game {

namespace {

constexpr int musicLoops = 10000;

}

void SceneSetter::setScene(const std::string& className, int width, int height, const Handler<const Value&>& callBack)
{
    sceneClassName = className;
    sceneWidth = width;
    sceneHeight = height;
    sceneCallBack = callBack;
    if (player.dataClasses().getDataClass(className))
        return canSetScene();
    player.LoadResourceList({ player.createUrlLoader(player.getResURL(className), className) },
        handler(this, &SceneSetter::sceneClassLoaded));
}

void SceneSetter::sceneClassLoaded(LoadEntries& results)
{
    const auto& file = results.front();
    if (file.resName == sceneClassName) // otherwise another scene has been requested meanwhile
        player.dataClasses().dataClassPush(file.resName, file.data, handler(this, &SceneSetter::canSetScene));
}

void SceneSetter::canSetScene()
{
    const auto data = player.dataClasses().getDataClass<SceneData>(sceneClassName);
    // Without scene data the old scene and its music stay, and the callback is not called.
    if (!data)
        return;
    // Copied first, because `sceneRelease` clears the member. The callback may also request
    // another scene without destroying the handler that is running.
    const auto callBack = sceneCallBack;
    sceneRelease();
    if (player.GetBgmState())
        playMusic(data->getSceneMusicURL());
    player.view()->setScene(data->getSceneTexture(), sceneWidth, sceneHeight, sceneSmoothingMode);
    callBack(data->getSceneInfo());
}

void SceneSetter::playMusic(const std::string& url)
{
    const auto path = Files::resolveAddress(url);
    // The scene then stays silent, as `canSetScene` has already stopped the previous music.
    if (url.empty() || !path)
        return;
    music = make<Music>();
    music->load(*path);
    music->play(musicLoops);
}

void SceneSetter::sceneRelease()
{
    sceneCallBack = {};
    if (music)
        std::exchange(music, nullptr)->stop();
}

}
