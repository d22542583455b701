/*
 * Stores each lord's mail, shows it in pages and accepts letters. `takeMail` checks a letter and
 * passes it to the receiver, and `deliver`, hooked to incoming mail, appends it to the mailbox.
 * `giveMails` deletes and reads in one request, and wraps each mail through `describeMail`.
 */
#include "app/BusinessType.h"
#include "app/ConstInfo.h"
#include "runtime/data/Json.h"
#include "runtime/data/Unicode.h"
#include "server/Replies.h"

namespace sandbox {

namespace {

// A list, the oldest first. Each mail is the content that the client reads, plus its id, time and sender's uid.
constexpr auto mailbox = "server.mails";

void deliver(Lord& lord, const Mail& mail)
{
    const auto mails = lord[mailbox].items();
    // The last mail has the highest id, so adding one to it keeps ids unique in the box. If the
    // newest mail was deleted, its id is used again.
    const auto kept = record({ { "id", mails.empty() ? 1 : mails.back()["id"].toInt() + 1 }, { "time", dateOf(now()) },
        { "msgType", mail.from.empty() ? "sys" : "user" }, { "title", mail.title }, { "msg", mail.text },
        { "from", mail.from } });
    if (mail.more.isRecord())
        merge(kept, mail.more);
    lord.append(mailbox, kept);
}
const OnMail mailDelivery { &deliver };

void countMails(Call& call) { call.reply["numbs"].set("msgNumber", call.lord[mailbox].size()); }
const OnHeartbeat mailCount { &countMails };

Value describeMail(World& world, const Value& kept)
{
    // Works on a copy, as the fields set below are only for the client and would otherwise end up
    // in the stored mail.
    const auto content = copyOf(kept);
    if (kept["from"]) {
        const auto& sender = world.lord(kept["from"].toText());
        content.set("userName", sender.name());
        content.set("userHead", sender["4.headPic"].toText());
        content.set("btnArr", list({ "回复", "关闭" }));
        content.set("actArr", list({ "reply|" + sender.uid + '|' + encoded(sender.name()) }));
    }
    // JSON within JSON: the content is text inside the envelope, and the envelope is text inside
    // the answer.
    const auto envelope = record({ { "msgStr", writeJson(content) }, { "pushTime", kept["time"] } });
    return record({ { "id", kept["id"] }, { "msg", writeJson(envelope) } });
}

void giveMails(Call& call)
{
    auto mails = call.lord[mailbox].items();
    // Deletes before the page is cut, so the page and the total already lack these mails.
    if (std::erase_if(mails, [&](const Value& mail) { return holds(call.info["delID"], mail["id"]); }))
        call.lord.set(mailbox, list(mails));

    // `pageNum` counts pages from 0, and `pageIndex` is the size of a page. The wide type keeps
    // their product from overflowing.
    const std::int64_t number = call.info["pageNum"].toInt(), size = call.info["pageIndex"].toInt();
    require(number >= 0 && size > 0, "没有这一页");
    const auto page = list();
    // Counts from the newest. With 5 mails and a size of 2, page 2 holds just the oldest, and page
    // 3 is empty.
    for (auto index = number * size; index < std::min(std::ssize(mails), (number + 1) * size); ++index)
        page.push(describeMail(call.world, mails.rbegin()[index]));
    call.answer(page);
    call.reply.set("msgNumber", mails.size());
}

void takeMail(Call& call)
{
    const Mail mail { call.info["title"].toText(), call.info["msg"].toText(), call.lord.uid };
    require(!mail.title.empty() && !mail.text.empty(), "请写下标题和内容");
    require(lengthInUnits(mail.title) <= 150 && lengthInUnits(mail.text) <= 400, "字数太多了");
    // Letters to this uid go to a list shared by the world, and the writer gets a receipt without
    // a sender, which makes it a system mail.
    if (call.info["toUid"] == game::ConstInfo::GM_UID) {
        call.world.shared["supportMails"].push(
            record({ { "from", mail.from }, { "title", mail.title }, { "msg", mail.text } }));
        call.lord.receive({ "来信已收到", "主公的来信已经存档。这里是示例世界，没有客服值班。" });
    } else {
        call.world.knownLord(call.info["toUid"]).receive(mail);
    }
    call.say("信已送出");
}

const Replies mailReplies { {
    { game::BusinessType::Get_Or_Dlt_Msg, &giveMails },
    { game::BusinessType::SendEmail, &takeMail },
} };

}

}
