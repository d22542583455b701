/*
 * The tests run the pack loader against a test server and a temporary storage folder. Each one
 * writes lists of packs to storage, lets run() work through both lists and looks at two things:
 * the names the server was asked for and the files that arrived. A second run() shows which packs
 * count as loaded, since those aren't asked for again. What is loaded is remembered through the
 * cookie, so the fixture initialises it before the first run.
 */
#include "services/ResPack.h"
#include "Mutation.h"
#include "runtime/core/Log.h"
#include "runtime/files/Files.h"
#include "services/Cookie.h"
#include "support/TemporaryFolders.h"
#include "support/TestServer.h"
#include "support/Waiting.h"

#include <gtest/gtest.h>

using namespace game;

namespace {

using Files::Folder;

/** The content prefixed by its length, as in a pack. */
std::string packed(const std::string& content)
{
    // The length counts its own four bytes: "fighter" has 7 letters, so 11 is written before it.
    ByteArray pack;
    pack.writeInt(static_cast<int>(content.size()) + 4);
    pack.writeBytes(content);
    return pack.bytes;
}

// Gives the bytes of both the list files and the entries inside a pack; for the latter the result
// still has to go through packed().
std::string serialised(const Value& value)
{
    ByteArray bytes;
    bytes.writeObject(value);
    return bytes.bytes;
}

// One file inside a pack. Only "zlib" as the last argument marks the content as compressed; the
// content itself must already be in that state, as nothing is compressed here.
Value entry(const char* path, const char* name, const Ref<ByteArray>& content, const char* zip = "")
{
    return record({ { "path", path }, { "name", name }, { "bytearray", content }, { "zip", zip } });
}

class ResPackTest : public testing::Test {
protected:
    // The members exist before this body runs, so the cookie is initialised with the temporary
    // folders in place. With the long patience a step of the app waits for the server's replies,
    // which lets run() look at the results right after it.
    ResPackTest()
    {
        app.outside.patience = longestWait;
        Cookie::getInstance().init();
    }

    // Makes the server answer under this name and returns the line for the list. With an empty
    // path the content is taken as a list of entries, otherwise it is saved as one file at that
    // path. A second call with the same name changes what the server answers, even if the returned
    // record is dropped.
    Value pack(const char* name, int size, const std::string& content, const char* path = "")
    {
        server.answer(name, content);
        return record({ { "name", name }, { "size", size }, { "url", server.address(name) }, { "dsavepath", path } });
    }
    // Storage is the place for downloaded files, so a list written here is used before one in the
    // application folder.
    void saveList(const char* file, std::vector<Value> packs)
    {
        Files::write(
            Folder::storage, std::string("res/cfg/") + file, serialised(record({ { "downpackarr", list(packs) } })));
    }
    /** The packs that are asked for in one run of both lists. */
    std::vector<std::string> run()
    {
        // The server's list grows through the whole test, so only the names behind this count
        // belong to the run.
        const auto before = server.asked().size();
        packs.Start("base");
        packs.Start("base");
        app.step(10);
        // One copy supplies both iterators below; they have to come from the same container.
        const auto asked = server.asked();
        return { asked.begin() + before, asked.end() };
    }
    // An absent file reads as "missing", which keeps it apart from an empty one.
    std::string saved(const char* path) { return Files::read(Folder::storage, path).value_or("missing"); }

    using Names = std::vector<std::string>;

