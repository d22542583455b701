/*
 * Keeps messages in first-in, first-out order and opens the box for each one added. A help message
 * that getMsg() takes out moves on to a second, bounded queue, where getAiHelpMsg() can page
 * through it.
 */
#include "ProxyMsg.h"

#include "app/ModuleName.h"

namespace game {

bool ProxyMsg::addMsg(const Ref<MsgItem>& item)
{
    if (!item || item->info.empty())
        return false;
    msgQueue.push_back(item);
    StartModule(ModuleName::msgbox);
    return true;
}

Ref<MsgItem> ProxyMsg::getMsg()
{
    if (msgQueue.empty())
        return {};
    const auto item = msgQueue.front();
    msgQueue.pop_front();
    if (item->msgType == MsgItem::MSG_TYPE_AIHELP)
        AddAiHelp(item);
    return item;
}

Ref<MsgItem> ProxyMsg::getAiHelpMsg(int index, bool next)
{
    const int size = static_cast<int>(aiHelpQueue.size());
    if (size == 0)
        return {};
    // With 3 pages, next from index 2 gives 3, wrapped to 0; back from 0 gives -1, wrapped to 2.
    index = std::clamp(index, 0, size - 1) + (next ? 1 : -1);
    index = (index + size) % size;
    number(index);
    return aiHelpQueue[index];
}

void ProxyMsg::CleanAllMsg()
{
    msgQueue.clear();
    aiHelpQueue.clear();
}

void ProxyMsg::AddAiHelp(const Ref<MsgItem>& page)
{
    // Dropping the oldest page shifts the others, so a page is numbered again when it is handed
    // out.
    if (aiHelpQueue.size() == MAXAIHELP)
        aiHelpQueue.pop_front();
    aiHelpQueue.push_back(page);
    number(static_cast<int>(aiHelpQueue.size()) - 1);
}

void ProxyMsg::number(int index) const
{
    aiHelpQueue[index]->queueIndex = index;
    aiHelpQueue[index]->queueLen = static_cast<int>(aiHelpQueue.size());
}

}
