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
            const std::pair<std::string, std::string> field { "type", std::to_string(type) };
            if (std::ranges::find(request.fields, field) == request.fields.end())
                return {};
            return { .spoil = [](HttpTransfer& answer) { answer.status = 502; } };
        };
    }
    ~LostReplies() { single<Mishaps>().plan = {}; }

    int type = -1; // of the requests; -1 for none
};

}
