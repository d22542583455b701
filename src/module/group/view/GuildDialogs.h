#pragma once

#include "module/group/ui/GuildPage.h"
#include "toolkit/IOSScrollArea.h"

namespace game {

// The page that opens one of these dialogs adds it as its child.

/** Founds a guild. The server checks the name, the conditions and the cost. */
class CreateGroupView final : public GuildPage {
public:
    explicit CreateGroupView(GroupView& root);

    void createUI();
    void hide() { removeFromParent(); }

private:
    void confirm();
};

/** Renames the player's guild. */
class ModifyGroupNameView final : public GuildPage {
public:
    explicit ModifyGroupNameView(GroupView& root);

    void createUI();
    void hide() { removeFromParent(); }

private:
    void confirm();
};

/** Writes one mail to all members. It stays open until the server has accepted the mail. */
class GroupEmailView final : public GuildPage {
public:
    explicit GroupEmailView(GroupView& root);

    void update();
    void hide() { removeFromParent(); }

private:
    void send();
};

/** Edits the bulletin or the introduction. It stays open until the server has accepted the text. */
class InfoEditDialogView final : public GuildPage {
public:
    explicit InfoEditDialogView(GroupView& root);

    void createUI();
    void hide() { removeFromParent(); }

private:
    void confirm();
};

/** Asks for the message that goes with an application. */
class ApplyView final : public GuildPage {
public:
    explicit ApplyView(GroupView& root);

    void createUI(const Value& guildId);
    void hide() { removeFromParent(); }

private:
    void confirm();

    Value groupID;
};

/** Spends the guild's points on its next level, on more attempts or on double experience. */
class jifenView final : public GuildPage {
public:
    explicit jifenView(GroupView& root);

    /** Rebuilds the options and selects the first. */
    void showRaioGroup();
    void hide() { removeFromParent(); }

private:
    struct Option {
        int kind;
        int entry; // the index in that kind's table
    };

    void confirm();

    const Ref<IOSScrollArea> scrollArea = make<IOSScrollArea>();
    std::vector<Option> options;
};

}
