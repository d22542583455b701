#pragma once

#include "Dice.h"

#include "app/ConstInfo.h"
#include "runtime/core/App.h"
#include "runtime/data/Json.h"
#include "runtime/net/Mishaps.h"
#include "services/Envelope.h"
#include "services/Split.h"

#include <set>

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
    Listener onRepeat; // with the type of an order that waited behind the same one, as after a double tap

    int mishaps = 0;
    bool hasChangedData = false; // the game has got a well-formed reply that the server never gave
    int changedReplies = 0;

private:
    Mishap plan(const HttpRequest& request)
    {
        const auto type = fieldOf(request, "type");
        if (type.empty() || request.url.find(std::string("/") + ConstInfo::INTERFACE_PHP) == std::string::npos)
            return planFor(request.url);
        onRequest(type);
        const auto order = type + fieldOf(request, "info");
        if (std::exchange(lastOrder, order) == order && answeredAt == app().clock.now() && !mayRepeat.contains(type))
            onRepeat(type);
        auto mishap = planFor(type);
        mishap.spoil = [this, spoil = mishap.spoil](HttpTransfer& answer) {
            answeredAt = app().clock.now();
            if (spoil)
                spoil(answer);
        };
        return mishap;
    }

    static std::string fieldOf(const HttpRequest& request, const char* name)
    {
        const auto found = std::ranges::find(request.fields, name, [](const auto& field) { return field.first; });
        return found == request.fields.end() ? "" : found->second;
    }

    Mishap planFor(const std::string& name)
    {
        if (oneIn == 0 || !dice.oneIn(oneIn))
            return {};
        ++mishaps;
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
        ++changedReplies;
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

    // Player data, tables, the heartbeat, statistics and lists are only fetched, and cost nothing. 3006 switches
    // something on and off, so the same order is another one once it is answered.
    static inline const std::set<std::string> mayRepeat { "0", "1", "2", "10", "111", "1302", "150", "441", "666",
        "834", "3006", "4466", "6018" };

    Dice dice;
    std::string lastOrder;
    double answeredAt = -1;
};

}
