/*
 * Holds one scene request at a time, from `setScene` until the scene is shown, along with the
 * music of the current scene.
 */
#pragma once

#include "game.h"
#include "runtime/gpu/BlendMode.h"
#include "runtime/media/Music.h"
#include "stage/resource/LoadEntry.h"

namespace game {

class BattlePlayer;

/** Loads a duel's scene, shows it in the view and plays its music. */
class SceneSetter final : public Object {
public:
    explicit SceneSetter(BattlePlayer& player)
        : player(player)
    {
    }

    /* Read when a scene is put into the view, so a change applies from the next scene on. */
    gpu::Smoothing sceneSmoothingMode = gpu::Smoothing::trilinear;

    void setScene(const std::string& className, int width, int height, const Handler<const Value&>& callBack);
    /** Stops the music. */
    void sceneRelease();

private:
    void sceneClassLoaded(LoadEntries& results);
    void canSetScene();
    void playMusic(const std::string& url);

    BattlePlayer& player;
    std::string sceneClassName;
    int sceneWidth = 0;
    int sceneHeight = 0;
    /* Receives the scene's info after the view has the scene. */
    Handler<const Value&> sceneCallBack;
    Ref<Music> music;
};

}
