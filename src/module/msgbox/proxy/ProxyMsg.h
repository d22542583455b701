#pragma once

#include "app/CProxy.h"

#include <deque>

namespace game {

/** The queue of messages for the player, and the last pages of the adviser's help. */
class ProxyMsg final : public CProxy {
public:
    static constexpr std::size_t MAXAIHELP = 10;

    /** Queues the message and opens the box. False for a message without text. */
    bool addMsg(const Ref<MsgItem>& item);
    /** Takes the next message from the queue; null when it is empty. */
    Ref<MsgItem> getMsg();
    /** The help page after or before the one at `index`, wrapping around; null when there are no pages. */
    Ref<MsgItem> getAiHelpMsg(int index = 0, bool next = true);
    void CleanAllMsg();

private:
    void AddAiHelp(const Ref<MsgItem>& page);
    void number(int index) const;

    std::deque<Ref<MsgItem>> msgQueue;
    std::deque<Ref<MsgItem>> aiHelpQueue; // pages that were shown, the oldest first
};

}
