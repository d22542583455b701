#include "CmdExample.h"

#include "app/View.h"
#include "module/example/constInfo/ExampleNames.h"
#include "module/example/proxy/ProxyExample.h"

namespace game {

void CmdExample::execute(const NoticeEvent& notice)
{
    const auto type = notice.body["type"];
    if (type == ExampleEventType::ExampleClose)
        view.hideUi(moduleName);
    if (type == ExampleEventType::ExampleNet)
        GetProxy<ProxyExample>(moduleName, ExampleProxyName::Example)->NetTest();
}

}
