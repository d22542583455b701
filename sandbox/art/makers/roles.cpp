/*
 * Draws two fighters and writes each as one resource file of data and pictures. The fixed JSON
 * holds the actions, and makeFighter adds the units and the frames of each movement, while the
 * pictures go into an atlas. Frames refer to pictures by group and number: unit 3 of man belongs
 * to man/man3. Poses, unit lists and animations therefore count from 1 and must change together.
 */
#include "Atlas.h"
#include "Output.h"
#include "ResourceFile.h"
#include "makers.h"
#include "runtime/art/Style.h"
#include "runtime/data/Json.h"
#include "runtime/display/Picture.h"

namespace sandbox {

using namespace rt;
using namespace rt::art;

namespace {

// The same point as baseCoord in the data, where x is 64 and z is -140. If one moves, the other
// must too, or the fighter no longer stands on his place.
constexpr Point feet { 64, 140 }; // in a picture of 160 by 148

/**
 * The fighter's data without its units and frames. attack1 runs up to each target in turn, attack2 hits all from afar.
 */
constexpr auto fighterData = R"({
  "actionName": {"attack": ["attack1", "attack2"]},
  "fNameList": ["man", "arc"], "bodyfList": ["man"],
  "baseCoord": {"x": 64, "y": 0, "z": -140}, "effectCoord": {"x": 0, "y": 0, "z": 65},
  "effectAreaDis": 40, "effectBottomDis": 100,
  "bodyRect": {"x": -25, "y": -115, "width": 50, "height": 115},
  "headNameOffset": {"x": 0, "y": 0, "z": 125},
  "baseAct": {}, "grain": {},
  "reKeyData": {
    "coord": {"home": {"type": 1}, "here": {"type": 0}, "before": {"type": 2}, "aim": {"type": 4},
      "aside": {"type": 1, "coordOffset": "back"}, "step": {"x": 45, "y": 0, "z": 0}},
    "coordOffset": {"back": {"type": 2, "coord": "step"}},
    "angle": {"ahead": {"type": 0}},
    "distance": {"reach": 45},
    "time": {"run": 5, "blow": 2, "flash": 3},
    "term": {"hits": {"type": 0}, "misses": {"type": 1}},
    "node": {"hit": ["hit"], "miss": ["miss"]},
    "sound": {"swing": {"type": 0, "className": "sou_attack1", "volume": 0.8}},
    "grain": {"wave": {"actCoord": "aim", "life": "flash", "weightiness": {"type": 0},
      "autoPlay": {"type": 0, "resData": {"type": 0, "grainKey": "wave", "angle": "ahead"}}}}
  },
  "action": {
    "ready": {"actNum": 1, "nextAction": "ready",
      "act0": {"baseKey": "stand", "angle": "ahead", "actCoord": "home", "gotoNext": {"type": 1}}},
    "attack1": {"actNum": 3, "nextAction": "ready",
      "actionInfo": {"multiAction": {"type": 0}, "repeatAction": {"type": 0, "repeatAct": [1]},
        "actionEffectArea": {"type": 0, "radius": "reach"}},
      "act0": {"baseKey": "run", "angle": "ahead", "actCoord": "home", "gotoNext": {"type": 2, "time": "run"},
        "move": {"type": 1, "startCoord": "home", "endCoord": "before", "time": "run"}},
      "act1": {"baseKey": "strike", "angle": "ahead", "actCoord": "before", "gotoNext": {"type": 1},
        "extras": [{"type": 2, "key": "swing"}, {"delay": "blow", "term": "hits", "type": 0, "key": "hit"},
          {"delay": "blow", "term": "misses", "type": 0, "key": "miss"}]},
      "act2": {"baseKey": "run", "angle": "ahead", "actCoord": "before", "gotoNext": {"type": 2, "time": "run"},
        "move": {"type": 1, "startCoord": "before", "endCoord": "home", "time": "run"}}},
    "attack2": {"actNum": 1, "nextAction": "ready",
      "act0": {"baseKey": "strike", "angle": "ahead", "actCoord": "home", "gotoNext": {"type": 1},
        "extras": [{"type": 3, "key": "PUBLIC_MOVIE_USE_SKILL"}, {"delay": "blow", "type": 1, "key": "wave"},
          {"delay": "blow", "type": 0, "key": "hit"}]}},
    "hit": {"actNum": 1, "nextAction": "ready",
      "act0": {"baseKey": "hurt", "angle": "ahead", "actCoord": "home", "gotoNext": {"type": 1},
        "extras": [{"type": 3, "key": "PUBLIC_MOVIE_GRAIN_HIT_BLOOD"}]}},
    "dodge": {"actNum": 2, "nextAction": "ready",
      "act0": {"baseKey": "duck", "angle": "ahead", "actCoord": "aside", "gotoNext": {"type": 1}},
      "act1": {"baseKey": "stand", "angle": "ahead", "actCoord": "home", "gotoNext": {"type": 1}}}
  }
})";

