/*
 * Registers the module's screen, command and proxy under their dotted path names, the screen
 * through `addSingle` and the others through `add`.
 */
#include "command/CmdChallenge.h"
#include "proxy/ProxyChallenge.h"
#include "ui/BossOrChallenge.h"

namespace game::classesOf {

void challengeActive()
{
    auto& classes = app().classes;
    classes.addSingle<BossOrChallenge>("module.challengeActive.ui.BossOrChallenge");
    classes.add<CmdChallenge>("module.challengeActive.command.CmdChallenge");
    classes.add<ProxyChallenge>("module.challengeActive.proxy.ProxyChallenge");
}

}
