/*
 * Builds a scene and a fighter in code, in the form that the readers of real files expect. The
 * fighter has a single picture, and its actions only shift and tilt it. fighterDescription writes
 * each action of the table twice, for right and left, with zonesOf turning its frames into
 * records. The names and sizes here must agree with fighterAtlas.
 */
#include "StandIn.h"

#include "battle/player/Round.h"
#include "battle/player/simpleCalc.h"
#include "runtime/art/Style.h"
#include "runtime/display/Picture.h"

namespace game::StandIn {

using simpleCalc::toValue;

namespace {

/** A frame of the stand-in: its only picture, shifted and tilted forward. */
struct Frame {
    double shift = 0;
    double tilt = 0; // degrees
    const char* node = nullptr;
};

// Decides whether the last frame of an action is marked as locked.
enum class End { goesReady, holds };

struct Action {
    const char* name;
    std::vector<Frame> frames;
    End end = End::goesReady;
};

const std::vector<Action>& actions()
{
    // Each frame gives shift, tilt and node in this order, and what is left out is zero or null: {
    // 230, 24, "hit" } shifts by 230, tilts by 24 degrees and carries the node "hit".
    static const std::vector<Action> table {
        { Motion::READY, { {} }, End::holds },
        { Motion::COME_IN, { { -240 }, { -160 }, { -100 }, { -50 }, { -20 }, {} } },
        { Motion::ATTACK,
            { { -10, -8 }, { -20, -14 }, { -20, -14 }, { 60, 8 }, { 160, 14 }, { 230, 24, "hit" }, { 220, 6 },
                { 210, -6 }, { 240, 28, "hit_finish" }, { 230, 20 }, { 160 }, { 80 }, { 20 }, {} } },
        { Motion::HIT, { { -12, -14 }, { -20, -18 }, { -14, -10 }, { -6, -4 }, { 0, 0, "end" } } },
        { Motion::DEFENSE, { { -4, 10 }, { -10, 12 }, { -8, 10 }, { -4, 4 }, { 0, 0, "end" } } },
        { Motion::DODGE, { { -40, -6 }, { -70, -8 }, { -60, -4 }, { -30 }, { 0, 0, "end" } } },
        { Motion::DIE, { { 0, -15 }, { 0, -35 }, { 0, -60 }, { 0, -85 } }, End::holds },
        { Motion::VICTORY, { { 0, 6 }, { 0, 12 }, { 0, 6 }, {} }, End::holds },
        { Motion::POSE, { { 0, -6 }, { 0, -10 }, { 0, -6, "hit" }, { 0, 4 }, { 0, 0, "hit_finish" }, {} } },
    };
    return table;
}

/** `facing` is 1 for right and -1 for left. */
Value zonesOf(const Action& action, int facing)
{
    const auto zones = list();
    for (const auto& [shift, tilt, node] : action.frames) {
        // Facing left uses frame -1, the mirror image, and turns the signs around: a shift of 230
        // with a tilt of 24 becomes an offset of -230 and a rotation of -24.
        const auto drawing = record({ { "rectIndex", facing }, { "rotation", tilt * facing },
            { "offset", toValue(Point { shift * facing, 0 }) } });
        zones.push(record({ { "actList", list({ drawing }) }, { "node", node ? list({ node }) : list() } }));
    }
    // Needs at least one frame in the action, which each row of the table has.
    const auto last = zones[zones.size() - 1];
    last.set("locked", action.end == End::holds);
    last.set("next", record({ { "type", "gotoNext" }, { "actName", Motion::READY } }));
    return zones;
}

}

Value sceneRecord() { return record({ { "standY", 540 } }); }

Ref<gpu::Texture> sceneTexture()
{
    // The colours change only from top to bottom, so a few columns are enough. The stops at 0.66
    // and 0.67 lie at about rows 169 and 172, which makes a sharp horizon.
    Picture picture(4, 256);
    art::Pen(picture)
        .box({ 0, 0, 4, 256 })
        .fill({ {}, { 0, 256 },
            { { 0, art::Color::of(0x55657A) }, { 0.66, art::paper }, { 0.67, art::bronze }, { 1, art::ebony } } });
    return make<gpu::Texture>(picture);
}

Value fighterDescription()
{
    const auto actionData = record();
    for (const auto& action : actions()) {
        const std::string name = action.name;
        const auto byAngle = record({ { name + "_0", zonesOf(action, 1) }, { name + "_180", zonesOf(action, -1) } });
        actionData.set(name, record({ { "type", name }, { "listByAngle", byAngle } }));
    }
    // Frame 1 must come before frame -1, which copies it. The file name "fighter" with index 1
    // matches the entry "fighter/fighter1" in fighterAtlas, and the base point's y of 156 is where
    // the feet of the silhouette end.
    return record({ { "mainBmdList", list({ "bmd_fighter" }) }, { "bmdResfileList", list({ "fighter" }) },
        { "bmd_fighter_rectList", list({ record({ { "index", 1 } }), record({ { "index", -1 } }) }) },
        { "basePoint", toValue(Point { 50, 156 }) }, { "bodyRect", toValue(Rectangle { -50, -190, 100, 190 }) },
        { Motion::SUPER_COMBO, list({ Motion::ATTACK }) }, { "actionData", actionData } });
}

Ref<gpu::Texture> fighterTexture()
{
    // The size must equal the width and height given in fighterAtlas.
    Picture picture(120, 160);
    art::Pen pen(picture);
    for (const auto* shape : { "M80 84 L112 10 L116 22 L86 87 Z", // the sword
             "M32 48 L68 46 L86 76 L78 86 L66 72 L68 100 L82 156 L62 156 L50 116 L36 156 L16 156 L32 100 Z",
             "O52 28 16 18" })
        pen.outline(shape).fill(art::ebony).stroke(art::gold, 2);
    return make<gpu::Texture>(picture);
}

}
