#pragma once

#include "game.h"
#include "runtime/core/Event.h"

namespace game {

/** The events of the guild's views and lists. */
struct UIEvent final : Event {
    static constexpr auto VIEWCREATE = "viewCreated";
    static constexpr auto UICLOSED = "uiClosed"; // the guild's screens close
    static constexpr auto PHPHANDLER = "phpHandler"; // a request for the game server, which is the event's data
    /** A row of a list, { param: [index, row] }, or a button in it, { param: [button's name, button], name: "btn" }. */
    static constexpr auto SELCTED = "selected";
    static constexpr auto TOHELP = "toHelp"; // from here on: pages to open
    static constexpr auto TOHUOYUE = "toHuoyue";
    static constexpr auto TOGONGXIAN = "toGongxian";

    explicit UIEvent(const std::string& type, const Value& data = {})
        : Event(type, data)
    {
    }
};

}
