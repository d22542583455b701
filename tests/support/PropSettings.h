#pragma once

#include "app/AskDataItem.h"
#include "app/ModuleName.h"
#include "app/Notice.h"
#include "app/ShellNames.h"
#include "runtime/data/Json.h"
#include "runtime/files/File.h"

namespace game {

/** A stand-in for the shell that answers every request for data with the sample world's table of props. */
class PropSettings : public Object {
public:
    PropSettings()
    {
        Notice::getInstance().AddListener(
            ModuleName::shell, ShellEventType::GetUserData, handler(this, &PropSettings::onAsk));
    }

private:
    void onAsk(const NoticeEvent& notice)
    {
        const auto& ask = *notice.body.as<AskDataItem>();
        ask.callBackFun(list({ record({ { "nodePath", ask.nodePath }, { "data", conf } }) }));
    }

    const Value conf = readJson(readFile("sandbox/world/props.json"))["tables"]["propsConProp"];
};

}
