#pragma once

#include "game.h"
#include "runtime/core/App.h"
#include "runtime/net/Mishaps.h"

namespace game {

/** While this exists, the replies to requests of one type are lost, though the server has carried them out. */
class LostReplies {
public:
    LostReplies()
    {
        single<Mishaps>().plan = [this](const HttpRequest& request) -> Mishap {
            for (const auto& [name, value] : request.fields)
                if (name == "type" && value == std::to_string(type))
                    return { .spoil = [](HttpTransfer& answer) { answer.status = 502; } };
                else if (name == "type" && value == std::to_string(lateType))
                    return { .delay = delay };
            return {};
        };
    }
    ~LostReplies() { single<Mishaps>().plan = {}; }

    int type = -1; // of the requests; -1 for none
    int lateType = -1; // requests of this type are sent later
    double delay = 0; // in milliseconds
};

}
