#include "module/registerModules.h"

#include "command/CmdSliceheader.h"
#include "ui/SliceHeader.h"

namespace game {

void classesOf::sliceheader()
{
    auto& classes = app().classes;
    classes.addSingle<SliceHeader>("module.sliceheader.ui.SliceHeader");
    classes.add<CmdSliceheader>("module.sliceheader.command.CmdSliceheader");
}

}
