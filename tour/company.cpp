// The lord meets the other lords: in the chat, by mail, in his guild and in their own worlds.

#include "Diary.h"

#include "support/Waiting.h"
#include "words/words.h"

namespace game::tour {

namespace {

void chat(Player& player)
{
    player.presses("chatroom", "chatInput");
    player.types("诸位主公，幸会");
    player.presses("showBack");
    player.looksAt("chat-faces");
    player.presses("showBack", "send");
    comes([&] { return player.sees(": 诸位主公，幸会"); }); // the chat server answers in real time
    player.reads(": 诸位主公，幸会");
    player.looksAt("chat");
}

void answerAMail(Player& player)
{
    player.presses("mail");
    player.taps("玩家");
    player.looksAt("mailbox");
    player.taps("结盟之议");
    player.looksAt("mail");
    player.taps("回复");
    player.presses("mailTitle");
    player.types("愿结盟好");
    player.presses("mailBody");
    player.types("同心协力，共图大业。");
    player.looksAt("mail-form");
    player.taps("发送");
    player.confirms("信已送出");
}

/** Accepts an application to the guild, and looks at its log, its activities and the other guilds. */
void runTheGuild(Player& player)
{
    player.presses("group");
    player.taps("并州狼骑");
    player.looksAt("guild");
    player.taps("审核", "1122");
    player.looksAt("guild-applications");
    player.taps("接受");
    player.reads("18/25");
    player.taps("日志");
    player.looksAt("guild-log");
    player.taps("活动");
    player.looksAt("guild-activities");
    player.taps("其他帮派");
    player.looksAt("guilds");
}

/** In the lists of other lords (野外): follows (关注) an enemy, and visits his world. */
void visitAnEnemy(Player& player)
{
    player.opensInCapital("野外");
    player.looksAt("lords");
    player.presses("enemy");
    player.tapsRow(0);
    player.looksAt("lords-enemy");
    player.taps("关注", "确定");
    player.findsChanged("5.attention");
    player.tapsRow(0);
    player.taps("查看");
    player.waitsUntil([] { return !isOwnWorld(); }, "the other lord's world");
    player.waits(3000);
    player.looksAt("map-other-lord");
    player.tapsCity("city28");
    player.looksAt("city-pop-up-other-lord");
    player.tapsBeside();
}

}

Diary company()
{
    return {
        { "the chat", chat },
        { "the mail", answerAMail },
        { "the guild", runTheGuild },
        { "the other lords", visitAnEnemy },
    };
}

}
