#pragma once

#include "app/CCommand.h"
#include "module/citydetail/proxy/ProxyCityDetail.h"
#include "module/lists/genlist/stateswitch/GenListDspItem.h"
#include "module/pub/proxy/ProxyLogicProcessController.h"

namespace game {

/**
 * Runs the current action on a city. An action's method is called with the notice that starts it, and again with each
 * answer from a message box, the list of generals or the map.
 */
class CmdCityDetail final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;

private:
    bool isStart() const { return logic->curLogic->status == ProxyLogicProcessController::Logic_Start; }
    bool IsCanDispatchEvent(const std::string& name, const Value& cityNumber) const;
    void awaitAnswer() const;
    /** Ends the action and shows the city again, unless the action began on the map. */
    void goBack() const;

    // CmdCityDetail.cpp: actions that run at once, or after a confirmation.
    void close();
    void showAllHelp();
    void explain() const;
    void finishUpgrade();
    void collectTax();
    void appoint();
    void cancelAppointment();
    void ask(const std::string& text, MsgStyle style) const;
    /**
     * At the action's start, asks the question and returns false. On the answer, ends the action and returns true for
     * yes. If the question has changed meanwhile, as with a price after a lost reply, it is asked again.
     */
    bool isConfirmed(const Value& body, const std::string& question) const;
    void upgrade(const Value& body);
    void research(const Value& body);
    void raiseTax(const Value& body);
    void speedUp(const Value& body);
    void offerSpeedUp() const;

    // CmdCityDetailPicks.cpp: actions for which the player picks generals or another city.
    /** Resets the options of the list of generals, to show this city's generals and send the pick to the action. */
    GenListDspItem& listOfCity() const;
    GenListDspItem& listOfIdle(int most) const;
    void openList() const;
    /** The keys of the picked generals. If the list was closed without a pick, ends the action and returns absent. */
    Value pickedKeys(const Value& body) const;
    void handToOrders(const char* order, const Value& body, const Value& keys, const Value& destination) const;
    void showGenerals();
    void setDefence(const Value& body);
    void repair(const Value& body);
    void spy(const Value& body);
    void pickSpy() const;
    void searchGenerals(const Value& body);
    void callIn(const Value& body);
    void fillPost(const Value& body);
    void vacatePost();
    void moveGenerals(const Value& body);
    void uncoverMap() const;
    void pickDestination() const;
    void pickMovers(const Value& destination) const;
    void attackFrom();
    void attack();
    void plunder();
    void startWizard(const std::string& departure, const std::string& target, const std::string& lord) const;

    // Set for each notice, and still valid after the action has ended.
    Ref<ProxyLogicProcessController> logic;
    Ref<ProxyCityDetail> proxy;
    std::string action;
    std::string uid; // the lord whose world the city is in
    Value start; // the body that began the action
};

}
