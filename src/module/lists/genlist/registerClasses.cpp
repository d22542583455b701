#include "proxy/ProxyGenList.h"
#include "runtime/core/App.h"

namespace game::classesOf {

void genlist()
{
    auto& classes = app().classes;
    classes.add<ProxyGenList>("module.lists.genlist.proxy.ProxyGenList");
}

}
