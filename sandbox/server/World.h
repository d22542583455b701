#pragma once

#include "runtime/data/Value.h"

namespace sandbox {

using namespace rt;

/** Adds the fields of one record to another, in depth. Null takes a field away. */
void merge(const Value& target, const Value& changes);

/**
 * The configuration tables and players of the sample world. Every module describes its part in a file of its own:
 * `tables` by name, `player` as everybody begins, and `players` with what is different about one of them.
 */
class World {
public:
    explicit World(const std::string& folder);

    const Value tables = record();
    int chatPort = 0;
    std::string address; // of the game server, with a slash at its end
    const Value accounts = record(); // { password, uid } by name

    /** The top of a player's data tree. Whoever is not known yet begins now. */
    Value player(const std::string& uid);
    /** Milliseconds since 1970. */
    static double time();

private:
    const Value beginning = record();
    const Value differences = record();
    const Value players = record();
};

}
