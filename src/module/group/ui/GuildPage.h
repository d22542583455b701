#pragma once

#include "toolkit/kit/Button.h"
#include "toolkit/kit/Label.h"
#include "toolkit/kit/View.h"

namespace game {

class GroupView;

/**
 * A page or dialog of the guild. In its layout "{key}" stands for a text of the language table; the control "back"
 * covers the stage, and "content" moves with the middle of the stage.
 */
class GuildPage : public kit::View {
protected:
    GuildPage(GroupView& root, std::string layout);

    kit::Label& label(const std::string& var) const { return controls.get<kit::Label>(var); }
    void onClick(const std::string& var, const Handler<kit::Button&>& onClicked) const;
    /** Hands a request of this type to the root view. */
    void request(int type, std::vector<Field> fields = {}) const;

    GroupView& root;
};

/** A row for each member of the guild, by falling post. What players have written is escaped. */
Value memberRows(const Value& guild);

}
