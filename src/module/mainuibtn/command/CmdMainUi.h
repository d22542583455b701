#pragma once

#include "app/CCommand.h"

namespace game {

class AddGuideMovie;
class InputString_v1;

/** Does what the buttons of the menu are for. Most of them open a module. */
class CmdMainUi final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;

private:
    // False for keys that are none of theirs.
    bool openGenerals(const std::string& key) const;
    bool openCities(const std::string& key) const;
    bool openPlayers(const std::string& key) const;
    bool openByName(const std::string& key) const;

    /** Shows a list of the other lords. */
    void showWorld(const std::string& key) const;
    void openWildArea();
    void openMap();
    void openMail();
    void openChat();
    void openShop();
    void openMissions();
    void openOwnCard();
    void writeToGameMaster();
    void openForum();
    void expand();
    void askGift();

    void openCapital();
    void PlayMcEnd();

    void askInvitationCode();
    void onInvitationCode(const std::string& code);

    Ref<AddGuideMovie> guideMovie; // while the capital's clip is pending
    Ref<InputString_v1> codeDialog; // made at its first use
};

}
