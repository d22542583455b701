#pragma once

#include "GuildDialogs.h"
#include "ShangXiangView.h"

namespace game {

/** What one member may do to another. */
enum class MemberAction { handOver, demote, promote, expel, usurp };
std::vector<MemberAction> memberActions(int ownPost, int otherPost);

/** The player's own guild: its figures and texts, members, log, activities and applicants. */
class MyGroupView final : public GuildPage {
public:
    explicit MyGroupView(GroupView& root);

    /** Requests the guild's record, and shows the cached one meanwhile. */
    void createUI();
    void showPage(const Value& guild = {});
    void closeDialogs() const;
    /** 0 the bulletin, 1 the introduction. */
    int tabInfoIndex() const;
    /** How many members would get the player's welfare payment. */
    int getDispatchNum() const;

    Value groupData;
    const Ref<ModifyGroupNameView> renameDialog;
    const Ref<InfoEditDialogView> editDialog;
    const Ref<GroupEmailView> mailDialog;
    const Ref<jifenView> pointsPanel;

private:
    void buildPanel();
    void showText();
    void showTab();
    void showHeader(const GroupList::Columns& columns, std::initializer_list<const char*> titles);
    void markOwnRow();

    void onMember();
    void onMemberButton(int index);
    void onApplicant();
    void onApplicantButton(int index);

    void openRenaming();
    void openPoints();
    void openEditor();
    void openMail();
    void handOutWelfare();
    void showOthers();
    void quit();
    void hide();

    const Ref<LabelListItem> header = make<LabelListItem>();
    const Ref<GroupList> members, log, applicants;
    const Ref<ShangXiangView> activities;
    std::vector<MemberAction> offered; // the buttons below the selected member
};

}
