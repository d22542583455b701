/*
 * Maps the notice's "type" to a method: ExampleClose hides this module's screen, and ExampleNet
 * has the proxy send its request to the server.
 */
#include "CmdExample.h"

#include "app/View.h"
#include "module/example/constInfo/ExampleNames.h"
#include "module/example/proxy/ProxyExample.h"

namespace game {

void CmdExample::execute(const NoticeEvent& notice)
{
    dispatch<CmdExample>(notice.body["type"], notice.body,
        {
            { ExampleEventType::ExampleClose, &CmdExample::close },
            { ExampleEventType::ExampleNet, &CmdExample::askServer },
        });
}

void CmdExample::close() { view.hideUi(moduleName); }

void CmdExample::askServer() { GetProxy<ProxyExample>(moduleName, ExampleProxyName::Example)->NetTest(); }

}
