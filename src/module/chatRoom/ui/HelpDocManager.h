#pragma once

#include "game.h"
#include "runtime/core/App.h"
#include "runtime/data/Value.h"

namespace game {

/** The tree of help entries, as menus for the chat record. An entry's id is its path, such as "1_0". */
class HelpDocManager final : public Object {
public:
    static HelpDocManager& getInstance() { return single<HelpDocManager>(); }

    static constexpr auto helpFlagString = "helpdocid"; // the key of the menus' links

    Value docObj; // the table "helpdoc"
    Value topGroup = record(); // its `flag` is the key of the greeting's link to the guilds

    Value getHelpObj(const std::string& id) const;
    /** The markup of the entry's children, or of the top entries; empty when there is nothing to show. */
    std::string getHelpString(const std::string& id = "") const;

private:
    std::string topMenu() const;
    std::string menuOf(const std::string& id) const;
};

}
