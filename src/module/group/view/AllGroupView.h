#pragma once

#include "GuildDialogs.h"
#include "module/group/ui/GroupList.h"

namespace game {

/** The ranking of all guilds. A player without a guild can apply to one here, or found one. */
class AllGroupView final : public GuildPage {
public:
    explicit AllGroupView(GroupView& root);

    /** Requests the list. */
    void refreshPage();
    /** Shows the list by descending national power. */
    void showPage() { showSorted(0, true); }
    void closeDialogs() const;

    Value groupListData; // the server's last list
    const Ref<CreateGroupView> createDialog;

private:
    void followStage();
    void onHeader(int column, const Ref<kit::Button>& tab) { showSorted(column, !tab || tab->look() == 1); }
    void showSorted(int column, bool isDescending);
    Value rowOf(const Value& guild) const;
    void markOwnGuild();
    void showButtons();
    void onSelected();
    void onButton(int index);
    void openCreation();
    void hide();
    bool isMember() const;

    const Ref<GroupList> guilds;
    const Ref<ApplyView> applyDialog;
};

}
