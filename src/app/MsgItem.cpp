/*
 * Completes a message box's style with defaults, so that a box with a text has a title and at
 * least one button.
 */
#include "MsgItem.h"

#include "LanguageInfo.h"

namespace game {

MsgItem::MsgItem(const std::string& info, const MsgStyle& style)
    : info(info)
{
    // The style is ignored here and the state stays empty.
    if (info.empty())
        return;
    static_cast<MsgStyle&>(*this) = style;
    state = MSG_STATE_WAIT;
    gid = std::max(gid, -1);
    if (title.empty())
        title = LanguageInfo::text("default_msg_title");
    if (btns.empty())
        btns = { LanguageInfo::text("default_msg_btn") };
    // With three options, -1 and 3 both become 0.
    if (!options.empty() && (defSlt < 0 || defSlt >= static_cast<int>(options.size())))
        defSlt = 0;
}

}
