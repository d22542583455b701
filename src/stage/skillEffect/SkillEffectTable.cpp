/*
 * Builds the list of skill effects, each with its type, timing, clips, sounds and exceptions.
 * Small functions make drafts of the common kinds of clips, chained `Draft` calls adjust them, and
 * the functions that return `Rows` group the effects by where their clips stand or what they point
 * to. `skillEffectTable` joins the groups on its first call and keeps the result, so rows are in
 * group order, not in order of number. Frame lists set the time as well as the pictures: the
 * longest one gives the effect's length unless a row overrides it.
 */
#include "SkillEffectTable.h"

#include "SkillEffect.h"

namespace game {

namespace skillEffectRows {

using enum SkillClip::Spot;
using enum SkillClip::Copies;
using enum SkillClip::Motion;
using enum SkillClip::Mirror;
using Rows = std::vector<SkillEffectRow>;

constexpr auto damage = SkillEffect::SKILL_EFFECT_TYPE_DAMAGE;
constexpr auto heal = SkillEffect::SKILL_EFFECT_TYPE_HEAL;
constexpr auto reduction = SkillEffect::SKILL_EFFECT_TYPE_REDUCTION;
constexpr auto strengthen = SkillEffect::SKILL_EFFECT_TYPE_STRENGTHEN;
constexpr auto normal = SkillEffect::SKILL_EFFECT_TYPE_NORMAL;

// Before any rounding, `usual` puts the hit of a 25-step effect at 18.75 steps and its end at
// 27.5, which is after the last frame.
constexpr SkillEffectRow::Timing early { 0.7, 1.2 }, usual { 0.75, 1.1 }, late { 0.85, 1.1 };
constexpr int atStart = SkillSound::atStart;

/** A builder for clips: each method returns a copy with one property changed. */
struct Draft : SkillClip {
    Draft tagged(const char* text) const { return with(&Draft::suffix, text); }
    Draft madeFor(Copies whom) const { return with(&Draft::copies, whom); }
    Draft moving(Motion how) const { return with(&Draft::motion, how); }
    Draft mirrored(Mirror when) const { return with(&Draft::mirror, when); }
    // Sets the depth too, so `layeredAt` has to come after `at` or it is overwritten.
    Draft at(Spot place) const { return with(&Draft::spot, place).layeredAt(place); }
    Draft layeredAt(Spot place) const { return with(&Draft::layerSpot, place); }
    Draft aimed(const Aim& where) const { return with(&Draft::aim, where); }
    // `behind` and `overAll` write the same field; the later call wins.
    Draft behind() const
    {
        return with(&Draft::layer, WeightinessClass::GET_WEIGHTINESS_TYPE_LESS_THAN_ROLE_BODY_LITTLE);
    }
    Draft overAll() const { return with(&Draft::layer, WeightinessClass::GET_WEIGHTINESS_TYPE_EQUAL_SHADOWMASK); }

