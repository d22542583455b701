/*
 * Keeps up to two messages on a general's row, one from the server's queue and one remark about
 * selecting, and tells them apart by the child's name. A timer or a tap ends a message: after one
 * from the server the next in the queue follows, while a remark just goes. Messages are placed by
 * slot, so refreshCurTipPos() has to run when the rows change places.
 */
#include "RowMessages.h"

#include "services/Drawing.h"
#include "toolkit/MainFont.h"
#include "toolkit/StageCover.h"
#include "toolkit/tipBitmapData.h"

namespace game {

namespace {

constexpr int rowMessageLeft = 100; // leaves the portrait visible
constexpr double rowMessageMilliseconds = 3000;

// For the key "12" the names are "12" and "select12", so replacing one kind leaves the other in
// place.
std::string rowMessageName(const std::string& key, bool isFromServer) { return isFromServer ? key : "select" + key; }

}

/** One message with its own timer, which does nothing once the message has been removed. */
class RowMessages::Message final : public Sprite {
public:
    Message(const std::string& key, const Handler<>& onEnd)
        : key(key)
        , onEnd(onEnd)
    {
        app().clock.after(rowMessageMilliseconds, handler(this, &Message::end));
    }

    const std::string key;

private:
    void end()
    {
        if (parent())
            onEnd();
    }

    const Handler<> onEnd;
};

RowMessages::RowMessages(
    int width, int rowH, const Ref<ProxyGensTipLine>& queue, std::function<int(const std::string&)> slotOf)
    : size { double(width - rowMessageLeft), double(rowH) }
    , queue(queue)
    , slotOf(std::move(slotOf))
{
    x = rowMessageLeft;
}

void RowMessages::showNextGidMsg(const std::string& key)
{
    takeDown(key, true);
    if (const auto text = queue->getOneMsg(key))
        show(*text, key, true);
}

void RowMessages::showGenMsgOnRow(const std::string& text, const std::string& key)
{
    if (text.empty())
        return;
    takeDown(key, false);
    show(text, key, false);
}

void RowMessages::show(const std::string& text, const std::string& key, bool isFromServer)
{
    // A general who is not on the page gets no message and no timer, so his chain of messages
    // stops here.
    const int slot = slotOf(key);
    if (slot < 0)
        return;
    const auto tip = make<tipBitmapData>(BaseFun::GetObjByClassName("CPublic_bk_topLineNoAlpha"),
        mainFormat(25, 0xFFEA97), int(size.x), int(size.y), false, opaqueBackground());
    tip->showMsg(text);
    const auto message = make<Message>(key, handler(this, &RowMessages::end, key, isFromServer));
    message->name = rowMessageName(key, isFromServer);
    message->y = slot * size.y;
    message->add(tip);
    add(message);
}

bool RowMessages::takeDown(const std::string& key, bool isFromServer)
{
    const auto message = child(rowMessageName(key, isFromServer));
    if (message)
        message->removeFromParent();
    return bool(message);
}

void RowMessages::end(const std::string& key, bool isFromServer)
{
    if (isFromServer)
        showNextGidMsg(key);
    else
        takeDown(key, false);
}

bool RowMessages::takeTap(const std::string& key)
{
    // The server's message goes first, and one tap ends one message: a remark on the same row
    // needs a second tap.
    if (!child(rowMessageName(key, true)))
        return takeDown(key, false);
    showNextGidMsg(key);
    return true;
}

void RowMessages::refreshCurTipPos()
{
    // Loops over a copy, as removing a message changes the list of children. The cast holds
    // because show() adds nothing but messages.
    for (const auto& message : std::vector(children())) {
        const int slot = slotOf(static_cast<Message&>(*message).key);
        message->y = slot * size.y;
        if (slot < 0)
            message->removeFromParent();
    }
}

}
