#pragma once

#include "Dice.h"

#include "app/ConstInfo.h"
#include "runtime/core/App.h"
#include "runtime/data/Json.h"
#include "runtime/net/Mishaps.h"
#include "services/Envelope.h"
#include "services/Split.h"

namespace game {

/** Loses, delays and garbles answers of the web servers, and tells of every request. */
class BadNetwork {
public:
    using Listener = std::function<void(const std::string&)>;

    explicit BadNetwork(std::uint32_t seed)
        : dice(seed)
    {
        single<Mishaps>().plan = [this](const HttpRequest& request) { return plan(request); };
    }
    ~BadNetwork() { single<Mishaps>().plan = {}; }

    int oneIn = 0; // of the answers goes wrong; 0 for none
    Listener onRequest; // with the type of a request to the game server
    Listener onMishap; // with what has happened

    int mishaps = 0;
    bool hasChangedData = false; // the game has got a well-formed reply that the server never gave

private:
    Mishap plan(const HttpRequest& request)
    {
        const auto type = std::ranges::find(request.fields, "type", [](const auto& field) { return field.first; });
        const bool isForGame = request.url.find(std::string("/") + ConstInfo::INTERFACE_PHP) != std::string::npos
            && type != request.fields.end();
        if (isForGame)
            onRequest(type->second);
        if (oneIn == 0 || !dice.oneIn(oneIn))
            return {};
        ++mishaps;
        const auto name = isForGame ? type->second : request.url;
        if (dice.oneIn(4)) {
            const int delay = dice.oneOf(std::array { 300, 1000, 3000, 6000, 11000, 20000 }); // the last is too late
            onMishap(name + " is late by " + std::to_string(delay));
            return { .delay = double(delay) };
        }
        return { .spoil = [this, name](HttpTransfer& answer) { onMishap(name + ' ' + spoil(answer)); } };
    }

    std::string spoil(HttpTransfer& answer)
    {
        if (dice.oneIn(4)) {
            answer.status = 502;
            return "is lost";
        }
        auto reply = BaseFun::PhpInfoDecode(answer.body);
        if (!reply.isRecord() || dice.oneIn(4)) {
            answer.body.resize(dice.below(static_cast<int>(answer.body.size())));
            return "is cut off";
        }
        std::string changes = "has";
        const int most = 3 + static_cast<int>(std::min<std::size_t>(answer.body.size() / 1000, 60));
        for (int count = 1 + dice.below(most); count > 0; --count)
            changes += ' ' + garble(reply, most);
        answer.body = sealed(reply);
        hasChangedData = true;
        return changes;
    }

    /** Takes one field away, or gives it a value of another kind. A higher number leads deeper. */
    std::string garble(const Value& node, int oneStopIn)
    {
        if (node.size() == 0)
            return "";
        const auto fields = node.fields();
        const auto [key, value] = dice.weighted(fields, [](const Field& one) { return 1.0 + one.value.size(); });
        if ((value.isRecord() || value.isList()) && value.size() > 0 && !dice.oneIn(oneStopIn))
            return key.toText() + '.' + garble(value, oneStopIn);
        if (value.text().find('|') != std::string::npos && !dice.oneIn(4))
            node.set(key, withOneFieldGarbled(value.toText()));
        else if (dice.oneIn(3))
            node.erase(key);
        else
            node.set(key, readJson(oddJson()));
        return key.toText() + '=' + (node.has(key) ? writeJson(list({ node[key] })).substr(0, 100) : "nothing");
    }

    /** Of an update or an act. */
    std::string withOneFieldGarbled(const std::string& text)
    {
        auto fields = BaseFun::split(text, '|');
        fields[1 + dice.below(static_cast<int>(fields.size()) - 1)] = dice.oneIn(3) ? "" : oddJson();
        return BaseFun::join(fields, "|");
    }

    std::string oddJson()
    {
        return dice.oneOf(std::array { "null", "true", "0", "-1", "7.5", "2147483647", "-2147483648", "1e30", "\"\"",
            "\"x\"", "[]", "{}", "[null,[]]", "{\"x\":{}}" });
    }

    static std::string sealed(const Value& reply)
    {
        const auto& settings = ConstInfo::getInstance();
        auto text = BaseFun::InfoEncode(writeJson(reply), settings.BASE64_CHARS_Decode, settings.MD5_CHARS_Decode);
        std::rotate(text.begin(), text.begin() + 2, text.end());
        return text;
    }

    Dice dice;
};

}
