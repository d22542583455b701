#pragma once

#include "app/CCommand.h"

namespace game {

/** Handles the buttons of a city's pop-up by opening other modules. */
class CmdSCityDetail final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;

private:
    void showAllGens(const Value& city) const;
    void showCityDetail(const Value& city) const;
    void fight(const Value& city) const;
    void fightOthers(const Value& city) const;
    void plunder(const Value& city) const;
    void startWizard(const std::string& departure, const std::string& target, const std::string& targetUID) const;
};

}
