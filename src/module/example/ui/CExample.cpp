/*
 * Shows one line of text in the middle of the stage, taken from the player's profile and a data
 * table. init() builds the label first, then asks for data and watches the heartbeat; both write
 * to the label later through showText(). Taps leave as orders, which CmdExample carries out.
 */
#include "CExample.h"

#include "module/example/stateswitch/switchExamplet.h"
#include "toolkit/MainFont.h"
#include "toolkit/ReturnButton.h"
#include "toolkit/StageCover.h"
#include "words/words.h"

namespace game {

namespace {

constexpr auto tablePath = "pubinfo.data";

}

void CExample::init()
{
    CUi::init();
    build();
    askData({ .player = Root::profile, .tables = tablePath }, whileOpen(&CExample::onData));
    watchData({ "0.heartbeatTime" }, whileOpen(&CExample::onHeartbeat));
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

void CExample::onData(const Value& all)
{
    data = all;
    refresh();
}

void CExample::refresh()
{
    const auto profile = data[Root::profile];
    if (switchExamplet::getInstance().type == 0)
        showText(data[tablePath]["sexStr"][profile["userSex"]].toText());
    else
        showText(decodedName(profile["nickName"]));
}

void CExample::showText(const std::string& text)
{
    // An empty value leaves the previous text standing.
    if (text.empty())
        return;
    // The text goes in before the centring, which needs the label's new width and height.
    label->setText(text);
    label->x = half(STAGE_WIDTH - label->width());
    label->y = half(STAGE_HEIGHT - label->height());
}

}
