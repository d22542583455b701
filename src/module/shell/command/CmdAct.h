#pragma once

#include "app/CCommand.h"

namespace game {

/**
 * Executes the server's acts. An act is a text: its type and its arguments, separated by "|", as in
 * "msgline|Welcome|3". An act of an unknown type is ignored, and one that fails does not stop the others.
 */
class CmdAct final : public CCommand {
public:
    /** The body is a list of acts. Each is done once. */
    void execute(const NoticeEvent& notice) override;

private:
    using Fields = std::vector<std::string>;
    struct Act {
        std::string_view type;
        void (CmdAct::*run)(const std::string& argument);
    };
    static const std::vector<Act>& acts();
    void run(const std::string& act);

    void relogin(const std::string& text);
    void reloginNoTip(const std::string& argument);
    void msg(const std::string& argument);
    void aimsg(const std::string& argument);
    void msgex(const std::string& argument);
    void refobj(const std::string& path);
    void delobj(const std::string& path);
    void gotoWar(const std::string& argument);
    void msgline(const std::string& argument);
    void startWar(const std::string& argument);
    void runweb(const std::string& address);
    void picMsg(const std::string& argument);
    void care(const std::string& argument);
    void openshop(const std::string& argument);
    void runModule(const std::string& argument);
    void reply(const std::string& argument);
    void openurl(const std::string& address);
    void heartbeat(const std::string& argument);

    bool isReadyForWar() const;
};

}
