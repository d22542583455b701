// What other parts of the client rely on and nobody has built yet. Whoever builds something takes it out of here.

#include "registerModules.h"

#include "app/CCommand.h"
#include "app/CProxy.h"
#include "app/ConstInfo.h"
#include "app/View.h"
#include "app/baseInfo.h"
#include "module/mail/ui/CSendEmail.h"
#include "module/useraccount/AccountManager.h"
#include "toolkit/LoadingTip.h"

namespace game {

namespace {

constexpr const char* modules[] {
    ModuleName::shell,
    ModuleName::map,
    ModuleName::sliceheader,
    ModuleName::msgbox,
    ModuleName::mainuibtn,
    ModuleName::progress,
    ModuleName::cityDetail,
    ModuleName::genList,
    ModuleName::assignedAttribute,
    ModuleName::cityList,
    ModuleName::expound,
    ModuleName::shop,
    ModuleName::mail,
    ModuleName::systemSet,
    ModuleName::spbox,
    ModuleName::clickring,
    ModuleName::mainuimsg,
    ModuleName::collectgen,
    ModuleName::chatroom,
    ModuleName::runweb,
    ModuleName::assess,
    ModuleName::useraccount,
    ModuleName::fight,
    ModuleName::Honour,
    ModuleName::ShowPicture,
    ModuleName::MsgLine,
    ModuleName::getWorld,
    ModuleName::SliceAdvise,
    ModuleName::fightHandle,
    ModuleName::userList,
    ModuleName::batchList,
    ModuleName::userDetail,
    ModuleName::Missions,
    ModuleName::AllGuides,
    ModuleName::BeginnersGuides,
    ModuleName::heroCollect,
    ModuleName::arena,
    ModuleName::genDetails,
    ModuleName::cellarAlchemy,
    ModuleName::vip,
    ModuleName::capitalMenu,
    ModuleName::necromancy,
    ModuleName::askforgod,
    ModuleName::challenge,
    ModuleName::group,
    ModuleName::combineGens,
    ModuleName::weaponExchange,
    ModuleName::drawLottery,
    ModuleName::gensControl,
};

/** Shows its module's name. A tap closes it, so that it is never in the way. */
class PendingScreen final : public CUi {
public:
    void init() override
    {
        CUi::init();
        label->htmlText = moduleName;
        label->format = { ConstInfo::font_lishu.fontName, 24, 0xFFFFFF };
        label->x = STAGE_WIDTH / 2;
        label->y = STAGE_HEIGHT / 2;
        label->onTap.add(handler(this, &PendingScreen::close));
        add(label);
    }

private:
    void close() { View::getInstance().hideUi(moduleName); }

    Ref<TextField> label = make<TextField>();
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
    for (const auto* name : modules) {
        const auto& row = baseInfo::MODULE_MAP().at(name);
        addIfMissing(row.ui, [] { return make<PendingScreen>(); });
        for (const auto& command : row.command)
            addIfMissing(command.className, [] { return make<CCommand>(); });
        for (const auto& proxy : row.proxy)
            addIfMissing(proxy.className, [] { return make<CProxy>(); });
    }
}

void CSendEmail::SetData(const std::string&, const std::string&) { }

void AccountManager::showFloatButton(double, double) { }
void AccountManager::hideFloatButton() { }

void LoadingTip::ShowTip(const std::string&, std::uint32_t) { }
void LoadingTip::HideTip() { }

}
