/*
 * Receives the game's HTTP requests on several threads and answers them from one world under a
 * single mutex. The interface page takes a numbered request type with an encoded `info`, while
 * other paths go to answerPage, which looks up a page or form maker. Both log the request, wait
 * while a test holds its name, and only then take a queued override or make the normal reply. That
 * order lets a test see a request arrive, choose its answer and release it. bind must come before
 * run, which listens on the port already bound.
 */
#include "GameServer.h"

#include "app/ConstInfo.h"
#include "runtime/data/Json.h"
#include "services/Envelope.h"
#include "services/Split.h"

#include <iostream>

namespace sandbox {

using game::ConstInfo;
namespace BaseFun = game::BaseFun;

namespace {

// In bytes: 1 << 20 is 1,048,576.
constexpr std::size_t longestForm = 1 << 20;

// The library puts the query string and the form into the same params, so a field may come from
// either.
Value fieldsOf(const httplib::Request& request)
{
    const auto fields = record();
    for (const auto& [name, value] : request.params)
        fields.set(name, value);
    return fields;
}

}

GameServer::GameServer(World& world, const Value& edition, bool hasTestControl)
    : world(world)
    , signingConstant(edition["signingConstant"].toText())
    , requestAlphabet(edition["requestAlphabet"].toText())
    , hasTestControl(hasTestControl)
{
    server.set_keep_alive_max_count(1); // an idle connection would block one of the few threads
    // The library tries handlers in the order of their registration, so "/control" must come
    // before the ".*" handlers below, or answerPage would get its requests.
    if (hasTestControl)
        openTestControl();
    server.Post(std::string("/") + ConstInfo::INTERFACE_PHP,
        [this](Request request, Response& response, const httplib::ContentReader& read) {
            // The library itself reads forms of 8 KB at most, and the report of a large duel is longer.
            std::string form;
            // Returning false makes the library stop reading.
            read([&](const char* part, std::size_t size) { return form.append(part, size).size() <= longestForm; });
            // Adds the fields to request.params, where fieldsOf looks for them. The handler takes
            // its request by value because of this change.
            httplib::detail::parse_query_text(form, request.params);
            answerRequest(request, response);
        });
    const auto page = [this](const auto& request, auto& response) { answerPage(request, response); };
    server.Get(".*", page);
    server.Post(".*", page);
}

int GameServer::bind(int port)
{
    // The loopback address keeps the server reachable from this machine only.
    constexpr const char* thisMachine = "127.0.0.1";
    if (port == 0)
        port = server.bind_to_any_port(thisMachine);
    else if (!server.bind_to_port(thisMachine, port))
        throw Error("port " + std::to_string(port) + " is taken, perhaps by another sandbox");
    return port;
}

// Holds the mutex from start to end, except while waitWhileHeld sleeps, so two replies are never
// made at once.
void GameServer::answerRequest(const Request& request, Response& response)
{
    Lock lock(mutex);
    const auto fields = fieldsOf(request);
    const auto type = fields["type"].toText();
    const auto info = readJson(BaseFun::InfoDecode(fields["info"].toText(), requestAlphabet, signingConstant));
    logRequest(type, fields, info);
    waitWhileHeld(lock, type);
    // Checked before takeOverride, so an unreadable request gets status 400 and leaves a queued
    // override for the next one.
    if (!info.isRecord() && !info.isList()) {
        response.status = 400;
        return;
    }
    // Taken after the wait, so that a test can queue the answer while the request is held. A
    // number such as 503 becomes the bare status, a text is sent as it is, unsealed, and a record
    // is merged into the normal reply.
    const auto order = takeOverride(type);
    if (order.kind() == Value::Kind::number) {
        response.status = order.toInt();
        return;
    }
    if (order.isText()) {
        response.set_content(order.toText(), "text/plain");
        return;
    }
    // Replies::answer gets this flag to choose bare JSON instead of the sealed form.
    bool isPlain = false;
    const auto reply = Replies::answer(world, Value(type).toInt(), fields["uid"].toText(), info, isPlain);
    merge(reply, order);
    response.set_content(isPlain ? writeJson(reply) : seal(reply), "text/plain");
}

std::optional<std::string> GameServer::guildOf(const std::string& uid)
{
    const Lock lock(mutex);
    std::optional<std::string> guild;
    if (world.knows(uid))
        world.transact([&] { guild = world.lord(uid)["0.group.groupID"].otherwise("").toText(); });
    return guild;
}

// Encodes with the alphabet from ConstInfo, whereas requests are decoded with the edition's
// requestAlphabet.
std::string GameServer::seal(const Value& reply) const
{
    auto text = BaseFun::InfoEncode(writeJson(reply), ConstInfo::BASE64_CHARS_Decode, signingConstant);
    // Moves the first two characters to the end: "abcdef" becomes "cdefab". The text needs at
    // least two characters, or begin() + 2 would point past its end.
    std::rotate(text.begin(), text.begin() + 2, text.end());
    return text;
}

void GameServer::answerPage(const Request& request, Response& response)
{
    Lock lock(mutex);
    // Drops the leading slash. Holds, overrides and the log use this shorter name, so a test must
    // name "/a/b.php" as "a/b.php".
    const auto path = request.path.substr(1);
    const auto fields = fieldsOf(request);
    logRequest(path, fields);
    waitWhileHeld(lock, path);
    // The catch stands outside transact, so a Refusal first passes through the transaction and
    // then becomes status 400.
    try {
        world.transact([&] { fillPage(path, fields, response); });
    } catch (const Refusal&) {
        response.status = 400;
    }
}

// Runs inside answerPage's transaction, with the mutex held. A text override replaces any reply. A
// page from findPage is made only without an override, while a form also accepts a record, which
// is merged in before sealing. What remains becomes a status: 404 without an override, otherwise
// the override's number.
void GameServer::fillPage(const std::string& path, const Value& fields, Response& response)
{
    const auto order = takeOverride(path);
    if (order.isText()) {
        response.set_content(order.toText(), "text/plain");
    } else if (const auto make = Replies::findPage(path); make && order.isAbsent()) {
        response.set_content(make(world, fields), "text/plain");
    } else if (const auto fill = Replies::findForm(path); fill && (order.isAbsent() || order.isRecord())) {
        const auto answer = fill(world, fields);
        merge(answer, order);
        response.set_content(seal(answer), "text/plain");
    } else {
        response.status = order.isAbsent() ? 404 : order.toInt();
        if (order.isAbsent())
            std::cerr << "No page is made for " << path << std::endl;
    }
}

// The wait releases the mutex, so "/control" can take it to let the name go, and locks it again
// before returning. Other requests may have changed the world in between, so read nothing from it
// before this call that is needed afterwards.
void GameServer::waitWhileHeld(Lock& lock, const std::string& name)
{
    heldChanged.wait(lock, [&] { return !held.contains(name); });
}

void GameServer::logRequest(const std::string& name, const Value& fields, const Value& info)
{
    // Only a GET of "/control" empties the log, so without test control it would grow for as long
    // as the server runs.
    if (hasTestControl)
        requestLog.push(record({ { "name", name }, { "fields", fields }, { "info", info } }));
}

// Works first in, first out: with 503 and "x" queued, the next request gets 503 and the one after
// it "x".
Value GameServer::takeOverride(const std::string& name)
{
    const auto waiting = overrides[name].items();
    if (waiting.empty())
        return {};
    overrides.set(name, list({ waiting.begin() + 1, waiting.end() }));
    return waiting.front();
}

void GameServer::openTestControl()
{
    server.Post("/control", [this](const Request& request, Response& response) {
        const Lock lock(mutex);
        response.set_content(writeJson(record({ { "result", control(readJson(request.body)) } })), "application/json");
        // Wakes the held requests after any order, and each checks its own name again. They go on
        // once this handler has released the mutex.
        heldChanged.notify_all();
    });
    server.Get("/control", [this](const Request&, Response& response) {
        const Lock lock(mutex);
        // Reading also empties the log, so a GET lists only the requests since the previous GET.
        response.set_content(writeJson(std::exchange(requestLog, list())), "application/json");
    });
}

// Runs with the mutex held by the "/control" handler. `name` is a request type or page path for
// holds and overrides, but a lord's uid for "ask". Orders that find nothing return an absent
// value.
Value GameServer::control(const Value& order)
{
    const auto name = order["name"].toText();
    if (order["do"] == "hold")
        held.insert(name);
    if (order["do"] == "let go")
        held.erase(name);
    // Ends the holds and drops the queued overrides, but keeps the request log.
    if (order["do"] == "calm down") {
        held.clear();
        overrides = record();
    }
    if (order["do"] == "answer") {
        if (!overrides.has(name))
            overrides.set(name, list());
        overrides[name].push(order["answer"]);
    }
    // Makes a reply directly for the lord `name`, past the log, holds and overrides, and returns
    // it unsealed.
    if (order["do"] == "ask") {
        bool isPlain = false;
        return Replies::answer(world, order["type"].toInt(), name, order["info"], isPlain);
    }
    Value found;
    if (order["do"] == "change" || order["do"] == "set" || order["do"] == "get")
        world.transact([&] { found = accessData(name, order); });
    return found;
}

// The owners "tables" and "shared" mean the world's own trees; any other owner is taken as a
// lord's uid.
Value GameServer::accessData(const std::string& owner, const Value& order)
{
    auto* lord = owner == "tables" || owner == "shared" ? nullptr : &world.lord(owner);
    const auto tree = lord ? lord->tree : owner == "tables" ? world.tables : world.shared;
    const auto path = order["path"].toText();
    if (order["do"] == "get")
        return valueAt(tree, path);
    // Merges a whole record of changes into the tree itself, whereas "set" writes one value at
    // `path` through the lord or an Updates object.
    if (order["do"] == "change")
        merge(tree, order["changes"]);
    else if (lord)
        lord->set(path, order["value"]);
    else
        Updates(tree).set(path, order["value"]);
    return {};
}

}
