/*
 * Turns each choice of the player into one request, and each successful reply into a notice. The
 * public methods check their input and give ask() the member function that is to run on success.
 * ask() binds it into onReply(), so that all four requests share one way of showing the tip,
 * taking in updates and dealing with a refusal.
 */
#include "ProxyAdvise.h"

#include "app/BusinessType.h"
#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "app/Notice.h"
#include "services/Envelope.h"
#include "words/words.h"

namespace game {

namespace {

// Lengths of the name in Base64.
constexpr std::size_t shortestName = 4;
// Base64 writes 4 characters for every 3 bytes begun, so 24 leaves room for 18 bytes of name, and
// a 19th makes it 28. The limit counts bytes, not letters.
constexpr std::size_t longestName = 24;

}

void ProxyAdvise::advise(const std::string& general)
{
    if (general.empty())
        return;
    // Kept because onAdviser() ignores the reply and takes the id from here.
    adviser = general;
    ask(BusinessType::SliceAdvise, record({ { "gid", general } }), &ProxyAdvise::onAdviser);
}

void ProxyAdvise::setNick(const std::string& name)
{
    const auto coded = codedName(name);
    if (coded.size() < shortestName || coded.size() > longestName)
        AddMsg(LanguageInfo::text("niChenErreo"));
    else
        ask(BusinessType::ChangeUserName, record({ { "firstNickName", coded } }), &ProxyAdvise::onNick);
}

void ProxyAdvise::setImage(const std::string& headPic)
{
    if (!headPic.empty())
        ask(BusinessType::AdviseImage, record({ { "headPic", headPic } }), &ProxyAdvise::onImage);
}

void ProxyAdvise::suggestNick(int sex)
{
    ask(BusinessType::AdviseGetName, record({ { "sex", sex } }), &ProxyAdvise::onSuggestion);
}

void ProxyAdvise::ask(int type, const Value& info, OnOk onOk)
{
    ShowLoadingTip("", 0);
    const auto hideTip = handler(this, &ProxyAdvise::HideLoadingTip);
    send(type, info,
        { .progress = true,
            .before = hideTip,
            .handOn = Sending::HandOn::nothing,
            .onReply = handler(this, &ProxyAdvise::onReply, onOk),
            .unreadableText = LanguageInfo::text("shell_load_php_error"),
            .onFailure = hideTip });
}

void ProxyAdvise::onReply(OnOk onOk, const Value& reply)
{
    // Comes before the test, so that a refused request still delivers its updates.
    ReturnUpData(reply["update"]);
    if (isOk(reply))
        (this->*onOk)(reply);
    else
        ReturnAct(reply["act"]);
}

/** Nobody may listen, as when the player chooses another head on his card. */
void ProxyAdvise::tell(const char* type, const Value& data) const
{
    Notice::getInstance().announce(ModuleName::SliceAdvise, inforBack, record({ { "type", type }, { "data", data } }));
}

void ProxyAdvise::onNick(const Value& reply)
{
    ReturnAct(reply["act"]);
    tell("nick");
}

void ProxyAdvise::onImage(const Value& reply)
{
    ReturnAct(reply["act"]);
    tell("image");
}

void ProxyAdvise::onSuggestion(const Value& reply) { tell("getnick", reply["returndata"]["nickName"]); }

void ProxyAdvise::onAdviser(const Value&)
{
    // Set before the notice goes out, so that a listener already finds the new adviser here.
    ConstInfo::getInstance().default_advise = Value(adviser).toInt();
    tell("advise", adviser);
}

}
