// The game's servers on this machine: servers [--test CLOCK [STORAGE]]
// They run until their standard input is closed. With --test they pick free ports, print their address, and accept the
// tests' commands (see GameServer.h). CLOCK is the descriptor of an open file that holds the test's time. A test's
// world is saved only if a STORAGE folder is given.

#include "ChatServer.h"
#include "GameServer.h"

#include "runtime/core/Error.h"
#include "runtime/data/Json.h"
#include "runtime/files/File.h"
#include "runtime/files/Files.h"

#include <fcntl.h>
#include <poll.h>
#include <sys/file.h>
#include <sys/mman.h>
#include <unistd.h>

#include <filesystem>
#include <iostream>
#include <thread>

using namespace sandbox;

namespace {

constexpr int usualPort = 8180; // the port in the delivered settings
constexpr int usualChatPort = 8181;
constexpr auto keptIn = "sandbox"; // in the player's data folder

void followClockIn(int file)
{
    const auto* clock = mmap(nullptr, sizeof(std::atomic<double>), PROT_READ, MAP_SHARED, file, 0);
    if (clock == MAP_FAILED)
        throw Error("the test's clock can't be read");
    followClock(*static_cast<const std::atomic<double>*>(clock));
}

/** Only one program may change the saved world. The lock lasts as long as the process. */
void waitUntilOthersEnd()
{
    const auto folder = Files::place(Files::Folder::storage) + '/' + keptIn;
    std::error_code error;
    std::filesystem::create_directories(folder, error);
    const int place = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    const auto isTaken = [&] { return flock(place, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK; };
    if (!isTaken())
        return;
    std::cerr << "Another game's servers are running. They serve this game, too, and its own take over when they end."
              << std::endl;
    constexpr int pause = 200; // milliseconds
    pollfd input { STDIN_FILENO, POLLIN, 0 };
    while (isTaken())
        if (char letter; poll(&input, 1, pause) > 0 && read(STDIN_FILENO, &letter, 1) <= 0)
            std::quick_exit(0); // its end has come
}

void serve(const std::vector<std::string>& arguments)
{
    const bool forTests = arguments.size() >= 2 && arguments[0] == "--test", hasStorage = arguments.size() == 3;
    if (!forTests && !arguments.empty())
        throw Error("usage: servers [--test CLOCK [STORAGE]]");
    if (forTests)
        followClockIn(std::stoi(arguments[1]));
    if (hasStorage)
        Files::setPlace(Files::Folder::storage, arguments[2]);
    if (!forTests || hasStorage)
        waitUntilOthersEnd();
    Replies::check();

    const auto edition = readJson(readFile("resources/cfg/edition.json"));
    World world("sandbox/world", !forTests || hasStorage ? keptIn : "", forTests ? 1 : std::random_device()());
    GameServer game(world, edition, forTests);
    ChatServer chat(forTests ? 0 : usualChatPort, [&](const std::string& uid) { return game.guildOf(uid); });
    world.chatPort = chat.port();
    world.address = "http://127.0.0.1:" + std::to_string(game.bind(forTests ? 0 : usualPort)) + "/";
    std::cout << world.address << std::endl;

    std::thread([&] { chat.run(); }).detach();
    std::thread([&] { game.run(); }).detach();
    while (std::cin.ignore(1 << 10)) { }
    std::quick_exit(0); // each request has saved its changes
}

}

int main(int count, char** arguments)
{
    try {
        serve({ arguments + 1, arguments + count });
    } catch (const Refusal& refusal) {
        std::cerr << "The sandbox can't start: its sample world is refused with " << refusal.text << std::endl;
        return 1;
    } catch (const std::exception& error) {
        std::cerr << "The sandbox can't start: " << error.what() << std::endl;
        return 1;
    }
}
