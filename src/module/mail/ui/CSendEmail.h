#pragma once

#include "app/CUi.h"
#include "module/mail/rules/MailRules.h"
#include "runtime/display/Bitmap.h"
#include "runtime/text/InputField.h"

namespace game {

class TapCanvas;
class ValueBand;

/** The form in which a mail is written. To open it, call `init` and `SetData`, and add it to the stage. */
class CSendEmail final : public CUi {
public:
    static CSendEmail& getInstance() { return single<CSendEmail>(); }
    CSendEmail();
    ~CSendEmail() override;

    // Does these three steps, with the form as the screen's topmost child.
    static void openIn(Sprite& screen, const std::string& receiverName, const std::string& uid);
    static void openForGameMaster(Sprite& screen);

    /** A form that is still open is released first. */
    void init() override;
    void release() override;
    /** For a mail to the game master: shows the contact field and the texts that depend on the sender's data. */
    void refresh() override;
    void SetData(const std::string& receiverName, const std::string& uid);

    /** Covers the form while its mail is sent. */
    void showSending();
    // For the answer to that mail. Both do nothing once the player has closed the form, or opened it for another mail.
    auto whenAnswered() { return whileOpen(&CSendEmail::HideLoadingTip); }
    auto whenTaken() { return whileOpen(&CSendEmail::release); }

    Handler<> callback; // called once when the player leaves the form, and then forgotten

private:
    static constexpr std::size_t MaxInputNum = 130; // characters of the body

    bool isForGameMaster() const;
    void build();
    Ref<InputField> addField(const char* fieldName, const char* art, const Rectangle& place, std::size_t length);
    void addLabel(const char* key, const Rectangle& line);
    void showRemaining();
    void showHint();
    void hideHint();
    void showGameMasterTexts();
    void onPayments(const NoticeEvent& notice);
    void onSender(const Value& all);
    void send();
    void goBack();
    void keepTap(TouchEvent& tap) { tap.stop(); }

    OnlyOne<CSendEmail> onlyOne { "CUi Singleton already constructed!" };
    std::string receiverUid;
    MailSender sender; // `payTotal` is -1 until the payments have arrived

    Ref<TapCanvas> form;
    Ref<InputField> receiver; // in a mail to the game master: the sender's contact details
    Ref<InputField> title;
    Ref<InputField> body;
    Ref<Bitmap> remaining;
    Ref<Bitmap> notice;
    Ref<ValueBand> tierTip;
};

}
