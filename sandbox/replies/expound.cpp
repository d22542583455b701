#include "server/Replies.h"

namespace sandbox {

namespace {

/** Every subject of the game's help leads to these first steps. */
std::string showHelp(World&, const Value&)
{
    return "<body style='background: #413131; color: #ffe9b0; font-size: 24px'><h1>主公须知</h1>"
           "<p>一、占领城池，可得税收与粮草。</p><p>二、派武将任职，城池产出更多。</p>"
           "<p>三、出征之前，先看守将的五行与技能。</p><p>四、每日别忘了领取美酒。</p></body>";
}

const Replies expound { {}, { { "helplocation.php", &showHelp } } };

}

}
