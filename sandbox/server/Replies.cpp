/*
 * Finds the function registered for a request's type, runs it and completes its reply.
 * Registration happens while static objects are initialised and only notes duplicates, so `check`
 * must be called afterwards to report them. `answer` runs the function in a transaction through
 * `run`, which adds the lord's changes and the acts to the reply. Whatever is thrown on the way
 * becomes a refusal, so that the client still gets a reply.
 */
#include "Replies.h"

#include "app/BusinessType.h"
#include "runtime/core/Error.h"
#include "runtime/data/Json.h"
#include "services/Utilities.h"

#include <iostream>

namespace sandbox {

namespace {

struct Registry {
    std::map<int, Reply> replies;
    std::map<std::string, Page> pages;
    std::map<std::string, Form> forms;
    // One type may have several branches, and the first that applies wins. Their order across
    // files isn't fixed, so the conditions for one type should exclude each other.
    std::multimap<int, std::pair<bool (*)(const Call&), Reply>> branches;
    // Noted instead of thrown: an exception during static initialisation would end the program
    // before anything could catch it.
    std::string givenTwice;
};

/** A local static, as files are initialised in any order. */
Registry& registry()
{
    static Registry all;
    return all;
}

template <class Key, class Answer>
void enter(std::map<Key, Answer>& all, const std::vector<std::pair<Key, Answer>>& given)
{
    for (const auto& entry : given)
        if (!all.insert(entry).second)
            registry().givenTwice += ' ' + Value(entry.first).toText();
}

template <class Key, class Answer> Answer findIn(const std::map<Key, Answer>& answers, const Key& key)
{
    const auto found = answers.find(key);
    return found == answers.end() ? nullptr : found->second;
}

Reply replyFor(int type, const Call& call)
{
    for (const auto& [branchType, branch] : registry().branches)
        if (branchType == type && branch.first(call))
            return branch.second;
    if (const auto reply = findIn(registry().replies, type))
        return reply;
    // The player sees nothing of this, as the refusal's text is empty; only the log tells.
    std::cerr << "No reply is made for type " << type << std::endl;
    refuse("");
}

/**
 * Changes that the lord's own request didn't cause are repeated in every reply up to the next heartbeat, because the
 * client ignores the updates of some replies.
 */
void run(int type, Call& call)
{
    auto& updates = call.lord.updates;
    // Copied before the function runs, so that it lacks the changes which the function makes;
    // those are sent just once.
    const auto news = updates.changed;
    replyFor(type, call)(call);
    const auto update = list(), acts = list();
    // Writes first, so that acts which belong to the updates precede the messages of the call.
    updates.write(update, acts);
    for (const auto& act : call.acts.items())
        acts.push(act);
    call.reply.set("update", update);
    call.reply.set("act", acts);
    updates.changed = type == game::BusinessType::GET_CITY_TIME ? std::vector<std::string>() : news;
}

}

// A bar separates the parts of an act, so one within a text would shift the parts after it. The
// full-width bar looks alike.
std::string Call::withoutBars(const std::string& text) { return game::BaseFun::ReplaceString({ "|" }, { "｜" }, text); }

std::string Call::messageAct(const std::string& text, const std::string& title)
{
    return "msg|" + withoutBars(text) + '|' + withoutBars(title);
}

Replies::Replies(std::vector<std::pair<int, Reply>> replies, std::vector<std::pair<std::string, Page>> pages,
    std::vector<std::pair<std::string, Form>> forms)
{
    enter(registry().replies, replies);
    enter(registry().pages, pages);
    enter(registry().forms, forms);
}

Branch::Branch(int type, bool (*applies)(const Call&), Reply reply)
{
    registry().branches.insert({ type, { applies, reply } });
}

void Replies::check()
{
    if (!registry().givenTwice.empty())
        throw Error("two files reply to" + registry().givenTwice);
}

Value Replies::answer(World& world, int type, const std::string& uid, const Value& info, bool& isPlain)
{
    // Lives outside the transaction, so that fields set before a refusal can still be sent. It
    // stays empty if the lord can't be fetched.
    std::optional<Call> call;
    const auto reply = [&] {
        isPlain = call && call->isPlain;
        return call ? copyOf(call->reply) : record();
    };
    // Keeps the fields of the reply, but replaces "msg" and "act". There is no "update" after a
    // refusal by the function, as `run` adds it only later.
    const auto refusal = [&](const std::string& text, const std::string& title) {
        const auto refused = reply();
        refused.set("msg", "err");
        refused.set("act", text.empty() ? list() : list({ Call::messageAct(text, title) }));
        return refused;
    };
    try {
        // The lord is fetched inside the transaction, so changes made by that are rolled back too.
        world.transact([&] { run(type, call.emplace(world, world.lord(uid), info)); });
        // `Refusal` doesn't derive from std::exception, so it needs its own handler.
        return reply();
    } catch (const Refusal& refused) {
        return refusal(refused.text, refused.title);
    } catch (const std::exception& error) {
        std::cerr << "The reply to type " << type << " has failed: " << error.what() << std::endl;
        return refusal("服务器出了差错，请稍后再试", "");
    }
}

Page Replies::findPage(const std::string& path) { return findIn(registry().pages, path); }
Form Replies::findForm(const std::string& path) { return findIn(registry().forms, path); }

}
