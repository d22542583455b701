/*
 * Builds the full paths of pictures and battle resources. Files in storage, where downloaded packs
 * are unpacked, go before those that came with the game, so an update takes effect without a
 * change to the installed files. The getters with a `kind` answer an empty path for a kind that
 * isn't theirs. No choice is remembered, so a file that arrives later is found by the next call.
 */
#include "Resource.h"

#include "FileManager.h"
#include "app/ConstInfo.h"

namespace game {

namespace {

constexpr const char* fighterFolder = "res/battleRes/child/fighterg";
constexpr const char* sceneFolder = "res/battleRes/scene/1024_512/scene";
constexpr int usualScene = 9;
constexpr int highestCityLevel = 24;

constexpr const char* storage = FileItem::applicationStorageDirectory;
constexpr const char* application = FileItem::applicationDirectory;

// True for an empty list of files. Without a directory, `folder` must be a full path, as in
// GetScenePath; GetFighterPath passes a relative one and names the directory.
bool isComplete(const std::string& folder, const std::vector<std::string>& files, const std::string& directory = "")
{
    return std::all_of(files.begin(), files.end(),
        [&](const auto& file) { return FileManager::getInstance().IsExists(folder + '/' + file, directory); });
}

}

// Ends with "/", so relative paths are appended without one.
std::string Resource::SAVE_PATH() const
{
    return (ConstInfo::getInstance().isIOS() ? "file://" : "") + FileManager::getInstance().GetFilePath(storage) + '/';
}

std::string Resource::LOCAL_PATH() const
{
    const bool isAddress = ConstInfo::getInstance().GET_Platform() == ConstInfo::platform_IOS;
    return (isAddress ? "file://" : "") + FileManager::getInstance().GetFilePath(application) + '/';
}

std::string Resource::GetTruePath(const std::string& path) const
{
    const auto saved = SAVE_PATH() + path;
    // The installed path is returned without a check, so a result doesn't prove that the file
    // exists.
    return FileManager::getInstance().IsExists(saved) ? saved : LOCAL_PATH() + path;
}

std::string Resource::GetHeroHeadPath(std::string_view kind, int id) const
{
    static const std::map<std::string_view, std::string> folders {
        { RESTYPE_HEROHEAD_BIG, "res/herohead/256/" },
        { RESTYPE_HEROHEAD, "res/herohead/84/" },
        { RESTYPE_HEROHEAD_MINI, "res/herohead/51/" },
    };
    const auto folder = folders.find(kind);
    // Kind RESTYPE_HEROHEAD with id 12 gives "res/herohead/84/12.jpg" below one of the two
    // directories.
    return folder != folders.end() ? GetTruePath(folder->second + std::to_string(id) + ".jpg") : "";
}

std::string Resource::GetToolPicPath(std::string_view kind, int id) const
{
    return kind == RESTYPE_TOOLPIC ? GetTruePath("res/tool/" + std::to_string(id) + ".jpg") : "";
}

std::string Resource::GetHeroNamePath(std::string_view kind, int id) const
{
    return kind == RESTYPE_HERO_NAME ? GetTruePath("res/heroname/n" + std::to_string(id) + ".png") : "";
}

std::string Resource::GetCityNamePath(std::string_view kind, int id) const
{
    return kind == RESTYPE_CITY_NAME ? GetTruePath("res/cityname/c" + std::to_string(id) + ".png") : "";
}

std::string Resource::GetCityPicHeadPath(std::string_view kind, int level, int cityType) const
{
    if (kind != RESTYPE_CITY && kind != RESTYPE_CITY_BIG)
        return "";
    const std::string folder = kind == RESTYPE_CITY ? "res/city/small/" : "res/city/big/";
    // City types 2 and 3 have one picture for all levels. For the others the level is held between
    // 0 and 24, so 30 gives "24.jpg" and -1 gives "0.jpg".
    const auto name = cityType == 2 ? "sz"
        : cityType == 3             ? "sx"
                                    : std::to_string(std::clamp(level, 0, highestCityLevel));
    return GetTruePath(folder + name + ".jpg");
}

std::string Resource::GetFighterPath(
    std::string_view kind, int id, int fallbackID, const std::vector<std::string>& files) const
{
    if (kind != RESTYPE_FIGHTER)
        return "";
    const auto own = fighterFolder + std::to_string(id), fallback = fighterFolder + std::to_string(fallbackID);
    // The caller gets a single folder, so all files must lie in the same place; a set split
    // between storage and the installed files counts as incomplete in both.
    if (isComplete(own, files, storage))
        return SAVE_PATH() + own + '/';
    if (isComplete(own, files, application))
        return LOCAL_PATH() + own + '/';
    // The last resort: if the fallback isn't complete in storage, its installed folder is returned
    // unchecked.
    return (isComplete(fallback, files, storage) ? SAVE_PATH() : LOCAL_PATH()) + fallback + '/';
}

std::string Resource::GetScenePath(std::string_view kind, int id, const std::vector<std::string>& files) const
{
    if (kind != RESTYPE_SCENE)
        return "";
    const auto own = sceneFolder + std::to_string(id);
    // Storage comes first, so a downloaded scene wins over the installed one if it has all the
    // files.
    for (const auto& folder : { SAVE_PATH() + own, LOCAL_PATH() + own })
        if (isComplete(folder, files))
            return folder + '/';
    // Without a complete folder of its own, the scene is shown with the installed folder of scene
    // 9, which isn't checked.
    return LOCAL_PATH() + sceneFolder + std::to_string(usualScene) + '/';
}

}
