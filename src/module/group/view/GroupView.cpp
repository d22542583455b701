/*
 * Switches between the ranking, the own guild's page and another guild's page, and passes their
 * requests on as events. Each show method first removes the current page, so one page at a time is
 * a child. A page that closes itself calls back with show false, and hideHandler picks its
 * successor.
 */
#include "GroupView.h"

#include "AllGroupView.h"
#include "GroupInfoView.h"
#include "MyGroupView.h"
#include "toolkit/kit/UIEvent.h"

namespace game {

// The pages receive this object while it is still being built. Their constructors may read
// groupCfg and myGroup, which are set before them, but AllGroupView's constructor must not use
// _myGroupUI, which does not exist yet.
GroupView::GroupView(const Value& groupCfg, const Value& myGroup)
    : groupCfg(groupCfg)
    , myGroup(myGroup)
    , _allGroupUI(make<AllGroupView>(*this))
    , _myGroupUI(make<MyGroupView>(*this))
    , _groupInfoUI(make<GroupInfoView>(*this))
{
}

GroupView::~GroupView() = default;

void GroupView::showAllGroupUI(bool show, bool notify)
{
    removeAll();
    if (show) {
        add(_allGroupUI);
        _allGroupUI->refreshPage();
    } else if (notify) {
        hideHandler(*_allGroupUI);
    }
    // Displays the list that is already held, so the page need not stay blank during the request.
    _allGroupUI->showPage();
}

void GroupView::showMyGroupUI(bool show, bool notify)
{
    removeAll();
    if (show) {
        add(_myGroupUI);
        _myGroupUI->createUI();
    } else if (notify) {
        hideHandler(*_myGroupUI);
    }
}

void GroupView::showGroupInfoUI(const Value& guildId)
{
    removeAll();
    add(_groupInfoUI);
    _groupInfoUI->open(guildId);
}

// From the ranking a member goes to his guild and others leave the screen. From the own page a
// member leaves, while a player who has lost his guild gets the ranking. Another guild's page
// leads back to the ranking.
void GroupView::hideHandler(const Sprite& left)
{
    const bool isMember = !ownGuildId().empty();
    if (&left == _allGroupUI.get())
        isMember ? showMyGroupUI() : close();
    else if (&left == _myGroupUI.get() && isMember)
        close();
    else
        showAllGroupUI();
}

void GroupView::close() { dispatchEvent(UIEvent(UIEvent::UICLOSED)); }
void GroupView::phpHnadler(const Value& request) { dispatchEvent(UIEvent(UIEvent::PHPHANDLER, request)); }
void GroupView::goToHelp() { dispatchEvent(UIEvent(UIEvent::TOHELP)); }
void GroupView::gotoHuoDong(const std::string& eventType) { dispatchEvent(UIEvent(eventType)); }

void GroupView::setGangMemberList(const Value& guild)
{
    // The two checks are independent: a record of the own guild updates its page even while
    // another page is on the stage.
    if (_groupInfoUI->isOnStage())
        _groupInfoUI->take(guild);
    if (isOwnGuild(guild["id"]))
        _myGroupUI->showPage(guild);
}

void GroupView::closeDialogs() const
{
    _allGroupUI->closeDialogs();
    _myGroupUI->closeDialogs();
}

}
