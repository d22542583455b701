/*
 * Draws the bar of actions that opens below a tapped row, with the lord's portrait above it, notes
 * about him and the buttons that suit him. Buttons are chosen by buttonsFor from the lord's kind
 * and the player's own data, then laid out by addButtons. Taps end in press, which hands an order
 * to the onOrder handler; the bar doesn't close itself but leaves that to the handler's owner.
 */
#include "userExpandButs.h"

#include "app/LanguageInfo.h"
#include "module/lists/CellRender.h"
#include "module/lists/userlist/constInfo/UserListNames.h"
#include "module/shell/lookUps.h"
#include "runtime/text/Markup.h"
#include "toolkit/MainFont.h"
#include "toolkit/PortraitView.h"
#include "toolkit/StageCover.h"
#include "toolkit/Tints.h"
#include "toolkit/ValueBand.h"
#include "toolkit/buttonAt.h"

namespace game {

namespace {

constexpr double barHeight = 65, HeadSize = 84;
// The corner lies at y -86, and the portrait's back is 86 high, so it stands exactly on the bar's
// top edge.
constexpr Point barHeadCorner { 18, -HeadSize - 2 };

struct LordsButton {
    bool isShown;
    std::string label;
    const char* order;
    Filters tint = {};
};

/** The buttons, from left to right. */
std::vector<LordsButton> buttonsFor(const userDB& lord)
{
    using enum UserListItem::Type;
    using namespace ETUserList;
    const auto kind = lord.curUserType;
    // The player's own row offers nothing but leaving the life and death area. In other lists this
    // single entry is hidden, so the bar has no buttons.
    if (lord.isOwn())
        return { { kind == Type_LifeAndDeath, LanguageInfo::text("userList_expButsName_quitLifeDeath"),
            quitLifeDeath } };
    // Followed lords are keyed by "u" and the uid. If this data is absent, the follow button stays
    // hidden.
    const auto followed = playerData("5.attention");
    const bool isFollowed = followed.has("u" + lord.uid()), isEnemy = kind == Type_Enemy || kind == Type_Group;
    // Visiting a followed lord takes a privilege; in the other lists the kind alone decides.
    const bool mayVisit = kind == Type_Care ? ownPrivilege("privilege18") == 1 : kind != Type_Ace && kind != Type_Fans;
    return {
        { followed && !isFollowed && kind != Type_Care, LanguageInfo::text("userList_expButsName_attention"),
            But_Attention, tint::blue() },
        { isFollowed && kind == Type_Care, LanguageInfo::text("userList_expButsName_delAttention"), But_DelAttention,
            tint::blue() },
        { mayVisit, LanguageInfo::text("userList_expButsName_checkWorld"), But_ChangeWorld, tint::blue() },
        { true, LanguageInfo::text("userList_expButsName_sendEmail"), But_SendEmail, tint::green() },
        { isEnemy, LanguageInfo::text("userList_expButsName_curse"), curseMyEnemy },
        { isEnemy, LanguageInfo::text("userlist_yuanmianEnemy"), grudgeMyEnemy },
    };
}

double barWidth() { return ConstInfo::getInstance().STAGEW; }

}

userExpandButs::userExpandButs(const userDB& lord, int top, const Handler<const std::string&>& onOrder)
    : onOrder(onOrder)
{
    add(stageCover());
    add(placed(strip, { 0, 1.0 * top }));
    // Taps that no button stops arrive here and send the empty order, which closes the bar.
    onTap.add(handler(this, &userExpandButs::press, std::string()));
    // The strip is mirrored upwards from y 65, so it covers 65 to 0; placed at 0 it would lie
    // above the bar.
    const auto back = ornament("CDsp_Spr_SelectBar", { 0, barHeight, barWidth(), barHeight });
    back->scaleY = -1;
    strip->add(back);
    addHead(lord);
    if (lord.isLongAbsent()) {
        const auto note = make<ValueBand>(Rectangle { barHeadCorner.x, 0, 0, barHeight }, mainFormat(24));
        note->setText(LanguageInfo::text("userList_tip_longAbsent"));
        strip->add(note);
    }
    // The lord's message is escaped because setText reads markup. The shift puts it about 92 above
    // the bar's top.
    if (const auto message = lord.curUserData["msg"])
        addTip(escaped(message.toText()), { 0, -60 - barHeight / 2 - 16 });
    // In the life and death list the note moves 30 to the left, as the leave button is shown
    // there.
    if (lord.isOwn())
        addTip(LanguageInfo::text("userList_tip_mySelf"),
            { lord.curUserType == UserListItem::Type_LifeAndDeath ? -30.0 : 0, 0 });
    if (!addButtons(lord))
        return;
    const auto help = BaseFun::GetObjByClassName("CPublic_btn_help");
    help->onTap.add(handler(this, &userExpandButs::press, std::string(ETUserList::help_listType)));
    strip->add(placed(help, { barWidth() - help->width() - 10, 1.0 * half(barHeight - help->height()) }));
}

void userExpandButs::addHead(const userDB& lord)
{
    const auto [left, top] = barHeadCorner;
    strip->add(ornament("CDsp_Spr_genHeadBack", { left, top, HeadSize + 2, HeadSize + 2 }));
    const auto head = make<PortraitView>(Rectangle { left + 1, top + 1, HeadSize, HeadSize });
    head->showHead(lord.headId());
    strip->add(head);
    const auto rank = make<Bitmap>(outlinedText(lord.ranking(), mainFormat(24, lord.color())));
    strip->add(placed(rank, { left + HeadSize + 2 - rank->width(), -rank->height() }));
}

// Works from the right edge to the left, hence the reversed loop. On a bar 640 wide, a last button
// of width 100 ends at 590 and starts at 490, and the next one ends at 473. The 50 at the right
// leaves room for the help button.
bool userExpandButs::addButtons(const userDB& lord)
{
    auto wanted = buttonsFor(lord);
    std::erase_if(wanted, [](const auto& one) { return !one.isShown; });
    double right = barWidth() - 50;
    for (auto one = wanted.rbegin(); one != wanted.rend(); ++one) {
        const auto made = buttonAt(one->label, {}, handler(this, &userExpandButs::press, std::string(one->order)));
        made->setBackFilters(one->tint);
        strip->add(placed(made, { right - made->width(), 1.0 * half(barHeight - made->height()) }));
        right = made->x - 17;
    }
    return !wanted.empty();
}

void userExpandButs::addTip(const std::string& markup, Point shift)
{
    constexpr Point size { 455, 32 };
    const Rectangle area { half(barWidth() - size.x) + shift.x, half(barHeight - size.y) + shift.y, size.x, size.y };
    strip->add(ornament("CMsgLineMov_Back", area));
    const auto text = make<ValueBand>(area, mainFormat(26, 0xFFFF00));
    text->setText(markup);
    strip->add(text);
}

void userExpandButs::press(const std::string& order, TouchEvent& touch)
{
    // Without this, the tap would also reach the bar's own handler and send an empty order after
    // the button's.
    touch.stop();
    // The handler may remove the bar while onOrder is still running; this reference keeps the
    // object alive until the call returns.
    const Ref<userExpandButs> whileClosing(this);
    onOrder(order);
}

}
