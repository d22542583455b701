#include "World.h"

#include "runtime/core/Error.h"
#include "runtime/data/Json.h"
#include "runtime/data/Unicode.h"
#include "runtime/files/Files.h"

#include <chrono>
#include <filesystem>

namespace sandbox {

namespace {

Value copyOf(const Value& data) { return readJson(writeJson(data)); }

/** The table of all generals, by the names that the pictures are made for. */
Value listGenerals(const Value& names)
{
    const auto generals = record();
    for (const auto& [id, name] : names.fields()) {
        const auto letters = toLetters(name.toText());
        generals.set("g" + id.toText(),
            record({ { "x", toText(letters.substr(0, 1)) }, { "m", toText(letters.substr(1)) },
                { "headPic", id.toInt() } }));
    }
    return generals;
}

/** What every game knows of the cities, by the places that the map is painted for. */
Value listCities(const Value& places)
{
    const auto cities = record();
    for (const auto& [id, city] : places.fields())
        cities.set("city" + id.toText(), city);
    return cities;
}

/** Seconds pass until a city can be taxed. */
void letTimePass(const Value& player)
{
    const double now = World::time();
    const int seconds = static_cast<int>((now - player["time"].toNumber(now)) / 1000);
    player.set("time", player["time"].toNumber(now) + seconds * 1000.0);
    for (const auto& [key, city] : player["1"]["citys"].fields())
        city.set("timeRe", std::max(0, city["timeRe"].toInt() - seconds));
}

}

void merge(const Value& target, const Value& changes)
{
    for (const auto& [key, change] : changes.fields()) {
        if (change.kind() == Value::Kind::null)
            target.erase(key);
        else if (change.isRecord() && target[key].isRecord())
            merge(target[key], change);
        else
            target.set(key, copyOf(change));
    }
}

World::World(const std::string& folder)
{
    for (const auto& file : std::filesystem::directory_iterator(folder)) {
        const auto part = readJson(Files::readWhole(file.path()).value_or(""));
        if (!part)
            throw Error("no JSON in " + file.path().string());
        merge(tables, part["tables"]);
        if (part.has("generals"))
            merge(tables, record({ { "generalConProp", listGenerals(part["generals"]) } }));
        merge(tables, record({ { "cityConProp", listCities(part["cities"]) } }));
        merge(beginning, part["player"]);
        merge(differences, part["players"]);
    }
}

Value World::player(const std::string& uid)
{
    if (!players.has(uid)) {
        const auto player = copyOf(beginning);
        merge(player, differences[uid]);
        for (const auto& [key, city] : player["1"]["citys"].fields())
            if (!city.has("masterID"))
                city.set("masterID", uid);
        for (const auto& [key, general] : player["2"]["gens"].fields())
            if (!general.has("masterID"))
                general.set("masterID", uid);
        players.set(uid, player);
    }
    letTimePass(players[uid]);
    return players[uid];
}

double World::time()
{
    using namespace std::chrono;
    return double(duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count());
}

}
