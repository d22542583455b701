/*
 * Puts the menu bar on the screen and keeps a badge on three of its buttons. init builds the menu
 * and the badges and then asks for the player's data; refresh copies the choices held in
 * switchMainUi into the menu. News, personal messages and taps all lead to recount, which reads
 * the values afresh instead of being handed them. A tap comes back from the menu through onButton,
 * which clears the signs it answers and passes the key on as a notice.
 */
#include "MainUIBtn.h"

#include "app/ConstInfo.h"
#include "app/ModuleName.h"
#include "app/ShellNames.h"
#include "module/guides/all/constInfo/AllGuidesNames.h"
#include "module/mainuibtn/constInfo/MainUiNames.h"
#include "module/mainuibtn/stateswitch/switchMainUi.h"
#include "runtime/display/GlowFilter.h"
#include "runtime/display/Picture.h"
#include "services/Cookie.h"
#include "services/Drawing.h"

namespace game {

using namespace MainUiEventType;

void MainUIBtn::init()
{
    if (isOpen())
        return;
    CUi::init();
    auto& state = switchMainUi::getInstance();
    // A saved count of zero, or none at all, leaves the value in switchMainUi as it is.
    if (const int seen = Cookie::getInstance().cookie["msgNum"].toInt())
        state.msgNum = seen;
    menu = make<CMainMenu>();
    menu->setCurType(state.Type());
    menu->callBackFun = handler(this, &MainUIBtn::onButton);
    add(menu);
    addBadges();

    getUserInfo(AskDataItem::DATA_TYPE_USER, "0|4", whileOpen(&MainUIBtn::onAnswers));
    const auto onNews = whileOpen(&MainUIBtn::recount);
    AddListener(ModuleName::shell, ShellEventType::msgnumchange, onNews);
    AddListener(ModuleName::shell, ShellEventType::activitiesChange, onNews);
    AddListener(ModuleName::mainuibtn, newpersonmsg, whileOpen(&MainUIBtn::onPersonalMessage));
    // Keeps touches from reaching the map and other listeners on the stage.
    for (auto* signal : { &onPress, &onRelease, &onMove, &onOut })
        signal->add(handler(this, &MainUIBtn::keep));
}

void MainUIBtn::release()
{
    if (!isOpen())
        return;
    // This single instance can be opened again, so the handlers that init added are taken off
    // here.
    for (auto* signal : { &onPress, &onRelease, &onMove, &onOut })
        signal->remove(handler(this, &MainUIBtn::keep));
    switchMainUi::getInstance().genMsgNum = 0;
    // With no badges left, recount loops over nothing and cannot reach the menu, which becomes
    // null just below.
    badges.clear();
    menu->Release();
    menu = nullptr;
    removeAll();
    CUi::release();
}

void MainUIBtn::onAnswers(const Value& answers)
{
    // Both answers must carry data; otherwise this reply changes nothing.
    if (answers[0]["data"] && answers[1]["data"])
        refresh();
}

void MainUIBtn::refresh()
{
    if (!isOpen())
        return;
    const auto& state = switchMainUi::getInstance();
    // The set and the list go first, because recount places each badge by its button's parent and
    // position.
    menu->setCurType(state.Type());
    menu->setWorldType(state.UserListType);
    recount();
    if (ConstInfo::getInstance().isNewPlayer)
        reportToGuides();
}

void MainUIBtn::reportToGuides() const
{
    const auto tell = [&](const char* key, bool isThere) {
        // The lookup must not create a button, so a key without one is not reported at all.
        if (const auto button = menu->GetBtnView(key, {}, false))
            upBut(key, { button->x, button->y, button->width(), button->height() }, isThere);
    };
    tell(Btn_Type_Genlist, true);
    // The shop's area is added only with the mapMenuNew set, and deleted at the guides with any
    // other.
    tell(Btn_Type_Shop, menu->curType() == CMainMenu::MenuType_MapMenu_New);
}

void MainUIBtn::upBut(const std::string& key, const Rectangle& area, bool add) const
{
    GuideReport report { .logicName = add ? ETAllGuidesModuleData::ModifyModuleDspAreaItem_Add
                                          : ETAllGuidesModuleData::ModifyModuleDspAreaItem_Delete,
        .moduleName = ModuleName::mainuibtn,
        .dspKey = key };
    if (add)
        report.dspArea = area;
    NotifierModuleData(report);
}

void MainUIBtn::addBadges()
{
    chat = nothing;
    badges = { { Btn_Type_ChatRoom, &MainUIBtn::chatSign }, { Btn_Type_Genlist, &MainUIBtn::generalsSign },
        { Btn_Type_Msg, &MainUIBtn::newMails } };
    // The bitmaps are added after the menu, so they are drawn over its buttons. Each stays hidden
    // until showBadge finds its button on the screen.
    for (auto& badge : badges) {
        badge.bitmap = make<Bitmap>();
        badge.bitmap->visible = false;
        add(badge.bitmap);
    }
}

int MainUIBtn::generalsSign() const { return ConstInfo::getInstance().workFinishMan > 0 ? exclamation : nothing; }

int MainUIBtn::newMails() const
{
    // With 12 mails and 9 seen, the badge shows 3. A negative seen count is taken as 0. When
    // nothing is new the result is the sign for nothing, because a plain 0 would be painted as a
    // digit.
    const int count = ConstInfo::getInstance().msgNum, seen = std::max(switchMainUi::getInstance().msgNum, 0);
    return count > seen ? count - seen : int(nothing);
}

void MainUIBtn::recount()
{
    for (auto& badge : badges)
        showBadge(badge);
}

void MainUIBtn::showBadge(Badge& badge)
{
    const auto button = menu->GetBtnView(badge.key, {}, false);
    // The lookup also returns buttons outside the current set, so the parent tells whether this
    // one is on the screen now.
    badge.bitmap->visible = button && button->parent();
    if (!badge.bitmap->visible)
        return;
    const int value = (this->*badge.value)();
    // Paints only when the value has changed. The exchange stores the new value in the same step,
    // and a hidden badge skips this, so it catches up when its button is back.
    if (value != std::exchange(badge.shown, value))
        badge.bitmap->picture = paintBadge(value);
    const bool isSmall = button->btnData.type == MenuBtnData::MenuBtn_Small;
    // The badge overlaps the button's top left corner: for a button at x 200 it stands at 194, or
    // at 184 if the button is small.
    badge.bitmap->x = button->x - (isSmall ? 16 : 6);
    badge.bitmap->y = button->y - (isSmall ? 14 : 4);
}

Ref<Picture> MainUIBtn::paintBadge(int value)
{
    if (value == nothing)
        return {};
    const auto back = BaseFun::GetObjByClassName(value == exclamation ? "CDsp_Spr_Help0" : "CMainUi_bk_msgnum");
    const auto canvas = BaseFun::pictureOf(back, NumTipWidth, NumTipWidth);
    if (value == exclamation)
        return canvas;
    // There is room for one digit: 9 is drawn as it is, and 10 or more as 9+.
    const auto number = BaseFun::createStrCacheBmd(value > 9 ? "9+" : std::to_string(value),
        { ConstInfo::font_fangzhencuyuan.fontName, 24, 0xFFFFFF }, { make<GlowFilter>(0x000000, 5, 1) });
    BaseFun::DrawToCanvas(canvas, number, half(NumTipWidth - number->width), half(NumTipWidth - number->height));
    return canvas;
}

void MainUIBtn::onPersonalMessage()
{
    chat = exclamation;
    recount();
}

void MainUIBtn::onButton(const std::string& key, bool isListOnly)
{
    // A tap counts as having seen the sign. It is cleared before recount reads it, or the mark
    // would stay until the next recount. This also holds for a tap that only opened a list, though
    // that one sends no order.
    if (key == Btn_Type_ChatRoom)
        chat = nothing;
    if (key == Btn_Type_Genlist)
        ConstInfo::getInstance().workFinishMan = 0;
    recount();
    if (!isListOnly)
        SetNotice(ModuleName::mainuibtn, MainUiOrder, key);
}

}
