#pragma once

#include "TestServer.h"

#include "app/ConstInfo.h"
#include "runtime/data/Json.h"
#include "services/CWeb.h"
#include "services/Envelope.h"

#include <mutex>

namespace game {

/** A stub game server at which the player is logged in. It records every request, and gives the same reply to all. */
class GameServer {
public:
    GameServer()
    {
        CWeb::getInstance().Init(1, server.address());
        auto& player = ConstInfo::getInstance();
        player.uid = "7";
        player.session = "today";
        server.answer("cb.php", [this](const TestServer::Question& question) -> TestServer::Answer {
            const std::lock_guard lock(mutex);
            requests.push_back(question.fields);
            return { reply };
        });
    }

    void setReply(const Value& value)
    {
        const auto& settings = ConstInfo::getInstance();
        auto text = BaseFun::InfoEncode(writeJson(value), settings.BASE64_CHARS_Decode, settings.MD5_CHARS_Encode);
        std::rotate(text.begin(), text.begin() + 2, text.end());
        const std::lock_guard lock(mutex);
        reply = text;
    }

    /** The form fields of the requests since the last call, with `info` decoded. */
    std::vector<Value> asked()
    {
        const std::lock_guard lock(mutex);
        std::vector<Value> forms;
        for (const auto& request : std::exchange(requests, {})) {
            const auto form = forms.emplace_back(record());
            for (const auto& [name, value] : request)
                form.set(name, value);
            form.set("info", BaseFun::PhpInfoDecode(form["info"].toText(), true));
        }
        return forms;
    }

private:
    std::mutex mutex; // the server answers on its own threads
    std::vector<std::map<std::string, std::string>> requests;
    std::string reply;

public:
    TestServer server; // last, so that it stops before the fields above are destroyed
};

}
