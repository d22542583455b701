#pragma once

#include "app/CUi.h"
#include "module/mail/MailRules.h"
#include "runtime/display/Bitmap.h"
#include "runtime/text/InputField.h"

namespace game {

class TapCanvas;
class ValueBand;

/** The form in which a mail is written. Whoever opens it calls `init` and `SetData`, and puts it onto the stage. */
class CSendEmail final : public CUi {
public:
    static CSendEmail& getInstance() { return single<CSendEmail>(); }
    CSendEmail();
    ~CSendEmail() override;

    // All of that, on top of what a screen holds.
    static void openIn(Sprite& screen, const std::string& receiverName, const std::string& uid);
    static void openForGameMaster(Sprite& screen);

    /** A form that is still open is released first. */
    void init() override;
    void release() override;
    /** Fills in what has become known about the sender. */
    void refresh() override;
    void SetData(const std::string& receiverName, const std::string& uid);

    Handler<> callback; // called once when the form is released, and then forgotten

private:
    static constexpr std::size_t MaxInputNum = 130; // letters of the body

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
    MailSender sender; // his pay total is -1 until it is known

    Ref<TapCanvas> form;
    Ref<InputField> receiver; // for the game master, how the sender can be reached
    Ref<InputField> title;
    Ref<InputField> body;
    Ref<Bitmap> remaining;
    Ref<Bitmap> notice;
    Ref<ValueBand> tierTip;
};

}
