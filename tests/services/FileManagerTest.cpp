/*
 * Writes and reads small files in temporary folders and checks what the file service answers. A
 * request has two outcomes: its return value says whether it was accepted, and one of two
 * call-backs later tells of the content or of a missing file. Reader turns those call-backs into
 * one text, so a single comparison checks paths, contents and order together. The fixture holds
 * the reader that both handlers point to.
 */
#include "services/FileManager.h"
#include "runtime/files/Files.h"
#include "support/TemporaryFolders.h"

#include <gtest/gtest.h>

using namespace game;

namespace {

using Files::Folder;

class Reader final : public Object {
public:
    void onFile(const std::string& path, const Ref<ByteArray>& bytes)
    {
        // A write answers with the caller's own object, its position still at 5, while a read
        // answers with a new one that starts at 0. The same content is therefore expected at two
        // different positions.
        EXPECT_EQ(bytes->position, bytes == written ? 5u : 0u);
        heard += path + ':' + bytes->bytes + ' ';
    }
    void onMissing(const std::string& path) { heard += path + " missing "; }
    // Asks for a write and a read from inside an answer, then throws. The text added before the
    // throw must come first, so nested answers have to wait until the running handler has ended,
    // and its error must neither drop them nor reach the caller.
    void copy(const std::string&, const Ref<ByteArray>& bytes)
    {
        EXPECT_TRUE(FileManager::getInstance().writeFile("copy", handler(this, &Reader::onFile), {}, bytes));
        EXPECT_TRUE(FileManager::getInstance().readFile("copy", handler(this, &Reader::onFile)));
        heard += "first the answer ends ";
        throw Error("a fault of the reader");
    }

    std::string heard;
    Ref<ByteArray> written;
};

class FileManagerTest : public testing::Test {
protected:
    App app { 1 };
    TemporaryFolders folders;
    FileManager& files = FileManager::getInstance();
    Ref<Reader> reader = make<Reader>();
    FileItem::Success onFile = handler(reader.get(), &Reader::onFile);
    FileItem::Failure onMissing = handler(reader.get(), &Reader::onMissing);
};

TEST_F(FileManagerTest, answersWithinTheCallInTheOrderAsked)
{
    const auto bytes = reader->written = make<ByteArray>("whole text");
    // The position must not shorten the file: all ten characters are written, not just those after
    // the fifth.
    bytes->position = 5;
    EXPECT_TRUE(files.writeFile("res/cfg/a.cfg", onFile, onMissing, make<ByteArray>("something much longer")));
    // Shorter than the first content, so the read below would show a leftover tail if the file
    // weren't replaced whole.
    EXPECT_TRUE(files.writeFile("res/cfg/a.cfg", onFile, onMissing, bytes));
    EXPECT_TRUE(files.readFile("nothing", onFile, onMissing));
    EXPECT_TRUE(files.readFile("res/cfg/a.cfg", onFile, onMissing));
    EXPECT_EQ(std::exchange(reader->heard, ""),
        "res/cfg/a.cfg:something much longer res/cfg/a.cfg:whole text nothing missing res/cfg/a.cfg:whole text ");

    files.readFile("res/cfg/a.cfg", handler(reader.get(), &Reader::copy));
    EXPECT_EQ(reader->heard, "first the answer ends copy:whole text copy:whole text ");
}

TEST_F(FileManagerTest, findsFilesByDirectoryAndByAddress)
{
    files.writeFile("res/a", {}, {}, make<ByteArray>("x"));
    // A write that names no directory lands in the storage directory, which is why the path is
    // built from there.
    const auto path = files.GetFilePath(FileItem::applicationStorageDirectory) + "/res/a";
    EXPECT_TRUE(files.IsExists(path));
    EXPECT_TRUE(files.IsExists("file://" + path));
    EXPECT_TRUE(files.IsExists("res/a", FileItem::applicationStorageDirectory));
    EXPECT_TRUE(files.IsExists("res/cfg/LanguageInfo.cfg", FileItem::applicationDirectory));
    EXPECT_FALSE(files.IsExists("res/a", FileItem::documentsDirectory));
    EXPECT_FALSE(files.IsExists("res/a", "elsewhere"));
    EXPECT_FALSE(files.IsExists(""));
    EXPECT_EQ(files.GetFilePath("elsewhere"), "");
}

TEST_F(FileManagerTest, refusesWhatCantBeDone)
{
    // Refused requests return false and call neither handler, so nothing is heard. The two further
    // down fail differently: a path that leaves the folder and a write into the application's own
    // directory are reported through onMissing.
    EXPECT_FALSE(files.readFile("", onFile, onMissing));
    EXPECT_FALSE(files.writeFile("", onFile, onMissing, make<ByteArray>("x")));
    EXPECT_FALSE(files.writeFile("a", onFile, onMissing));
    EXPECT_EQ(reader->heard, "");
    files.writeFile("../a", onFile, onMissing, make<ByteArray>("x"));
    files.writeFile("a", onFile, onMissing, make<ByteArray>("x"), FileItem::applicationDirectory);
    EXPECT_EQ(reader->heard, "../a missing a missing ");
    EXPECT_THROW(FileManager(), Error);

    // Without a storage place even the application directory counts as unavailable.
    Files::setPlace(Folder::storage, ""); // a platform without files
    EXPECT_FALSE(files.isSupported());
    EXPECT_FALSE(files.IsExists("res/cfg/LanguageInfo.cfg", FileItem::applicationDirectory));
    EXPECT_EQ(files.GetFilePath(FileItem::applicationDirectory), "");
    EXPECT_FALSE(files.readFile("a", onFile, onMissing));
    EXPECT_FALSE(files.writeFile("a", onFile, onMissing, make<ByteArray>("x")));
}

}
