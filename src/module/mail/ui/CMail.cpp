/*
 * Paints one mailbox row and makes its whole surface tappable. `ReSet` starts with a reset of the
 * canvas, so the same row object can serve different mails in turn.
 */
#include "CMail.h"

#include "services/Drawing.h"
#include "toolkit/MainFont.h"

namespace game {

CMail::CMail()
    : TapCanvas(size)
{
    slack = 0;
}

void CMail::ReSet(const MailEntry& mail, const Handler<>& onTapped)
{
    constexpr int titleX = 125, timeX = 485, textY = 20;
    reset(size);
    paintArt("CPublic_bk_xinxi", { 60, 16, size.x - 120, 44 });

    auto titleFormat = mainFormat(30, mail.isNew ? 0xFFFF00 : 0xFFFFFF);
    titleFormat.bold = mail.isNew;
    // The title may be 485 - 125 - 10 = 350 wide, which leaves a gap of 10 before the time.
    BaseFun::DrawStrToCanvas(
        picture(), mail.data["title"].toText(), titleFormat, titleX, textY, { .width = timeX - titleX - 10 });
    BaseFun::DrawStrToCanvas(picture(), mail.time, mainFormat(30), timeX, textY);
    if (mail.data["msgType"] == "user")
        paintArt("CIcon_userMsg", { size.x - 170, 25, 30, 30 });
    addArea({ 0, 0, size.x, size.y }, onTapped);
}

}
