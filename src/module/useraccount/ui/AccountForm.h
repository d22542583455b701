#pragma once

#include "app/BasePatterns.h"
#include "module/useraccount/ServerList.h"
#include "runtime/net/Http.h"
#include "runtime/text/InputField.h"
#include "toolkit/button.h"

namespace game {

class CUserAccount;

/** Registers an account, gives one to a guest, or changes its password. */
class AccountForm final : public BasePatterns {
public:
    enum Outcome { valid, emptyField, notAnEmail, shortPassword, passwordsDiffer };

    explicit AccountForm(CUserAccount& screen);

    /** With an empty uid the form registers a new user, and `onClosed` is called if he cancels. */
    void ShowModifyAccount(const std::string& uid = "", const Handler<>& onClosed = {});

    /** Shows a message for each failure but an empty field. */
    Outcome CheckAccountAndPassword(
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
    enum ButtonName { okButton, changeUserButton, cancelButton };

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
    void onRegistered(const Ref<HttpTransfer>& registration);
    void onNotRegistered();
    void onFailed();

    CUserAccount& screen;
    ServerList& servers;
    std::string uid; // the user being edited; empty for a new one
    Handler<> onClosed;
    std::vector<Row> rows; // empty before the form is built
    std::vector<Ref<button>> buttons; // by `ButtonName`
};

}
