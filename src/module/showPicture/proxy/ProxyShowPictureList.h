#pragma once

#include "app/CProxy.h"
#include "module/showPicture/ShowPicItem.h"

#include <deque>

namespace game {

/** The picture notices that wait for their turn. */
class ProxyShowPictureList final : public CProxy {
public:
    void registerNewOrderOpen(const Ref<ShowPicItem>& item) { waiting.push_back(item); }
    /** Nothing when none waits. */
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
