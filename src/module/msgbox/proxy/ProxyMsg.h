#pragma once

#include "app/CProxy.h"

#include <deque>

namespace game {

/** The messages that wait for the player, and the last pages of the adviser's help. */
class ProxyMsg final : public CProxy {
public:
    static constexpr std::size_t MAXAIHELP = 10;

    /** Queues the message and opens the box. False for one that has nothing to say. */
    bool addMsg(const Ref<MsgItem>& item);
    /** The message whose turn it is; nothing when none waits. */
    Ref<MsgItem> getMsg();
    /** The page of help after or before this one, round in a circle; nothing when there is none. */
    Ref<MsgItem> getAiHelpMsg(int index = 0, bool next = true);
    void CleanAllMsg();

private:
    void AddAiHelp(const Ref<MsgItem>& page);
    void number(int index) const;

    std::deque<Ref<MsgItem>> msgQueue;
    std::deque<Ref<MsgItem>> aiHelpQueue; // pages that were shown, the oldest first
};

}
