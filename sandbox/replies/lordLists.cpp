#include "app/BusinessType.h"
#include "runtime/data/Json.h"
#include "server/Replies.h"

namespace sandbox {

namespace {

/** The list travels as JSON text. */
void listLords(Call& call)
{
    const auto lords = list();
    for (const auto* lord : call.world.lords()) {
        const auto keepsPet = [](const Field& general) { return general.value["wochong"]["liNum"].toInt() > 0; };
        if (int(lords.size()) < call.info["num"].toInt())
            lords.push(record(
                { { "uid", lord->uid }, { "nickName", (*lord)["4.nickName"] }, { "headPic", (*lord)["4.headPic"] },
                    { "wochongNum", std::ranges::count_if(lord->ownGenerals(), keepsPet) } }));
    }
    call.answer(writeJson(lords));
}

const Replies lordLists { { { game::BusinessType::GetList, &listLords } } };

}

}