    // Works on a copy, so a shared base draft stays as it was. The value only has to be assignable
    // to the field: `tagged` assigns text to a string, `aimed` an `Aim` to an optional. `Draft`
    // must not get fields of its own, since they would be cut off when a row stores it as a
    // `SkillClip`.
    Draft with(auto field, const auto& value) const
    {
        auto changed = *this;
        changed.*field = value;
        return changed;
    }
};

// The basic kinds of clips. The anchor is the pixel of the pictures that is drawn at the clip's spot.

Draft atKeyPoint(const char* suffix, const FrameList& frames, double scale, Point anchor)
{
    // A picture's y becomes a negative z: { 114, 230 } turns into { 114, 0, -230 }. Other
    // properties keep their defaults: one copy, no motion, position and depth at the key point.
    return { { suffix, frames, scale, { anchor.x, 0, -anchor.y } } };
}

// Has no motion, so the sprite stays where the caster stood at the start.
Draft onCaster(const char* suffix, const FrameList& frames, double scale, Point anchor)
{
    return atKeyPoint(suffix, frames, scale, anchor).at(caster);
}

// A row with two such clips must give them different suffixes, as the suffix and the target's
// index would otherwise form the same tag twice.
Draft onTargets(const FrameList& frames, double scale, Point anchor)
{
    return atKeyPoint("_child_", frames, scale, anchor).at(target).madeFor(eachTarget).moving(withTarget);
}

// The depth is taken from the end of the beam, not from its start. `withBoth` stops the updates as
// soon as either role is gone.
Draft beamsToTargets(
    const FrameList& frames, double scale, Point anchor, SkillClip::Spot from, const SkillClip::Aim& aim)
{
    return onTargets(frames, scale, anchor).moving(withBoth).at(from).layeredAt(aim.to).aimed(aim);
}

// Unlike other beams, these are sorted at the caster's depth. They have scale 1 until the first
// aiming; then, with a reach of 228 and a distance of 456 at effect scale 1, x becomes 2 by
// stretching and y becomes the clip's own 2.
Draft burstsToTargets(const FrameList& frames, Point anchor, double reach)
{
    return beamsToTargets(frames, 2, anchor, caster, { .to = target, .reach = reach, .startsUnscaled = true })
        .layeredAt(caster)
        .tagged("_childDown_");
}

// Placed and aimed once, so it doesn't follow a caster who moves on. The stretch changes the
// length alone; the thickness keeps the scale of 2.
Draft beamToKeyPoint(const char* suffix, const FrameList& frames, Point anchor, double reach)
{
    return onCaster(suffix, frames, 2, anchor).aimed({ keyPoint, reach });
}

/** Faces away from the caster. */
Draft impact(const char* suffix, const FrameList& frames, Point anchor)
{
    return atKeyPoint(suffix, frames, 2, anchor).mirrored(keyPointNotRight);
}

// The frame lists with the usual prefixes.

FrameList plain(const char* numbers, int delay = 0) { return frameList("skillEffect_", numbers, delay); }
FrameList partA(const char* numbers) { return frameList("A/skillEffect_", numbers); }
FrameList partB(const char* numbers, int delay) { return frameList("B/skillEffect_", numbers, delay); }

// Starts with the effect. With a `stop` of 24, the fade takes the 5 steps before 24.
SkillSound fading(const char* name, int stop) { return { name, atStart, stop, true }; }

// Effect 5 differs from the others: a single sprite stands at the mean centre of the targets and
// takes its depth from the last one that exists. It is hidden if there is none at the start.
Rows healings()
{
    return {
        { 0, heal, early, { onTargets(plain("00-17"), 2, { 114, 230 }) }, { { "sou_skill0_1" } } },
        { 1, heal, early, { onTargets(plain("00-24"), 2, { 99, 237 }) }, { fading("sou_skill1_2", 24) } },
        { 4, heal, early, { onTargets(plain("01-35"), 2, { 96, 254 }) } },
        { 5, heal, late,
            { atKeyPoint("_child_", frameList("skill40_a_", "1-6x2"), 1, { 315, 205 })
                    .at(meanTargetCentre)
                    .layeredAt(lastTargetCentre)
                    .overAll() } },
    };
}

// A suffix such as x2 holds pictures for more steps. In row 14, 7 single pictures, 4 doubled ones
// and 8 single ones fill 7 + 8 + 8 = 23 steps, and its sound starts at index 2 of these, not at
// picture 02. An inserted or repeated picture therefore shifts the sounds that come after it.
Rows damagesOnTargets()
{
    return {
        { 9, damage, usual, { onTargets(frameList("skill", "1-2 3-6x2 7-10"), 1, { 96, 321 }) } },
        { 10, damage, usual, { onTargets(plain("00-24"), 2, { 304, 227 }) } },
        { 12, damage, usual, { onTargets(plain("00-20"), 2, { 306, 232 }) }, { fading("sou_skill12_1", 17) } },
        { 13, damage, usual, { onTargets(plain("00-21", 1), 2, { 355, 263 }) }, { { "sou_skill13_2" } } },
        { 14, damage, usual, { onTargets(plain("00-06 07-10x2 11-18"), 2, { 311, 245 }) }, { { "sou_skill14_3", 2 } } },
        { 17, damage, usual, { onTargets(frameList("skill", "1-14"), 2, { 307, 231 }) }, { { "sou_skill17_2" } } },
        { 18, damage, usual, { onTargets(frameList("skill9_a_", "1-13"), 1, { 71, 71 }).at(targetCentre) } },
        { 19, damage, usual, { onTargets(frameList("skill17_a_", "1-5 6-8x2 9"), 1, { 65, 156 }) } },
        { 22, damage, early, { onTargets(plain("01-23"), 2, { 311, 193 }).at(targetCentre) }, { { "sou_skill22_1" } } },
        { 29, damage, usual, { onTargets(plain("00-18"), 2, { 310, 248 }) }, { { "sou_skill29_2", 3 } } },
        { 35, damage, usual, { onTargets(plain("00-13"), 2, { 310, 232 }) }, { fading("sou_skill35_2", 10) },
            { .firstFrame = 1 } },
        { 49, damage, usual, { onTargets(plain("00-22"), 2, { 375, 235 }) },
            { { "sou_skill49_1" }, { "sou_skill49_2", 1 } } },
        { 50, damage, usual, { onTargets(plain("03-21"), 2, { 116, 199 }).at(targetCentre).tagged("_child0_") },
            { { "sou_skill50_4" } } },
        { 51, damage, usual, { onTargets(frameList("skill", "0-30"), 2, { 125, 227 }) }, { { "sou_skill51_1" } } },
    };
}

// The anchor belongs to the chosen spot: rows 41 and 46 pin it to the target's centre, the others
// to its position. Changing `at` without the anchor moves the picture off the body.
Rows changesOnTargets()
{
    return {
        { 38, strengthen, usual, { onTargets(frameList("skill35_a_", "1 2-6x2 7"), 1, { 64, 170 }) } },
        { 39, strengthen, early, { onTargets(plain("00-18"), 2, { 116, 233 }) }, { { "sou_skill39_1" } } },
        { 40, strengthen, usual, { onTargets(frameList("skill", "1-2x2 3-4 5-6x2 7-9"), 1, { 62, 180 }) } },
        { 41, strengthen, early, { onTargets(plain("00-09"), 2, { 113, 205 }).at(targetCentre) },
            { { "sou_skill41_1" } }, { .blendMode = "add" } },
        { 43, reduction, usual, { onTargets(frameList("skill20_a_", "1 2-5x2 6-8"), 1, { 88, 140 }) } },
        { 45, reduction, usual, { onTargets(plain("00-20"), 2, { 368, 231 }).behind() }, { { "sou_skill45_1" } } },
        { 46, reduction, usual, { onTargets(plain("00-16"), 2, { 373, 192 }).at(targetCentre).tagged("_child0_") },
            { { "sou_skill46_1" } } },
        { 56, normal, usual, { onTargets(frameList("skill41_a_", "1-2 3-5x2 6-9"), 1, { 73, 150 }) } },
        { 58, normal, usual, { onTargets(frameList("skill33_a_", "1 2-3x2 4-10"), 1, { 103, 135 }) } },
    };
}

/** One clip in front of the body, and one behind it. */
Rows aroundTargets()
{
    // Both clips of a row share one anchor, so the two halves fit together, and their lists have
    // equal lengths, so they stay in step: 9 and 6 + 3 in row 23, 8 + 4 and 1 + 4 + 7 in row 53.
    return {
        { 23, strengthen, usual,
            { onTargets(frameList("skill6_a_", "1-9"), 1, { 113, 130 }),
                onTargets(frameList("skill6_b_", "2-4x2 5-7"), 1, { 113, 130 }).behind().tagged("_child1_") } },
        { 53, strengthen, usual,
            { onTargets(frameList("skill16_b_", "3-6x2 7-10"), 1, { 73, 170 }).behind().tagged("_child0_"),
                onTargets(frameList("skill16_a_", "1 2-3x2 4-10"), 1, { 73, 170 }).tagged("_child1_") } },
    };
}

// The side is chosen once, though the sprites go on following their targets. When the target has
// the same x as the caster, rows 37 and 44 are mirrored, but 25 and 47 aren't.
Rows turnedByTheCaster()
{
    return {
        { 25, damage, late,
            { onTargets(frameList("skillEffect", "01-22 23-25x2 26"), 3, { 170, 128 })
                    .at(targetCentre)
                    .mirrored(targetLeft) },
            { { "sou_skill44_1", 6 } } },
        { 37, strengthen, late,
            { onTargets(plain("00-21"), 2, { 115, 220 }).at(targetCentre).mirrored(targetNotRight) },
            { { "sou_skill37_4", 7 } } },
        { 44, reduction, late,
            { onTargets(frameList("skillEffect", "01-24"), 4, { 155, 112 }).at(targetCentre).mirrored(targetNotRight) },
            { { "sou_skill44_2", 3 } } },
        { 47, reduction, late, { onTargets(frameList("skillEffect", "01-37"), 4, { 175, 120 }).mirrored(targetLeft) },
            { { "sou_skill47_2" } } },
    };
}

// One sprite, placed once; the targets have no influence on it. In row 34 the second sound starts
// at step 3, before the first stops at 5, so they overlap. Only the first may have a stop.
Rows atTheKeyPoint()
{
    return {
        { 2, heal, late,
            { atKeyPoint("_effectChild_child", plain("00-27"), 2, { 117, 230 }).behind().mirrored(casterFacesLeft) },
            { { "sou_skill2_1", 3 } }, { .storesKeyCoord = true } },
        { 16, damage, late, { atKeyPoint("_childMain_", plain("01-29"), 2, { 368, 238 }) } },
        { 24, damage, late, { atKeyPoint("_childMain_", plain("00-24"), 1.8, { 312, 261 }) } },
        { 33, damage, late, { impact("_effectChild_child", plain("04-19"), { 380, 242 }) },
            { { "sou_skill33_1", 2, 13 } }, { .storesKeyCoord = true } },
        { 34, damage, late, { impact("_effectChild_child", plain("00-18"), { 335, 243 }) },
            { { "sou_skill34_4", atStart, 5 }, { "sou_skill8_2", 3 } }, { .storesKeyCoord = true } },
        { 42, damage, late, { atKeyPoint("_childMain_", plain("00-24"), 2, { 116, 201 }) },
            { { "sou_skill42_1", atStart, 24 } } },
    };
}

// The caster's clip has to precede those on targets. Row 3 leaves the caster out of its second
// clip, and the target clip of row 7 stays where its target stood at the start. Row 57 sets a
// length of 19 although its first list has 20 pictures, so the last of these isn't shown.
Rows onTheCasterFirst()
{
    return {
        { 3, heal, early,
            { onCaster("_childMain_", partA("00-38"), 2, { 242, 242 }),
                onTargets(partB("01-35", 29), 1, { 196, 497 }).madeFor(eachTargetButCaster) },
            { { "sou_skill3_2", 2 } } },
        { 7, damage, usual,
            { onCaster("_user_child", frameList("A/skillEffect", "00-11"), 3, { 59, 114 }).madeFor(oneIfCasterFound),
                onTargets(plain("00-30", 13), 3, { 157, 128 })
                    .madeFor(eachTargetFound)
                    .moving(none)
                    .tagged("_target_child_") },
            { { "sou_skill7_1" }, { "sou_skill7_2", 22 } } },
        { 8, damage, usual,
            { onCaster("_user_child", frameList("A/skillEffect", "00-09"), 4, { 56, 116 }).madeFor(oneIfCasterFound),
                atKeyPoint("_effectChild_child", frameList("B/skillEffect", "01-28", 10), 4, { 183, 114 })
                    .mirrored(keyPointNotRightOfFoundCaster) },
            { { "sou_skill8_2", 8 } }, { .storesKeyCoord = true } },
        { 57, heal, early,
            { onCaster("_childMain_", partA("00-19"), 2, { 116, 207 }).at(casterCentre),
                onTargets(partB("00-05", 13), 2, { 94, 253 }).at(targetCentre) },
            { { "sou_skill57_2" } }, { .length = 19 } },
    };
}

// The beam of row 11 has no reach, so it turns but isn't stretched. That of row 32 grows both
// ways: a distance of 480 at effect scale 1 gives 480 / 120 = 4 for length and thickness. Row 48
// travels for 12 of its 31 steps. The second clip of row 11 and the first of 52 and 54 stand on
// the target, yet stop following it if the caster is gone.
Rows towardEachTarget()
{
    return {
        { 6, damage, usual,
            { onCaster("_childMain_", frameList("A/skillEffect", "01x2 02 03x2 04-05 06x2 07-17"), 2, { 119, 185 })
                    .at(casterCentre)
                    .mirrored(casterFacesLeft),
                beamsToTargets(frameList("B/skillEffect", "01-03x2 04-17"), 2, { 127, 187 }, casterCentre,
                    { targetCentre, 234 }) },
            { { "sou_skill6_1" }, { "sou_skill6_2", 7 } } },
        { 11, damage, usual,
            { beamsToTargets(partA("00-22"), 2, { 60, 235 }, casterCentre, { targetCentre }).tagged("_childA_"),
                onTargets(partB("00-06", 21), 2, { 389, 241 }).at(targetCentre).moving(withBoth).tagged("_childB_") },
            { { "sou_skill11_1" }, { "sou_skill11_2", 17 } } },
        { 32, damage, usual,
            { beamsToTargets(
                plain("00-18"), 4, { 50, 120 }, caster, { .to = target, .reach = 120, .thickens = true }) },
            { fading("sou_skill32_3", 18) }, { .blendMode = "add" } },
        { 48, reduction, usual, { onTargets(frameList("skillEffect", "00-30"), 2, { 380, 260 }).moving(toTarget) },
            { { "sou_skill48_4" } } },
        { 52, reduction, late,
            { onTargets(partB("00-21", 6), 2, { 373, 211 }).at(targetCentre).moving(withBoth).tagged("_childUp_"),
                burstsToTargets(frameList("A/skillEffect_00_", "00-02x2"), { 133, 203 }, 228) } },
        { 54, reduction, late,
            { onTargets(partB("00-27", 6), 2, { 373, 237 }).moving(withBoth).tagged("_childUp_"),
                burstsToTargets(partA("00-02x2"), { 122, 203 }, 239) },
            { { "sou_skill48_1", 4 }, { "sou_skill54_2", 6 } } },
    };
}

/** The beams of 15 and 28 start one step late, so their first picture is repeated. */
Rows towardTheKeyPoint()
{
    // In rows 27, 31 and 36 the beam's list fills 6 steps, and the impact has a delay of 6; change
    // both together. Row 26 has no sounds, but needs the empty braces so that the oddities land in
    // their own field. Row 36 jumps from picture 22 to 27.
    return {
        { 15, damage, late,
            { impact("_childMain_", partB("00-29", 6), { 311, 239 }).overAll(),
                beamToKeyPoint("_childFire_", partA("00x3 01-02x2"), { 99, 203 }, 265) },
            { { "sou_skill15_1" }, { "sou_skill15_2", 8 } } },
        { 26, damage, late,
            { impact("_effectChild_child", partB("00-23", 4), { 303, 203 }),
                beamToKeyPoint("_ChildFire_child", partA("00-21"), { 103, 191 }, 258) },
            {}, { .storesKeyCoord = true } },
        { 27, damage, late,
            { impact("_effectChild_child", frameList("skill/B/skillEffect_", "00-23", 6), { 228, 243 }),
                beamToKeyPoint("_ChildFire_child", frameList("skill/A/skillEffect_", "00-02x2"), { 114, 204 }, 247) },
            { { "sou_skill27_1", 5, 29 } }, { .storesKeyCoord = true } },
        { 28, damage, late,
            { impact("_childMain_", partB("00-17", 4), { 369, 243 }),
                beamToKeyPoint("_childFire_", partA("00x2 01-03"), { 96, 207 }, 265) },
            { { "sou_skill28_2", 4 } } },
        { 31, damage, late,
            { beamToKeyPoint("_childUser_", partA("00-02x2"), { 119, 202 }, 242),
                impact("_childMid_", partB("00-22", 6), { 373, 245 }).overAll(),
                impact("_childSmall_", frameList("F/skillEffect_", "00-11", 18), { 370, 223 }).overAll() },
            { { "sou_skill31_1_1" }, { "sou_skill31_1_2", 6 } }, { .length = 29 } },
        { 36, damage, late,
            { impact("_effectChild_child", partB("00-22 27", 6), { 368, 229 }),
                beamToKeyPoint("_ChildFire_child", partA("00-02x2"), { 116, 204 }, 245) },
            { { "sou_skill36_1", 6 } }, { .storesKeyCoord = true } },
    };
}

}

// A length given by the row wins even if it is shorter than a list. It moves the hit as well,
// since timings are fractions of it: 0.7 * 19 = 13.3 in row 57. A row without clips or a length of
// its own gives 0.
int SkillEffectRow::length() const
{
    std::size_t longest = 0;
    for (const auto& clip : clips)
        longest = std::max(longest, clip.frames.size());
    return odd.length ? odd.length : int(longest);
}

const std::vector<SkillEffectRow>& skillEffectTable()
{
    using namespace skillEffectRows;
    // Built once and constant until the program ends, so sprites can keep pointers to its clips.
    static const auto table = [] {
        Rows rows;
        // A new group has to be listed here, or its rows don't reach the table. It must have the
        // same signature as the others, because the braces need one common type.
        for (const auto group : { healings, damagesOnTargets, changesOnTargets, aroundTargets, turnedByTheCaster,
                 atTheKeyPoint, onTheCasterFirst, towardEachTarget, towardTheKeyPoint })
            std::ranges::move(group(), std::back_inserter(rows));
        return rows;
    }();
    return table;
}

}
