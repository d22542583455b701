/*
 * Checks the helpers that release, change and copy the engine's loosely typed data, and those that
 * cut textures from an atlas or build a picture's alpha. Releasing goes through records and lists
 * down to a given depth, empties them and disposes of the textures, bitmaps and bytes inside. Most
 * tests therefore keep their own reference to an inner object and look at it after the call. Some
 * objects have to survive, such as pictures shared between clips or values replaced without
 * release.
 */
#include "runtime/core/App.h"
#include "runtime/data/ByteArray.h"
#include "runtime/data/Json.h"
#include "runtime/display/Bitmap.h"
#include "runtime/display/Clip.h"
#include "runtime/display/Picture.h"
#include "runtime/display/Sprite.h"
#include "stage/PlayerBaseFun.h"
#include "stage/Releaser.h"

#include <gtest/gtest.h>

using namespace game;
using namespace PlayerBaseFun;
using Releaser::ReleaseData;

namespace {

Ref<gpu::Texture> texture() { return make<gpu::Texture>(Picture(8, 4)); }

// Each level of depth reaches one layer further. Depth 0 does nothing, 1 only empties the outer
// record, 2 also disposes of its texture and empties the inner list, and 3 reaches the texture in
// that list.
TEST(StageData, isReleasedDownToTheGivenDepth)
{
    for (const int depth : { 0, 1, 2, 3, 9999 }) {
        const auto shown = texture(), deep = texture();
        const auto inner = list({ deep }), data = record({ { "picture", shown }, { "more", inner } });
        ReleaseData(data, depth);
        EXPECT_EQ(data.size(), depth > 0 ? 0 : 2);
        EXPECT_EQ(inner.size(), depth > 1 ? 0 : 1);
        EXPECT_EQ(shown->isDisposed(), depth > 1);
        EXPECT_EQ(deep->isDisposed(), depth > 2);
    }
}

// In a record the value under the key "0" is dropped without being released, though the record is
// emptied all the same. The first element of a list has no such exception.
TEST(StageData, keepsWhatStandsUnderTheNumberZero)
{
    const auto first = texture(), other = texture();
    const auto data = record({ { "0", first }, { "1", other } });
    ReleaseData(data);
    EXPECT_FALSE(first->isDisposed());
    EXPECT_TRUE(other->isDisposed());
    EXPECT_EQ(data.size(), 0);
    ReleaseData(list({ first }));
    EXPECT_TRUE(first->isDisposed());
}

TEST(StageData, takesDisplayObjectsApart)
{
    const App app(1);
    const auto outer = make<Sprite>(), inner = make<Sprite>();
    const auto bitmap = make<Bitmap>(make<Picture>(2, 2));
    const auto picture = bitmap->picture;
    const auto bytes = make<ByteArray>("content");
    app.stage->add(outer);
    outer->add(inner);
    inner->add(bitmap);
    // Only the outermost sprite is listed, so the inner one and the bitmap must be reached through
    // its children. Texts, numbers and null are passed over.
    ReleaseData(list({ outer, bytes, "text", 5, nullptr, Value() }));
    EXPECT_FALSE(outer->parent() || inner->parent() || bitmap->parent());
    EXPECT_TRUE(picture->isFree());
    EXPECT_FALSE(bitmap->picture);
    EXPECT_EQ(bytes->length(), 0);
}

// Both clips are built from the same frames. Releasing takes their bitmaps off, but must not free
// the picture, because other clips made from these frames still show it.
TEST(StageData, leavesTheSharedPicturesOfArtToItsOtherClips)
{
    const App app(1);
    const auto picture = make<Picture>(2, 2);
    const std::vector<Clip::Frame> frames { { picture } };
    const auto holder = make<Sprite>();
    const auto clip = make<Clip>(frames), other = make<Clip>(frames);
    holder->add(clip);
    ReleaseData(list({ holder, other->childAt(0) }));
    EXPECT_FALSE(clip->parent() || clip->childAt(0) || other->childAt(0));
    EXPECT_FALSE(picture->isFree());
}

TEST(StageData, survivesReleasingWhatHoldsItself)
{
    const auto data = list();
    data.push(data);
    ReleaseData(data);
    EXPECT_EQ(data.size(), 0);
}

// The last element moves into the gap, so the order isn't kept: taking 'b' from "abcd" leaves
// "adc". An index outside the list changes nothing and returns a zero character.
TEST(StageLists, loseAnElementAtOnce)
{
    const struct {
        int index;
        char taken;
        std::string left;
    } cases[] = { { 1, 'b', "adc" }, { 3, 'd', "abc" }, { -1, 0, "abcd" }, { 4, 0, "abcd" } };
    for (const auto& row : cases) {
        std::vector<char> list { 'a', 'b', 'c', 'd' };
        EXPECT_EQ(DeleteFromList(row.index, list), row.taken);
        EXPECT_EQ(std::string(list.begin(), list.end()), row.left);
    }
}

TEST(StageData, releasesFieldsThatAreReplaced)
{
    const auto first = texture(), other = texture();
    const auto data = record({ { "kept", first }, { "none", 0 } });
    // With false the field goes but its value stays usable.
    DeleteKeyData(data, "kept", false);
    // A field holding 0 is not removed, as the text below shows.
    DeleteKeyData(data, "none");
    EXPECT_FALSE(first->isDisposed());
    EXPECT_EQ(writeJson(data), R"({"none":0})");

    const auto pictures = list({ first });
    SetKeyData(data, "pictures", pictures);
    SetKeyData(data, "pictures", pictures); // setting the same value again must not release it
    EXPECT_FALSE(first->isDisposed());
    // Replacing the list releases it with its content, so the texture inside is disposed of.
    SetKeyData(data, "pictures", other);
    EXPECT_TRUE(first->isDisposed());
    SetKeyData(data, "pictures", 1, false);
    EXPECT_FALSE(other->isDisposed());
    SetKeyData(data, "pictures", other);
    DeleteKeyData(data, "pictures");
    EXPECT_TRUE(other->isDisposed());
    // An absent record is accepted and ignored by both functions.
    DeleteKeyData({}, "pictures");
    SetKeyData({}, "pictures", other);
}

// A list reached by two keys is copied once, and both keys of the copy lead to that one list. A
// push through "a" therefore shows under "b", while the original keeps its single element.
TEST(StageData, isCopiedWithWhatItShares)
{
    const auto shared = list({ 1 });
    const auto copied = CopyObject(record({ { "a", shared }, { "b", shared } }));
    copied["a"].push(2);
    EXPECT_EQ(writeJson(copied), R"({"a":[1,2],"b":[1,2]})");
    EXPECT_EQ(shared.size(), 1);
}

TEST(StageData, addsPlaces)
{
    const auto offset = record({ { "x", 1 }, { "y", "2" }, { "z", 3 } });
    // The text "2" counts as a number. The final true has the offset released after its use, which
    // is why it is empty below.
    EXPECT_EQ(getCoordAddition(offset, Coord(10, 20, 30), true), Coord(11, 22, 33));
    EXPECT_EQ(offset.size(), 0);
}

TEST(StagePictures, areCutFromAnAtlas)
{
    const auto atlas = texture();
    // The atlas itself is listed first, as totalTexture. A sub-texture takes the size of its frame
    // if it has one, so "a" measures 6x5 instead of 2x3. The frame of "c" has no width and is
    // ignored.
    const auto pictures = createTextureList(atlas, R"(<TextureAtlas>
        <SubTexture name="b" x="0" y="0" width="2" height="3"/>
        <SubTexture name="a" x="0" y="0" width="2" height="3" frameX="-1" frameY="-1" frameWidth="6" frameHeight="5"/>
        <SubTexture name="c" x="0" y="0" width="2" height="3" frameX="-1" frameWidth="0" frameHeight="5"/>
        </TextureAtlas>)");
    std::string sizes;
    for (const auto& [name, value] : pictures.fields()) {
        const auto* picture = value.as<gpu::Texture>();
        sizes += name.toText() + Value(picture->width()).toText() + "x" + Value(picture->height()).toText() + " ";
    }
    EXPECT_EQ(sizes, "totalTexture8x4 b2x3 a6x5 c2x3 ");
    EXPECT_EQ(createTextureFromTexture(*atlas)->width(), 8);
    ReleaseData(pictures);
    // The list holds the atlas too, so releasing the list disposes of it.
    EXPECT_TRUE(atlas->isDisposed());
}

TEST(StagePictures, takeTheirAlphaFromTheGreenOfAMask)
{
    Picture colors(2, 1, true, 0xFF102030);
    const auto picture = createPicCopyChannel(colors, Picture(1, 1, false, 0xFF008000));
    // The mask's green of 0x80 becomes the alpha. The second pixel lies beyond the mask, which is
    // one pixel wide, and keeps its value.
    EXPECT_EQ(picture->pixel(0, 0) >> 24, 0x80);
    EXPECT_EQ(picture->pixel(1, 0), 0xFF102030);
}

}
