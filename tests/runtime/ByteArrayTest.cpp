/*
 * Tests ByteArray in three parts: plain reads and writes at a position, the serialised form of
 * whole values, and compression. Tables pair bytes with the JSON of the same value, so each row
 * can be checked through readJson and writeJson. Damaged input has to end in an absent value, a
 * false result or the overrun mark, never in a crash. The helpers serialised and unserialised use
 * a new ByteArray for each call, so no state passes between them.
 */
#include "runtime/data/ByteArray.h"

#include "Mutation.h"
#include "runtime/core/App.h"
#include "runtime/core/PropertyTable.h"
#include "runtime/data/Json.h"

#include <gtest/gtest.h>

using namespace rt;
using namespace std::string_literals;

namespace {

std::string serialised(const Value& value)
{
    ByteArray bytes;
    bytes.writeObject(value);
    return bytes.bytes;
}

// Refuses bad bytes by returning an absent value, where serialised throws an Error for a value it
// can't write.
Value unserialised(const std::string& bytes) { return ByteArray(bytes).readObject(); }

TEST(ByteArray, readsWhatItWrote)
{
    for (const auto endian : { ByteArray::Endian::big, ByteArray::Endian::little }) {
        ByteArray bytes;
        bytes.endian = endian;
        bytes.writeByte(-2);
        bytes.writeShort(-300);
        bytes.writeInt(-70000);
        bytes.writeUnsignedInt(4000000000);
        bytes.writeFloat(0.5);
        bytes.writeDouble(0.1);
        bytes.writeUTF("城");
        // 1 + 2 + 4 + 4 + 4 + 8 bytes for the numbers, then 2 for the length of the text and 3 for
        // its one letter in UTF-8.
        EXPECT_EQ(bytes.length(), 28u);
        bytes.position = 0;
        // The byte written as -2 comes back unsigned: 256 - 2 = 254.
        EXPECT_EQ(bytes.readUnsignedByte(), 254);
        EXPECT_EQ(bytes.readShort(), -300);
        EXPECT_EQ(bytes.readInt(), -70000);
        EXPECT_EQ(bytes.readUnsignedInt(), 4000000000);
        EXPECT_EQ(bytes.readFloat(), 0.5);
        EXPECT_EQ(bytes.readDouble(), 0.1);
        EXPECT_EQ(bytes.readUTF(), "城");
        EXPECT_FALSE(bytes.isOverrun());
    }
    // No order is set here, so this also fixes big endian as the default.
    ByteArray bytes("\x01\x02\x03\x04"s);
    EXPECT_EQ(bytes.readInt(), 0x01020304);
}

TEST(ByteArray, overwritesAtItsPlace)
{
    ByteArray bytes("abcdef");
    bytes.position = 4;
    // Replaces "ef" and lengthens the array by one byte.
    bytes.writeBytes("123");
    EXPECT_EQ(bytes.bytes, "abcd123");
    // Two bytes beyond the end, which is at 7; the write fills the gap with zeros.
    bytes.position = 9;
    bytes.writeByte('x');
    EXPECT_EQ(bytes.bytes, "abcd123\0\0x"s);
}

TEST(ByteArray, marksAReadBeyondTheEnd)
{
    // The length promises 9 bytes, but 3 follow. The literal is split because "a" is a hex digit
    // and would be drawn into the escape before it.
    ByteArray bytes("\x00\x09"
                    "abc"s);
    EXPECT_EQ(bytes.readUTF(), "abc");
    EXPECT_TRUE(bytes.isOverrun());
    // Reads after the overrun give zero and do not throw.
    EXPECT_EQ(bytes.readInt(), 0);
    EXPECT_EQ(bytes.bytesAvailable(), 0u);
}

// The rows stand at the limits where a number needs one more byte: 127 and 128, 16383 and 16384.
// 268435455 is the largest whole number in the short form; one more is written as a double. The
// suffix s keeps the zero bytes, at which a plain literal would end.
struct {
    std::string bytes;
    std::string json;
} const formatted[] = {
    { "\x01"s, "null" },
    { "\x03"s, "true" },
    { "\x04\x7F"s, "127" },
    { "\x04\x81\x00"s, "128" },
    { "\x04\xFF\x7F"s, "16383" },
    { "\x04\x81\x80\x00"s, "16384" },
    { "\x04\x80\xC0\x80\x00"s, "2097152" },
    { "\x04\xBF\xFF\xFF\xFF"s, "268435455" },
    { "\x04\xC0\x80\x80\x00"s, "-268435456" },
    { "\x04\xFF\xFF\xFF\xFF"s, "-1" },
    { "\x05\x41\xB0\x00\x00\x00\x00\x00\x00"s, "268435456" },
    { "\x05\x3F\xF8\x00\x00\x00\x00\x00\x00"s, "1.5" },
    { "\x06\x07\xE5\x9F\x8E"s, R"("城")" },
    { "\x09\x07\x01\x06\x03"
      "a\x06\x00\x06\x01"s,
        R"(["a","a",""])" },
    { "\x09\x05\x01\x0A\x0B\x01\x03k\x04\x01\x01\x0A\x01\x00\x04\x02\x01"s, R"([{"k":1},{"k":2}])" },
};

TEST(SerialisedData, hasThePublishedForm)
{
    // Each row is checked both ways, so the bytes must be exactly those the writer chooses.
    for (const auto& [bytes, json] : formatted) {
        EXPECT_EQ(writeJson(unserialised(bytes)), json);
        EXPECT_EQ(serialised(readJson(json)), bytes) << json;
    }
}

/** Encodings that other writers use, but this program never writes. */
TEST(SerialisedData, isReadInEveryForm)
{
    const std::pair<std::string, const char*> cases[] = {
        // an object with two fixed fields, and a second one of its shape
        { "\x09\x05\x01\x0A\x23\x0Bmod.A\x03x\x03y\x04\x01\x04\x02\x0A\x01\x04\x03\x04\x04"s,
            R"([{"x":1,"y":2},{"x":3,"y":4}])" },
        { "\x09\x05\x03n\x04\x07\x01\x04\x08\x04\x09"s, R"({"n":7,"0":8,"1":9})" }, // an array with a named element
        { "\x0D\x05\x00\xFF\xFF\xFF\xFE\x00\x00\x00\x01"s, "[-2,1]" },
        { "\x0E\x03\x00\xFF\xFF\xFF\xFE"s, "[4294967294]" },
        { "\x0F\x03\x01\x3F\xF8\x00\x00\x00\x00\x00\x00"s, "[1.5]" },
        { "\x10\x05\x00\x01\x06\x03t\x01"s, R"(["t",null])" },
        { "\x11\x05\x00\x06\x03k\x04\x01\x04\x05\x03"s, R"({"k":1,"5":true})" },
        { "\x11\x03\x00\x09\x01\x01\x04\x01"s, "[[[],1]]" },
        { "\x07\x09<a/>"s, R"("<a/>")" },
        { "\x0B\x09<a/>"s, R"("<a/>")" },
    };
    for (const auto& [bytes, json] : cases)
        EXPECT_EQ(writeJson(unserialised(bytes)), json);
}

TEST(SerialisedData, keepsWhatJsonLoses)
{
    // Stands twice in the tree. The copy must again hold one list in both places, but not this
    // one.
    const auto shared = list({ 1 });
    const auto tree = record({ { "absent", {} }, { "minusNothing", -0.0 }, { "one", shared }, { "other", shared },
        { "bytes", make<ByteArray>("\0\1"s) }, { "date", make<DateObject>(Date { 1.5e12 }) } });
    const auto read = copy(tree);
    EXPECT_TRUE(read["absent"].isAbsent());
    EXPECT_EQ(read.size(), 6u);
    // -0.0 equals 0.0, so only the sign bit shows the difference.
    EXPECT_TRUE(std::signbit(read["minusNothing"].toNumber()));
    EXPECT_TRUE(read["one"].same(read["other"]));
    EXPECT_FALSE(read["one"].same(shared));
    EXPECT_EQ(read["bytes"].as<ByteArray>()->bytes, "\0\1"s);
    EXPECT_EQ(read["date"].as<DateObject>()->date.time, 1.5e12);
}

TEST(SerialisedData, refusesWhatHoldsItself)
{
    const auto loop = list();
    loop.push(record({ { "up", loop } }));
    EXPECT_THROW(serialised(loop), Error);
    loop.clear();
    auto deep = list();
    // The first list and its wrappings make deepestNesting + 1 levels, which is too deep to write.
    for (int i = 0; i < deepestNesting; ++i)
        deep = list({ deep });
    EXPECT_THROW(serialised(deep), Error);
    // The reader has to refuse a list that holds itself as well, but it does so without an
    // exception.
    EXPECT_TRUE(unserialised("\x09\x03\x01\x09\x00"s).isAbsent());
}

TEST(SerialisedData, countsWhatIsPointedBackTo)
{
    const auto chain = list({ list() }); // not nested in the bytes: each link only refers to the previous one
    for (int i = 0; i < deepestNesting; ++i)
        chain.push(list({ chain[i] }));
    auto doubled = list();
    // Each level holds the one before twice. Spelled out, 60 levels would be 2^60 lists, though
    // the bytes stay few.
    for (int i = 0; i < 60; ++i)
        doubled = list({ doubled, doubled });
    // Spelled out, this would be 10000 * 100000, or a thousand million letters.
    const auto echo = list(std::vector(10000, Value(std::string(100000, 'x'))));
    // Writing these succeeds; it is the reader that must count what the references stand for, and
    // refuse.
    for (const auto& value : { chain, doubled, echo })
        EXPECT_TRUE(unserialised(serialised(value)).isAbsent());
    // Sharing within reason has to pass: 1000 times a chain of 101 lists.
    EXPECT_EQ(copy(list(std::vector(1000, chain[100]))).size(), 1000u);
}

TEST(SerialisedData, marksDamage)
{
    for (const auto& bytes : { ""s, "\x12"s, "\x06\x07xy"s, "\x06\x02"s, "\x0A\x07\x03x\x01"s,
             "\x09\xBF\xFF\xFF\xFF\x01"s, "\x0C\xBF\xFF\xFF\xFF"s }) {
        // Damage must show in three ways: no value, the overrun mark, and nothing left that a
        // caller could go on reading.
        ByteArray array(bytes);
        EXPECT_TRUE(array.readObject().isAbsent());
        EXPECT_TRUE(array.isOverrun());
        EXPECT_EQ(array.bytesAvailable(), 0u);
    }
}

class Filter : public Object {
public:
    int level = 0;
    std::string word;
    const PropertyTable& properties() const override
    {
        static const PropertyTable table(
            Object::properties(), { { "level", &Filter::level }, { "word", &Filter::word } });
        return table;
    }
};

TEST(SerialisedData, makesOnlyObjectsOfAdmittedClasses)
{
    // The admitted classes are kept in the App, so it has to live as long as the copies are made.
    App app;
    const auto filter = make<Filter>();
    filter->level = 7;
    filter->word = "rare";
    // Not yet admitted, the filter comes back as a plain record with the same fields.
    EXPECT_EQ(writeJson(copy(filter)), R"({"level":7,"word":"rare"})");

    app.classes.addStored<Filter>("lists.Filter");
    const auto made = copy(filter);
    // ASSERT and not EXPECT, because the lines below use the pointer.
    ASSERT_TRUE(made.as<Filter>());
    EXPECT_NE(made.as<Filter>(), filter.get());
    EXPECT_EQ(made.as<Filter>()->word, "rare");

    // An unknown class gives a plain record too, but the name is kept with it.
    const auto stranger = copy(record({ { "level", 1 } }, "lists.Unknown"));
    EXPECT_EQ(writeJson(stranger), R"({"level":1})");
    EXPECT_EQ(stranger.className(), "lists.Unknown");
}

TEST(SerialisedData, survivesDamage)
{
    std::vector<std::string> samples;
    for (const auto& [bytes, json] : formatted)
        samples.push_back(bytes);
    samples.push_back(serialised(readJson(R"({"a":[1,2.5,{"b":"text","c":null}],"b":"text","d":{"b":-1,"c":[[]]}})")));
    samples.push_back("\x11\x05\x00\x06\x03k\x04\x01\x09\x01\x01\x03"s);
    samples.push_back(
        "\x0A\x23\x0Bmod.A\x03x\x03y\x0F\x03\x01\x3F\xF8\x00\x00\x00\x00\x00\x00\x10\x03\x00\x01\x04\x02"s);
    // No result is compared. Since serialised throws for rings and for too deep nesting, this also
    // fails if the reader ever lets such a value through.
    feedDamaged(samples, [](const std::string& bytes) {
        const auto value = unserialised(bytes);
        serialised(value); // what was read can be written
    });
}

constexpr ByteArray::Compression methods[] { ByteArray::Compression::zlib, ByteArray::Compression::deflate,
    ByteArray::Compression::lzma };

TEST(Compression, restoresTheContent)
{
    std::string content;
    // The largest square, 19999 * 19999 = 399960001, still fits an int.
    for (int i = 0; i < 20000; ++i)
        content += std::to_string(i * i);
    for (const auto method : methods) {
        for (const auto& original : { content, ""s, "x"s, std::string(1000000, '0') }) {
            ByteArray bytes(original);
            bytes.compress(method);
            // Ten digits need about 3.3 of the 8 bits in a byte, so even mixed digits shrink below
            // half. The 50 bytes leave room for headers, which outweigh the content when it is a
            // single letter.
            EXPECT_LT(bytes.length(), original.size() / 2 + 50);
            EXPECT_TRUE(bytes.uncompress(method));
            EXPECT_EQ(bytes.bytes, original);
        }
    }
}

TEST(Compression, goesByNamesInData)
{
    ByteArray bytes("content");
    // An unknown name and a known one that does not fit the bytes both give false, and leave the
    // content as it was.
    EXPECT_FALSE(bytes.uncompress("rar"));
    EXPECT_FALSE(bytes.uncompress("zlib"));
    EXPECT_EQ(bytes.bytes, "content");
    bytes.compress(ByteArray::Compression::lzma);
    EXPECT_TRUE(bytes.uncompress("lzma"));
    EXPECT_EQ(bytes.bytes, "content");
}

TEST(Compression, survivesDamage)
{
    std::vector<std::string> samples;
    for (const auto method : methods) {
        ByteArray bytes("content content content, and more of the same content: 0123456789");
        bytes.compress(method);
        samples.push_back(bytes.bytes);
    }
    feedDamaged(samples, [](const std::string& content) {
        // Each sample also goes to the methods that did not make it. The result is ignored, since
        // false is a proper answer to damage.
        for (const auto method : methods)
            ByteArray(content).uncompress(method);
    });
}

}
