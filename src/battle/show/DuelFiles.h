#pragma once

#include "DuelField.h"

#include "battle/IDuelHost.h"

namespace game {

/** The battle player's owner: supplies the file paths, which it gets from the host, and the fighters' positions. */
class DuelFiles final : public Object, public BattleOwner {
public:
    static constexpr const char* SCENE_DATA_NAME = "scene.dat";
    static constexpr const char* FIGHTER_DATA_NAME = "fighter.kmf";

    DuelFiles(IDuelHost& host, const Ref<DuelField>& field)
        : host(host)
        , field(field)
    {
    }

    /** Loads the data files of the war's scene and fighters into the loader's cache, in the background. */
    void preLoad(const WarObject& war);

    std::string getResURL(const std::string& className) override;
    // These two cache the host's answer for each class name.
    std::string getSceneRoot(const std::string& className) override;
    std::string getFighterRoot(const std::string& className) override;
    Point getFighterPos(const std::string& tag) override { return field->getFighterPos(teamOf(tag)); }
    int getFighterAngle(const std::string& tag) override { return teamOf(tag) == 0 ? 0 : 180; }
    Ref<Sound> getSoundRes(const std::string& className) override;
    bool IsExists(const std::string& path) override { return host.IsExists(path); }

private:
    static int teamOf(const std::string& tag) { return tag.starts_with("team0.") ? 0 : 1; }

    IDuelHost& host;
    const Ref<DuelField> field;
    std::map<std::string, std::string> rootURLObj; // folders by class name
};

}
