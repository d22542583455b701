/*
 * Holds picture notices in the order of their arrival until they are taken out one at a time. A
 * relogin drops both the waiting notices and the current one, so that none passes to the next
 * login.
 */
#pragma once

#include "app/CProxy.h"
#include "app/ModuleName.h"
#include "app/Notice.h"
#include "app/ShellNames.h"
#include "module/showPicture/stateswitch/switchShowPicture.h"

#include <deque>

namespace game {

/** The queue of one lord's picture notices. */
class ProxyShowPictureList final : public CProxy {
public:
    void onRegister() override
    {
        Notice::getInstance().AddListener(
            ModuleName::shell, ShellEventType::RelogGame, handler(this, &ProxyShowPictureList::forgetLogin));
    }

    void registerNewOrderOpen(const Ref<ShowPicItem>& item) { waiting.push_back(item); }
    /** Null when the queue is empty. */
    Ref<ShowPicItem> extractOrderOpen()
    {
        if (waiting.empty())
            return {};
        const auto next = waiting.front();
        waiting.pop_front();
        return next;
    }

private:
    void forgetLogin()
    {
        waiting.clear();
        /* A current notice left set would keep the next one from starting. */
        switchShowPicture::getInstance().clearStyle();
    }

    std::deque<Ref<ShowPicItem>> waiting;
};

}
