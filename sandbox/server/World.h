#pragma once

#include "Lord.h"

#include "runtime/core/Random.h"

#include <functional>
#include <map>
#include <set>

namespace sandbox {

/** The configuration tables, the lords, and the data that they share. See sandbox/README.md for its files. */
class World {
public:
    /** `keptIn` is the folder in which the world is saved between runs; empty for one that isn't saved. */
    World(const std::string& folder, const std::string& keptIn, std::uint32_t seed);

    static constexpr auto playerUid = "2001"; // the uid of the first account that is registered

    const Value tables = record();
    /** Guilds, market, arena and the like, each under its own name. Changed in place, and saved like the lords. */
    const Value shared = record();
    /** Constants from the files that only the server uses. */
    const Value sample = record();
    Random random;
    int chatPort = 0;
    std::string address; // of the game server, ending in a slash

    Value pubinfo() const { return tables["pubinfo"]; }
    // Rows of the configuration, by number or key. Both refuse the request if there is no such row.
    Value general(const Value& id) const;
    Value prop(const Value& id) const;
    /** Adds a paragraph to the help page on this subject, a `HelpType`. */
    void addHelp(int subject, const std::string& paragraph) const;

    /** Creates the lord if the uid is new. For a uid from a request's parameters, use `knownLord`. */
    Lord& lord(const std::string& uid);
    /** Refuses the request if there is no such lord. */
    Lord& knownLord(const Value& uid);
    bool knows(const std::string& uid) const;
    /** All lords who have a name, in order of uid. */
    std::vector<Lord*> lords();
    /** The uids of the forty lords whom nobody plays. */
    std::vector<std::string> sampleLords() const;

    /** Runs `work` and saves its changes. If it throws, all changes are rolled back. */
    void transact(const std::function<void()>& work);

private:
    void read(const std::string& folder);
    Lord& begin(const std::string& uid);
    Value load(const std::string& name);
    void save(const std::string& name, const Value& data);

    const std::string keptIn;
    const Value beginning = record();
    const Value differences = record();
    std::map<std::string, Lord> present;
    std::set<std::string> known; // uids
    std::set<Lord*> touched; // the lords that the current request has accessed
    std::map<std::string, std::size_t> savedHashes;
};

}
