/*
 * Lets several stores, in one process and in several, save to the same file and checks that none
 * loses what another has saved. A save is a three-way merge: the store compares the new record
 * with the one it last knew and applies just the differences to what the file now holds. Saving
 * needs a lock on the storage folder, so the later tests use child processes that are killed or
 * stopped while they take part.
 */
#include "services/LocalStore.h"
#include "runtime/core/App.h"
#include "runtime/data/Json.h"
#include "runtime/files/Credentials.h"
#include "runtime/files/FolderLock.h"
#include "support/TemporaryFolders.h"

#include <gtest/gtest.h>
#include <sys/wait.h>

#include <chrono>
#include <csignal>
#include <set>

using namespace game;

namespace {

class LocalStoreTest : public testing::Test {
protected:
    App app { 1 };
    TemporaryFolders folders;
};

TEST_F(LocalStoreTest, keepsWhatAnotherGameHasSaved)
{
    // "here" is saved after "there", both starting from "before". Additions of both sides stay,
    // and where both changed one field the later save wins: x becomes 2, while y, changed only
    // there, becomes 3. A removal here wins over a change there, but a user changed here survives
    // its removal there. The same uid with another serverid is another user, and a plain list such
    // as "recent" is taken whole.
    const struct {
        const char *before, *here, *there, *after;
    } cases[] {
        { R"({"last":"a","user":[{"uid":"a"}]})", R"({"last":"b","user":[{"uid":"b"},{"uid":"a"}]})",
            R"({"last":"a","user":[{"uid":"a"},{"uid":"c"}]})",
            R"({"last":"b","user":[{"uid":"b"},{"uid":"a"},{"uid":"c"}]})" },
        { R"({"user":[{"uid":"a"},{"uid":"a","serverid":2},{"account":"x"}]})", R"({"user":[{"uid":"a"}]})",
            R"({"user":[{"uid":"a","serverid":2},{"account":"x","hideVIP":1},{"uid":"a"}]})",
            R"({"user":[{"uid":"a"}]})" },
        { R"({"user":[{"uid":"a","x":1,"y":1,"seen":{"one":1}}]})",
            R"({"user":[{"uid":"a","x":2,"y":1,"seen":{"one":1,"two":1}}]})",
            R"({"user":[{"uid":"a","x":3,"y":3,"seen":{"three":1}}]})",
            R"({"user":[{"uid":"a","x":2,"y":3,"seen":{"two":1,"three":1}}]})" },
        { R"({"user":[{"uid":"a","x":1},{"uid":"b"}]})", R"({"user":[{"uid":"a","x":2},{"uid":"b"}]})",
            R"({"user":[]})", R"({"user":[{"uid":"a","x":2}]})" },
        { R"({"user":[{"uid":"a"}]})", R"({"user":[{"uid":"a","x":1}]})", R"({"user":[{"uid":"a","account":"n"}]})",
            R"({"user":[{"uid":"a","x":1,"account":"n"}]})" },
        { R"({"recent":["a"],"sound":{"on":true}})", R"({"recent":["a","b"],"sound":{"on":true}})",
            R"({"recent":["a","c"],"sound":{"on":false}})", R"({"recent":["a","b"],"sound":{"on":false}})" },
    };
    for (const auto& [before, here, there, after] : cases) {
        LocalStore own("store"), other("store");
        own.open();
        EXPECT_TRUE(own.save(readJson(before)));
        // Opened before the two saves below, so that both stores start from the same record.
        other.open();
        EXPECT_TRUE(other.save(readJson(there)));
        EXPECT_TRUE(own.save(readJson(here)));
        EXPECT_EQ(writeJson(LocalStore("store").open().record), after);
        // Repeating a save must change nothing. A store therefore has to remember the record it
        // was given, not the merged one: otherwise the account "c", which "here" doesn't have,
        // would look removed in the first case.
        EXPECT_TRUE(other.save(readJson(there))); // has nothing new
        EXPECT_TRUE(own.save(readJson(here)));
        EXPECT_EQ(writeJson(LocalStore("store").open().record), after);
        // The next case must not merge with this one's file.
        Files::remove(Files::Folder::storage, "store");
    }
}

TEST_F(LocalStoreTest, losesNoAccountWhileGamesSaveTogetherAndAreKilled)
{
    constexpr int accountsOfEach = 25;
    int saved[2];
    ASSERT_EQ(pipe(saved), 0);
    pid_t game = 0;
    // The starting characters lie far enough apart that 25 successive uids of one game don't meet
    // those of another.
    for (const char first : { 'A', 'a', '\x80', '\xC0' })
        if (game = fork(); game == 0) {
            LocalStore store("store");
            const auto users = store.open().record["user"].otherwise(list());
            const auto saves = [&] {
                for (int tries = 0; tries < 500; ++tries) // a busy machine may keep a game waiting for too long
                    if (store.save(record({ { "user", users } })))
                        return true;
                return false;
            };
            for (char uid = first; uid < first + accountsOfEach; ++uid) {
                users.push(record({ { "uid", int(uid) } }));
                // A uid is reported only after its save succeeded, so the parent may demand each
                // one it reads.
                if (!saves() || write(saved[1], &uid, 1) != 1)
                    break;
            }
            // Leaves without running destructors, which could otherwise clear away the folders the
            // others still use.
            _exit(0);
        }
    // The read below ends only when no writing end is open, and the parent's own copy counts too.
    close(saved[1]);
    std::string uids;
    for (char uid; read(saved[0], &uid, 1) == 1; uids += uid)
        if (uids.size() == accountsOfEach)
            kill(game, SIGKILL);
    close(saved[0]);
    while (wait(nullptr) > 0) { }

    EXPECT_GE(uids.size(), 3u * accountsOfEach);
    std::set<int> stored;
    for (const auto& user : LocalStore("store").open().record["user"].items())
        stored.insert(user["uid"].toInt());
    // Checked in one direction only: the killed game may have saved an account without reporting
    // it.
    for (const char uid : uids)
        EXPECT_TRUE(stored.contains(uid)) << int(uid);
}

TEST_F(LocalStoreTest, waitsOnlyOnceForAStoppedGame)
{
    LocalStore store("store");
    store.open();
    EXPECT_TRUE(store.save(record({ { "last", "a" } })));
    const auto game = fork();
    if (game == 0) {
        const FolderLock lock(Files::Folder::storage);
        raise(SIGSTOP);
    }
    // Waits until the child has stopped, and so until it holds the lock.
    waitpid(game, nullptr, WUNTRACED);
    const auto start = std::chrono::steady_clock::now();
    for (int times = 0; times < 20; ++times) {
        // These forty attempts fit into the time limit only if the later ones give up without the
        // full wait. Both calls fail because they need the same folder's lock.
        EXPECT_FALSE(store.save(record({ { "last", "b" } })));
        EXPECT_FALSE(Credentials::findOrSave("device", "new"));
    }
    EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(10));
    EXPECT_EQ(LocalStore("store").open().record["last"], "a");
    // The system frees a dead process's lock, so the store must recover and save again.
    kill(game, SIGKILL);
    waitpid(game, nullptr, 0);
    EXPECT_TRUE(store.save(record({ { "last", "b" } })));
    EXPECT_EQ(LocalStore("store").open().record["last"], "b");
}

}
