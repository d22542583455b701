#pragma once

#include "app/CProxy.h"
#include "module/showPicture/ShowPicItem.h"

#include <deque>

namespace game {

/** The queue of picture notices. */
class ProxyShowPictureList final : public CProxy {
public:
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
    std::deque<Ref<ShowPicItem>> waiting;
};

}
