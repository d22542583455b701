#pragma once

#include "app/CCommand.h"
#include "module/citydetail/proxy/ProxyCityDetail.h"
#include "module/lists/genlist/stateswitch/GenListDspItem.h"
#include "module/pub/proxy/ProxyLogicProcessController.h"

namespace game {

/**
 * Runs the one current action on a city. The method of an action gets its start and every answer within it: from a
 * message box, the list of generals or the map.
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

    // CmdCityDetail.cpp: what is done at once, or after a question.
    void close();
    void showAllHelp();
    void explain() const;
    void finishUpgrade();
    void collectTax();
    void appoint();
    void cancelAppointment();
    void ask(const std::string& text, MsgStyle style) const;
    /** Asks at the start. True, and the action is over, when the answer is yes. */
    bool isConfirmed(const Value& body, const std::string& question) const;
    void upgrade(const Value& body);
    void research(const Value& body);
    void raiseTax(const Value& body);
    void speedUp(const Value& body);
    void offerSpeedUp() const;

    // CmdCityDetailPicks.cpp: what needs generals or another city.
    /** A cleared opening of the list of generals, for those in this city, that answers to the action. */
    GenListDspItem& listOfCity() const;
    GenListDspItem& listOfIdle(int most) const;
    void openList() const;
    /** The keys that the list has brought. When it was closed, nothing, and the action is over. */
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

    // Of the present notice. They stay when the action ends.
    Ref<ProxyLogicProcessController> logic;
    Ref<ProxyCityDetail> proxy;
    std::string action;
    std::string uid; // whose city
    Value start; // the body that began the action
};

}
