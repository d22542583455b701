/*
 * Paints a picture for each kind of empty list of lords, an emblem with a sentence beneath it, and
 * saves it under the name in its table row.
 */
#include "Output.h"
#include "makers.h"
#include "runtime/art/Emblem.h"
#include "runtime/art/Pen.h"
#include "runtime/art/Style.h"
#include "runtime/display/Picture.h"

namespace sandbox {

using namespace rt;
using namespace rt::art;

void makeLordLists(const Output& output)
{
    const struct {
        const char *name, *emblem, *words;
    } emptyLists[] {
        { "my", "flag", "这里还没有其他的主公" },
        { "ace", "star", "这里还没有出众的高手" },
        { "care", "people", "主公还没有关注任何人" },
        { "enemy", "swords", "主公还没有与人结过仇" },
        { "fans", "people", "还没有人关注主公您呢" },
        { "strategy", "letter", "主公暂无其他主公的情报" },
        { "groupenemy", "banner", "主公的帮派还没有敌人" },
    };
    for (const auto& [name, emblem, words] : emptyLists) {
        // The emblem and the words are both centred on x 448, half of this width: 368 + 80 and 268
        // + 180. Another width needs both moved.
        const auto picture = make<Picture>(896, 435);
        Pen pen(*picture);
        drawEmblem(pen, emblem, { 368, 80, 160, 160 });
        pen.writing(words, { 268, 280, 360, 36 }, clearFont).fill(paleGold);
        output.save(std::string("res/showpic/userlist/userlist_") + name + ".png", *picture);
    }
}

}
