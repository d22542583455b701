/*
 * Collects two answers, the player data with its tables and the payments, in whichever order they
 * arrive. Once both are there, show works out the standing and chooses between an invitation to
 * recharge, an immediate level order and the full panel. The recharge and level buttons only post
 * orders, which the module's command carries out.
 */
#include "CVip.h"

#include "app/HelpType.h"
#include "app/LanguageInfo.h"
#include "module/vip/rules/VipStanding.h"
#include "services/Resource.h"
#include "toolkit/MainFont.h"
#include "toolkit/ScrollCanvas.h"
#include "toolkit/StageCover.h"
#include "toolkit/TapCanvas.h"
#include "toolkit/Tints.h"
#include "toolkit/Vip.h"
#include "toolkit/button.h"
#include "words/words.h"

namespace game {

namespace {

constexpr Point panelSize { 650, 340 };
// In the panel's coordinates. It ends at y 272, between the line at 132 and the help row at 280.
constexpr Rectangle privilegeWindow { 38, 142, 575, 130 };
constexpr std::uint32_t dimming = 0x4D000000;
constexpr std::uint32_t gold = 0xFFEA97;

}

void CVip::init()
{
    CUi::init();
    add(stageCover(dimming));
    // The listener must be in place before the order goes out, or an answer posted at once would
    // be missed.
    AddListener(moduleName, VipEventType::vipDataCallBack, whileOpen(&CVip::onPayments));
    order(VipEventType::vipData);
    askData({ .player = Root::record, .tables = "pubinfo.data" }, whileOpen(&CVip::onData));
}

void CVip::release()
{
    removeAll();
    // The same object serves the next opening. Answers left here would make show draw old data
    // before the new data has come.
    data = payReply = {};
    CUi::release();
}

void CVip::onData(const Value& all)
{
    data = all;
    show();
}

void CVip::onPayments(const NoticeEvent& notice)
{
    if (payReply) // the reply to an earlier opening's request has already arrived
        return;
    // ProxyVip reports a failure with an empty body. Without the payments no standing can be
    // worked out, so the panel gives up.
    if (!notice.body) {
        close();
        AddMsg(LanguageInfo::text("shell_load_php_error"));
        return;
    }
    payReply = notice.body;
    show();
}

void CVip::show()
{
    // Both handlers call this method. The first answer stops here, and the second one draws.
    if (!data || !payReply)
        return;
    const int level = data[Root::record]["vipLevel"].toInt();
    // The path mirrors the "8|pays" that ProxyVip asks for.
    const VipStanding standing(payReply["returndata"]["8"]["pays"], data["pubinfo.data"]["vipCost"], level);
    // This test comes before the action. Level 0 with a first cost of 0 would otherwise count as
    // an ordinary recharge and open the full panel.
    if (standing.total <= 0)
        LoadResource(Resource::getInstance().GetTruePath("res/vip/vip0.png"), whileOpen(&CVip::showInvitation),
            whileOpen(&CVip::showPlainInvitation));
    else if (standing.action == VipStanding::Action::correctLevel)
        levelUp();
    else
        showPanel(standing, level);
}

// The panel is added after a cover that closes the view when tapped, so it lies above the cover
// and a tap beside it closes. The caller fills the returned panel, whose coordinates start at its
// own top left corner.
Ref<TapCanvas> CVip::addPanel(Point size)
{
    const auto outside = make<Sprite>();
    outside->add(stageCover());
    outside->onTap.add(handler(this, &CVip::close));
    add(outside);
    const auto panel = make<TapCanvas>(size);
    panel->x = half(STAGE_WIDTH - size.x);
    panel->y = half(STAGE_HEIGHT - size.y);
    add(panel);
    return panel;
}

void CVip::addButton(TapCanvas& panel, const std::string& label, Point middle, void (CVip::*onTapped)())
{
    const auto action = make<button>();
    // The label is set before the size is read, so that the centring around `middle` uses the
    // button with its text.
    action->setLabel(label);
    action->x = middle.x - half(action->width());
    action->y = middle.y - half(action->height());
    action->onTap.add(handler(this, onTapped));
    panel.add(action);
}

// The panel takes the size of the loaded picture. Without one it falls back to panelSize and a
// drawn background, so a failed download still leaves the player a way to recharge.
void CVip::showInvitation(const Value& loaded, const Ref<WebRequest>&)
{
    const Ref<Picture> picture(loaded.as<Picture>());
    const auto size = picture ? Point { 1.0 * picture->width, 1.0 * picture->height } : panelSize;
    const auto panel = addPanel(size);
    if (picture)
        panel->paintPicture(picture, {});
    else
        panel->paintArt("CPublic_bk_black", { 0, 0, size.x, size.y });
    // The button's middle is 48 above the lower edge: at 325, 292 on the fallback panel of 650 by
    // 340.
    addButton(*panel, LanguageInfo::text("vip_rechargeNow"), { size.x / 2, size.y - 48 }, &CVip::recharge);
}

void CVip::showPlainInvitation() { showInvitation({}, {}); }

void CVip::showPanel(const VipStanding& standing, int level)
{
    const auto panel = addPanel(panelSize);
    panel->paintArt("CPublic_bk_black", { 0, 0, panelSize.x, panelSize.y });
    panel->paintText(LanguageInfo::text("vip_type2"), mainFormat(30, gold), { 0, 14, panelSize.x, 40 });
    paintLevel(*panel, level);
    panel->paintText(standing.progress, mainFormat(24), { 290, 58, 330, 34 });
    panel->paintText(standing.hint, mainFormat(20, 0xFFFF00), { 290, 92, 330, 30 });
    panel->paintArt("CPublic_linew", { 30, 132, panelSize.x - 60, 0 });
    // The key uses the real level, so level 0 looks up "lv0" although its badge shows 1. A level
    // without a text gets no scroll area.
    if (const auto privileges = data["pubinfo.data"]["privilegeInfo"]["lv" + std::to_string(level)]) {
        const auto text = make<ScrollCanvas>(privilegeWindow);
        text->showLines(privileges.toText(), mainFormat(22), {}, privilegeWindow.width - 15);
        panel->add(text);
    }

    const auto help = panel->paintArt("CPublic_btn_help", { 36, 280 });
    // The text gets the icon's height so that the two line up, and the joined rectangle makes them
    // one tap area.
    const auto link
        = panel->paintText(LanguageInfo::text("vip_type3"), mainFormat(22, 0xFFFF00), { 78, 280, 0, help.height });
    panel->addArea(help.joined(link), handler(this, &CVip::showHelp));

    // Both buttons can share this place because the action has a single value. With Action::none
    // neither appears.
    constexpr Point buttonMiddle { 550, 298 };
    if (standing.action == VipStanding::Action::recharge)
        addButton(*panel, LanguageInfo::text("vip_type4"), buttonMiddle, &CVip::recharge);
    if (standing.action == VipStanding::Action::uplevel)
        addButton(*panel, LanguageInfo::text("mainuimsg_btn_name_lvup"), buttonMiddle, &CVip::levelUp);
}

/** Level 0 is shown as a grey level 1. */
void CVip::paintLevel(TapCanvas& panel, int level)
{
    const auto caption = panel.paintText(LanguageInfo::text("vip_type1"), mainFormat(24, gold), { 36, 70, 0, 40 });
    const auto badge = make<Vip>();
    badge->init();
    badge->refresh(std::max(level, 1));
    if (level < 1)
        badge->filters = { CreateFilters::CreateColorMatrixFilter(0, -100, -10, 0) };
    // The badge follows the measured caption, so a longer text moves it to the right.
    badge->x = caption.x + caption.width + 4;
    badge->y = 73;
    panel.add(badge);
}

void CVip::recharge()
{
    close();
    order(VipEventType::vipOpenShop);
}

// Used for a rise and for a correction alike. The order carries no level, so its receiver can't
// tell the two apart from it.
void CVip::levelUp()
{
    order(VipEventType::vipLvUp);
    close();
}

void CVip::showHelp() { ShowWeb(HelpType::GetHelpUrl(HelpType::helpType_vip)); }

}
