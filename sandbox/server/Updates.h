#pragma once

#include "runtime/data/Json.h"
#include "services/Split.h"

namespace sandbox {

using namespace rt;

/** Changes a player's data and writes it down for the reply's "update". */
class Updates {
public:
    explicit Updates(const Value& player)
        : player(player)
    {
    }

    /** The path leads from that root of the player's tree: "analytics.getGiftTimes". */
    void set(const std::string& root, const std::string& path, const Value& value)
    {
        auto node = player[root];
        const auto keys = game::BaseFun::split(path, '.');
        for (std::size_t place = 0; place + 1 < keys.size(); ++place) {
            if (!node.has(keys[place]))
                node.set(keys[place], record());
            node = node[keys[place]];
        }
        node.set(keys.back(), value);
        list.push(root + "|" + path + "|" + (value.isList() || value.isRecord() ? writeJson(value) : value.toText()));
    }

    const Value list = rt::list();

private:
    const Value player;
};

}
