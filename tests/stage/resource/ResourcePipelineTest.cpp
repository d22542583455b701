/*
 * Checks how the names of game resources become paths, and how the resources are then loaded from
 * the application folder or a test server, unpacked and handed to those who asked. Caller writes
 * each answer down as a line of text, and hear() advances the app and returns what has been
 * written, so the tests can compare strings. makeFile() builds the resource files in memory, and
 * they are put under the path of their name before they are requested. Two tests at the end drive
 * UnPackTool without the pipeline, to see how it stands being released and used again.
 */
#include "stage/resource/ResourcePipeline.h"
#include "Mutation.h"
#include "ResourceFile.h"
#include "runtime/core/App.h"
#include "runtime/display/Picture.h"
#include "runtime/gpu/Texture.h"
#include "stage/PlayerBaseFun.h"
#include "stage/resource/BPAllocClass.h"
#include "stage/resource/UnPackTool.h"
#include "support/ApplicationFolder.h"
#include "support/TemporaryFolders.h"
#include "support/TestServer.h"
#include "support/Waiting.h"

#include <gtest/gtest.h>

using namespace game;
using namespace std::string_literals;

namespace {

using Names = ResourcePipeline::Names;

constexpr const char* atlasXml = "<TextureAtlas><SubTexture name=\"drop\" x=\"2\" y=\"0\" width=\"4\" height=\"8\"/>"
                                 "</TextureAtlas>";

/** All kinds of entries, some of them compressed. */
std::string makeFile(int value = 7)
{
    // The value lets a test tell files apart, and 0 makes FighterHolder refuse one. The 500 equal
    // letters give compression something to shrink. The last picture, added with false, comes back
    // as a plain Picture, while textureData1 comes back as a texture with its picture beside it.
    sandbox::ResourceFile file;
    const Picture picture(8, 8, true, 0xFF102030);
    file.addData("fightEffectData", record({ { "value", value }, { "text", std::string(500, 'a') } }));
    file.addTexture("textureData0", picture);
    file.addXml("textureXml0", atlasXml);
    file.addPicture("textureData1", picture);
    file.addPicture("icon", picture, false);
    return file.bytes();
}

/** Records the answers: the objects' names, with "!" after those that failed. */
class Caller final : public Object {
public:
    ResourcePipeline::Answer named(const std::string& name) { return handler(this, &Caller::onAnswer, name); }

    std::string heard;

private:
    // One call writes one line, such as "b fighter0! fighter2", with the results in the order of
    // the request. A second line would show a request that was answered twice.
    void onAnswer(std::string name, const std::vector<ResourcePipeline::Result>& results)
    {
        heard += name;
        for (const auto& result : results) {
            EXPECT_EQ(result.error, !result.errorInfo.empty());
            heard += ' ' + result.className + (result.error ? "!" : "");
        }
        heard += '\n';
    }
};

// Members are destroyed in the reverse of their order, so the references to the pipeline and the
// caller are dropped before the server, the app and the folders go.
class ResourcePipelineTest : public testing::Test {
protected:
    ResourcePipelineTest()
    {
        app.outside.patience = longestWait;
        app.setFrameRate(20);
    }

    std::string hear()
    {
        // Loading goes on while the app runs, so an answer that is not given within the request
        // itself can be heard only after this step.
        app.step(200);
        return std::exchange(caller->heard, "");
    }
    static std::string path(const std::string& name) { return BPAllocClass::getResClassURL(name); }

