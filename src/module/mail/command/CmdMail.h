/*
 * Turns a notice into a call of a private handler, chosen by the notice's `type`.
 */
#pragma once

#include "app/CCommand.h"

namespace game {

/** Executes the mailbox's orders. */
class CmdMail final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;

private:
    void close();
    void fetch(const Value& order);
    void deleteAndFetch(const Value& order);
};

}
