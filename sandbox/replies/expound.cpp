#include "server/Page.h"
#include "server/Replies.h"

namespace sandbox {

namespace {

/** Every subject of the game's help leads to these first steps. */
std::string showHelp(World&, const Value&)
{
    return page("主公须知",
        { "一、占领城池，可得税收与粮草。", "二、派武将任职，城池产出更多。", "三、出征之前，先看守将的五行与技能。",
            "四、每日别忘了领取美酒。" });
}

const Replies expound { {}, { { "helplocation.php", &showHelp } } };

}

}
