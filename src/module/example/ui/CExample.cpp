#include "CExample.h"

#include "app/ConstInfo.h"
#include "app/ModuleName.h"
#include "app/ShellNames.h"
#include "module/example/constInfo/ExampleNames.h"
#include "module/example/stateswitch/switchExamplet.h"
#include "services/Envelope.h"
#include "toolkit/MainFont.h"
#include "toolkit/ReturnButton.h"
#include "toolkit/StageCover.h"

namespace game {

namespace {

constexpr auto tablePath = "pubinfo.data";
constexpr auto profilePath = "4";

}

void CExample::init()
{
    CUi::init();
    build();
    data = record();
    getUserInfo(AskDataItem::DATA_TYPE_FIXED, tablePath, whileOpen(&CExample::onAnswers));
    getUserInfo(AskDataItem::DATA_TYPE_USER, profilePath, whileOpen(&CExample::onAnswers));
    AddListener(ModuleName::shell, ShellEventType::DataChange, whileOpen(&CExample::onDataChange));
}

void CExample::release()
{
    removeAll();
    data = {};
    CUi::release();
}

void CExample::build()
{
    add(stageCover(0xFFFFFFFF));

    const auto back = returnButton();
    back->onTap.add(handler(this, &CExample::order, ExampleEventType::ExampleClose));
    add(back);

    label = make<TextField>();
    label->format = mainFormat(24, 0x000000);
    label->onTap.add(handler(this, &CExample::order, ExampleEventType::ExampleNet));
    add(label);
}

void CExample::onAnswers(const Value& answers)
{
    for (const auto& answer : answers.items())
        data.set(answer["nodePath"], answer["data"]);
    if (data.has(tablePath) && data.has(profilePath))
        refresh();
}

void CExample::refresh()
{
    const auto profile = data[profilePath];
    if (switchExamplet::getInstance().type == 0)
        showText(data[tablePath]["sexStr"][profile["userSex"]].toText());
    else
        showText(BaseFun::Base64Decode(profile["nickName"].toText(), ConstInfo::BASE64_CHARS_Decode));
}

void CExample::onDataChange(const NoticeEvent& notice)
{
    const auto* change = notice.body.as<NoticeData>();
    if (change && change->name.find("0.heartbeatTime") != std::string::npos)
        showText(change->data.toText());
}

void CExample::order(const char* type)
{
    SetNotice(moduleName, ExampleEventType::ExampleOrder, record({ { "type", type } }));
}

void CExample::showText(const std::string& text)
{
    if (text.empty())
        return;
    label->setText(text);
    label->x = half(STAGE_WIDTH - label->width());
    label->y = half(STAGE_HEIGHT - label->height());
}

}
