/*
 * Downloads the packs of a list one after another and unpacks them into storage. Start has the
 * list read, onList passes it to loadpack_start, and loadNext looks for the next pack whose
 * remembered size differs from the listed one. onLoaded saves and remembers that pack and returns
 * to loadNext, as do a failed and a silent download, so one bad pack doesn't hold up the rest.
 * After the last pack the run is disposed of and its callback starts the mission list if this was
 * the base list. The run in loadpack_varobj must exist whenever loadNext, load, remember or
 * savedPacks is called.
 */
#include "ResPack.h"

#include "Cookie.h"
#include "FileManager.h"
#include "Resource.h"
#include "app/ConstInfo.h"
#include "runtime/core/Log.h"
#include "runtime/data/Limits.h"
#include "runtime/files/Files.h"

namespace game {

namespace {

constexpr double longestPackSilence = 10000; // milliseconds until the first byte

// A pack may bring a new version of a list. One that can't be read as an object is refused, so
// that it doesn't replace a list that works; files at other paths pass untested.
bool isDamagedList(std::string_view path, std::string_view content)
{
    const auto isList
        = [&](const auto& row) { return path == std::string(ConstInfo::PATH_RESOURCE_CFG) + row.second.fileName; };
    return std::ranges::any_of(PlatformAPI::RES_DATA, isList) && !ByteArray(std::string(content)).readObject();
}

/** Saves into the storage directory, where a leading "/" means its top. The player's own files can't be overwritten. */
bool saveFile(std::string_view path, std::string_view content)
{
    if (path.starts_with('/'))
        path.remove_prefix(1);
    return path.starts_with(Resource::RES_ROOT_PATH) && !isDamagedList(path, content)
        && Files::write(Files::Folder::storage, path, content);
}

bool isFile(const Value& entry)
{
    // The content is part of the test, so an entry whose "bytearray" was erased after saving no
    // longer counts as a file.
    return entry["path"].isText() && entry["name"].isText() && entry["bytearray"].as<ByteArray>();
}

/** Fails once the files take more than `limit` bytes: a pack may list one file many times. */
bool saveEntries(const Value& entries, std::size_t limit)
{
    const auto files = entries.fields();
    const auto isWhole = [](const Field& entry) { return isFile(entry.value); };
    // All entries are checked before the first is written, so a malformed pack leaves no files
    // behind. A pack without entries passes and counts as saved.
    if (!(entries.isList() || entries.isRecord()) || !std::all_of(files.begin(), files.end(), isWhole))
        return false;
    bool isSaved = true;
    for (const auto& [place, entry] : files) {
        if (!isFile(entry)) // a pack may name one entry twice, and that one is saved
            continue;
        auto& content = *entry["bytearray"].as<ByteArray>();
        content.uncompress(entry["zip"].toText()); // damaged content is saved as it came
        if (content.length() > limit) {
            logLine("a pack with too large files");
            return false;
        }
        // What remains for the other files: with a limit of 1000, files of 600 and 300 bytes leave
        // 100, and a third of 200 ends the pack. The test above keeps this unsigned value from
        // wrapping around.
        limit -= content.length();
        // One failure doesn't stop the other files from being saved, but the pack as a whole then
        // counts as failed and isn't remembered.
        isSaved &= saveFile(entry["path"].toText() + entry["name"].toText(), content.bytes);
        entry.erase("bytearray"); // a pack is large, so its memory is freed file by file
    }
    return isSaved;
}

/** A pack begins with its own length. So do raw files, whose readers want it too. */
bool savePack(const Value& pack, ByteArray& content)
{
    // The length includes its own four bytes: a pack of 100 bytes begins with the number 100. A
    // download that was cut short fails here.
    if (content.length() < 4 || static_cast<std::size_t>(content.readInt()) != content.length())
        return false;
    const auto path = pack["dsavepath"].toText();
    // A path such as "a/b.bin" names the one file that the whole content becomes. With "a/" or an
    // empty path, the content is unpacked and its entries name their own paths.
    const bool isRaw = !path.empty() && !path.ends_with('/');
    if (isRaw)
        return saveFile(path, content.bytes);
    // Has to be worked out before the content is cleared, as it depends on the packed length.
    const auto limit = mostExpanded(content.length());
    const auto entries = content.readObject();
    content.clear();
    return saveEntries(entries, limit);
}

}

void ResPack::Start(const std::string& key)
{
    if (!PlatformAPI::RES_DATA.contains(key))
        return;
    // Kept for onListDone, which decides by it what comes next, and for a second try in onList.
    this->key = key;
    const auto& [fileName, cookieName] = PlatformAPI::RES_DATA.at(key);
    const auto path = std::string(ConstInfo::PATH_RESOURCE_CFG) + fileName;
    auto& files = FileManager::getInstance();
    // A list in storage is preferred to the one that came with the game.
    const bool isSaved = files.IsExists(Resource::getInstance().SAVE_PATH() + path);
    files.readFile(path, handler(this, &ResPack::onList, std::string(cookieName)), {},
        isSaved ? FileItem::applicationStorageDirectory : FileItem::applicationDirectory);
}

void ResPack::onList(const std::string& cookieName, const std::string& path, const Ref<ByteArray>& bytes)
{
    const auto list = bytes->readObject();
    // Only a removed file leads to a new start, so an unreadable list that came with the game
    // isn't read over and over.
    if (!list && Files::remove(Files::Folder::storage, path)) { // else it would shut out every later pack
        Cookie::getInstance().rootCookie["loadpackcookieObj"][cookieName].clear(); // so that its pack is loaded again
        return Start(key); // with the list that came with the game
    }
    loadpack_start(cookieName, list, handler(this, &ResPack::onListDone));
}

void ResPack::onListDone()
{
    if (key == PlatformAPI::RES_BASE)
        Start(PlatformAPI::RES_MISSION);
}

void ResPack::loadpack_start(const std::string& cookieName, const Value& list, const Handler<>& callBack)
{
    // While a run exists, another list is turned away and its callback isn't called.
    if (!list || loadpack_varobj)
        return;
    loadpack_varobj = std::make_unique<Run>(cookieName, list["downpackarr"], callBack);
    loadNext();
}

void ResPack::loadpack_stop() { disposeloadpackFun(); }

void ResPack::disposeloadpackFun()
{
    // The timer must not outlive the run, as loadNext uses loadpack_varobj without a test.
    app().clock.stop(handler(this, &ResPack::loadNext));
    if (loadpack_varobj && loadpack_varobj->loader)
        loadpack_varobj->loader->cancel();
    loadpack_varobj = nullptr;
}

void ResPack::clearpack_cookie()
{
    if (loadpack_varobj)
        savedPacks().clear();
}

Value ResPack::savedPacks() const
{
    return Cookie::getInstance().rootCookie["loadpackcookieObj"][loadpack_varobj->downpackName];
}

void ResPack::loadNext()
{
    auto& run = *loadpack_varobj;
    // The index starts at -1, so the first step reaches pack 0. After a failure the same step
    // moves past the failed pack, which stays unremembered.
    while (++run.packFlag < static_cast<int>(run.packs.size())) {
        const auto saved = savedPacks()[run.pack()["name"]];
        // The size serves as the version: a pack saved with 500 and listed with 520 or 480 is
        // loaded again.
        if (!saved || saved["size"] != run.pack()["size"]) {
            load(run.pack()["url"].toText());
            return;
        }
    }
    // Copied because the run that holds it is about to be destroyed. The run goes first, as
    // loadpack_start would otherwise refuse a list that the callback starts.
    const auto callBack = run.callBack;
    disposeloadpackFun();
    attempt(callBack);
}

void ResPack::load(const std::string& url)
{
    auto& loader = loadpack_varobj->loader;
    // After a timeout the previous transfer may still be running, and its late events would
    // disturb the new pack.
    if (loader)
        loader->cancel();
    const auto random = Value(app().random.fraction()).toText(); // so that no cache answers
    // "a.pack" becomes "a.pack?ram=0.37", and "a.pack?v=2" becomes "a.pack?v=2&ram=0.37".
    loader
        = Http::getInstance().send({ .url = url + (url.find('?') == std::string::npos ? "?ram=" : "&ram=") + random });
    loader->onProgress.add(handler(this, &ResPack::onProgress));
    loader->onDone.add(handler(this, &ResPack::onLoaded));
    loader->onFail.add(handler(this, &ResPack::loadNext));
    // Limits only the wait for the first byte. onProgress stops the timer then, so a slow download
    // isn't cut off.
    app().clock.after(longestPackSilence, handler(this, &ResPack::loadNext));
}

void ResPack::onProgress()
{
    if (loadpack_varobj->loader->received > 0)
        app().clock.stop(handler(this, &ResPack::loadNext));
}

void ResPack::onLoaded()
{
    app().clock.stop(handler(this, &ResPack::loadNext));
    const auto pack = loadpack_varobj->pack();
    ByteArray content(std::move(loadpack_varobj->loader->body));
    attempt([&] {
        if (savePack(pack, content))
            remember(pack);
    });
    content.clear();
    loadNext();
}

void ResPack::remember(const Value& pack)
{
    auto& cookie = Cookie::getInstance();
    // Both levels of records must exist before savedPacks() can take an entry.
    if (!cookie.rootCookie["loadpackcookieObj"].isRecord())
        cookie.rootCookie.set("loadpackcookieObj", record());
    const auto lists = cookie.rootCookie["loadpackcookieObj"];
    if (!lists[loadpack_varobj->downpackName].isRecord())
        lists.set(loadpack_varobj->downpackName, record());
    savedPacks().set(pack["name"], record({ { "name", pack["name"] }, { "size", pack["size"] } }));
    // Written after each pack, so that the finished ones needn't be loaded again if the game ends
    // during the run.
    cookie.FlushCookie();
}

}
