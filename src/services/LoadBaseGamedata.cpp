/*
 * Loads the start files one at a time in the order of a table and hands each content to its row's
 * method, which stores it in a shared object such as LanguageInfo or ConstInfo. `row` is the
 * position in that table: loadNext sends the request, and onLoaded or onFailed moves on and calls
 * it again. loadEndCallback has to be set before Start, because it reports the end: true after the
 * last row, false at the first required file that fails.
 */
#include "LoadBaseGamedata.h"

#include "Envelope.h"
#include "FailureNotice.h"
#include "GameConfig.h"
#include "OperatorsAPI.h"

#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "runtime/core/Log.h"
#include "runtime/data/Xml.h"
#include "runtime/files/Files.h"

namespace game {

namespace {

// Turns content that decodes to something other than a record into an Error, which onLoaded
// handles like a failed transfer.
Value readRecord(const std::string& text)
{
    const auto value = BaseFun::JSONDecode(text);
    if (!value.isRecord())
        throw Error("no record");
    return value;
}

}

const std::vector<LoadBaseGamedata::Row>& LoadBaseGamedata::NEEDLOADCFG()
{
    // The language file must stay ahead of baseCon.cfg: setLanguage replaces the whole `info`, and
    // setOperator then sets its own texts in it.
    static const std::vector<Row> table {
        { "res/cfg/LanguageInfo.cfg", &LoadBaseGamedata::setLanguage, true },
        { "res/cfg/baseCon.cfg", &LoadBaseGamedata::setOperator, true },
        { "res/cfg/gameConfig.cfg", &LoadBaseGamedata::setGame, true },
        { "res/source.cfg", &LoadBaseGamedata::setSource, false },
        { "res/application.xml", &LoadBaseGamedata::setApplication, true },
    };
    return table;
}

void LoadBaseGamedata::Start()
{
    row = 0;
    loadNext();
}

// Dropping the callback as well means the owner is not called after this.
void LoadBaseGamedata::Release()
{
    if (transfer)
        transfer->cancel();
    transfer = nullptr;
    loadEndCallback = {};
}

void LoadBaseGamedata::loadNext()
{
    const auto isLeftOut
        = [](const Row& file) { return !file.must && Files::isMissing(Files::Folder::application, file.name); };
    // Passes over optional files that aren't there without sending a request; a required one is
    // requested anyway, so that its absence ends in onFailed.
    while (row < NEEDLOADCFG().size() && isLeftOut(NEEDLOADCFG()[row]))
        ++row;
    if (row == NEEDLOADCFG().size()) {
        loadEndCallback(true);
        return;
    }
    // These files always come from the application, never from downloaded packs.
    transfer
        = Http::getInstance().send({ .url = Files::place(Files::Folder::application) + '/' + NEEDLOADCFG()[row].name });
    transfer->onDone.add(handler(this, &LoadBaseGamedata::onLoaded));
    transfer->onFail.add(handler(this, &LoadBaseGamedata::onFailed));
}

void LoadBaseGamedata::onLoaded()
{
    try {
        (this->*NEEDLOADCFG()[row].callBack)(transfer->body);
    } catch (const Error& error) {
        // An unreadable optional file is therefore skipped, and an unreadable required one stops
        // the loading.
        onFailed(error.what());
        return;
    }
    ++row;
    loadNext();
}

void LoadBaseGamedata::onFailed(const std::string& reason)
{
    const auto& [name, callBack, must] = NEEDLOADCFG()[row];
    if (must) {
        logLine(std::string(name) + ": " + reason);
        // Keeps what follows the last slash: "res/cfg/baseCon.cfg" is shown as "baseCon.cfg".
        const auto file = std::string(name).substr(std::string_view(name).rfind('/') + 1);
        BaseFun::showFailure(*this, file + "文件加载失败，请重新进入游戏。<br>如果一直出现该问题，请联系客服。");
        loadEndCallback(false);
        return;
    }
    ++row;
    loadNext();
}

void LoadBaseGamedata::setLanguage(const std::string& content)
{
    const auto texts = readRecord(content);
    LanguageInfo::getInstance().info = texts["info"];
    LanguageInfo::getInstance().kmInfo = texts["kmInfo"];
}

void LoadBaseGamedata::setOperator(const std::string& content)
{
    const auto& settings = ConstInfo::getInstance();
    const auto configuration
        = readRecord(BaseFun::InfoDecode(content, settings.BASE64_CHARS_Encode, settings.MD5_CHARS_Encode));
    OperatorsAPI::getInstance().cfgData = configuration;
    // Texts with the same key override those of the language file.
    for (const auto& [key, text] : configuration["info"].fields())
        LanguageInfo::getInstance().info.set(key, text);
}

void LoadBaseGamedata::setGame(const std::string& content)
{
    const auto configuration = readRecord(content);
    GameConfig::getInstance().cloudShowCity = configuration["map_cloudShowCity"];
    GameConfig::getInstance().CloudKeyCityArr = configuration["map_cloudCity"];
}

void LoadBaseGamedata::setSource(const std::string& content)
{
    ConstInfo::getInstance().LoadSource = readRecord(content)["SourceID"].toText();
}

void LoadBaseGamedata::setApplication(const std::string& content)
{
    const auto application = readXml(content);
    if (!application)
        throw Error("no XML");
    ConstInfo::getInstance().Application = application;
}

}
