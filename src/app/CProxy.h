#pragma once

#include "BasePatterns.h"
#include "Model.h"

namespace game {

/** What happens around one request to the game server, in this order. */
struct Sending {
    enum class HandOn { updatesThenActs, actsThenUpdates, nothing };

    bool once = false; // not sent while a request of this type is on its way, as after a double tap
    bool tip = false; // the loading tip covers the screen until the answer
    bool progress = false; // the progress bar shows

    // For a reply that can be read, a refusal too:
    Handler<const Value&> before = {}; // while the old data is still there
    HandOn handOn = HandOn::updatesThenActs;
    Handler<const Value&> onReply = {};
    Handler<const Value&> onOk = {}; // not for a refusal

    // Without one:
    std::optional<std::string> unreadableText = {}; // for the message box, in place of the usual one; empty for no box
    std::optional<std::string> lostText = {};
    Handler<> onFailure = {}; // in both cases
};

/** Base of every proxy. It keeps what a module knows, and talks to the game server for it. */
class CProxy : public BasePatterns {
public:
    virtual void onRegister() { }
    virtual void onRemove() { }

    /** The player is about to log in anew: nothing comes any more of what was asked for until now. */
    static void EndLogin();

protected:
    using Reply = Handler<const Value&>;

    /** The usual way to ask the game server. False when nothing was sent. A new login forgets the request. */
    bool send(int type, const Value& info, const Sending& how = {});
    /** A request of this type was sent by `send` in this login, and has no answer yet. */
    bool isWaitingFor(int type) const;
    static bool isOk(const Value& reply);

    /**
     * Asks the game server for what the type of `BusinessType` names. The reply is nothing when it can't be read;
     * its "msg" is "ok" unless the server refuses. Nothing comes when the player has logged in anew meanwhile. Gives
     * the id by which the request can be stopped.
     */
    int ServerInterface(
        int type, const Value& info, const Reply& ok, const CNetItem::Failure& err, bool showProgress = false);
    /** The reply as it came, while it is handed over. */
    std::string replyText() const { return answerText.toText(); }

    // What any reply may bring for the whole client. Updates come first, so that acts find the new data.
    void ReturnUpData(const Value& updates) const;
    void ReturnAct(const Value& acts) const;
    /** Hands on both. False without a reply: the player is told. */
    bool takeReply(const Value& reply) const;

    /** Registers the proxy first if need be. Nothing when there is none of this class under the name. */
    template <class Class = CProxy> Ref<Class> GetProxy(const std::string& module, const std::string& proxy) const
    {
        registerProxy(module, proxy);
        return Model::getInstance().retrieveProxy<Class>(module + proxy);
    }

private:
    struct Waiting {
        int type;
        int login;
        bool operator==(const Waiting&) const = default;
    };

    void onSentReply(int type, const Sending& how, const Value& reply);
    void onSentLost(int type, const Sending& how);
    void endWaiting(int type, const Sending& how);
    void onAnswer(int login, const Reply& ok, const Value& answer, const Ref<WebRequest>& request);
    void onFailure(int login, const CNetItem::Failure& err, const std::string& message, const Ref<WebRequest>& request);
    void LoadProgress(int percent, const Ref<WebRequest>& request);
    static void registerProxy(const std::string& module, const std::string& proxy);

    Value answerText;
    std::vector<Waiting> waiting;
};

}