    ApplicationFolder application;
    TemporaryFolders folders;
    App app { 1 };
    TestServer server;
    Ref<Caller> caller = make<Caller>();
    Ref<ResourcePipeline> pipeline = make<ResourcePipeline>();
};

// The leading word of a name decides its kind, class and path. Fighters share the class Role and
// have a .kmf file, while skillEffect7 gets a class of its own, SkillEffect7. A name such as
// fightGrain yields empty strings throughout.
TEST(BPAllocClass, findsWhatAnObjectNeedsByItsName)
{
    struct Case {
        const char* name;
        const char* kind;
        const char* classPath;
        const char* className;
        const char* url;
    };
    for (const auto& [name, kind, classPath, className, url] : {
             Case { "scene1001", "scene", "customScene.Scene1001.Scene1001", "Scene1001",
                 "res/player/scene/scene1001/scene.dat" },
             Case {
                 "fighter12", "fighter", "basePlayer.object.Role", "Role", "res/player/fighter/fighter12/fighter.kmf" },
             Case { "skillEffect7", "skillEffect", "customSkillEffect.SkillEffect7.SkillEffect7", "SkillEffect7",
                 "res/player/skillEffect/skillEffect7/skillEffect.dat" },
             Case { "fightGrain", "", "", "", "" },
         }) {
        EXPECT_EQ(BPAllocClass::getClassNameMode(name), kind);
        EXPECT_EQ(BPAllocClass::getObjectClassPath(name), classPath);
        EXPECT_EQ(BPAllocClass::getObjectRealClassName(name), className);
        EXPECT_EQ(BPAllocClass::getResClassURL(name), url);
    }
    EXPECT_EQ(BPAllocClass::getAppendantName("WENHAO"), "appendant300");
    EXPECT_EQ(BPAllocClass::getAppendantName("YUPAI"), "appendant200");
    EXPECT_EQ(BPAllocClass::getAppendantName("other"), "");
    EXPECT_EQ(BPAllocClass::getFightEffectName("PUBLIC_MOVIE_PROPERTY_CHANGE"), "fightEffect2");
}

TEST_F(ResourcePipelineTest, readsAFileOfTheGame)
{
    application.write(path("fightEffect0"), makeFile());
    // A name given twice is answered twice, once for each place in the list.
    pipeline->prepareResourceList({ "fightEffect0", "fightEffect0" }, caller->named("a"));
    EXPECT_FALSE(pipeline->getObjectResData("fightEffect0"));
    EXPECT_EQ(hear(), "a fightEffect0 fightEffect0\n");

    const auto data = pipeline->getObjectResData("fightEffect0")->getResClassData();
    EXPECT_EQ(data["fightEffectData"]["data"]["value"], 7);
    const Ref atlas(data["textureData0"]["data"].as<gpu::Texture>());
    EXPECT_EQ(atlas->width(), 8);
    const auto parts = PlayerBaseFun::createTextureList(atlas, data["textureXml0"]["data"].toText());
    EXPECT_EQ(parts["drop"].as<gpu::Texture>()->width(), 4);
    EXPECT_EQ(data["textureData1"]["data"].as<gpu::Texture>()->height(), 8);
    EXPECT_EQ(data["textureData1"]["bmd"].as<Picture>()->pixel(3, 3), 0xFF102030);
    // The entry's packed bytes are gone by now, while its picture stays readable under bmd.
    EXPECT_EQ(data["textureData1"]["byteArray"].as<ByteArray>()->length(), 0);
    EXPECT_TRUE(data["icon"]["data"].as<Picture>());
    EXPECT_TRUE(data["icon"]["data"].same(data["icon"]["bmd"]));

    pipeline->prepareResourceList({ "fightEffect0" }, caller->named("b"));
    EXPECT_EQ(caller->heard, "b fightEffect0\n"); // within the call
}

TEST_F(ResourcePipelineTest, asksAServerOnceForAll)
{
    pipeline->setHostURL(server.address());
    server.answer(path("fightEffect0"), makeFile());
    server.answer(path("scene1001"), makeFile());
    // scene1001 stands in three open requests but is asked for once. Together with fightEffect0
    // and appendant3 that makes three questions to the server. fightGrain has no path, is not
    // asked for and still counts as a success.
    pipeline->prepareResourceList({ "fightEffect0", "scene1001" }, caller->named("a"));
    pipeline->prepareResourceList({ "scene1001", "fightGrain" }, caller->named("b"));
    pipeline->prepareResourceList({ "appendant3", "scene1001" }, caller->named("c"));
    EXPECT_EQ(caller->heard, "");
    const auto heard = hear();
    // The order of the three answers is left open, so each line is searched for by itself.
    for (const auto* answer : { "a fightEffect0 scene1001\n", "b scene1001 fightGrain\n", "c appendant3! scene1001\n" })
        EXPECT_NE(heard.find(answer), heard.npos) << heard;
    EXPECT_EQ(server.asked().size(), 3);
    EXPECT_TRUE(pipeline->getObjectResData("scene1001"));
    EXPECT_FALSE(pipeline->getObjectResData("appendant3"));
}

TEST_F(ResourcePipelineTest, endsTheWaitForDamagedFiles)
{
    // Adds a valid entry before the doubtful one, so that a single bad entry is seen to fail the
    // whole file.
    const auto with = [](const char* type, std::string_view content) {
        sandbox::ResourceFile file;
        file.addData("fightEffectData", 1);
        file.add("entry", type, content);
        return file.bytes();
    };
    const auto object = [](const Value& value) {
        ByteArray file;
        file.writeObject(value);
        return file.bytes;
    };
    // Announces zlib although its bytes are plain text, so unpacking it has to fail.
    const auto entry = record({ { "type", UnPackTool::ByteArray_XML_conversion }, { "zip", "zlib" },
        { "byteArray", make<ByteArray>("<a/>") } });
    std::string records = "\x09\x81\x98\xCB\x41\x01\x0A\x03\x01"s, elements = "<a>"; // both are small when compressed
    // 2,499,999 rounds of 2 and of 4 bytes bring the two texts to about 5 and 10 million bytes.
    for (int i = 1; i < 2500000; ++i) {
        records += "\x0A\x01";
        elements += "<a/>";
    }
    // The cases go from the outside in: an empty and a cut-off file, outer objects of the wrong
    // form, a listed name without an entry, then single entries whose type is unknown or whose
    // content is too much or does not fit.
    const std::vector<std::string> files {
        "",
        makeFile().substr(0, 300),
        object("text"),
        object(record()),
        object(record({ { "fNameList", list({ "a" }) } })),
        object(record({ { "fNameList", list({ "a" }) }, { "a", entry } })),
        with("another type", "1"),
        with(UnPackTool::ByteArray_Object_readObject,
            object(std::string(9 << 20, 'x'))), // small only while it is compressed
        with(UnPackTool::ByteArray_Object_readObject, records),
        with(UnPackTool::ByteArray_XML_conversion, elements + "</a>"),
        with(UnPackTool::ByteArray_XML_conversion, "<a>"),
        with(UnPackTool::ByteArray_Object_readObject, ""),
        with(UnPackTool::ByteArray_Object_readObject, "\x02"), // false is not valid content
        with(UnPackTool::ByteArray_Texture_fromCompressedData, "gtex"),
        with(UnPackTool::ByteArray_Texture_fromBitmapData, "no picture"),
        with(UnPackTool::ByteArray_BitmapData_loadBytes, ""),
    };
    // Each file gets its own name and request, so an answer can be traced to its file and one
    // failure cannot hide another.
    Names names;
    for (std::size_t i = 0; i < files.size(); ++i) {
        names.push_back("fightEffect" + std::to_string(i));
        application.write(path(names.back()), files[i]);
        pipeline->prepareResourceList({ names.back() }, caller->named("one"));
    }
    const auto heard = hear();
    for (const auto& name : names) {
        EXPECT_NE(heard.find("one " + name + "!\n"), heard.npos) << name;
        EXPECT_FALSE(pipeline->getObjectResData(name));
    }
    // An empty list of names is valid, unlike a missing one: the resource has no entries and loads
    // without an error.
    application.write(path("fightEffect99"), object(record({ { "fNameList", list() } })));
    pipeline->prepareResourceList({ "fightEffect99" }, caller->named("empty"));
    EXPECT_EQ(hear(), "empty fightEffect99\n");
}

TEST_F(ResourcePipelineTest, endsTheWaitForASilentServer)
{
    pipeline->setHostURL(server.address());
    server.hold(path("scene1001"));
    app.outside.patience = 0;
    pipeline->prepareResourceList({ "scene1001" }, caller->named("a"));
    // The limit lies between 9900 and 10100 on the app's clock. Until then nothing is reported,
    // and afterwards the request ends as a failure.
    app.step(9900);
    EXPECT_EQ(caller->heard, "");
    app.step(200);
    EXPECT_EQ(caller->heard, "a scene1001!\n");
}

TEST_F(ResourcePipelineTest, forgetsWhatIsOnItsWayWhenItEnds)
{
    application.write(path("fightEffect0"), makeFile());
    // Two loads are stopped at different stages: this one while it is being unpacked, the scene
    // while the server holds its answer. Release() must drop both silently, even when the server
    // answers later and although the scene is static.
    pipeline->prepareResourceList({ "fightEffect0" }, caller->named("a"));
    app.outside.settle(); // now it is being unpacked

    pipeline->setHostURL(server.address());
    pipeline->setStaticResList({ "scene1001" });
    server.answer(path("scene1001"), makeFile());
    server.hold(path("scene1001"));
    pipeline->prepareResourceList({ "scene1001" }, caller->named("b"));
    // Without this wait the release could come before the request has reached the server, and the
    // case would go untested.
    ASSERT_TRUE(comes([&] { return !server.asked().empty(); }));
    pipeline->Release();
    server.letGo(path("scene1001"));
    EXPECT_EQ(hear(), "");
    EXPECT_FALSE(pipeline->getObjectResData("scene1001"));

    pipeline->prepareResourceList({ "scene1001" }, caller->named("c")); // starts a new load
    EXPECT_EQ(hear(), "c scene1001\n");
}

TEST_F(ResourcePipelineTest, freesAResourceWithItsLastUse)
{
    for (const auto* name : { "fightEffect0", "fightEffect1", "scene1001" })
        application.write(path(name), makeFile());
    const Names both { "fightEffect0", "scene1001" };
    pipeline->setStaticResList({ "scene1001", "" });
    // Each mention here counts as a use, and each mention in a release takes one away.
    // fightEffect0 has 1 use after this call, 3 after the next, 2 after the first release and 0
    // after the double one, which also disposes of its texture.
    pipeline->prepareSuperResourceList(both, caller->named("a"));
    pipeline->prepareSuperResourceList({ "fightEffect0", "fightEffect0" }, caller->named("b"));
    hear();
    const Ref texture(
        pipeline->getObjectResData("fightEffect0")->getResClassData()["textureData0"]["data"].as<gpu::Texture>());
    pipeline->releaseResourceList(both);
    EXPECT_TRUE(pipeline->getObjectResData("fightEffect0"));
    EXPECT_FALSE(texture->isDisposed());
    pipeline->releaseResourceList({ "fightEffect0", "fightEffect0" });
    EXPECT_FALSE(pipeline->getObjectResData("fightEffect0"));
    EXPECT_TRUE(texture->isDisposed());

    EXPECT_TRUE(pipeline->getObjectResData("scene1001")); // stays, until it is no longer static
    // Taking the name off the static list frees nothing by itself; the next release does.
    pipeline->deleteStaticResList({ "scene1001" });
    EXPECT_TRUE(pipeline->getObjectResData("scene1001"));
    pipeline->releaseResourceList({ "scene1001" });
    EXPECT_FALSE(pipeline->getObjectResData("scene1001"));

    pipeline->prepareResourceList({ "fightEffect1" }); // with a use count of zero
    hear();
    pipeline->releaseResourceList({ "fightEffect1" });
    EXPECT_FALSE(pipeline->getObjectResData("fightEffect1"));
}

TEST_F(ResourcePipelineTest, keepsWhatSomebodyStillWaitsFor)
{
    pipeline->setHostURL(server.address());
    for (const auto* name : { "fightEffect0", "scene1001" })
        server.answer(path(name), makeFile());
    server.hold(path("scene1001"));
    pipeline->prepareResourceList({ "fightEffect0", "scene1001" }, caller->named("a"));
    pipeline->prepareResourceList({ "fightEffect0" }, caller->named("b"));
    app.outside.patience = 0;
    ASSERT_TRUE(comes([&] {
        app.clock.step(10);
        return !caller->heard.empty();
    }));
    EXPECT_EQ(std::exchange(caller->heard, ""), "b fightEffect0\n");
    // The first caller still waits for the scene and will need fightEffect0 with it, so this
    // release must not remove the data yet.
    pipeline->releaseResourceList({ "fightEffect0" });
    server.letGo(path("scene1001"));
    app.outside.patience = longestWait;
    EXPECT_EQ(hear(), "a fightEffect0 scene1001\n");
}

/** Prepares its resource in several steps, as the fighters' class does. */
class FighterHolder final : public BaseResClass {
public:
    // Runs the base class first, then refuses a value of 0 by throwing, which reaches the caller
    // as a failed resource. The data is marked before CallBackFun(), so whoever is told that it is
    // ready finds the mark.
    void overWriteParam(const std::string& name, const Value& data, const Ready& ready) override
    {
        BaseResClassOverWriteParam(name, data, ready, false);
        if (!data["fightEffectData"]["data"]["value"])
            throw Error("not the data of a fighter");
        data.set("isReady", true);
        CallBackFun();
        CallBackFun(); // a second call does nothing
    }
};

TEST_F(ResourcePipelineTest, leavesFightersToTheirOwnClass)
{
    for (const int value : { 0, 1, 2 })
        application.write(path("fighter" + std::to_string(value)), makeFile(value));
    pipeline->prepareResourceList({ "fighter1" }, caller->named("a"));
    EXPECT_EQ(hear(), "a fighter1!\n"); // no class is registered to read it
    app.classes.add<FighterHolder>("player.res.RoleResClass");
    pipeline->prepareResourceList({ "fighter0", "fighter2" }, caller->named("b"));
    EXPECT_EQ(hear(), "b fighter0! fighter2\n");
    EXPECT_EQ(pipeline->getObjectResData("fighter2")->getResClassData()["isReady"], true);
    EXPECT_FALSE(pipeline->getObjectResData("fighter0"));
}

/** Receives the results of unpackers. */
class Unpacking final : public Object {
public:
    void onDone(const std::string& name, const Value& data)
    {
        heard += name + ':' + data["fightEffectData"]["data"]["value"].toText() + ' ';
        this->data = data;
    }

