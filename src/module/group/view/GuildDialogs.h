#pragma once

#include "module/group/ui/GuildPage.h"
#include "toolkit/IOSScrollArea.h"

namespace game {

// Whoever opens one of these adds it to his own page.

/** Founds a guild. The server judges the name, the conditions and the cost. */
class CreateGroupView final : public GuildPage {
public:
    explicit CreateGroupView(GroupView& root);

    void createUI();
    void hide() { removeFromParent(); }

private:
    void confirm();
};

/** Gives the own guild another name. */
class ModifyGroupNameView final : public GuildPage {
public:
    explicit ModifyGroupNameView(GroupView& root);

    void createUI();
    void hide() { removeFromParent(); }

private:
    void confirm();
};

/** Writes one mail to all members. It keeps its text until the server has taken it. */
class GroupEmailView final : public GuildPage {
public:
    explicit GroupEmailView(GroupView& root);

    void update();
    void hide() { removeFromParent(); }

private:
    void send();
};

/** Rewrites the bulletin or the introduction. It keeps its text until the server has taken it. */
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

    /** Makes the options anew, and selects the first. */
    void showRaioGroup();
    void hide() { removeFromParent(); }

private:
    struct Option {
        int kind;
        int entry; // in that kind's table
    };

    void confirm();

    const Ref<IOSScrollArea> scrollArea = make<IOSScrollArea>();
    std::vector<Option> options;
};

}
