#pragma once

#include "GuildDialogs.h"
#include "module/group/ui/GroupList.h"

namespace game {

/** All guilds: a ranking for members, and for others the place to apply or to found one. */
class AllGroupView final : public GuildPage {
public:
    explicit AllGroupView(GroupView& root);

    /** Asks for the list. */
    void refreshPage();
    /** By falling national power. */
    void showPage() { showSorted(0, true); }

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
    void onButton(int place);
    void openCreation();
    void hide();
    bool isMember() const;

    const Ref<GroupList> guilds;
    const Ref<ApplyView> applyDialog;
};

}
