// Stands in for every class that the registry names and no module has added.

#include "pending.h"

#include "registerModules.h"

#include "app/CCommand.h"
#include "app/CProxy.h"
#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "app/Notice.h"
#include "app/View.h"
#include "app/baseInfo.h"
#include "module/mainuibtn/constInfo/MainUiNames.h"
#include "module/msgline/constInfo/MsgLineNames.h"
#include "toolkit/CTextLine.h"
#include "toolkit/ReturnButton.h"

namespace game {

namespace {

/** Tells the player that what he has asked for is still missing. */
class PendingNotice final : public BasePatterns {
public:
    static PendingNotice& getInstance() { return single<PendingNotice>(); }

    /** Comes a moment later, as whoever asks may hide the message line before he is done. */
    void tell()
    {
        if (ConstInfo::getInstance().isGameReady) // else it was the start-up that asked
            app().clock.after(1, handler(this, &PendingNotice::show));
    }

private:
    void show()
    {
        StartModule(ModuleName::MsgLine);
        SetNotice(ModuleName::MsgLine, MsgLineCommandName, record({ { "type", ETMsgLine::Unlock } }));
        SetNotice(ModuleName::MsgLine, MsgLineCommandName,
            record({ { "type", ETMsgLine::AppendText }, { "text", LanguageInfo::text("module_pending") }, { "time", 3 },
                { "style", CTextLine::TEXTSTYLE_CLEAR } }));
    }
};

void addIfMissing(const std::string& className, const ClassTable::Source& source)
{
    auto& classes = app().classes;
    if (!className.empty() && !classes.has(className))
        classes.add(className, source);
}

}

void registerPending()
{
    for (const auto& [name, row] : baseInfo::MODULE_MAP()) {
        if (name == ModuleName::appointment)
            continue;
        addIfMissing(row.ui, [] { return make<PendingScreen>(); });
        for (const auto& command : row.command)
            addIfMissing(command.className, [] { return make<CCommand>(); });
        for (const auto& proxy : row.proxy)
            addIfMissing(proxy.className, [] { return make<CProxy>(); });
    }
}

bool tellIfPending(const std::string& module)
{
    const auto* row = baseInfo::findModule(module);
    if (!row || !app().classes.has(row->ui) || !app().classes.get<PendingScreen>(row->ui))
        return false;
    PendingNotice::getInstance().tell();
    return true;
}

}
