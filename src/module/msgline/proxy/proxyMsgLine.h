#pragma once

#include "app/CProxy.h"

namespace game {

/** Empty: the message line needs no data from the server. */
class proxyMsgLine final : public CProxy { };

}
