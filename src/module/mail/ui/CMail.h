#pragma once

#include "module/mail/MailRules.h"
#include "toolkit/TapCanvas.h"

namespace game {

/** One row of the mailbox. */
class CMail final : public TapCanvas {
public:
    static constexpr Point size { 960, 60 };

    CMail();

    /** An entry without content shows the text for "no mails". */
    void ReSet(const MailEntry& mail, const Handler<>& onTapped = {});
};

}
