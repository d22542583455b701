/*
 * Answers what a portrait's owner looks like: a fixed table holds the rows, looksOf finds one by
 * id, and the row's own methods derive the colours that the table does not store. Skin comes from
 * a stored enumerator, hair from a list of exceptions, then age, then chance, and fur from chance
 * alone. Chance goes through quirk, which starts from the id. The id therefore matters twice, as
 * the search key and as the source of its owner's variations.
 */
#include "Looks.h"

#include "runtime/art/Noise.h"

namespace sandbox::portrait {

namespace {

namespace dye {

// Hat and dress colours for the rows of cast. A changed value recolours each row that names it:
// slate, for example, is both hat and dress of row 0. The extremes are not pure, as black is
// 0x34303C and snow is 0xEEEEE8.
constexpr Color crimson = Color::of(0xBE2A24), orange = Color::of(0xDE7426), yellow = Color::of(0xECBE30),
                green = Color::of(0x2C8A48), teal = Color::of(0x1E8E8C), azure = Color::of(0x4E9CDC),
                blue = Color::of(0x2A4C9E), violet = Color::of(0x703C9C), pink = Color::of(0xF088A8),
                brown = Color::of(0x7C5032), straw = Color::of(0xCCAE74), slate = Color::of(0x66727E),
                snow = Color::of(0xEEEEE8), black = Color::of(0x34303C), gold = Color::of(0xE2AE3E),
                silver = Color::of(0xC6D0DC), bronze = Color::of(0xA8703A), iron = Color::of(0x5C6472);

}

// The table is built on the first call and shared by later ones. The using lines let rows name
// enumerators and dyes without a prefix, which limits new names: two of these enums cannot share
// an enumerator, and an enumerator named like a dye would hide that dye inside this function.
const std::vector<Looks>& cast()
{
    using enum Build;
    using enum Age;
    using enum Skin;
    using enum Temper;
    using enum Beard;
    using enum Hat;
    using enum Dress;
    using enum Mark;
    using namespace dye;
    // Values are matched by position: id, build, age, skin, temper, beard, hat, hat colour, dress,
    // dress colour and, in some rows, a mark. Row 2 thus reads as square, grown, red-skinned and
    // proud, with a flowing beard, green hood, green cloak and a glaive. A row of ten values
    // leaves the mark at its default. Id 0 must stay first, because looksOf falls back on front().
    // Ids jump from 126 to 588, so an id is not an index.
    static const std::vector<Looks> all {
        { 0, even, grown, fair, calm, thin, knot, slate, robe, slate }, // a lord without a head of his own
        { 1, even, grown, fair, kind, goatee, coronet, gold, court, yellow, sword }, // 刘备
        { 2, square, grown, red, proud, flowing, hood, green, cloak, green, glaive }, // 关羽
        { 3, lady, young, pale, kind, shaven, loops, pink, gown, pink, silkFan }, // 貂蝉
        { 4, burly, grown, dark, fierce, bristling, band, crimson, scales, black, spear }, // 张飞
        { 5, slim, grown, pale, calm, strands, ribbed, blue, robe, snow, fan }, // 诸葛亮
        { 6, even, young, fair, keen, shaven, plumed, silver, scales, azure, spear }, // 赵云
        { 7, lady, young, fair, merry, shaven, tail, crimson, plate, crimson, bow }, // 孙尚香
        { 8, even, young, pale, stern, shaven, lion, silver, cloak, snow, spear }, // 马超
        { 9, square, old, tan, stern, bushy, hood, yellow, scales, orange, bow }, // 黄忠
        { 10, square, grown, red, fierce, trimmed, horned, iron, plate, violet, glaive }, // 魏延
        { 11, lady, young, pale, calm, shaven, bun, crimson, gown, teal }, // 大乔
        { 12, slim, young, fair, keen, shaven, winged, silver, cloak, green, spear }, // 姜维
        { 13, fat, grown, tan, sly, goatee, brim, straw, robe, slate }, // 庞统
        { 14, gaunt, grown, fair, sly, thin, ridged, black, robe, violet }, // 法正
        { 15, lady, young, pale, merry, shaven, twinBuns, orange, gown, yellow, silkFan }, // 小乔
        { 16, even, young, tan, calm, shaven, band, green, plate, snow, sword }, // 关平
        { 17, even, young, red, keen, shaven, plumed, green, cloak, teal, glaive }, // 关兴
        { 18, square, young, dark, fierce, stubble, spired, iron, scales, crimson, spear }, // 张苞
        { 19, lady, young, pale, sad, shaven, phoenix, azure, gown, blue }, // 甄姬
        { 20, burly, grown, dark, merry, bristling, brim, black, bare, brown, glaive }, // 周仓
        { 21, gaunt, grey, tan, calm, goatee, turban, yellow, scales, green }, // 廖化
        { 22, square, grown, tan, stern, thin, spired, bronze, plate, blue }, // 王平
        { 23, lady, grown, pale, sad, shaven, cowl, teal, pelt, azure }, // 蔡文姬
        { 24, even, grown, tan, keen, curled, fur, blue, scales, snow }, // 马岱
        { 25, burly, old, tan, fierce, flowing, plumed, bronze, plate, crimson }, // 严颜
        { 26, square, grown, fair, kind, goatee, gauze, black, court, green, tablet }, // 蒋琬
        { 27, lady, young, fair, keen, shaven, sideBun, yellow, robe, green, fan }, // 黄月英
        { 28, slim, young, fair, merry, thin, scholar, azure, robe, snow }, // 费祎
        { 29, square, grown, fair, sly, trimmed, ridged, crimson, pelt, crimson, sword }, // 曹操
        { 30, gaunt, grey, sallow, sly, strands, ribbed, black, robe, violet }, // 司马懿
        { 31, lady, young, dark, fierce, shaven, feathers, crimson, pelt, orange, paint }, // 祝融
        { 32, slim, young, pale, sly, shaven, coronet, silver, robe, azure }, // 郭嘉
        { 33, slim, grown, pale, calm, goatee, ridged, blue, court, snow, tablet }, // 荀彧
        { 34, even, grey, fair, sad, goatee, scholar, brown, robe, teal }, // 荀攸
        { 35, lady, grown, pale, stern, shaven, tail, snow, cloak, blue, sword }, // 王异
        { 36, gaunt, grey, sallow, sly, curled, hood, violet, robe, black }, // 贾诩
        { 37, gaunt, old, fair, stern, flowing, gauze, black, court, blue }, // 程昱
        { 38, square, grown, tan, stern, trimmed, spired, blue, cloak, blue, patch }, // 夏侯惇
        { 39, lady, grown, pale, sly, shaven, bun, violet, gown, black }, // 张春华
        { 40, burly, grown, tan, merry, trimmed, plumed, iron, plate, azure, bow }, // 夏侯渊
        { 41, even, grown, fair, stern, curled, winged, blue, scales, violet, halberd }, // 张辽
        { 42, slim, grown, fair, proud, thin, horned, silver, cloak, violet, spear }, // 张郃
        { 43, lady, young, pale, sad, shaven, sideBun, pink, gown, snow }, // 西施
        { 44, square, grown, tan, calm, goatee, hood, snow, plate, blue, axe }, // 徐晃
        { 45, gaunt, grey, fair, stern, trimmed, spired, silver, scales, black }, // 于禁
        { 46, square, young, tan, keen, stubble, band, azure, plate, orange, scar }, // 乐进
        { 47, lady, young, pale, calm, shaven, cowl, crimson, pelt, crimson }, // 王昭君
        { 48, burly, grown, dark, fierce, stubble, bald, gold, bare, black, halberd }, // 典韦
        { 49, fat, young, tan, merry, stubble, knot, orange, bare, blue, axe }, // 许褚
        { 50, burly, grown, fair, stern, trimmed, winged, iron, plate, teal }, // 曹仁
        { 51, lady, young, fair, keen, shaven, plumed, silver, scales, crimson, spear }, // 花木兰
        { 52, fat, grown, tan, sly, curled, plumed, gold, scales, green }, // 曹洪
        { 53, slim, young, pale, proud, thin, beads, black, court, violet }, // 曹丕
        { 54, slim, young, pale, sad, shaven, knot, snow, robe, teal }, // 曹植
        { 55, lady, young, pale, keen, shaven, pheasant, gold, scales, pink, spear }, // 穆桂英
        { 56, square, grown, dark, stern, bushy, horned, silver, cloak, snow }, // 庞德
        { 57, square, grey, tan, calm, stubble, brim, straw, scales, brown }, // 邓艾
        { 58, slim, young, pale, proud, shaven, gauze, violet, court, azure, sword }, // 钟会
        { 59, lady, grown, fair, stern, shaven, winged, gold, cloak, crimson }, // 梁红玉
        { 60, even, grown, sallow, stern, thin, ridged, teal, court, black }, // 满宠
        { 61, slim, young, fair, calm, thin, plumed, bronze, cloak, teal }, // 李典
        { 62, square, grown, tan, keen, trimmed, hood, crimson, scales, yellow, sword }, // 孙坚
        { 63, lady, young, pale, proud, shaven, pheasant, silver, plate, snow, glaive }, // 樊梨花
        { 64, even, young, tan, merry, shaven, band, crimson, cloak, orange, spear }, // 孙策
        { 65, square, grown, fair, keen, bushy, coronet, gold, court, crimson }, // 孙权
        { 66, slim, young, pale, keen, shaven, coronet, silver, cloak, crimson, sword }, // 周瑜
        { 67, lady, grown, tan, stern, shaven, spired, silver, plate, blue, spear }, // 秦良玉
        { 68, fat, grown, fair, kind, goatee, scholar, teal, robe, straw }, // 鲁肃
        { 69, even, grown, tan, stern, stubble, knot, crimson, cloak, snow }, // 吕蒙
        { 70, slim, young, fair, kind, shaven, ribbed, crimson, robe, orange, sword }, // 陆逊
        { 71, lady, young, fair, proud, shaven, phoenix, crimson, scales, yellow }, // 平阳公主
        { 72, square, young, tan, sly, stubble, mane, crimson, bare, yellow, sword }, // 甘宁
        { 73, even, grown, fair, keen, goatee, winged, crimson, plate, black, bow }, // 太史慈
        { 74, burly, old, dark, fierce, trimmed, band, orange, bare, crimson, scar }, // 黄盖
        { 75, lady, young, fair, kind, shaven, bun, snow, gown, green }, // 卓文君
        { 76, even, old, fair, calm, strands, spired, gold, cloak, crimson, spear }, // 程普
        { 77, square, grey, tan, sad, trimmed, turban, teal, plate, brown, bow }, // 韩当
        { 78, gaunt, grown, dark, stern, thin, horned, black, scales, crimson, scar }, // 周泰
        { 79, lady, young, pale, sly, shaven, loops, teal, gown, orange }, // 赵飞燕
        { 80, slim, young, fair, proud, shaven, knot, azure, plate, crimson }, // 凌统
        { 81, even, grown, dark, calm, curled, turban, blue, scales, snow }, // 蒋钦
        { 82, square, young, fair, stern, thin, plumed, crimson, plate, teal }, // 徐盛
        { 83, lady, grey, fair, calm, shaven, bun, azure, robe, brown, tablet }, // 班昭
        { 84, gaunt, old, tan, keen, goatee, fur, crimson, pelt, slate }, // 丁奉
        { 85, gaunt, grown, fair, kind, strands, scholar, slate, robe, azure }, // 诸葛瑾
        { 86, gaunt, old, pale, stern, strands, ridged, black, court, crimson, tablet }, // 张昭
        { 87, lady, young, pale, sad, shaven, phoenix, teal, gown, yellow, sword }, // 虞姬
        { 88, even, young, fair, proud, shaven, pheasant, gold, scales, crimson, halberd }, // 吕布
        { 89, even, grown, sallow, stern, goatee, knot, black, robe, straw }, // 陈宫
        { 90, square, grown, tan, stern, stubble, spired, black, plate, slate, spear }, // 高顺
        { 91, lady, grown, tan, stern, shaven, horned, bronze, cloak, teal, axe }, // 妇好
        { 92, fat, grey, tan, fierce, bushy, ridged, violet, pelt, black }, // 董卓
        { 93, gaunt, grown, sallow, sly, thin, gauze, black, court, slate }, // 李儒
        { 94, burly, grown, tan, fierce, bristling, horned, crimson, pelt, brown, glaive }, // 华雄
        { 95, lady, young, pale, kind, shaven, twinBuns, azure, gown, violet }, // 苏小小
        { 96, even, grown, fair, proud, curled, winged, gold, cloak, yellow, sword }, // 袁绍
        { 97, gaunt, grown, sallow, proud, curled, beads, yellow, court, yellow }, // 袁术
        { 98, burly, grown, tan, stern, bushy, lion, bronze, scales, green, glaive }, // 颜良
        { 99, lady, young, pale, keen, shaven, sideBun, azure, robe, snow }, // 谢道韫
        { 100, burly, grown, dark, fierce, curled, mane, blue, scales, violet, spear }, // 文丑
        { 101, gaunt, grey, fair, stern, strands, knot, slate, robe, green }, // 田丰
        { 102, even, grey, fair, sad, trimmed, ridged, brown, robe, blue }, // 沮授
        { 103, lady, grown, tan, calm, shaven, turban, blue, cloak, teal }, // 冼夫人
        { 104, even, grown, fair, proud, goatee, fur, snow, cloak, snow, spear }, // 公孙瓒
        { 105, even, old, fair, kind, flowing, coronet, teal, court, blue }, // 刘表
        { 106, fat, grown, pale, sad, thin, coronet, gold, court, green }, // 刘璋
        { 107, lady, young, pale, sly, shaven, tail, black, robe, crimson, sword }, // 红拂女
        { 108, fat, grey, fair, calm, strands, ribbed, straw, robe, teal }, // 张鲁
        { 109, burly, grey, tan, stern, bushy, fur, brown, pelt, orange }, // 马腾
        { 110, gaunt, grey, sallow, fierce, strands, mane, yellow, robe, yellow }, // 张角
        { 111, lady, young, pale, stern, shaven, cowl, black, robe, black, sword }, // 聂隐娘
        { 112, slim, old, fair, kind, flowing, knot, azure, robe, straw }, // 华佗
        { 113, gaunt, old, pale, sly, flowing, mane, violet, robe, snow }, // 左慈
        { 114, fat, grown, dark, fierce, bushy, feathers, teal, bare, orange, paint }, // 孟获
        { 115, lady, young, pale, keen, shaven, bun, gold, court, crimson, tablet }, // 上官婉儿
        { 116, even, grown, fair, sad, stubble, hood, slate, robe, green, sword }, // 徐庶
        { 117, even, old, sallow, sad, goatee, gauze, brown, court, straw }, // 陶谦
        { 118, fat, grey, fair, merry, strands, scholar, black, robe, orange }, // 孔融
        { 119, lady, young, fair, kind, shaven, phoenix, crimson, pelt, violet }, // 文成公主
        { 120, gaunt, young, fair, proud, stubble, mane, snow, bare, slate }, // 祢衡
        { 121, fat, grown, tan, sly, curled, brim, crimson, pelt, blue }, // 王直
        { 122, square, grown, tan, stern, trimmed, bald, crimson, robe, orange, scar }, // 徐海
        { 123, lady, grown, tan, sly, shaven, turban, crimson, cloak, black, sword }, // 郑一嫂
        { 124, gaunt, grown, dark, fierce, goatee, turban, black, bare, teal, patch }, // 陈东
        { 125, burly, grown, sallow, merry, bristling, turban, orange, bare, violet, axe }, // 麻叶
        { 126, even, young, dark, keen, thin, brim, straw, cloak, azure, sword }, // 林凤
        { 588, square, grown, fair, stern, goatee, brim, snow, cloak, crimson, spear }, // 岳飞
        { 602, burly, grown, tan, fierce, trimmed, winged, black, cloak, crimson, halberd }, // 项羽
        { 603, lady, grown, pale, proud, shaven, beads, gold, court, yellow }, // 武则天
    };
    // Must stay a reference to the one static vector: looksOf compares iterators from separate
    // calls and hands out a reference to a row.
    return all;
}

}

// Uses the skin's enumerator as an index, so the colour depends on the row's skin alone and not on
// chance.
Color Looks::skinColor() const
{
    // In the order of Skin's enumerators: value 0 gives 0xFBE0CA and value 5 gives 0xE6C69A.
    // Reordering the enum without the same change here would swap colours, and a value of 6 or
    // more would read past the end.
    constexpr std::uint32_t skins[] { 0xFBE0CA, 0xF2C9A2, 0xDCA272, 0xB47C54, 0xCC5440, 0xE6C69A };
    return Color::of(skins[static_cast<int>(skin)]);
}

// Tries three sources and returns from the first that applies: the owner's own colour, the colour
// of age, then a dark tone varied by chance. Row 27 gets 0x845026 from the list, row 21 is grey
// and gets 0x86848A, row 9 is old and gets 0xF0EEE8, and row 1 reaches the mix.
Color Looks::hairColor() const
{
    // Pairs of a row's id and its hair colour. Renumbering one of these rows in cast means
    // changing its pair here, or the owner falls through to ordinary hair.
    constexpr std::pair<int, std::uint32_t> unusual[] { { 27, 0x845026 }, { 31, 0x6E2C1C }, { 65, 0x542C40 },
        { 72, 0x6A4020 }, { 100, 0x7A2E1C } };
    // Searched before the age test, so a listed owner would keep this colour even when grey or
    // old. The five rows listed are young or grown, so for them it replaces the dark mix.
    for (const auto& [owner, color] : unusual)
        if (owner == id)
            return Color::of(color);
    // Relies on Age being declared in order of years, with grey before old: the comparison lets
    // both in, and the inner test tells them apart. An age added after old would get the grey
    // tone.
    if (age >= Age::grey)
        return Color::of(age == Age::old ? 0xF0EEE8 : 0x86848A);
    // A negative quirk is raised to 0, while a positive one is passed on as it is: -0.4 gives 0
    // and 0.4 gives 0.4. Without the max, mixed would be handed negative amounts.
    return Color::of(0x1E1A22).mixed(Color::of(0x3E281E), std::max(0.0, quirk(0)));
}

// Picks one of two tones by the sign of quirk 12: the pale one above 0, the brown one otherwise,
// exactly 0 included. The number differs from the 0 in hairColor, so fur and hair do not share a
// draw.
Color Looks::furColor() const { return Color::of(quirk(12) > 0 ? 0xE6DCC8 : 0xA87848); }

// Stretches a chance to a range centred on 0: 0 becomes -1, 0.5 becomes 0 and 0.75 becomes 0.5.
// The number separates the traits of one owner, so a new trait needs a number of its own, or it
// would draw with the same arguments as another.
double Looks::quirk(int number) const { return 2 * rt::art::chance(id, number, 5) - 1; }

// An id that is not in the table, such as 127, yields the first row. A caller that must know
// whether its id was found has to compare it with the id of the result.
const Looks& looksOf(int id)
{
    // A linear search, which needs no sorted rows and copes with the gap in the ids. If two rows
    // had the same id, the earlier would win.
    const auto found = std::ranges::find(cast(), id, &Looks::id);
    // The end test guards the dereference, and front() needs the table to hold at least one row.
    return found == cast().end() ? cast().front() : *found;
}

}