    std::string heard;
    Value data;
};

TEST_F(ResourcePipelineTest, keepsLatePicturesAwayFromTheNextFile)
{
    const auto unpacking = make<Unpacking>();
    const auto unpacker = make<UnPackTool>();
    const auto done = handler(unpacking.get(), &Unpacking::onDone);
    // This file's icon is 8 by 8, and the file is dropped before the app has run. If its picture
    // still arrived, the second result could show a width of 8 instead of 5.
    unpacker->overWriteParam("a", make<ByteArray>(makeFile(1)), done);
    unpacker->Release();
    sandbox::ResourceFile next;
    next.addData("fightEffectData", record({ { "value", 2 } }));
    next.addPicture("icon", Picture(5, 5), false);
    unpacker->overWriteParam("b", make<ByteArray>(next.bytes()), done);
    EXPECT_EQ(unpacking->heard, "");
    app.step(200);
    EXPECT_EQ(unpacking->heard, "b:2 ");
    EXPECT_EQ(unpacking->data["icon"]["data"].as<Picture>()->width, 5);
    unpacker->Release();
    EXPECT_EQ(unpacking->data["icon"]["data"].as<Picture>()->width, 5); // the receiver owns the data now
    EXPECT_FALSE(unpacking->data["icon"]["data"].as<Picture>()->isFree());
}

TEST_F(ResourcePipelineTest, survivesDamagedFiles)
{
    const auto unpacker = make<UnPackTool>();
    // No result is expected, just that unpacking and Release() get through a damaged file. One
    // unpacker serves for each round, so anything left behind would reach the next.
    feedDamaged({ makeFile() }, [&](const std::string& file) {
        unpacker->overWriteParam("a", make<ByteArray>(file), {});
        app.clock.step(50);
        unpacker->Release();
    });
}

}
