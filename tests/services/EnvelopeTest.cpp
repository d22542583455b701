/*
 * Packs JSON into the text envelopes exchanged with the game server, opens them again, and checks
 * that anything damaged or of the wrong direction yields null. Requests and replies use different
 * alphabets for both Base64 and the digest, and replies also have two characters moved. The
 * fixture's reply() plays the server, since the game's own code packs just requests. The Base64
 * and MD5 code underneath is tested separately against known results.
 */
#include "services/Envelope.h"

#include "Mutation.h"
#include "app/ConstInfo.h"
#include "runtime/data/Json.h"
#include "services/Base64v3.h"
#include "services/MD5.h"

#include <gtest/gtest.h>

using namespace game;

namespace {

class Envelope : public testing::Test {
protected:
    App app { 1 };
    const ConstInfo& settings = ConstInfo::getInstance();
    const std::string json = R"({"msg":"ok","returndata":{"name":"长城"},"update":["0|foods|800"]})";

    /** As the game server sends it. */
    std::string reply(const std::string& text) const
    {
        // The server packs with the alphabets that the game uses for decoding.
        const auto envelope = BaseFun::InfoEncode(text, settings.BASE64_CHARS_Decode, settings.MD5_CHARS_Decode);
        // The first two characters travel at the end, and the game has to put them back before it
        // can open the envelope.
        return envelope.substr(2) + envelope.substr(0, 2);
    }
};

TEST_F(Envelope, opensRepliesOfTheServer)
{
    EXPECT_EQ(writeJson(BaseFun::PhpInfoDecode(reply(json))), json);
    // A byte order mark, blanks and line breaks, around the text and within it, must not matter.
    auto broken = "\xEF\xBB\xBF " + reply(json) + "\r\n";
    broken.insert(60, "\n \t");
    EXPECT_EQ(writeJson(BaseFun::PhpInfoDecode(broken)), json);
}

TEST_F(Envelope, opensItsOwnRequests)
{
    const auto request = BaseFun::PhpInfoEncode(readJson(json));
    EXPECT_EQ(writeJson(BaseFun::PhpInfoDecode(request, true)), json);
    // A request has no characters moved, so it opens directly with the encoding alphabets.
    EXPECT_EQ(BaseFun::InfoDecode(request, settings.BASE64_CHARS_Encode, settings.MD5_CHARS_Encode), json);
    // Confirms that the two directions really differ in their Base64 text.
    EXPECT_EQ(request.find(BaseFun::Base64Encode(json, settings.BASE64_CHARS_Decode)), request.npos);
}

TEST_F(Envelope, keepsShutForEverythingElse)
{
    const auto request = BaseFun::PhpInfoEncode(readJson(json));
    const auto isShut = [](const std::string& text, bool isRequest) {
        return BaseFun::PhpInfoDecode(text, isRequest).kind() == Value::Kind::null;
    };
    EXPECT_TRUE(isShut(request, false));
    EXPECT_TRUE(isShut(reply(json), true));
    // The envelope itself is sound here, but its content can't be parsed.
    EXPECT_TRUE(isShut(reply("no JSON"), false));
    EXPECT_TRUE(isShut("", false));
    EXPECT_TRUE(isShut(BaseFun::MD5Encode("", settings.MD5_CHARS_Encode) + std::string(32, '0'), false));
    // The right Base64 alphabet isn't enough: with another one for the digest the text is refused.
    EXPECT_EQ(BaseFun::InfoDecode(request, settings.BASE64_CHARS_Encode, "another1"), "");
}

TEST_F(Envelope, survivesDamage)
{
    feedDamaged({ reply(json), BaseFun::PhpInfoEncode(readJson(json)) }, [&](const std::string& text) {
        for (const bool isRequest : { false, true }) {
            const auto data = BaseFun::PhpInfoDecode(text, isRequest);
            // Damage may go unnoticed only if the data is still the same; altered data must not
            // come through.
            EXPECT_TRUE(!data || writeJson(data) == json);
        }
    });
}

TEST_F(Envelope, takesOnlyWhatCountsAsData)
{
    const auto loop = list();
    // A list that contains itself can't be written as JSON and is treated like the empty values
    // beside it.
    loop.push(loop);
    for (const auto& value : { Value(), Value(nullptr), Value(0), Value(""), loop }) {
        EXPECT_EQ(BaseFun::JSONEncode(value), "");
        EXPECT_EQ(BaseFun::PhpInfoEncode(value), "");
    }
    // Breaks the cycle, so that the list no longer holds itself.
    loop.clear();
    // An empty record does count as data, unlike 0 or an empty text.
    EXPECT_EQ(BaseFun::JSONEncode(record()), "{}");
    EXPECT_EQ(BaseFun::JSONDecode("{").kind(), Value::Kind::null);
}

TEST_F(Envelope, namesPathsForRequests)
{
    EXPECT_EQ(BaseFun::VerEncode("2", "gens.g31"), "2|gens.g31");
    // The bar is written even without a path, but without the first part the result is empty.
    EXPECT_EQ(BaseFun::VerEncode("2"), "2|");
    EXPECT_EQ(BaseFun::VerEncode("", "x"), "");
}

TEST(Base64v3, followsTheAlphabet)
{
    // The lengths cover no, two and one padding characters. The last text is one character of
    // three UTF-8 bytes and so gives four characters.
    const std::pair<const char*, const char*> cases[] = { { "", "" }, { "f", "Zg==" }, { "fo", "Zm8=" },
        { "foo", "Zm9v" }, { "foobar", "Zm9vYmFy" }, { "短", "55+t" } };
    for (const auto& [text, coded] : cases) {
        EXPECT_EQ(Base64v3::encodeString(text), coded);
        EXPECT_EQ(Base64v3::decodeToString(coded), text);
    }
    std::string alphabet(Base64v3::BASE64_CHARS);
    std::ranges::reverse(alphabet);
    EXPECT_EQ(Base64v3::decodeToString(Base64v3::encodeString("foob", alphabet), alphabet), "foob");
    // The alphabet's 65th character is the padding, so reversing moves that too: Z, at index 25,
    // becomes n from index 39, g in the middle stays, and A is now the padding.
    EXPECT_EQ(Base64v3::encodeString("f", alphabet), "ngAA");
}

TEST(Base64v3, readsBrokenAndCutTexts)
{
    // Blanks are skipped and missing padding is accepted. A single character left over, as in
    // Zm9vY, has just 6 bits and makes no byte, and reading ends at the first padding.
    const std::pair<const char*, const char*> cases[] = { { "Zm 9v\r\nYg==", "foob" }, { "Zm9vYmE", "fooba" },
        { "Zm9vYg", "foob" }, { "Zm9vY", "foo" }, { "Zm8=Zm9v", "fo" } };
    for (const auto& [coded, text] : cases)
        EXPECT_EQ(Base64v3::decodeToString(coded), text) << coded;
}

TEST(MD5, isTheUsualDigest)
{
    EXPECT_EQ(MD5::hash(""), "d41d8cd98f00b204e9800998ecf8427e");
    EXPECT_EQ(MD5::hash("message digest"), "f96b697d7cb7938d525a2f31aaf161d0");
    // U+0161 is cut to 0x61, the code of a, so such texts don't get the digest of their UTF-8
    // bytes.
    EXPECT_EQ(MD5::hash("\u0161"), MD5::hash("a")); // the low byte of each unit
}

}
