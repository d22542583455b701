#pragma once

#include "app/CCommand.h"

namespace game {

class AddGuideMovie;
class InputString_v1;

/** Handles the buttons of the menu bar. Most of them open a module. */
class CmdMainUi final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;

private:
    // Each returns false for a key that it doesn't handle.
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

    Ref<AddGuideMovie> guideMovie; // until the capital's tutorial has ended
    Ref<InputString_v1> codeDialog; // created on first use
};

}
