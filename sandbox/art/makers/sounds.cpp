/*
 * Renders short sound effects to WAV files and three pieces of background music to MP3 files. The
 * effects are plain data: makeSounds walks a table of names and notes, has play turn the notes of
 * one entry into a recording and saves it under the entry's name. The music has no notes here,
 * since compose works from a handful of parameters. Adding an effect therefore takes no more than
 * a new table entry.
 */
#include "Composer.h"
#include "Output.h"
#include "makers.h"

namespace sandbox {

namespace {

/** A sound effect. Its name is the one that screens use, and that of its file. */
struct Effect {
    // Goes unchanged into the path, so CSound_equip becomes res/sound/effect/CSound_equip.wav.
    // Names have to be unique, or two entries would share one path.
    const char* name;
    // Each note carries its own start, so notes may begin together or overlap.
    std::vector<Note> notes;
};

using enum Instrument;

// The table is built on the first call and kept until the program ends, so the reference stays
// valid and later calls build nothing.
const std::vector<Effect>& effects()
{
    // After the instrument come the note's start and its pitch, then two more values. CSound_horse
    // shows how the starts make a rhythm: strokes at 0, 0.13 and 0.24 come again half a unit later
    // and once more at 1, with the pitches 380, 330 and 420 each time.
    static const std::vector<Effect> table {
        { "CSound_btnClick", { { block, 0, 900, 0.1, 0.7 } } },
        { "CSound_changePage", { { paperRustle, 0, 1, 0.28, 0.5 }, { block, 0.05, 500, 0.08, 0.3 } } },
        { "CSound_cityGetTax",
            { { coin, 0, 2100, 0.5, 0.5 }, { coin, 0.07, 2640, 0.5, 0.5 }, { coin, 0.16, 2350, 0.7, 0.5 } } },
        { "CSound_cityLvUp",
            { { drum, 0, 90, 0.5, 0.8 }, { zither, 0.05, 392, 1, 0.6 }, { zither, 0.17, 523, 1, 0.6 },
                { zither, 0.29, 659, 1, 0.6 }, { zither, 0.41, 784, 1.6, 0.7 } } },
        { "CSound_useTool",
            { { paperRustle, 0, 1, 0.2, 0.3 }, { zither, 0.04, 784, 0.8, 0.6 }, { zither, 0.12, 988, 0.9, 0.6 } } },
        { "CSound_equip", { { blade, 0, 1800, 0.8, 0.6 }, { block, 0.02, 400, 0.1, 0.5 } } },
        { "CSound_horse",
            { { block, 0, 380, 0.1, 0.7 }, { block, 0.13, 330, 0.1, 0.6 }, { block, 0.24, 420, 0.1, 0.8 },
                { block, 0.5, 380, 0.1, 0.7 }, { block, 0.63, 330, 0.1, 0.6 }, { block, 0.74, 420, 0.1, 0.8 },
                { block, 1, 380, 0.1, 0.6 }, { block, 1.13, 330, 0.1, 0.5 }, { block, 1.24, 420, 0.1, 0.6 } } },
        { "CSound_saodang",
            { { drum, 0, 110, 0.4, 0.8 }, { blade, 0.1, 2200, 0.5, 0.4 }, { drum, 0.2, 110, 0.4, 0.8 },
                { blade, 0.32, 1900, 0.7, 0.5 }, { drum, 0.4, 80, 0.7, 1 } } },
        { "CSound_honour", { { gong, 0, 150, 3, 0.7 }, { flute, 0.2, 587, 0.5, 0.4 }, { flute, 0.6, 784, 1.1, 0.4 } } },
        { "CSound_getword",
            { { zither, 0, 587, 1, 0.6 }, { zither, 0.14, 440, 1, 0.5 }, { zither, 0.28, 784, 1.6, 0.6 } } },
        { "CSound_collectgen",
            { { gong, 0, 240, 1.4, 0.5 }, { zither, 0.05, 659, 1.2, 0.6 }, { zither, 0.13, 880, 1.4, 0.6 } } },
        { "CSound_getGift",
            { { zither, 0, 523, 0.8, 0.5 }, { zither, 0.09, 659, 0.8, 0.5 }, { zither, 0.18, 784, 0.8, 0.5 },
                { zither, 0.27, 1047, 1.4, 0.6 }, { coin, 0.3, 2500, 0.6, 0.3 } } },
        { "CSound_clickAiHelp", { { zither, 0, 880, 0.8, 0.5 }, { zither, 0.1, 659, 1, 0.5 } } },
        { "CSound_paySuccess",
            { { coin, 0, 2350, 0.5, 0.5 }, { zither, 0.05, 784, 0.9, 0.6 }, { zither, 0.16, 1047, 1.4, 0.6 } } },
        { "CSound_payFailure", { { zither, 0, 330, 0.8, 0.6 }, { zither, 0.16, 262, 1.3, 0.6 } } },
        { "CSkillRandoming", { { block, 0, 1200, 0.06, 0.5 }, { zither, 0, 1175, 0.2, 0.25 } } },
        { "CSkillRandomEnd",
            { { gong, 0, 330, 1.6, 0.5 }, { zither, 0.03, 784, 1, 0.6 }, { zither, 0.1, 1175, 1.4, 0.6 } } },
        // The fighters' sounds.
        { "sou_dodge", { { breath, 0, 900, 0.3, 0.6 } } },
        { "sou_defense", { { blade, 0, 900, 0.4, 0.6 }, { drum, 0, 150, 0.2, 0.6 } } },
        { "sou_howl", { { horn, 0, 130, 0.9, 0.7 } } },
        { "sou_howl1", { { horn, 0, 165, 0.7, 0.7 } } },
        { "sou_attack1",
            { { breath, 0, 700, 0.16, 0.6 }, { blade, 0.09, 1700, 0.6, 0.7 }, { drum, 0.1, 120, 0.3, 0.8 } } },
        { "sou_attack2",
            { { breath, 0, 500, 0.2, 0.7 }, { blade, 0.13, 1300, 0.7, 0.7 }, { drum, 0.13, 80, 0.5, 1 } } },
        { "sou_wave", { { breath, 0, 600, 0.4, 0.7 } } },
        { "sou_combo1", { { blade, 0, 1900, 0.3, 0.6 }, { blade, 0.12, 2300, 0.4, 0.6 } } },
        { "sou_combo2", { { blade, 0, 1600, 0.3, 0.6 }, { blade, 0.1, 2000, 0.3, 0.6 }, { drum, 0.2, 90, 0.5, 1 } } },
        { "sou_jump", { { breath, 0, 1100, 0.25, 0.5 } } },
        { "sou_victory", { { gong, 0, 180, 2.4, 0.6 }, { horn, 0.1, 196, 0.5, 0.5 }, { horn, 0.5, 262, 1.2, 0.6 } } },
        { "sou_die", { { drum, 0, 60, 0.9, 1 }, { breath, 0, 300, 0.5, 0.5 } } },
        { "sou_Bandit_wave1", { { breath, 0, 520, 0.35, 0.7 } } },
    };
    return table;
}

}

// The extension has to agree with the writer used, because save is handed just a path and the
// finished bytes: writeWave goes with .wav and writeMp3 with .mp3.
void makeSounds(const Output& output)
{
    for (const auto& [name, notes] : effects())
        output.save(std::string("res/sound/effect/") + name + ".wav", writeWave(play(notes)));
    // The music of the three chapters: home, campaign, and the islands beyond the sea.
    output.save("res/sound/bgm.mp3", writeMp3(compose({ 392, 76, 0, false, 11 })));
    // The fourth value is true for this piece alone; the other parameters differ in all three.
    output.save("res/sound/bgm1.mp3", writeMp3(compose({ 330, 92, 4, true, 23 })));
    output.save("res/sound/bgm2.mp3", writeMp3(compose({ 349, 68, 3, false, 37 })));
}

}
