/*
 * Builds the world from a folder of JSON files, brings lords into memory when they are first asked
 * for, and keeps changes in storage. Work on lords belongs inside `transact`: `lord` notes whom
 * the work touches, and at the end those lords are either saved or rolled back, together with the
 * shared data. A lord's tree is layered from the common beginning, the sample, the differences for
 * that uid and finally the saved state. With an empty `keptIn`, everything stays in memory.
 */
#include "World.h"

#include "Replies.h"
#include "Sample.h"

#include "runtime/core/Error.h"
#include "runtime/data/Json.h"
#include "runtime/files/File.h"
#include "runtime/files/Files.h"

#include <filesystem>
#include <iostream>

namespace sandbox {

namespace {

namespace fs = std::filesystem;

constexpr auto sharedFile = "shared";
constexpr auto storage = Files::Folder::storage;

bool isUid(const std::string& text)
{
    // At most nine digits always fit an `int`. The uid also becomes a file name, and "shared"
    // can't be mistaken for one.
    return !text.empty() && text.size() < 10 && text.find_first_not_of("0123456789") == text.npos;
}

/** Adds the content of one file. Throws if an earlier file has set the same value. */
void join(const Value& all, const Value& part, const std::string& where)
{
    for (const auto& [key, value] : part.fields()) {
        if (value.isRecord() && all[key].isRecord())
            join(all[key], value, where + key.toText() + '.');
        else if (all.has(key))
            throw Error(where + key.toText() + " is given by another file already");
        else
            all.set(key, value);
    }
}

/** "now + 90" becomes seconds since 1970, and "date: now - 90" a date. */
void fixMoments(const Value& data)
{
    for (const auto& [key, value] : data.fields()) {
        if (value.isList() || value.isRecord())
            fixMoments(value);
        auto text = value.text();
        const bool isDate = text.starts_with("date: ");
        // "date: now - 90" loses its first six characters and becomes "now - 90". Then character 4
        // is the sign, and the number starts at character 6.
        text.remove_prefix(isDate ? 6 : 0);
        if (!text.starts_with("now + ") && !text.starts_with("now - "))
            continue;
        const auto moment = now() + (text[4] == '-' ? -1 : 1) * Value(text.substr(6)).toInt();
        data.set(key, isDate ? Value(dateOf(moment)) : Value(moment));
    }
}

/** The client counts these seconds down itself, so no update is sent. */
void countDownCities(const Value& tree)
{
    // Without an earlier time, nothing has passed. If 40 seconds have, a `timeRe` of 100 becomes
    // 60. Time and counters are both written past `Updates`, so they still agree after a rollback.
    const auto moment = now(), passed = moment - secondsOf(tree["server"]["time"].otherwise(moment));
    tree["server"].set("time", moment);
    for (const auto& [key, city] : tree["1"]["citys"].fields())
        if (passed > 0 && city["isWar"].toInt() != 1)
            city.set("timeRe", std::max<Seconds>(0, city["timeRe"].toInt() - passed));
}

}

World::World(const std::string& folder, const std::string& keptIn, std::uint32_t seed)
    : random(seed)
    , keptIn(keptIn)
{
    // The order matters: the tables are completed from what was read, and moments are fixed once
    // all rows exist.
    read(folder);
    completeTables(*this);
    fixMoments(tables);
    fixMoments(shared);
    for (const auto& [uid, difference] : differences.fields())
        known.insert(uid.toText());
    for (const auto& uid : sampleLords())
        known.insert(uid);
    if (!keptIn.empty())
        for (const auto& file : Files::list(storage, keptIn))
            if (const auto uid = fs::path(file).stem().string(); isUid(uid)) {
                load(uid); // one that can't be read stops the start
                known.insert(uid);
            }
    OnWorldBegin::run(*this);
    // Saved shared values come after the hooks, so they replace what the hooks have set under the
    // same names.
    for (const auto& [name, kept] : load(sharedFile).fields())
        shared.set(name, kept);
    // An empty transaction commits and saves the lords that the hooks have touched.
    transact([] {});
}

void World::read(const std::string& folder)
{
    // The sections are the world's own records and not copies, so joining the files into `all`
    // fills the members directly.
    const auto all = record({ { "tables", tables }, { "player", beginning }, { "players", differences },
        { "shared", shared }, { "sample", sample }, { "generals", record() }, { "cities", record() } });
    // The set sorts the paths, so the files are read in the same order whatever order the
    // directory lists them in.
    for (const auto& path : std::set<fs::path>(fs::directory_iterator(folder), {})) {
        const auto part = readJson(readFile(path));
        if (!part.isRecord())
            throw Error("no JSON in " + path.string());
        for (const auto& [section, content] : part.fields())
            if (!all.has(section))
                throw Error(path.string() + " has the unknown section " + section.toText());
        join(all, part, path.string() + ": ");
    }
    // The art generators read the same two sections.
    sample.set("generalNames", all["generals"]);
    sample.set("cityPlaces", all["cities"]);
}

Value World::general(const Value& id) const
{
    const auto row = tables["generalConProp"][keyOf("g", id)];
    require(row, "没有这名武将");
    return row;
}

Value World::prop(const Value& id) const
{
    const auto row = tables["propsConProp"][keyOf("prop", id)];
    require(row, "没有这件道具");
    return row;
}

void World::addHelp(int subject, const std::string& paragraph) const
{
    for (const auto& help : sample["help"].items())
        if (holds(help["subjects"], subject))
            help["text"].push(paragraph);
}

Lord& World::lord(const std::string& uid)
{
    require(isUid(uid), "没有这位主公");
    auto& lord = present.contains(uid) ? present.at(uid) : begin(uid);
    // Only the first access in a transaction counts time down. The lord is noted before the hooks
    // run, so a hook that asks for the same lord doesn't start them again.
    if (touched.insert(&lord).second) {
        countDownCities(lord.tree);
        OnTimePassed::run(lord);
    }
    return lord;
}

Lord& World::begin(const std::string& uid)
{
    // Loading comes first, because it can throw, and then no half-made lord is left behind.
    const auto kept = load(uid);
    const auto tree = copyOf(beginning);
    merge(tree, sampleLord(*this, uid));
    merge(tree, differences[uid]);
    tree.set("server", tree["server"].otherwise(record()));
    known.insert(uid);
    auto& lord = present.try_emplace(uid, *this, uid, tree).first->second;
    completeLord(lord);
    fixMoments(tree);
    OnLordBegin::run(lord);
    lord.recount();
    // A saved tree replaces the initial one, but gets the branches that were added to the world since it was saved.
    for (const auto& [root, branches] : kept.fields()) {
        // Only missing branches are filled in, so saved values win. Roots that the saved tree
        // lacks keep their initial content.
        if (branches.isRecord())
            fillUp(branches, tree[root]);
        tree.set(root, branches);
    }
    // The setup is the lord's starting point: it can't be rolled back, and the client isn't sent
    // it as updates.
    lord.updates.commit();
    lord.updates.changed.clear();
    return lord;
}

bool World::knows(const std::string& uid) const { return known.contains(uid); }

Lord& World::knownLord(const Value& uid)
{
    require(knows(uid.toText()), "没有这位主公");
    return lord(uid.toText());
}

std::vector<Lord*> World::lords()
{
    std::vector<Lord*> all;
    // The loop runs over a copy, because `lord` can add to `known`. Lords without a nickname are
    // loaded too, but left out of the result.
    for (const auto& uid : std::set(known))
        if (auto& one = lord(uid); one["4.nickName"])
            all.push_back(&one);
    return all;
}

std::vector<std::string> World::sampleLords() const
{
    std::vector<std::string> uids;
    for (std::size_t index = 0; index < sample["lords"].size(); ++index)
        uids.push_back(std::to_string(firstSampleLord + index));
    return uids;
}

void World::transact(const std::function<void()>& work)
{
    const auto before = copyOf(shared);
    try {
        work();
    } catch (...) {
        // `touched` is emptied before the loop, so the next transaction starts with no lords
        // noted.
        for (auto* lord : std::exchange(touched, {}))
            lord->updates.rollBack();
        // The record is emptied and refilled rather than replaced, so whoever holds it sees the
        // restored values.
        shared.clear();
        for (const auto& [name, value] : before.fields())
            shared.set(name, value);
        throw;
    }
    for (auto* lord : std::exchange(touched, {})) {
        lord->updates.commit();
        save(lord->uid, lord->tree);
    }
    save(sharedFile, shared);
}

Value World::load(const std::string& name)
{
    const auto path = keptIn + '/' + name + ".json";
    if (keptIn.empty() || Files::isMissing(storage, path))
        return {};
    // Unreadable and damaged files differ: one that can't be read throws, while one that was read
    // but isn't a record is put aside, and the caller gets an absent value.
    const auto text = Files::read(storage, path);
    const auto data = readJson(text.value_or(""));
    if (data.isRecord())
        return data;
    if (!text || !Files::setAside(storage, path)) // a new one would replace it
        throw Error(path + " in the player's data folder can't be read, and stays as it is. To begin anew, remove it.");
    std::cerr << path << " is damaged. It is put aside, and its part of the world begins anew." << std::endl;
    return {};
}

void World::save(const std::string& name, const Value& data)
{
    if (keptIn.empty())
        return;
    const auto text = writeJson(data);
    const auto hash = std::hash<std::string>()(text);
    // The hash is kept only after a successful write, so a failed one is tried again at the next
    // save, even if the data is unchanged.
    if (savedHashes[name] != hash && Files::write(storage, keptIn + '/' + name + ".json", text))
        savedHashes[name] = hash;
}

}
