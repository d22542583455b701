/*
 * Finds the data files of a duel's scene and fighters and loads them ahead of time. preLoad()
 * gathers the addresses, getResURL() chooses between scene and fighter, and the two root functions
 * ask the host for a folder and remember the answer in rootURLObj.
 */
#include "DuelFiles.h"

#include "runtime/media/Sound.h"

#include <set>

namespace game {

namespace {

// "scene12" with the word "scene" gives 12; a name without the word gives 0.
int numberAfter(std::string_view word, std::string_view className)
{
    const auto start = className.find(word);
    return start == className.npos ? 0 : Value(className.substr(start + word.size())).toInt();
}

}

void DuelFiles::preLoad(const WarObject& war)
{
    // Members who share a class name need the same file, so only the first of them adds an entry.
    std::set<std::string> fighters;
    LoadEntries files { BattlePlayer::createUrlLoader(getResURL(war.getSceneClassName()), "", true) };
    for (int team = 0; team < war.teamNum(); ++team)
        for (const auto& member : war.members(team))
            if (fighters.insert(member.getClassName()).second)
                files.push_back(BattlePlayer::createUrlLoader(getResURL(member.getClassName()), "", true));
    BattlePlayer::LoadResourceList(files, {});
}

std::string DuelFiles::getResURL(const std::string& className)
{
    // The word may stand anywhere in the name; every other name is treated as a fighter's.
    const bool isScene = className.find("scene") != className.npos;
    return isScene ? getSceneRoot(className) + SCENE_DATA_NAME : getFighterRoot(className) + FIGHTER_DATA_NAME;
}

std::string DuelFiles::getSceneRoot(const std::string& className)
{
    // The lookup creates an empty entry, which the reference then fills in place. An entry that is
    // still empty makes the next call ask the host again.
    auto& root = rootURLObj[className];
    if (root.empty())
        root = host.getScenePath(numberAfter("scene", className), { SCENE_DATA_NAME, "sceneBack.kiv", "sceneSou.jpg" });
    return root;
}

std::string DuelFiles::getFighterRoot(const std::string& className)
{
    auto& root = rootURLObj[className];
    if (root.empty())
        root = host.getFighterPath(numberAfter("fighterg", className), { FIGHTER_DATA_NAME });
    return root;
}

Ref<Sound> DuelFiles::getSoundRes(const std::string& className) { return BattlePlayer::getClassObj<Sound>(className); }

}
