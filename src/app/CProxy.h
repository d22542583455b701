#pragma once

#include "BasePatterns.h"
#include "Model.h"

namespace game {

/** The options and callbacks of one request to the game server, in the order in which they apply. */
struct Sending {
    enum class HandOn { updatesThenActs, actsThenUpdates, nothing };

    bool once = false; // not sent while any request of this type is pending, even one with other parameters
    bool again = false; // sent even while the same one is pending, as this one has other callbacks
    bool tip = false; // the loading tip covers the screen until the answer
    bool progress = false; // the progress bar shows

    // When the reply can be read, even if it is a refusal:
    Handler<const Value&> before = {}; // before the reply's updates are merged
    HandOn handOn = HandOn::updatesThenActs;
    Handler<const Value&> onReply = {};
    Handler<const Value&> onOk = {}; // not for a refusal

    // When there is no readable reply:
    bool quiet = false; // no message, for requests that only show something
    std::optional<std::string> unreadableText = {}; // the message in place of the usual one; empty for none
    std::optional<std::string> lostText = {};
    Handler<> onFailure = {}; // in both cases
};

/** Base of every proxy. A proxy holds a module's data and sends its requests to the game server. */
class CProxy : public BasePatterns {
public:
    virtual void onRegister() { }
    virtual void onRemove() { }

    /** Call before a new login: the replies to all earlier requests are dropped. */
    static void EndLogin();

protected:
    using Reply = Handler<const Value&>;

    /**
     * The usual way to send a request. While it is pending, this proxy doesn't send the same one again, as after a
     * double tap. False when nothing was sent. A new login drops the reply.
     */
    bool send(int type, const Value& info, const Sending& how = {});
    /** A request of this type was sent by `send` in this login, and has no answer yet. */
    bool isWaitingFor(int type) const;
    /** The same, with these parameters. */
    bool isWaitingFor(int type, const Value& info) const;
    static bool isOk(const Value& reply);

    /**
     * Sends a request of a `BusinessType`. The reply is absent when it can't be read; its "msg" is "ok" unless the
     * server refuses. No callback runs when the player has logged in again meanwhile. Returns the id by which the
     * request can be stopped.
     */
    int ServerInterface(
        int type, const Value& info, const Reply& ok, const CNetItem::Failure& err, bool showProgress = false);
    /** The raw reply; valid only during the reply's callback. */
    std::string replyText() const { return answerText.toText(); }
    /** Whether there was any reply, even an empty one; valid as long as its text. */
    bool hasReply() const { return !answerText.isAbsent(); }

    // Pass a reply's updates and acts to the shell. Updates come first, so that acts see the new data.
    void ReturnUpData(const Value& updates) const;
    void ReturnAct(const Value& acts) const;
    /** Passes on both updates and acts. Without a reply it shows a message and returns false. */
    bool takeReply(const Value& reply) const;

    /** Registers the proxy first if need be. Null when the name holds no proxy of this class. */
    template <class Class = CProxy> Ref<Class> GetProxy(const std::string& module, const std::string& proxy) const
    {
        registerProxy(module, proxy);
        return Model::getInstance().retrieveProxy<Class>(module + proxy);
    }

private:
    struct Waiting {
        int type;
        std::string info;
        int login;
        bool operator==(const Waiting&) const = default;
    };

    void onSentReply(const Waiting& request, const Sending& how, const Value& reply);
    void onSentLost(const Waiting& request, const Sending& how);
    void endWaiting(const Waiting& request, const Sending& how);
    void onAnswer(int login, const Reply& ok, const Value& answer, const Ref<WebRequest>& request);
    void onFailure(int login, const CNetItem::Failure& err, const std::string& message, const Ref<WebRequest>& request);
    void LoadProgress(int percent, const Ref<WebRequest>& request);
    static void registerProxy(const std::string& module, const std::string& proxy);

    Value answerText;
    std::vector<Waiting> waiting;
};

}
