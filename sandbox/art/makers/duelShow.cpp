/*
 * Makes the floating words, digits and signs of a duel, packed into one atlas, and the sounds of
 * its skills. The add functions fill the atlas under the keys by which the pictures are found, so
 * they all have to run before it is saved. Skill names and the sounds' file names come from the
 * game's own rules and clip table, which keeps them in step with the game. Sounds are lists of
 * notes that are chosen by skill number, then played and written as waves.
 */
#include "makers.h"

#include "Atlas.h"
#include "Output.h"
#include "Synthesizer.h"

#include "battle/rules/defaults.h"
#include "battle/show/ClipTable.h"
#include "runtime/art/Pen.h"
#include "runtime/art/Recipes.h"
#include "runtime/art/Style.h"
#include "runtime/data/Json.h"
#include "runtime/display/Picture.h"
#include "runtime/files/File.h"

namespace sandbox {

using namespace rt;
using namespace rt::art;

namespace {

// The colour tells the kind of message: a gain, a loss, a skill or attack that is blocked, a
// failure, or the name of a skill.
constexpr Color raised = Color::of(0x6CF06A);
constexpr Color lowered = Color::of(0xFF6A50);
constexpr Color hindered = Color::of(0xD090FF);
constexpr Color failed = Color::of(0xC4C8D0);
constexpr Color named = Color::of(0xFFD850);

/** Bright letters with a dark outline, readable on any background. */
void letter(Pen& pen, const Rectangle& area, const Color& color)
{
    // Works on the outline that the pen already holds, so the caller must write the text first.
    // The wide dark stroke has to precede the thin bright one and the filling, or it would cover
    // them.
    pen.stroke(ink, 6).stroke(color, 1).fill(upright(area, color, 1.6, 0.95));
}

Ref<Picture> paintWord(const std::string& text, const Color& color, double height = 24)
{
    double width = 0;
    // The width is estimated from the bytes, not measured. "命中+5%" at height 24 has six high bytes
    // of 8.88 and three plain ones of 15.6, which makes about 100.
    for (const char byte : text) // a Chinese character has three bytes
        width += height * (byte & 0x80 ? 0.37 : 0.65);
    // Five pixels on each side keep the outline from being cut off at the picture's edge.
    const auto picture = make<Picture>(width + 10, height + 10);
    const Rectangle area { 5, 5, width, height };
    Pen pen(*picture);
    letter(pen.writing(text, area, clearFont), area, color);
    return picture;
}

/** The cells stand 30 pixels apart however large they are shown, so the digits leave room at their sides. */
void addDigits(Atlas& atlas)
{
    const auto add = [&](const std::string& key, const std::string& text, const Color& color, double stretch) {
        const auto picture = make<Picture>(30, 60);
        const Rectangle area { -10, -14, 20, 28 };
        Pen pen(*picture);
        // The origin moves to the middle of the cell and the area is centred on it, so stretching
        // grows a digit equally up and down: 28 * 1.3 = 36 of the 60 pixels.
        pen.enter({ 15, 30 }, 1, stretch).writing(text, area, clearFont).stroke(color, 2);
        letter(pen, area, color);
        pen.leave();
        atlas.add("kmB_HP_" + key + "_res", picture);
    };
    for (int digit = 0; digit < 10; ++digit)
        add(std::to_string(digit), std::to_string(digit), Color::of(0xFFF0C0), 1.3);
    add("add", "+", raised, 1);
    add("dec", "−", lowered, 1.2);
}

void addStates(Atlas& atlas)
{
    const auto add = [&](const std::string& word, const std::string& text, const Color& color) {
        atlas.add("kmB_" + word + "_res", paintWord(text, color));
    };
    add("ineffect", "无效", failed);
    add("hit_up_5", "命中+5%", raised);
    add("hit_down_5", "命中-5%", lowered);
    add("skill_pause_3", "封技3回合", hindered);
    add("attack_pause_3", "停手3回合", hindered);
    const std::pair<std::string, std::string> abilities[] { { "attack", "攻击" }, { "defense", "防御" },
        { "speed", "速度" } };
    for (const auto& [key, name] : abilities)
        for (int grade = 1; grade <= 3; ++grade) {
            // The steps differ: grade 2 gives 10 for a rise but 8 for a fall. The number is part
            // of the key as well as of the text, so both must change together.
            const auto up = std::to_string(5 * grade), down = std::to_string(4 * grade);
            add(key + "_up_" + up, name + "+" + up + "%", raised);
            add(key + "_down_" + down, name + "-" + down + "%", lowered);
        }
}

void addSkillNames(Atlas& atlas)
{
    const auto skills = game::DuelDefaults::fightParObj();
    for (int skill = 0; skill < skills["skillNum"].toInt(); ++skill) {
        const auto row = skills["skill" + std::to_string(skill)];
        const auto key = "kmB_s" + std::to_string(skill) + "Name";
        atlas.add(key + "_res", paintWord(row["name"].toText(), named, 30));
        // Only skills whose row has scene 1 get a second word for failure, in the smaller default
        // height.
        if (row["scene"] == 1)
            atlas.add(key + "shibai_res", paintWord(row["name"].toText() + "失败", failed));
    }
}

/** The same signs as in the versus bar. */
void addElements(Atlas& atlas)
{
    const auto sheet = readJson(readFile("resources/art/duelShow.json"));
    const auto signName = [](int element) { return "kmB_fe_" + std::to_string(element) + "_res"; };
    for (int element = 0; element < game::elementCount; ++element) {
        const auto row = sheet[signName(element)];
        const double size = row["width"].toNumber();
        const auto sign = make<Picture>(size, size);
        Pen pen(*sign);
        drawRecipe(pen, { row, size, size, 1, 0 });
        atlas.add(signName(element), sign);
        // Goes through all ordered pairs, an element with itself included, and makes both words
        // for each. The key has the acting element first, as the text does: "01" stands for
        // element 0 acting on element 1.
        for (int other = 0; other < game::elementCount; ++other) {
            const auto pair = std::to_string(other) + std::to_string(element);
            const auto own = row["word"].toText(), others = sheet[signName(other)]["word"].toText();
            atlas.add("kmB_fe_up_" + pair, paintWord(others + "生" + own, raised));
            atlas.add("kmB_fe_down_" + pair, paintWord(others + "克" + own, lowered));
        }
    }
    atlas.add("kmB_ablility_up", paintWord("能力提升", raised));
    atlas.add("kmB_ablility_down", paintWord("能力下降", lowered));
}

/** Higher grades of a skill sound higher. Times count from where the clip's sound begins. */
std::vector<Note> soundOf(int skill, bool isSecondClip)
{
    using enum Instrument;
    // From 10 to 30 the skills come in threes, with factors 1, 1.12 and 1.24. Skill 14 has (14 -
    // 10) % 3 = 1, so its gong sounds at 170 * 1.12 = 190.
    const double lift = skill >= 10 && skill <= 30 ? 1 + 0.12 * ((skill - 10) % 3) : 1;
    // A rush of air, then the impact and a drum together at 0.75. The drum keeps its pitch at all
    // grades.
    const auto thrown = [&](Instrument impact, double pitch) -> std::vector<Note> {
        return { { breath, 0.1, 700 * lift, 0.6, 0.6 }, { impact, 0.75, pitch * lift, 0.8, 0.6 },
            { drum, 0.75, 90, 0.4, 0.7 } };
    };
    const auto climbing = [&](Instrument instrument, double pitch) {
        std::vector<Note> notes;
        // The number of notes so far sets the start: 0, 0.13, 0.26, 0.39. From 523 the pitch
        // climbs over 654 and 785 to 1046, an octave.
        for (const double step : { 1.0, 1.25, 1.5, 2.0 })
            notes.push_back({ instrument, 0.13 * double(notes.size()), pitch * lift * step, 0.7, 0.4 });
        return notes;
    };

    // Has to stand before the general test for a second clip, which would otherwise take skill 31
    // too. Both stand before the tests by number, which therefore serve first clips only.
    if (skill == 31 && isSecondClip)
        return { { breath, 0.4, 400, 0.3, 0.8 }, { blade, 0.68, 1100, 1, 0.7 }, { drum, 0.7, 55, 1, 1 } };
    if (isSecondClip)
        return { { blade, 0.35, 2400 * lift, 0.6, 0.4 }, { drum, 0.35, 110, 0.4, 0.5 } };
    if (skill <= 5)
        return { { breath, 0, 1000.0 + 150 * skill, 0.3, 0.6 }, { breath, 0.18, 1500, 0.3, 0.4 } };
    if (skill == 6 || (skill >= 19 && skill <= 21))
        return climbing(zither, 523);
    if (skill == 7 || skill == 33)
        return { { gong, 0, 300, 1.4, 0.4 }, { coin, 0.55, 2400, 0.6, 0.5 } };
    if (skill >= 10 && skill <= 12)
        return { { drum, 0, 80, 0.5, 0.9 }, { breath, 0, 350, 1, 0.6 }, { horn, 0.1, 147 * lift, 0.8, 0.5 } };
    if (skill >= 13 && skill <= 15)
        return { { gong, 0.25, 170 * lift, 1.6, 0.7 } };
    if (skill >= 16 && skill <= 18)
        return climbing(breath, 600);
    if (skill >= 25 && skill <= 27)
        return thrown(blade, 1200);
    if (skill >= 28 && skill <= 30)
        return thrown(coin, 2600);
    if (skill == 31 || skill == 34)
        return { { horn, 0, 110, 1.1, 0.8 }, { drum, 0, 70, 0.6, 0.7 } };
    if (skill == 36 || skill == 37)
        return { { breath, 0, 450, 0.7, 0.7 }, { breath, 0.4, 800, 0.7, 0.6 } };
    if (skill == 38)
        return { { breath, 0, 300, 0.9, 0.7 }, { drum, 0.9, 50, 1, 1 }, { gong, 0.9, 110, 1.4, 0.6 } };
    // Whatever no test above has caught, such as skills 22 to 24, which still rise by grade
    // through the lift.
    return thrown(gong, 200);
}

}

void makeDuelShow(const Output& output)
{
    Atlas atlas;
    addDigits(atlas);
    addStates(atlas);
    addSkillNames(atlas);
    addElements(atlas);
    atlas.save(output, "res/battleRes/grain/lizi", ".kiv");

    const auto save = [&](const std::string& name, const std::vector<Note>& notes) {
        output.save("res/sound/effect/" + name + ".wav", writeWave(play(notes)));
    };
    // Layers without a sound are skipped. A delay above 0 marks the sound of a second clip, and
    // the class name becomes the file's name.
    for (const auto& [skill, layers] : game::clipPubObj())
        for (const auto& layer : layers)
            if (layer.sound)
                save(layer.sound->className, soundOf(skill, layer.sound->delay > 0));
    save("kmB_countDown_sou_res", { { Instrument::drum, 0, 140, 0.25, 0.5 } });
    save("kmB_showFESou_res", { { Instrument::zither, 0, 659, 0.8, 0.5 }, { Instrument::zither, 0.1, 988, 1, 0.5 } });
}

}
