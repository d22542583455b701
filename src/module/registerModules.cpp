#include "registerModules.h"

namespace game {

void registerModules()
{
    classesOf::pub();
    classesOf::shell();
    registerPending();
}

}
