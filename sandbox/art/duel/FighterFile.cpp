/*
 * Packs a warrior's pictures and action data into the content of one fighter file. FighterWriter
 * walks over the sequences and turns each beat into a zone. Asking for a beat's picture number
 * paints the pose if it is new, which fills the atlas and the frame list as a side effect. The
 * actions must therefore be built before the atlas is packed. Assaults add no pictures: they only
 * chain sequences by name, with moves to the target and back.
 */
#include "FighterFile.h"

#include "Atlas.h"
#include "BattleFiles.h"
#include "Choreography.h"
#include "battle/player/simpleCalc.h"
#include "runtime/display/Picture.h"
#include "runtime/gpu/Gtex.h"

namespace sandbox {

using namespace rt;
using game::simpleCalc::toValue;

namespace {

constexpr double sharpness = 1.5; // texture pixels per unit: the game enlarges fighters by 1.28 to 1.6
constexpr double usualScale = 1.28; // `BattlePlayer` doesn't scale areas and particle positions
// The canvas reaches 210 units behind the feet, 250 ahead, 280 above and 60 below. Whatever a pose
// paints beyond that is cut off, so a longer weapon or a higher pose may need a larger canvas.
constexpr Point canvas { 460, 340 }, feet { 210, 280 };
constexpr Point shadowScale { 3.4, 1.3 };

/** The bounding box of the visible pixels. */
Rectangle paintedPart(const Picture& picture)
{
    // The edges start inside out, so that the first visible pixel sets all of them. The picture
    // needs at least one such pixel, or the size comes out negative. Right and bottom lie one past
    // the last pixel, which makes the differences true sizes.
    int left = picture.width, top = picture.height, right = 0, bottom = 0;
    const auto* pixel = picture.pixels();
    // The pointer moves on with every test, so the loops must visit each pixel in row order. Rows
    // only increase, so the bottom needs no comparison.
    for (int y = 0; y < picture.height; ++y)
        for (int x = 0; x < picture.width; ++x)
            if (*pixel++ != 0) {
                left = std::min(left, x);
                top = std::min(top, y);
                right = std::max(right, x + 1);
                bottom = y + 1;
            }
    return { double(left), double(top), double(right - left), double(bottom - top) };
}

Value step(const char* type, int zone) { return record({ { "type", type }, { "zone", zone } }); }

// The ends are given by name rather than as coordinates, so the same data works wherever the
// fighters stand. The life is one more than the steps: 4 steps give 5.
Value lineTo(const char* target, int steps)
{
    const auto point = [](const char* name) { return record({ { "type", "referPoint" }, { "refer", name } }); };
    return record({ { "moveType", "straightLine" }, { "type", "staticLife" }, { "life", steps + 1 },
        { "sp", point("nowXY") }, { "ep", point(target) } });
}

class FighterWriter {
public:
    explicit FighterWriter(const Warrior& warrior)
        : warrior(warrior)
    {
    }

    std::string write()
    {
        // Building these actions paints the pictures, so this comes before the use of the atlas
        // below.
        const auto actions = record();
        for (const auto& sequence : sequencesOf(warrior))
            actions.set(sequence.name, action(sequence));
        for (const auto& assault : assaults())
            actions.set(assault.name, action(assault));
        // At a height of 1 this is about 189 units. The rectangles start at minus this height and
        // end at 0, the level of the feet.
        const double height = 148 * warrior.height * usualScale;
        const auto description
            = record({ { "mainBmdList", list({ "bmd_fighter" }) }, { "bmdResfileList", list({ "fighter" }) },
                { "bmd_fighter_rectList", frames }, { "bodyRect", toValue(Rectangle { -55, -height, 110, height }) },
                { "effectPos", toValue(Point { 20, -height * 0.55 }) },
                { "effectRect", toValue(Rectangle { -30, -height, 60, height }) }, { "actionData", actions } });
        const auto [whole, xml] = atlas.pack("fighter.gtex");
        return packedFiles({ { "json.dat", dataRecord("JSONData", description), true }, { "fighter.xml", xml, true },
            { "fighter.gtex", gpu::writeGtex(*whole, false) } });
    }

private:
    /** The pose's picture number; the pose is painted on first use. The mirrored picture has the negative number. */
    int numberOf(const Pose& pose)
    {
        // Poses compare by value, so repeated beats share a picture. Numbers start at 1, because 0
        // has no negative to stand for the mirrored picture.
        if (const auto known = std::ranges::find(poses, pose); known != poses.end())
            return int(known - poses.begin()) + 1;
        poses.push_back(pose);
        const int number = int(poses.size());
        const Picture sheet(canvas.x * sharpness, canvas.y * sharpness);
        art::Pen pen(sheet);
        const Point origin { feet.x * sharpness, feet.y * sharpness };
        paintWarrior(pen.enter(origin, sharpness, sharpness), warrior, pose);
        // Only the painted part goes into the atlas, and the base point makes up for the trimmed
        // margin. The feet are at pixel (315, 420), so an area that starts at (240, 90) gets the
        // base point (75, 330).
        const auto area = paintedPart(sheet);
        const auto picture = make<Picture>(area.width, area.height);
        picture->copyPixels(sheet, area, {});
        atlas.add("fighter/fighter" + std::to_string(number), picture);
        frames.push(record({ { "index", number }, { "scaleX", 1 / sharpness }, { "scaleY", 1 / sharpness },
            { "basePoint", toValue(Point { origin.x - area.x, origin.y - area.y }) } }));
        frames.push(record({ { "index", -number } }));
        return number;
    }

