/*
 * A mailbox row of fixed size, which is repainted for each mail it shows.
 */
#pragma once

#include "module/mail/rules/MailRules.h"
#include "toolkit/TapCanvas.h"

namespace game {

/** One row of the mailbox. */
class CMail final : public TapCanvas {
public:
    static constexpr Point size { 960, 60 };

    CMail();

    void ReSet(const MailEntry& mail, const Handler<>& onTapped = {});
};

}