// One stance of the fighter. The blade's angle is measured from the leaning body, not from the
// ground: with lean 20 and blade 20 it points 40 degrees downward.
struct Pose {
    double lean; // degrees
    double crouch;
    double stride;
    double blade; // degrees from straight ahead, downward
};

// Animations name these by position, counted from 1. In the order of the table: 1 and 2 stand, 3
// and 4 run, 5 to 7 strike, 8 is hurt and 9 ducks. A pose put in between shifts the numbers used
// in makeFighter.
constexpr Pose poses[] { { 0, 0, 12, -50 }, { 2, 2, 12, -46 }, { 14, 4, 26, -20 }, { 12, 0, 4, -28 },
    { -10, 2, 18, -120 }, { 8, 6, 24, -35 }, { 20, 12, 28, 20 }, { -24, 4, 8, 40 }, { -6, 24, 24, -80 } };
constexpr int arcs = 3;

void writeNumber(Pen& pen, int number) { clearWriting(pen, std::to_string(number), { -7, -34, 14, 16 }); }

Ref<Picture> paintMan(int number, const Color& coat)
{
    // The number must be between 1 and the size of the table, as it is not checked here.
    const auto [lean, crouch, stride, blade] = poses[number - 1];
    const auto picture = make<Picture>(160, 148);
    Pen pen(*picture);
    // Normally 46 above the feet. Crouching lowers the hip while the feet stay, so the legs get
    // shorter: crouch 24 leaves 22.
    const Point hip { feet.x, feet.y - 46 + crouch };
    // The legs are drawn first and outside the leaning frame, so the coat covers their tops and
    // the feet do not move with the lean.
    for (const double side : { -1., 1. })
        pen.curve({ hip, { hip.x + side * stride * 0.7 + 5, (hip.y + feet.y) / 2 },
                      { hip.x + side * stride, feet.y - 4 } })
            .stroke(ink, 12)
            .stroke(ebony.lit(1.15), 9);
    // From here the origin is the hip and the whole upper body turns around it, including the
    // number on the coat.
    pen.enter(hip, 1, 1, lean);
    pen.line({ { -19, 10 }, { -13, -44 }, { 13, -44 }, { 19, 10 } }, true).fill(coat).stroke(ink, 2);
    pen.box({ -16, -12, 32, 6 }).fill(gold);
    pen.oval({ -10, -66, 22, 23 }).fill(Color::of(0xE0B48A)).stroke(ink, 2);
    pen.line({ { -12, -55 }, { -8, -68 }, { 1, -76 }, { 10, -68 }, { 14, -59 } }, true).fill(bronze).stroke(ink, 2);
    pen.oval({ 5, -56, 3, 3 }).fill(ink);
    writeNumber(pen, number);
    // Nested in the body's frame, so the arm and sword follow the lean. Both frames are left at
    // the end.
    pen.enter({ 8, -36 }, 1, 1, blade);
    // A wide dark stroke under a narrower light one makes an outline, here 1.25 on each side. The
    // arm below is done the same way.
    pen.line({ { 20, 0 }, { 66, 0 } }).stroke(ink, 6).stroke(paper.lit(1.4), 3.5);
    pen.line({ { 0, 0 }, { 20, 0 } }).stroke(ink, 10).stroke(coat.lit(0.8), 7);
    pen.leave().leave();
    return picture;
}

// Arcs 1 to 3 reach 31, 38 and 45 from the middle height of 48. The third already spans y 3 to 93
// of 96, so a fourth would need a larger picture.
Ref<Picture> paintArc(int number)
{
    const auto picture = make<Picture>(96, 96);
    const double size = 24 + 7 * number;
    Pen(*picture)
        .curve({ { 36, 48 - size }, { 36 + size, 48 }, { 36, 48 + size } })
        .stroke(paleGold.faded(0.5), 10)
        .stroke(white, 4);
    return picture;
}

