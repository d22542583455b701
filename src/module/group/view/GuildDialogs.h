#pragma once

#include "module/group/ui/GuildPage.h"
#include "toolkit/IOSScrollArea.h"

namespace game {

/** Base of the guild's dialogs. The page that opens a dialog adds it as its child. */
class GuildDialog : public GuildPage {
public:
    void hide() { removeFromParent(); }

protected:
    using GuildPage::GuildPage;
};

/** Founds a guild. The server checks the name, the conditions and the cost. */
class CreateGroupView final : public GuildDialog {
public:
    explicit CreateGroupView(GroupView& root);

    void createUI();

private:
    void confirm();
};

/** Renames the player's guild. */
class ModifyGroupNameView final : public GuildDialog {
public:
    explicit ModifyGroupNameView(GroupView& root);

    void createUI();

private:
    void confirm();
};

/** Writes one mail to all members. It stays open until the server has accepted the mail. */
class GroupEmailView final : public GuildDialog {
public:
    explicit GroupEmailView(GroupView& root);

    void update();

private:
    void send();
};

/** Edits the bulletin or the introduction. It stays open until the server has accepted the text. */
class InfoEditDialogView final : public GuildDialog {
public:
    explicit InfoEditDialogView(GroupView& root);

    void createUI();

private:
    void confirm();
};

/** Asks for the message that goes with an application. */
class ApplyView final : public GuildDialog {
public:
    explicit ApplyView(GroupView& root);

    void createUI(const Value& guildId);

private:
    void confirm();

    Value groupID;
};

/** Spends the guild's points on its next level, on more attempts or on double experience. */
class jifenView final : public GuildDialog {
public:
    explicit jifenView(GroupView& root);

    /** Rebuilds the options and selects the first. */
    void showRaioGroup();
    /** Rebuilds the options under the player's hands: his choice and his place in the list stay. */
    void renew();

private:
    struct Option {
        int kind;
        int entry; // the index in that kind's table
        bool operator==(const Option&) const = default;
    };

    void confirm();

    const Ref<IOSScrollArea> scrollArea = make<IOSScrollArea>();
    std::vector<Option> options;
};

}
