#include "command/CmdSliceheader.h"
#include "ui/SliceHeader.h"

namespace game::classesOf {

void sliceheader()
{
    auto& classes = app().classes;
    classes.addSingle<SliceHeader>("module.sliceheader.ui.SliceHeader");
    classes.add<CmdSliceheader>("module.sliceheader.command.CmdSliceheader");
}

}
