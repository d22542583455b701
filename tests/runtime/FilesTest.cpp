/*
 * Checks how files and secrets are kept in folders made anew for each test. Files reads, writes,
 * lists and removes by a folder and a path within it; Credentials stores its secrets through a
 * file and a key file in the storage folder. The tests look at both sides: what the calls return,
 * and what is then found on the disk. Some damage files, or let a thread or several processes work
 * on the same names at once.
 */
#include "runtime/files/Credentials.h"
#include "support/TemporaryFolders.h"

#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

#include <atomic>
#include <thread>

using namespace rt;
using namespace game;
using Files::Folder;

namespace {

class FilesTest : public testing::Test {
protected:
    std::filesystem::path storage() { return Files::place(Folder::storage); }

    TemporaryFolders folders;
};

TEST_F(FilesTest, keepsWholeFilesByPath)
{
    // The length is given because the content holds a zero byte, at which a plain C string would
    // end.
    const std::string content("a\0b\xFF", 4);
    EXPECT_FALSE(Files::exists(Folder::storage, "res/a"));
    EXPECT_FALSE(Files::read(Folder::storage, "res/a"));
    // The longer text comes first, so a tail left behind by the shorter one would show.
    EXPECT_TRUE(Files::write(Folder::storage, "res/a", "something longer"));
    EXPECT_TRUE(Files::write(Folder::storage, "res/a", content));
    // Empty parts and dots are dropped from the path, so this is res/b. Its empty content differs
    // from a missing file, which reads as no value.
    EXPECT_TRUE(Files::write(Folder::storage, "res//./b", ""));
    EXPECT_EQ(Files::read(Folder::storage, "res/a"), content);
    EXPECT_EQ(Files::read(Folder::storage, "res/b"), "");
    EXPECT_EQ(Files::list(Folder::storage, "res"), std::vector<std::string>({ "a", "b" }));
    EXPECT_TRUE(Files::remove(Folder::storage, "res/a"));
    EXPECT_FALSE(Files::exists(Folder::storage, "res/a"));
}

TEST_F(FilesTest, losesNothingWhenAWriteFails)
{
    Files::write(Folder::storage, "full/file", "old");
    // A folder can't be replaced by a file, and the next path needs a folder where a file is. The
    // listing afterwards also shows that no partial file stays behind.
    EXPECT_FALSE(Files::write(Folder::storage, "full", "new"));
    EXPECT_FALSE(Files::write(Folder::storage, "full/file/below", "new"));
    EXPECT_EQ(Files::read(Folder::storage, "full/file"), "old");
    EXPECT_EQ(Files::list(Folder::storage, ""), std::vector<std::string>({ "full" }));
    EXPECT_FALSE(Files::write(Folder::application, "new", "delivered files stay as they are"));
}

TEST_F(FilesTest, readsAWholeFileOrNoneWhileOthersReplaceIt)
{
    // The two contents differ in letter and length, so a mixed or shortened one equals neither.
    const std::string versions[] { std::string(100, 'a'), std::string(70000, 'b') };
    for (const auto& version : versions)
        Files::write(Folder::storage, version.substr(0, 1), version);
    std::atomic<bool> isDone = false;
    // Makes the file appear whole, by renaming a link, and vanish again, over and over. The rename
    // also frees the name "next" for the following round.
    std::thread other([&] {
        while (!isDone)
            for (const auto* version : { "a", "b" }) {
                std::filesystem::create_hard_link(storage() / version, storage() / "next");
                std::filesystem::rename(storage() / "next", storage() / "file");
                std::filesystem::remove(storage() / "file");
            }
    });
    for (int times = 0; times < 3000; ++times) {
        std::optional<std::string> content;
        EXPECT_NO_THROW(content = Files::read(Folder::storage, "file"));
        EXPECT_TRUE(!content || content == versions[0] || content == versions[1]);
    }
    isDone = true;
    // The thread uses local variables by reference, so it has to end before they do.
    other.join();
}

TEST_F(FilesTest, staysInItsFolders)
{
    Files::write(Folder::cache, "secret", "x");
    // Besides plain ways up, these include an absolute path, one with a zero byte after which C
    // functions would see only "a", and "a/../b", which is refused although it would end up inside
    // the folder.
    const std::vector<std::string> paths { "../cache/secret", "a/../../cache/secret", "/../cache/secret",
        Files::place(Folder::cache) + "/secret", "./../cache/secret", std::string("a\0/../../cache/secret", 21), "..",
        "../storage-other", "a/../b" };
    for (const auto& path : paths) {
        EXPECT_FALSE(Files::exists(Folder::storage, path)) << path;
        EXPECT_FALSE(Files::read(Folder::storage, path)) << path;
        EXPECT_FALSE(Files::write(Folder::storage, path, "y")) << path;
        EXPECT_FALSE(Files::remove(Folder::storage, path)) << path;
        EXPECT_TRUE(Files::list(Folder::storage, path).empty()) << path;
    }
    // The content is unchanged, so no write or removal has reached the other folder.
    EXPECT_EQ(Files::read(Folder::cache, "secret"), "x");
}

TEST_F(FilesTest, keepsSecretsForNobodyElseToRead)
{
    EXPECT_EQ(Credentials::read("lord@example.com"), "");
    EXPECT_TRUE(Credentials::save("lord@example.com", "open sesame"));
    EXPECT_TRUE(Credentials::save("other", "密码"));
    EXPECT_EQ(Credentials::read("lord@example.com"), "open sesame");
    EXPECT_EQ(Credentials::read("other"), "密码");

    // Goes through whatever files were made, whatever their names. Neither a secret nor the name
    // it is kept under may be readable there, and only the owner has access.
    for (const auto& name : Files::list(Folder::storage, "")) {
        const auto content = *Files::read(Folder::storage, name);
        EXPECT_EQ(content.find("sesame"), std::string::npos);
        EXPECT_EQ(content.find("lord"), std::string::npos);
        EXPECT_EQ(std::filesystem::status(storage() / name).permissions(), std::filesystem::perms(0600)) << name;
    }

    EXPECT_TRUE(Credentials::remove("other"));
    EXPECT_EQ(Credentials::read("other"), "");
    EXPECT_EQ(Credentials::read("lord@example.com"), "open sesame");
}

TEST_F(FilesTest, givesGamesThatStartTogetherTheSameSecret)
{
    for (int times = 0; times < 50; ++times) {
        int found[2];
        ASSERT_EQ(pipe(found), 0);
        // Each child offers its own digit as the secret. The first to save it wins and the others
        // must get that one: if 2 wins, the pipe holds "222".
        for (const char game : { '1', '2', '3' })
            if (fork() == 0) {
                std::optional<std::string> secret;
                for (int tries = 0; tries < 500 && !secret; ++tries) // a busy disk may keep a game waiting for too long
                    secret = Credentials::findOrSave("device", { &game, 1 });
                // A child leaves by _exit, so it doesn't run the destructors and exit handlers of
                // the test process it was copied from. Without a secret it writes "-", which
                // matches no digit.
                _exit(write(found[1], secret.value_or("-").data(), 1) != 1);
            }
        // Waits until no child is left; their three bytes stay in the pipe until they are read.
        while (wait(nullptr) > 0) { }
        char secrets[3] {};
        EXPECT_EQ(read(found[0], secrets, 3), 3);
        EXPECT_EQ(std::string(secrets, 3), std::string(3, Credentials::read("device")[0]));
        close(found[0]);
        close(found[1]);
        // Without the stored secret, the next round is a race again.
        std::filesystem::remove_all(storage());
    }
}

TEST_F(FilesTest, clearsAwayWhatKilledWritesHaveLeft)
{
    // A leftover's name ends with the number of the process that was writing it. The parent
    // process still runs, so its file must stay, while no process has the number 2000000000.
    const auto running = ".part-" + std::to_string(getppid());
    for (const auto& name : { std::string(".part-2000000000"), running, std::string("whole") })
        Files::write(Folder::storage, "res/" + name, "x");
    Files::removeLeftovers(Folder::storage);
    EXPECT_EQ(Files::list(Folder::storage, "res"), std::vector<std::string>({ running, "whole" }));
}

TEST_F(FilesTest, keepsSecretsWhoseKeyIsDamaged)
{
    // The second round finds the first name taken and has to use the next one, without overwriting
    // what was set aside before.
    for (const auto* aside : { "credentials.damaged", "credentials.damaged2" }) {
        Credentials::save("lord", "sesame");
        const auto content = Files::read(Folder::storage, "credentials");
        Files::write(Folder::storage, "credentials.key", "");
        EXPECT_TRUE(Credentials::save("other", "anew"));
        EXPECT_EQ(Files::read(Folder::storage, aside), content);
    }
}

TEST_F(FilesTest, opensNoSecretsThatWereChanged)
{
    Credentials::save("lord", "sesame");
    const auto key = Files::read(Folder::storage, "credentials.key");
    auto content = *Files::read(Folder::storage, "credentials");
    // Flipping a single bit is enough for the whole content to be refused.
    content.back() ^= 1;
    Files::write(Folder::storage, "credentials", content);
    EXPECT_EQ(Credentials::read("lord"), "");
    // Saving sets both the content and its key aside and starts anew, as the old content can't be
    // opened without its own key.
    EXPECT_TRUE(Credentials::save("lord", "anew"));
    EXPECT_EQ(Files::read(Folder::storage, "credentials.damaged"), content);
    EXPECT_EQ(Files::read(Folder::storage, "credentials.key.damaged"), key);
    EXPECT_EQ(Credentials::read("lord"), "anew");
}

}
