#include "BasePlayer.h"

namespace game {

BasePlayer::BasePlayer() { BPSingletonClass::getInstance().basePlayer = Ref<BasePlayer>(this); }

void BasePlayer::BasePlayerOverWriteParam(const Ref<Stage>&, Point, Point, const Handler<>& onReady)
{
    app().callLater(onReady);
}

}
