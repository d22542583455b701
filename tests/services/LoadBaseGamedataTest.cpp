/*
 * Lays out a complete set of start files in a temporary application folder, runs the loader and
 * checks where their contents arrive. A test changes files first, then calls load(), which starts
 * the loader, advances the app and returns the outcome as text. The settings are a shared object,
 * so they show how far a failed start got.
 */
#include "services/LoadBaseGamedata.h"

#include "GameTest.h"

#include "app/ConstInfo.h"
#include "services/Envelope.h"
#include "services/GameConfig.h"
#include "support/ApplicationFolder.h"

namespace game {
namespace {

/** An edition's files, which a test may damage or take away before they are loaded. */
class BaseFiles : public GameTest {
protected:
    BaseFiles()
    {
        files.write("res/cfg/LanguageInfo.cfg", R"({"info":{"a":"common","b":"common"},"kmInfo":{"k":"duel"}})");
        // This file must be encoded with the character tables from the settings, so those have to
        // exist before the constructor's body runs. The plain JSON used further down is rejected.
        files.write("res/cfg/baseCon.cfg",
            BaseFun::InfoEncode(R"({"VersionsID":"kiv01","AppID":7,"info":{"b":"own"}})", settings.BASE64_CHARS_Encode,
                settings.MD5_CHARS_Encode));
        files.write("res/cfg/gameConfig.cfg", R"({"map_cloudShowCity":[3],"map_cloudCity":["city4"]})");
        files.write("res/source.cfg", R"({"SourceID":"shop7"})");
        files.write("res/application.xml", "<application><id>com.example.lords</id></application>");
    }

    std::string load()
    {
        loader->loadEndCallback = handler(result.get(), &Result::end);
        loader->Start();
        // The loader reports back while the app advances, so without this step no result would be
        // there. Emptying the text lets a test load again, and a second report within one load
        // would show as a second word.
        app.step(500);
        return std::exchange(result->ends, {});
    }

    struct Result final : Object {
        void end(bool isLoaded) { ends += isLoaded ? "loaded " : "failed "; }
        std::string ends;
    };

    ConstInfo& settings = ConstInfo::getInstance(); // reads its own file before the folder changes
    const ApplicationFolder files;
    const Ref<LoadBaseGamedata> loader = make<LoadBaseGamedata>();
    const Ref<Result> result = make<Result>();
};

TEST_F(BaseFiles, reachWhoeverHoldsThem)
{
    EXPECT_EQ(load(), "loaded ");
    // The text "b" stands in both files, and the one from baseCon.cfg wins over the common one.
    EXPECT_EQ(LanguageInfo::text("a") + LanguageInfo::text("b"), "commonown");
    EXPECT_EQ(LanguageInfo::getInstance().kmInfo["k"], "duel");
    EXPECT_EQ(settings.Get_AppID(), 7);
    EXPECT_EQ(GameConfig::getInstance().cloudShowCity[0], 3);
    EXPECT_EQ(GameConfig::getInstance().CloudKeyCityArr[0], "city4");
    EXPECT_EQ(settings.GET_Source(), "shop7");
    EXPECT_EQ(settings.Get_id(), "com.example.lords");
    EXPECT_TRUE(loader->children().empty());
}

TEST_F(BaseFiles, mayLackTheSource)
{
    // An empty, unreadable or absent source file doesn't stop the start; the VersionsID from
    // baseCon.cfg takes its place.
    for (const auto* content : { "", "no JSON" }) {
        files.write("res/source.cfg", content);
        EXPECT_EQ(load(), "loaded ");
        EXPECT_EQ(settings.GET_Source(), "kiv01");
    }
    std::filesystem::remove(files.path + "/res/source.cfg");
    EXPECT_EQ(load(), "loaded ");
    EXPECT_EQ(settings.GET_Source(), "kiv01");
}

TEST_F(BaseFiles, stopTheStartWhenOneIsDamagedOrMissing)
{
    files.write("res/cfg/baseCon.cfg", R"({"VersionsID":"unsigned"})");
    EXPECT_EQ(load(), "failed ");
    // A failed start leaves the source and the id empty and keeps the loader's children, which a
    // successful one removes.
    EXPECT_EQ(settings.GET_Source(), "");
    EXPECT_FALSE(loader->children().empty());
    EXPECT_EQ(settings.Get_id(), "");

    std::filesystem::remove(files.path + "/res/cfg/LanguageInfo.cfg");
    EXPECT_EQ(load(), "failed ");
}

}
}
