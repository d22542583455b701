/*
 * Turns message line orders into calls on the single line object, choosing by the notice's type.
 * Types without a branch here do nothing.
 */
#include "CmdMsgLine.h"

#include "app/ModuleName.h"
#include "app/View.h"
#include "module/msgline/constInfo/MsgLineNames.h"
#include "module/msgline/ui/CMsgLine.h"

namespace game {

namespace {

std::optional<TextFormat> formatOf(const Value& format)
{
    // No format stays an empty optional, distinct from a format whose fields are missing, which
    // gets size 12.
    if (!format)
        return {};
    return TextFormat { format["font"].toText(), format["size"].toNumber(12),
        static_cast<std::uint32_t>(format["color"].toNumber()) };
}

}

void CmdMsgLine::execute(const NoticeEvent& notice)
{
    const auto& order = notice.body;
    const auto type = order["type"];
    auto& line = CMsgLine::getInstance();
    if (type == ETMsgLine::Close)
        view.hideUi(ModuleName::MsgLine);
    if (type == ETMsgLine::Unlock)
        line.Unlock();
    if (type == ETMsgLine::AppendText) {
        const auto time = order["time"];
        // Only an absent time becomes 1 second; a given 0 is passed on as 0.
        line.AppendText(order["text"].toText(), time.isAbsent() ? 1 : time.toInt(), order["style"].toInt(),
            formatOf(order["textFormat"]), order["width"].toInt());
    }
}

}
