// The game's servers on this machine: servers [--test]
// They end with their input. A test gets ports of its own and the side door, and reads the address on the output.

#include "ChatServer.h"
#include "GameServer.h"

#include "runtime/core/Error.h"
#include "runtime/data/Json.h"
#include "runtime/files/Files.h"

#include <iostream>
#include <thread>

using namespace sandbox;

namespace {

constexpr int usualPort = 8180; // where the edition's settings lead

void serve(bool forTests)
{
    const auto edition = readJson(Files::readWhole("resources/cfg/edition.json").value_or(""));
    World world("sandbox/world");
    ChatServer chat;
    world.chatPort = chat.port();
    GameServer game(world, edition, forTests);
    world.address = "http://127.0.0.1:" + std::to_string(game.bind(forTests ? 0 : usualPort)) + "/";
    std::cout << world.address << std::endl;

    std::thread([&] { chat.run(); }).detach();
    std::thread([&] { game.run(); }).detach();
    while (std::cin.ignore(1 << 10)) { }
    std::quick_exit(0); // nothing here outlives the run
}

}

int main(int count, char** arguments)
{
    try {
        serve(count > 1 && std::string_view(arguments[1]) == "--test");
    } catch (const std::exception& error) {
        std::cerr << "The sandbox can't start: " << error.what() << std::endl;
        return 1;
    }
}