// Refers to one picture by its group and its number in that group's unit list. Frames for 180
// degrees reuse the picture drawn for 0, mirrored by a negative scale.
Value element(const char* group, int number, int angle)
{
    return record({ { "fName", group }, { "unitIndex", number }, { "scaleX", angle == 0 ? 1 : -1 }, { "scaleY", 1 } });
}

/** Each frame is the numbers of a pose and of an arc; arc 0 means none. */
Value animation(const std::vector<std::pair<int, int>>& frames)
{
    // The same frames are built twice, as show_0 and show_180, and differ in mirroring and in the
    // side on which the arc lies.
    const auto shown = record();
    for (const int angle : { 0, 180 }) {
        const auto ofAngle = list();
        for (const auto& [pose, arc] : frames) {
            const auto frame = record({ { "partNum", arc ? 1 : 0 } });
            if (arc)
                frame.set("part0", element("arc", arc, angle));
            // Pose 0 means no body, which is how the wave shows arcs alone.
            if (pose)
                frame.set("body", element("man", pose, angle));
            // With a body, the arc is moved 55 ahead of it and up to z 65. The sign follows the
            // angle, since the mirrored scale does not move it. An arc alone needs no offset.
            if (pose && arc)
                frame.set("extras",
                    record({ { "part0Offset", record({ { "x", angle == 0 ? 55 : -55 }, { "y", 0 }, { "z", 65 } }) } }));
            ofAngle.push(frame);
        }
        shown.set("show_" + std::to_string(angle), ofAngle);
    }
    return shown;
}

void makeFighter(const Output& output, const std::string& name, const char* version, const Color& coat)
{
    // What is set on acts has to show up in data, as it is never stored back: both refer to the
    // same record.
    const auto data = readJson(fighterData), men = list(), arcUnits = list(), acts = data["baseAct"];
    Atlas atlas;
    for (int number = 1; number <= std::ssize(poses); ++number) {
        men.push(record({ { "index", number } }));
        atlas.add("man/man" + std::to_string(number), paintMan(number, coat));
    }
    for (int number = 1; number <= arcs; ++number) {
        // The middle of the picture of 96 by 96, so arcs of different sizes are placed by the same
        // point.
        arcUnits.push(
            record({ { "index", number }, { "baseCoord", record({ { "x", 48 }, { "y", 0 }, { "z", -48 } }) } }));
        atlas.add("arc/arc" + std::to_string(number), paintArc(number));
    }
    data.set("ver", version);
    data.set("man_UnitList", men);
    data.set("arc_UnitList", arcUnits);
    acts.set("stand", animation({ { 1, 0 }, { 1, 0 }, { 2, 0 }, { 2, 0 } }));
    // Five frames, as many as the time called run in the data.
    acts.set("run", animation({ { 3, 0 }, { 4, 0 }, { 3, 0 }, { 4, 0 }, { 3, 0 } }));
    // The arcs go with the swing in the second and third frames, and the last frame holds the
    // final pose without one.
    acts.set("strike", animation({ { 5, 0 }, { 6, 1 }, { 7, 2 }, { 7, 0 } }));
    acts.set("hurt", animation({ { 8, 0 }, { 8, 0 }, { 8, 0 } }));
    acts.set("duck", animation({ { 9, 0 }, { 9, 0 }, { 9, 0 } }));
    // Three frames, equal to the time called flash, which is the life of the wave in the data.
    data["grain"].set("wave", animation({ { 0, 1 }, { 0, 2 }, { 0, 3 } }));

    ResourceFile file;
    // Added after the lists and animations are complete, so that the file receives them all.
    file.addData("fighterData", data);
    atlas.addTo(file);
    output.save("res/player/fighter/" + name + "/fighter.kmf", file.bytes());
}

}

void makeRoles(const Output& output)
{
    // The name is the folder, so the two fighters do not overwrite each other. They differ
    // otherwise just in version and coat.
    makeFighter(output, "fighter1", "1.2", cinnabar);
    makeFighter(output, "fighter2", "1.1", Color::of(0x3A6E98));
}

}