    App app { 1 };
    TemporaryFolders folders;
    TestServer server;
    ResPack& packs = ResPack::getInstance();
};

// Covers the normal course: entries are unpacked, whole packs are saved, a second run asks for
// nothing, and a changed size makes one pack new again.
TEST_F(ResPackTest, savesEachPackOnceInEachVersion)
{
    const auto compressed = make<ByteArray>("compressed text");
    compressed->compress();
    const auto picture = make<ByteArray>("picture");
    // The leading slash makes no difference: this entry lands in the same folder as the
    // "res/tool/" one below. Its double in the list does no harm either.
    const auto twice = entry("/res/tool/", "5.jpg", picture);
    // The last entry claims to be compressed but isn't; its bytes are then saved as they are. It
    // also shows that the name may contain the folder while the path is empty.
    const auto entries = list({ twice, twice, entry("res/tool/", "6.jpg", picture),
        entry("res/", "text", compressed, "zlib"), entry("", "res/odd", make<ByteArray>("not zlib"), "zlib") });
    // A pack with a path of its own is saved together with its length, so the file is compared
    // with all 11 bytes and not just with "fighter".
    const auto raw = packed("fighter");
    const auto files = pack("files", 1, packed(serialised(entries))), fighter = pack("fighter", 2, raw, "/res/a/b.kmf");
    saveList("androidpackNew.cfg", { files, fighter });
    saveList("mission.cfg", { pack("mission", 3, packed("m"), "res/m") });

    EXPECT_EQ(run(), Names({ "files", "fighter", "mission" }));
    EXPECT_EQ(saved("res/tool/5.jpg"), "picture");
    EXPECT_EQ(saved("res/tool/6.jpg"), "picture");
    EXPECT_EQ(saved("res/text"), "compressed text");
    EXPECT_EQ(saved("res/odd"), "not zlib");
    EXPECT_EQ(saved("res/a/b.kmf"), raw);
    EXPECT_EQ(run(), Names());
    // The size tells one version of a pack from another. Going from 2 to 4 makes only this pack
    // load again.
    fighter.set("size", 4);
    saveList("androidpackNew.cfg", { files, fighter });
    EXPECT_EQ(run(), Names({ "fighter" }));

    // Dropping the cookie in memory makes init() fetch the stored one, as after a restart. The
    // empty run shows that the record of loaded packs was stored too.
    Cookie::getInstance().rootCookie = nullptr;
    Cookie::getInstance().init();
    EXPECT_EQ(run(), Names());
}

// Each damaged pack is passed over without stopping the ones behind it, and is asked for again in
// the next run.
TEST_F(ResPackTest, savesNothingOfADamagedPackAndGoesOn)
{
    const auto good = entry("res/", "good", make<ByteArray>("x"));
    // The content has 16 letters, so the length says 20; "cut" gets only 19 bytes. "tiny" is
    // shorter than the length field itself, "text" has the right length but holds no entries, the
    // second entry of "half" has no content, and "gone" has no answer on the server.
    const auto whole = packed("too long by this");
    saveList("androidpackNew.cfg",
        {
            pack("cut", 1, whole.substr(0, whole.size() - 1), "res/cut"),
            pack("tiny", 1, "abc", "res/tiny"),
            pack("text", 1, packed("no entries")),
            pack("half", 1, packed(serialised(list({ good, record({ { "path", "" }, { "name", "half" } }) })))),
            record({ { "name", "gone" }, { "size", 1 }, { "url", server.address("gone") } }),
            pack("last", 1, packed("last"), "res/last"),
        });
    EXPECT_EQ(run(), Names({ "cut", "tiny", "text", "half", "gone", "last" }));
    // "good" is absent although it comes before the broken entry of "half": a pack is saved
    // completely or not at all.
    EXPECT_EQ(Files::list(Folder::storage, "res"), Names({ "cfg", "last" }));
    EXPECT_EQ(run(), Names({ "cut", "tiny", "text", "half", "gone" }));
}

// A pack may replace the list that named it. If the replacement can't be read, the application's
// list is used again, and the pack that brought it is loaded again until it brings a readable one.
TEST_F(ResPackTest, loadsADamagedListAgain)
{
    // The application folder is exchanged for an empty one, because this test needs a list there
    // too. The usual place is kept for the end.
    const auto usual = Files::place(Folder::application), application = makeTemporaryFolder("application");
    Files::setPlace(Folder::application, application);
    // The only entry of this pack is the list file itself, saved to storage, where it goes before
    // the application's list.
    const auto publish = [&](const std::string& content) {
        const auto file = entry("res/cfg/", "androidpackNew.cfg", make<ByteArray>(content));
        return pack("list", 1, packed(serialised(list({ file }))));
    };
    saveList("androidpackNew.cfg", { publish("damaged"), pack("large", 1, packed("x"), "res/large") });
    // Moves the list from storage to the application folder, so that the first run finds no
    // downloaded list.
    std::filesystem::rename(Files::place(Folder::storage) + "/res", application + "/res");

    EXPECT_EQ(run(), Names({ "list", "large" }));
    EXPECT_EQ(run(), Names({ "list" })) << "the others are loaded";
    const auto later = pack("later", 1, packed("x"), "res/later");
    // Only the server's answer changes. Name and size stay the same, so it is the damaged file in
    // storage that makes the next run ask for "list" again.
    publish(serialised(record({ { "downpackarr", list({ later }) } })));
    EXPECT_EQ(run(), Names({ "list" }));
    EXPECT_EQ(run(), Names({ "later" }));
    EXPECT_EQ(run(), Names());
    // Loaded packs aren't remembered across a change of list: falling back to the application's
    // list loads "large" again, and the list that comes with it then loads "later" again.
    Files::write(Folder::storage, "res/cfg/androidpackNew.cfg", "damaged on this device");
    EXPECT_EQ(run(), Names({ "list", "large" }));
    EXPECT_EQ(run(), Names({ "later" }));
    // The place is shared by all tests of the process, so it is set back before the folder goes.
    // EXPECT doesn't leave a test, so this is reached after a failed check as well.
    Files::setPlace(Folder::application, usual);
    std::filesystem::remove_all(application);
}

// Eight entries share one compressed content of 15 MiB zeros, so a small download would unpack to
// 120 MiB.
TEST_F(ResPackTest, writesNoMoreThanAPackCanHold)
{
    const auto zeros = make<ByteArray>(std::string(15 << 20, '\0'));
    zeros->compress();
    std::vector<Value> entries;
    for (const auto* name : { "a", "b", "c", "d", "e", "f", "g", "h" })
        entries.push_back(entry("res/", name, zeros, "zlib"));
    saveList("androidpackNew.cfg", { pack("bomb", 1, packed(serialised(list(entries)))) });
    run();
    // The count includes "cfg", so at most two of the eight files, 30 MiB, may have been written.
    EXPECT_LT(Files::list(Folder::storage, "res").size(), 4u);
    EXPECT_EQ(run(), Names({ "bomb" })) << "it doesn't count as loaded";
}

// Paths that climb out of the folder, in the path or in the name, and paths outside "res" are
// refused, for entries and for whole packs alike. The refused packs don't count as loaded.
TEST_F(ResPackTest, writesOnlyResources)
{
    const auto content = make<ByteArray>("x");
    saveList("androidpackNew.cfg",
        {
            pack("up", 1, packed(serialised(list({ entry("../", "up", content) })))),
            pack("over", 1, packed(serialised(list({ entry("res/", "../../over", content) })))),
            pack("top", 1, packed("x"), "//top"),
            pack("key", 1, packed("x"), "credentials.key"),
            pack("store", 1, packed(serialised(list({ entry("/", "kivgameqvd", content) })))),
        });
    run();
    EXPECT_EQ(Files::list(Folder::storage, ""), Names({ "res" }));
    EXPECT_EQ(run(), Names({ "up", "over", "top", "key", "store" }));
}

// The fixed seed gives the same 300 packs in each run. The damage is done before packed() adds the
// length, so the length is right and the damaged bytes get as far as the reading of entries.
TEST_F(ResPackTest, staysWholeWhateverAPackHolds)
{
    const auto compressed = make<ByteArray>("compressed text");
    compressed->compress();
    const auto good = serialised(
        list({ entry("res/tool/", "5.jpg", make<ByteArray>("picture")), entry("/res/", "text", compressed, "zlib") }));
    Random random(1);
    std::vector<Value> damagedPacks;
    for (int number = 0; number < 300; ++number)
        damagedPacks.push_back(pack(("p" + std::to_string(number)).c_str(), 1, packed(damaged({ good }, random))));
    saveList("androidpackNew.cfg", damagedPacks);
    // The level applies to the whole process, so it is set back after the run.
    Log::setLevel(Log::Level::off);
    EXPECT_EQ(run().size(), damagedPacks.size());
    Log::setLevel(Log::Level::info);

    // The storage folder must still be the only thing in its parent folder; a file that escaped by
    // "../" would make the count 2.
    const auto outside = std::filesystem::path(Files::place(Folder::storage)).parent_path();
    EXPECT_EQ(std::distance(std::filesystem::directory_iterator(outside), {}), 1);
}

// Packs load one after the other, so a silent server holds up "next" as well until the time is
// over.
TEST_F(ResPackTest, givesUpASilentServerAfterTenSeconds)
{
    saveList("androidpackNew.cfg",
        { pack("silent", 1, packed("x"), "res/silent"), pack("next", 1, packed("x"), "res/next") });
    server.hold("silent");
    // Without patience a step moves the clock but doesn't wait for the held reply. The steps below
    // reach 9900, before the limit, and then 10100, after it.
    app.outside.patience = 0;
    packs.Start("base");
    app.step(9900);
    EXPECT_EQ(saved("res/next"), "missing");
    app.step(200);
    // The clock has done its part; the reply for "next" still needs real time to arrive.
    ASSERT_TRUE(comes([&] { return saved("res/next") != "missing"; }));
    EXPECT_EQ(saved("res/silent"), "missing");
}

}
