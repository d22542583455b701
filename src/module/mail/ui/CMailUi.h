#pragma once

#include "module/pending.h"

namespace game {

class CMailUi final : public PendingScreen {
public:
    static CMailUi& getInstance() { return single<CMailUi>(); }
    int newMsgNum = 0; // -1: the list is fetched anew when the screen opens
};

}
