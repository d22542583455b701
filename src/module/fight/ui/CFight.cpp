#include "CFight.h"

namespace game {

void CFight::InitFight(const Ref<Sprite>&, const Handler<>& onReady) { onReady(); }

}
