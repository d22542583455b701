/*
 * Runs the prayer screen from its opening to the announcement of the granted god. init draws the
 * frame and asks for the data; onData then makes one head per god, and RefreshUI gives them their
 * countdowns and pictures. The pray button only posts an order; the granted god comes back as a
 * notice that starts the roulette, and OnEnterFrame ends it by refreshing the heads and lighting
 * his. Handlers address heads by index, so `heads` keeps its order until release empties it.
 */
#include "CAskforGod.h"

#include "app/HelpType.h"
#include "app/LanguageInfo.h"
#include "module/askforGod/constInfo/AskforGodNames.h"
#include "module/shell/lookUps.h"
#include "services/Resource.h"
#include "services/Utilities.h"
#include "toolkit/MainFont.h"
#include "toolkit/ScreenFrame.h"
#include "toolkit/button.h"
#include "toolkit/placed.h"
#include "words/words.h"

namespace game {

namespace {

constexpr int godsPerRow = 9, mostGods = 99;
constexpr Point bottomLineSize { 830, 56 };

std::string blessingTimeText(const Time& time)
{
    const auto part = [](unsigned count, const char* unit) {
        return count ? std::to_string(count) + LanguageInfo::text(unit) : "";
    };
    // Parts that are 0 vanish, and seconds are dropped once there are hours: 1:00:05 shows the
    // hour alone, 0:02:05 the minutes and seconds.
    return LanguageInfo::text("askforgod_showGodTimeTip",
        { { "@hour", part(time.hour, "time_hour") }, { "@min", part(time.minute, "time_minutes") },
            { "@sec", part(time.hour ? 0 : time.second, "time_seconds") } });
}

std::string arrivalText(const Value& god)
{
    return BaseFun::ReplaceString({ "@name", "@time", "@info" }, { god["name"], god["time"], god["info"] },
        tableData("askforGod")[isSet(god["wenshen"]) ? "wenshenTip" : "goodGodTip"].toText());
}

}

void CAskforGod::init()
{
    CUi::init();
    const auto frame
        = make<ScreenFrame>(LanguageInfo::text("askforgod_windowTitle"), handler(this, &CAskforGod::close));
    const double stripTop = STAGE_HEIGHT - bottomLineSize.y, left = ScreenFrame::offset().x;
    frame->paintArt("CPublic_bk_topLine", { 0, stripTop, 1.0 * STAGE_WIDTH, bottomLineSize.y });
    add(frame);
    bottomLine = placed(make<TapCanvas>(bottomLineSize), { left, stripTop });
    add(bottomLine);
    const auto prayButton = make<button>();
    prayButton->name = AskforGodEventType::askforgod;
    prayButton->setLabel(LanguageInfo::text("askforgod_title"));
    prayButton->onTap.add(handler(this, &CAskforGod::pray));
    add(placed(
        prayButton, { left + 945 - prayButton->width(), stripTop + half(bottomLineSize.y - prayButton->height()) }));

    askData({ .player = "0", .tables = "pubinfo.data|askforGod.data" }, whileOpen(&CAskforGod::onData));
    watchData({ "0.myGodData.freeTimes", "0.vipLevel" }, whileOpen(&CAskforGod::RefreshButtomTip));
    AddListener(moduleName, AskforGodEventType::askforgodOK, whileOpen(&CAskforGod::startRoulette));
}

void CAskforGod::release()
{
    // A roulette cut short has not yet shown its god, so a message box names him.
    tell(std::exchange(roulette.granted, ""));
    removeEnterFrame();
    HideLoadingTip();
    // Loads go first: a picture that arrived after the clearing would enter its key again through
    // onPicture.
    loads->drop();
    pictures.clear();
    heads.clear();
    removeAll();
    bottomLine = nullptr;
    price = {};
    CUi::release();
}

void CAskforGod::onData(const Value& data)
{
    price = { data["0"], data["pubinfo.data"], data["askforGod.data"] };
    const auto shift = ScreenFrame::offset();
    for (int index = 0; index < std::min(price.gods["godNum"].toInt(), mostGods); ++index) {
        const auto head = make<GodHead>("god" + std::to_string(index), whileOpen(&CAskforGod::composeHead, index));
        head->onTap.add(handler(this, &CAskforGod::ShowGodHelp, index));
        // Rows of nine: index 10 falls in column 1 of row 1, at 15 + 102 = 117 and 100 + 234 = 334
        // before the shift.
        heads.push_back(
            placed(head, { shift.x + 15 + 102 * (index % godsPerRow), shift.y + 100 + 234 * (index / godsPerRow) }));
        add(head);
    }
    RefreshUI();
    app().clock.every(1000, whileOpen(&CAskforGod::RefreshButtomTip)); // a cheaper day may end, and free prayers come
}

void CAskforGod::RefreshUI()
{
    for (int index = 0; index < std::ssize(heads); ++index) {
        const auto& key = heads[index]->key;
        const auto end = price.player["myGodData"]["godData"][key];
        // An end in the past gives a negative number, which setSecondsLeft treats as no blessing.
        // The picture is composed afterwards, because its keys depend on that state.
        heads[index]->setSecondsLeft(end && price.gods["godData"][key] ? Value(secondsUntil(end)).toInt() : 0);
        composeHead(index);
    }
    RefreshButtomTip();
}

void CAskforGod::composeHead(int index)
{
    std::vector<Ref<Picture>> layers;
    for (const auto& key : heads[index]->pictureKeys()) {
        // The key is entered with a null picture before loading, so a key shared by several heads
        // is requested once. entry->second is read after the request and thus sees a picture
        // delivered at once.
        const auto [entry, isNew] = pictures.try_emplace(key);
        if (isNew)
            loads->load(
                Resource::getInstance().GetTruePath("res/god/" + key + (key.ends_with("_name") ? ".png" : ".jpg")),
                handler(this, &CAskforGod::onPicture, key));
        layers.push_back(entry->second);
    }
    // A head stays blank until all its layers are there; onPicture composes it again when one of
    // its keys arrives.
    if (std::ranges::count(layers, Ref<Picture>()))
        layers.clear();
    heads[index]->compose(layers);
}

void CAskforGod::onPicture(const std::string& key, const Ref<Picture>& picture)
{
    pictures[key] = picture;
    for (int index = 0; index < std::ssize(heads); ++index)
        if (std::ranges::count(heads[index]->pictureKeys(), key))
            composeHead(index);
}

void CAskforGod::RefreshButtomTip()
{
    // The watch may fire before the data has come. release empties `price` too, so the null
    // bottomLine is not reached.
    if (!price.player || !price.gods)
        return;
    bottomLine->reset(bottomLineSize);
    const auto text = bottomLine->paintText(price.GetButtomTip(1), mainFormat(26), { 15, 0, 0, bottomLineSize.y });
    bottomLine->addArea(bottomLine->paintArt("CPublic_btn_help", { text.x + text.width + 10, 8, 40, 40 }),
        handler(this, &CAskforGod::showHelp));
}

void CAskforGod::ShowGodHelp(int index, TouchEvent& touch)
{
    const auto& head = *heads[index];
    const auto god = price.gods["godData"][head.key];
    if (!god)
        return;
    const auto state
        = head.isInForce() ? blessingTimeText(*head.timeShown()) : LanguageInfo::text("askforgod_hasNoGod");
    ShowExpound(god["name"].toText(),
        LanguageInfo::text("askforgod_showGodTip", { { "@info", god["info"].toText() } }) + '\n' + state, "",
        touch.stage, false);
    light(index);
}

void CAskforGod::ShowNewGodTip(const std::string& key)
{
    const auto god = price.gods["godData"][key];
    const auto head = std::ranges::find_if(heads, [&](const auto& one) { return one->key == key; });
    if (!god || head == heads.end())
        return;
    ShowExpound(god["name"].toText(), arrivalText(god), "", Point { (*head)->x, (*head)->y }, false);
    (*head)->setLit(true);
}

void CAskforGod::tell(const std::string& god) const
{
    // Reads the table itself, because `price` is empty when the screen is closed.
    if (const auto row = tableData("askforGod")["godData"][god])
        AddMsg(arrivalText(row), { .title = row["name"].toText() });
}

void CAskforGod::light(int lit)
{
    for (int index = 0; index < std::ssize(heads); ++index)
        heads[index]->setLit(index == lit);
}

void CAskforGod::pray()
{
    postOrder(AskforGodEventType::askForGodCommand, AskforGodEventType::askforgod, record({ { "start", 1 } }));
}

void CAskforGod::close()
{
    postOrder(AskforGodEventType::askForGodCommand, AskforGodEventType::close, record({ { "start", 1 } }));
}

void CAskforGod::showHelp() { ShowWeb(HelpType::GetHelpUrl(HelpType::helpType_qingshen)); }

void CAskforGod::startRoulette(const NoticeEvent& notice)
{
    // Replacing the whole struct also resets the frame count and the round.
    roulette = { notice.body.toText(), {} };
    for (int index = 0; index < std::ssize(heads); ++index)
        if (!heads[index]->isInForce())
            roulette.candidates.push_back(index);
    ShowLoadingTip();
    startEnterFrame();
}

void CAskforGod::OnEnterFrame()
{
    // At 30 frames a second this ends at frame 90, and the light jumps at frames 3, 6 and so on up
    // to 87.
    if (++roulette.frames >= 3 * ConstInfo::getInstance().FPS()) {
        removeEnterFrame();
        // The jumping light goes out first, as ShowNewGodTip lights its head without dimming the
        // others. RefreshUI comes before the tip so that the head already has its new state.
        light(-1);
        HideLoadingTip();
        RefreshUI();
        ShowNewGodTip(std::exchange(roulette.granted, ""));
    } else if (roulette.frames % 3 == 0) {
        auto& unlit = roulette.unlit;
        // A round lights each candidate once before any comes again. With no candidates, -1 is
        // drawn and nothing is lit.
        if (unlit.empty())
            unlit = roulette.candidates;
        const int drawn = unlit.empty() ? -1 : unlit[app().random.below(static_cast<int>(unlit.size()))];
        std::erase(unlit, drawn);
        light(drawn);
    }
}

}
