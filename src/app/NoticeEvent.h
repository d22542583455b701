#pragma once

#include "game.h"
#include "runtime/data/Value.h"

namespace game {

/** A message from a module to its listeners. */
struct NoticeEvent {
    std::string type; // the module's name, directly followed by the notice's
    Value body = {}; // shared by all listeners; each may change it
    std::string sender = {};
};

/** The body of the shell's notices "DataChange" and "DeleteData". */
class NoticeData final : public Object {
public:
    NoticeData(std::string name, const Value& data, std::string uid)
        : name(std::move(name))
        , data(data)
        , uid(std::move(uid))
    {
    }

    /**
     * The change is at the path, below it or above it. Keys count whole: "2.gens.g1" is not touched by "2.gens.g12".
     * "*" stands for any key, as in "3.props.*.number".
     */
    bool touches(std::string_view path) const;
    /** An empty id means the player himself. */
    bool isOf(const std::string& lord) const;

    std::string name; // the dotted path
    Value data;
    std::string uid; // whose data it is
};

}
