#pragma once

#include "toolkit/kit/Button.h"
#include "toolkit/kit/Label.h"
#include "toolkit/kit/View.h"

namespace game {

class GroupView;

/**
 * A page or dialog of the guild. In its layout, "{key}" is replaced by a text of the language table; the control "back"
 * is stretched over the stage, and "content" is centred on it.
 */
class GuildPage : public kit::View {
protected:
    GuildPage(GroupView& root, std::string layout);

    kit::Label& label(const std::string& var) const { return controls.get<kit::Label>(var); }
    void onClick(const std::string& var, const Handler<kit::Button&>& onClicked) const;
    /** Passes a request of this `BusinessType` to the root view. */
    void request(int type, std::vector<Field> fields = {}) const;

    GroupView& root;
};

/** A row for each member of the guild, the highest post first. Texts from players are escaped. */
Value memberRows(const Value& guild);

}
