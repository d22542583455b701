#pragma once

#include "app/CProxy.h"

namespace game {

/** The message line keeps nothing that a server knows. */
class proxyMsgLine final : public CProxy { };

}
