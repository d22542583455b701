#pragma once

#include "app/BasePatterns.h"
#include "module/useraccount/ServerList.h"
#include "runtime/text/InputField.h"
#include "toolkit/button.h"

namespace game {

class CUserAccount;

/** Registers an account, gives one to a guest, or changes its password. */
class AccountForm final : public BasePatterns {
public:
    explicit AccountForm(CUserAccount& screen);

    /** Without a user, the form registers somebody new, and the call-back comes when he gives up. */
    void ShowModifyAccount(const std::string& uid = "", const Handler<>& onClosed = {});

    /** 0 when all is well, else the rule that is broken. Tells the player, except of an empty field. */
    int CheckAccountAndPassword(
        const std::string& account, const std::string& password, const std::string& again) const;
    void RegisterAccount(const std::string& account, const std::string& password);
    void ModifyPassword(const std::string& account, const std::string& oldAccount, const std::string& password,
        const std::string& oldPassword);

private:
    struct RowLayout;
    struct Row {
        Ref<Sprite> holder; // with the label, the field and its hint
        Ref<InputField> field;
        Ref<DisplayObject> good;
        Ref<DisplayObject> bad;
    };
    enum RowName { account, password, again, oldPassword };

    void build();
    Row buildRow(const RowLayout& layout);
    Ref<button> buildButton(const char* key, void (AccountForm::*onTap)());
    void placeButtons(double y);
    std::string textOf(RowName row) const { return rows[row].field->text(); }

    void markAccount();
    void markPassword();
    static void mark(const Row& row, bool isGood);

    void confirm();
    void cancel();
    void changeUser();
    void close() const;

    void onModified(const Value& text, const Ref<WebRequest>&);
    void onRegistered(const Value& text, const Ref<WebRequest>&);
    void onFailed();

    CUserAccount& screen;
    ServerList& servers;
    std::string uid; // whom the form is about; empty for somebody new
    Handler<> onClosed;
    std::vector<Row> rows; // none before the form is built
    std::vector<Ref<button>> buttons; // ok, change user, cancel
};

}
