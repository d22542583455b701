#pragma once

#include "Lord.h"

#include "runtime/core/Random.h"

#include <functional>
#include <map>
#include <set>

namespace sandbox {

/** The configuration tables, the lords, and what belongs to no single lord. README.md tells how its files describe it.
 */
class World {
public:
    /** `keptIn` is the folder where it lasts from run to run; none for a world that is forgotten. */
    World(const std::string& folder, const std::string& keptIn, std::uint32_t seed);

    static constexpr auto playerUid = "2001"; // of the first who registers

    const Value tables = record();
    /** Guilds, market, arena and the like, each under a name of its own. Changed in place, and kept like the lords. */
    const Value shared = record();
    /** What the files hold for the server alone. It never changes. */
    const Value sample = record();
    Random random;
    int chatPort = 0;
    std::string address; // of the game server, with a slash at its end

    Value pubinfo() const { return tables["pubinfo"]; }
    // Rows of the configuration, by number or key. They refuse when there is none such.
    Value general(const Value& id) const;
    Value prop(const Value& id) const;

    /** Whoever is not known yet begins now. For a uid that a request names, take `knownLord`. */
    Lord& lord(const std::string& uid);
    /** Refuses when there is none such. */
    Lord& knownLord(const Value& uid);
    bool knows(const std::string& uid) const;
    /** All lords who have a name, by rising uid. */
    std::vector<Lord*> lords();
    /** The uids of the forty lords whom nobody plays. */
    std::vector<std::string> sampleLords() const;

    /** Does one request's work, and keeps what it has changed. When it throws, nothing has changed. */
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
    std::set<Lord*> touched; // by this request
    std::map<std::string, std::size_t> savedHashes;
};

}
