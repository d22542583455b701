#pragma once

#include "services/ChatFrame.h"

#include <functional>
#include <list>

namespace sandbox {

/** A chat server with world, guild and private messages for all clients that have logged in. */
class ChatServer {
public:
    using GuildFinder = std::function<std::optional<std::string>(const std::string& uid)>;

    /** Port 0 picks a free port. If `findGuild` doesn't know a guest, the guild named in the guest's login is used. */
    ChatServer(int port, GuildFinder findGuild);
    int port() const;
    void run();

private:
    struct Guest {
        int socket;
        bool hasPassedGateway = false;
        std::string greeting = {}; // the gateway header before the first frame
        game::ChatFrameReader reader = {};
        std::string uid = {}; // empty until the login
        std::string name = {};
        std::string group = {};
        int vipLevel = 0;
        bool hasLeft = false;
    };

    void accept();
    void read(Guest& guest);
    void take(Guest& guest, std::string_view bytes);
    void answer(Guest& guest, const game::ChatFrame& frame);
    void logIn(Guest& guest, const std::vector<std::string>& texts);
    void talk(Guest& guest, const std::string& text);
    void talkToGuild(Guest& guest, const std::string& text);
    void whisper(Guest& guest, const std::string& target, const std::string& text);

    void send(Guest& guest, int code, const std::string& payload, int id = 0);
    void sendResult(Guest& guest, int code, int result);

    std::string guildOf(const Guest& guest) const { return findGuild(guest.uid).value_or(guest.group); }

    const GuildFinder findGuild;
    const int listener;
    std::list<Guest> guests;
};

}
