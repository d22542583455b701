#include "registerModules.h"

namespace game {

void registerModules()
{
    classesOf::example();
    classesOf::pub();
    classesOf::shell();
    registerPending();
}

}
