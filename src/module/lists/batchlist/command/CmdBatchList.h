#pragma once

#include "app/CCommand.h"

namespace game {

class ProxyPayList;

/** Starts, paces, suspends and closes a batch. */
class CmdBatchList final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;

private:
    void start(const Value& body);
    void suspend();
    void resume();
    void payNextOrder();
    void close();
    Ref<ProxyPayList> queue() const;

    bool isAllAtOnce = false; // of the running batch
};

}