    /** Facing is 1 for the right and -1 for the left. */
    Value effectEntry(Beat::Effect effect, int facing) const
    {
        // The distance ahead is mirrored with the facing, so -6 is behind the fighter and 44 in
        // front of him on either side. The offset's height follows the warrior's size.
        const auto entry = [&](const char* type, double ahead = 0) {
            return record({ { "type", type }, { "faceToRight", facing > 0 },
                { "offset", toValue(Point { ahead * facing, -105 * warrior.height }) } });
        };
        switch (effect) {
        case Beat::Effect::smoke:
            return entry("createSmokeGrain");
        case Beat::Effect::blood:
            return entry("createBloodGrain", -6);
        case Beat::Effect::guard:
            return entry("createDefenseGrain", 44);
        case Beat::Effect::gust:
            return entry("createDodgeGrain");
        case Beat::Effect::shake:
            return record({ { "type", "shakeScene" }, { "life", 6 } });
        default:
            return {};
        }
    }

    Value zone(const Beat& beat, int facing)
    {
        // A fallen fighter lies behind his feet.
        const double underBody = beat.shift.x / usualScale + beat.pose.roll * 0.7;
        // The sign of the picture number selects the side. The roll of -89 in the fallen pose
        // gives -62.3 units before the shift, which becomes about -18.3 when divided by the
        // shadow's own scale.
        const auto entries = list({
            record({ { "rectIndex", numberOf(beat.pose) * facing },
                { "offset", toValue(Point { beat.shift.x * facing, beat.shift.y }) } }),
            record({ { "type", "setShadow" }, { "scaleX", shadowScale.x }, { "scaleY", shadowScale.y },
                { "offset", toValue(Point { underBody / shadowScale.x, 0 }) } }),
        });
        // The effect "none" yields an empty value, which adds no entry.
        if (const auto effect = effectEntry(beat.effect, facing))
            entries.push(effect);
        if (beat.sound)
            entries.push(record({ { "type", "playSound" }, { "className", beat.sound } }));
        return record({ { "actList", entries }, { "node", beat.node ? list({ beat.node }) : list() } });
    }

    Value zones(const Sequence& sequence, int facing)
    {
        const auto all = list();
        for (const auto& beat : sequence.beats)
            all.push(zone(beat, facing));
        // A sequence needs at least as many beats as it holds, or the subtraction wraps around.
        // With 9 beats and 8 held, zones 1 to 8 loop and zone 8 jumps to 1. With one held beat,
        // the last zone jumps to itself.
        const auto count = all.size(), firstHeld = count - sequence.heldBeats;
        if (sequence.end == Sequence::End::loops)
            all[count - 1].set("next", step("set", 0));
        if (sequence.end == Sequence::End::goesReady)
            all[count - 1].set("next", record({ { "type", "gotoNext" }, { "actName", "ready" } }));
        // A locked zone doesn't advance by itself, so each held frame jumps to the next.
        for (auto place = firstHeld; sequence.end == Sequence::End::holds && place < count; ++place) {
            all[place].set("locked", true);
            all[place]["actList"].push(record({ { "type", "JumpZone" }, { "jumpType", "set" },
                { "zone", place + 1 < count ? place + 1 : firstHeld } }));
        }
        return all;
    }

    Value action(const Sequence& sequence)
    {
        const auto& name = sequence.name;
        // The right side is built first and paints the new poses. The left side then finds them
        // all and only negates their numbers.
        return record({ { "type", name },
            { "listByAngle",
                record({ { name + "_0", zones(sequence, 1) }, { name + "_180", zones(sequence, -1) } }) } });
    }

    /** Written as a chain, because only a chain restarts its move each time. */
    Value action(const Assault& assault) const
    {
        const auto part = [](const std::string& key, const Value& next, const Value& move = nullptr) {
            return record(
                { { "key", key }, { "angle", record({ { "type", "referAngle" }, { "refer", "standAngle" } }) },
                    { "nextAction", next }, { "moveInfo", move } });
        };
        // The distance to stop at is a bit less than the full reach, plus 22 for the bodies. A
        // reach of 120 at height 1 gives 158.72, cut to 158.
        const double distance = (reachOf(warrior.weapon) * 0.85 + 22) * warrior.height * usualScale;
        // Each part names the next: gather, run, strike, leave. The last one has none and ends the
        // chain. Only run and leave move the fighter, so the blows land on the spot that the run
        // reached.
        return record({ { "type", "combine" }, { "preDo", list({ "setTargetPoint[targetXY]" }) },
            { "attackInfo", record({ { "type", "normal" }, { "areaType", "pos" }, { "damageDis", int(distance) } }) },
            { "doFirst", "gather" }, { "parNum", 4 }, { "nextAction", "ready" }, { "gather", part(windUpName, "run") },
            { "run", part(chargeName, "strike", lineTo("targetXY", 4)) }, { "strike", part(assault.blows, "leave") },
            { "leave", part(retreatName, nullptr, lineTo("standXY", 6)) } });
    }

    const Warrior& warrior;
    // A picture's number is its place here plus one, so poses may only be appended.
    std::vector<Pose> poses;
    Atlas atlas;
    const Value frames = list();
};

}

std::string fighterFile(const Warrior& warrior) { return FighterWriter(warrior).write(); }

}
