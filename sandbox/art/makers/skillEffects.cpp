/*
 * Makes one resource file for each row of the skill effect table, and one WAV file for each
 * distinct sound name. The row's type picks a Look, which colours its frames and gives its sounds
 * an instrument. For each clip, addFrames paints beams if the clip has an aim and bursts
 * otherwise, numbers them and puts them into the atlas that the row's clips share.
 */
#include "Atlas.h"
#include "Output.h"
#include "ResourceFile.h"
#include "Synthesizer.h"
#include "makers.h"
#include "runtime/art/Style.h"
#include "runtime/display/Picture.h"
#include "stage/resource/BPAllocClass.h"
#include "stage/skillEffect/SkillEffectTable.h"

#include <set>

namespace sandbox {

using namespace rt;
using namespace rt::art;
using game::SkillClip;
using game::SkillEffectRow;

namespace {

struct Look {
    std::string_view type;
    Color color;
    Instrument instrument;
};

// Rows are matched by the type's text, so a type needs an entry here before its rows can be
// painted.
constexpr Look looks[] {
    { "damage", Color::of(0xFF5A28), Instrument::blade },
    { "heal", Color::of(0x58E878), Instrument::zither },
    { "strengthen", Color::of(0xFFD040), Instrument::gong },
    { "reduction", Color::of(0xB060FF), Instrument::horn },
    { "normal", Color::of(0x70C8FF), Instrument::flute },
};

constexpr double burstRadius = 64; // in world units
constexpr double beamHeight = 40;
constexpr double unstretchedReach = 120;

/** A picture, and the position of its corner relative to the anchor. */
struct Cutting {
    Ref<Picture> picture;
    Point corner;
};

/** A ring of sparks that opens as the phase goes from 0 to 1. */
Cutting paintBurst(const SkillClip& clip, const Color& color, int sparks, double phase)
{
    // Dividing by the clip's scale lets the burst cover about 64 world units when shown: at 1.5
    // the radius is 43 and the picture 86 wide.
    const double radius = std::ceil(burstRadius / clip.scale), ring = radius * (0.35 + 0.45 * phase);
    const auto picture = make<Picture>(2 * radius, 2 * radius);
    Pen pen(*picture);
    const Point centre { radius, radius };
    pen.oval({ 0, 0, 2 * radius, 2 * radius });
    pen.fill({ centre, { 0, radius }, { { 0, color.faded(0.7 - 0.5 * phase) }, { 1, color.faded(0) } }, true });
    pen.oval({ radius - ring, radius - ring, 2 * ring, 2 * ring }).stroke(color, radius / 12);
    for (int spark = 0; spark < sparks; ++spark) {
        pen.enter(centre, 1, 1, 360.0 * spark / sparks + 90 * phase);
        // A spark ends about 0.16 of the radius beyond the ring, which stays below 0.8, so it
        // never leaves the picture.
        pen.oval({ ring - radius / 8, -radius / 16, radius / 3.5, radius / 8 }).fill(color.lit(1.6));
        pen.leave();
    }
    using enum SkillClip::Spot;
    // On these spots the picture's lower edge rests on the anchor; elsewhere its centre does.
    const bool standsOnGround = clip.spot == caster || clip.spot == target || clip.spot == keyPoint;
    return { picture, { -radius, standsOnGround ? -2 * radius : -radius } };
}

/** An arrow from the anchor to the right. */
Cutting paintBeam(const SkillClip& clip, const Color& color, double phase)
{
    const double length = clip.aim->reach > 0 ? clip.aim->reach : unstretchedReach;
    // At scale 1.5 half is 13.3 rounded up to 14, and the shaft thins from 0.7 of it towards 0.3
    // as the phase grows.
    const double half = std::ceil(beamHeight / clip.scale / 2), waist = half * (0.7 - 0.4 * phase);
    const auto picture = make<Picture>(length, 2 * half);
    Pen pen(*picture);
    const double neck = length - 2 * half;
    pen.line({ { 0, half }, { neck, half - waist }, { neck, 0 }, { length, half }, { neck, 2 * half },
                 { neck, half + waist } },
        true);
    pen.fill({ {}, { length, 0 }, { { 0, color.faded(0.5) }, { 1, color.lit(1.5) } } });
    return { picture, { 0, -half } };
}

void writeNumber(const Picture& picture, const std::string& frameName)
{
    // Takes the digits at the end, so "fire012" gives "012". A name of digits only is kept whole,
    // as npos + 1 is 0, and one without final digits gives an empty text.
    const auto number = frameName.substr(frameName.find_last_not_of("0123456789") + 1);
    const double size = std::min(picture.height * 0.8, picture.width * 0.3);
    Pen pen(picture);
    pen.writing(number, { (picture.width - size) / 2, (picture.height - size) / 2, size, size }, clearFont);
    pen.stroke(ink, size / 6).fill(white);
}

void addFrames(Atlas& atlas, const SkillClip& clip, const Color& color, int sparks)
{
    std::vector<std::string> names;
    // Neighbouring repeats, as of a frame that is held, become one picture. Empty names go before
    // the phases are worked out, so they do not count as steps.
    std::ranges::unique_copy(clip.frames, std::back_inserter(names));
    std::erase(names, "");
    for (std::size_t i = 0; i < names.size(); ++i) {
        const double phase = double(i) / names.size();
        const auto [picture, corner]
            = clip.aim ? paintBeam(clip, color, phase) : paintBurst(clip, color, sparks, phase);
        writeNumber(*picture, names[i]);
        // The anchor's z counts upwards but the picture's y downwards, hence the minus sign.
        const Point at { clip.anchor.x + corner.x, -clip.anchor.z + corner.y };
        const Point inside { std::max(at.x, 0.0), std::max(at.y, 0.0) };
        atlas.add(names[i], picture, { -inside.x, -inside.y, inside.x + picture->width, inside.y + picture->height });
    }
}

Recording soundOf(const SkillEffectRow& row, const Look& look, int serial)
{
    // Counts in semitones above 220: row 14 with serial 1 is 2 + 5 = 7 steps up, about 330.
    const double pitch = 220 * std::pow(2, (row.number % 12 + 5 * serial) / 12.0);
    return play({ { Instrument::breath, 0, 2 * pitch, 0.3, 0.5 }, { look.instrument, 0.1, pitch, 0.9, 0.6 } });
}

}

void makeSkillEffects(const Output& output)
{
    std::set<std::string> sounds;
    for (const auto& row : game::skillEffectTable()) {
        const auto& look = *std::ranges::find(looks, row.type, &Look::type);
        Atlas atlas;
        for (const auto& clip : row.clips)
            addFrames(atlas, clip, look.color, 3 + row.number % 7);
        ResourceFile file;
        file.addData("skillEffectData", record({ { "name", row.objectName() } }));
        atlas.addTo(file);
        output.save(game::BPAllocClass::getResClassURL(row.objectName()), file.bytes());
        // The serial moves on only for a name not met before, since its increment stands behind
        // the check.
        for (int serial = 0; const auto& sound : row.sounds)
            if (sounds.insert(sound.name).second)
                output.save(
                    std::string("res/sound/effect/") + sound.name + ".wav", writeWave(soundOf(row, look, serial++)));
    }
}

}
