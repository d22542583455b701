/*
 * Builds a fighter's sprites and keeps them in line with its data, position and current frame.
 * Setup takes the resource, makes the children and plans the initial action; from then on each
 * play step runs the due events, selects a frame and draws it into the body, shadow and parts. A
 * separate frame loop decides now and then whether the role is near enough to the lens to be drawn
 * at all. Labels, signs and icons are handed to the head group, and are ignored while there is
 * none.
 */
#include "Role.h"

#include "FightGrain.h"
#include "RoleData.h"
#include "RoleResClass.h"
#include "runtime/display/Picture.h"
#include "stage/BasePlayer.h"
#include "stage/display/BSingleton.h"
#include "stage/display/WeightinessClass.h"

namespace game {

namespace {

constexpr double CLENS_ROLE_DIS = 50; // the margin around the lens in which a role counts as visible

// The shadow is the body's picture, skewed and flattened.
constexpr double shadowSkew = -57;
constexpr double shadowHeight = 0.6;
constexpr double shadowAlpha = 0.7;

// `height` multiplies the vertical scale only: a look with a `scaleY` of 1 gives a shadow of 0.6,
// while the body keeps the default of 1.
void show(SimpleObject& sprite, const ElementLook& look, const Coord& place, double height = 1)
{
    sprite.setImageData(look.image);
    sprite.setBaseCoord(look.baseCoord);
    sprite.setCoord(place);
    sprite.setScale(look.scaleX, look.scaleY * height);
    sprite.setRotation(look.rotation);
}

}

bool Role::RoleOverWriteParam(const std::string& tag, const std::string& name, BDisplayObject* parent)
{
    // Goes up before the resource is taken, so a setup that fails counts as well.
    ++life;
    if (!takeResource(
            { "Role", "fighterData", ErrorReportClass::ROLE_RES_CLASS_PREPARED_DATA_NULL }, tag, name, parent))
        return false;
    roleInCamaraLens = true;
    roleCLensZone = 0;
    // With a stage, the lens is checked about once a second, as the interval is the frame rate
    // itself.
    maxCLensRate = BSingleton::getInstance().stagePointer ? app().frameRate() : 30;
    // `childPlayLoop` uses the children without null checks, so they have to exist before the
    // first play step.
    createChildren();
    events.resetClock();
    forgetFrame();
    doAction();
    mouseEnabled = mouseChildren = true;
    return true;
}

void Role::Release()
{
    if (!thisPointer())
        return;
    // Keeps the role alive until the end of this method, even if the calls below let go of other
    // references to it.
    const Ref<Role> held(this);
    // `reSet` plans the ready action anew, so the events have to be dropped once more after it.
    if (getFighterData())
        reSet();
    events.dropAll();
    releaseChildren();
    forgetFrame();
    RoleFigure::Release();
}

void Role::createChildren()
{
    body = makeBranch<SimpleObject>(tag + "_roleBody", this);
    shadow = makeBranch<SimpleObject>(tag + "_roleShadow", this);
    shadow->setSkew(shadowSkew, 0);
    shadow->setAlpha(shadowAlpha);
    shadow->setBlendMode("erase");
    shadow->mouseEnabled = false;
    partGroupUp = makeBranch<SimpleObjectGroup>(tag + "_rolePartGroupUp", this);
    partGroupUp->mouseEnabled = false;
    headGroup = makeBranch<RoleHeadGroup>(tag + "_headGroup", this);
    roleShadowVisible = true;
    extrasWeightiness = 0;
}

void Role::releaseChildren()
{
    // `setBmdBack` made this texture for this role alone, so the role disposes of it.
    if (colorBack)
        colorBack->getImageData()->dispose();
    // The members are emptied before the first child is released. Whatever a release calls back
    // into then finds null, which `setName`, `setChildWeightiness` and the like check for.
    const Ref<BaseObject> children[] { std::exchange(body, nullptr), std::exchange(shadow, nullptr),
        std::exchange(colorBack, nullptr), std::exchange(headGroup, nullptr), std::exchange(partGroupUp, nullptr) };
    for (const auto& child : children)
        if (child)
            child->Release();
}

void Role::setCoord(const Coord& coordinate)
{
    // Compared before the base class overwrites `coord`. The children's order depends on the
    // position, so it is computed again only after a real change.
    const bool moves = coordinate != coord;
    RoleFigure::setCoord(coordinate);
    if (moves)
        setChildWeightiness();
}

// Orders the children by the role's position: parts lie one above the body, the coloured back one
// below the shadow. Children that don't exist are skipped, since `colorBack` is made on demand.
void Role::setChildWeightiness()
{
    const auto weigh = [&](const Ref<BaseObject>& child, const char* band, int more) {
        if (child)
            child->setWeightiness(WeightinessClass::getWeightiness(band, coord) + extrasWeightiness + more);
    };
    weigh(body, "RoleBody", 0);
    weigh(shadow, "RoleShadow", 0);
    weigh(partGroupUp, "RoleBody", 1);
    weigh(headGroup, "RoleName", 0);
    weigh(colorBack, "RoleShadow", -1);
}

void Role::setBmdBack(const Ref<Picture>& picture, const Coord& anchor, double width, double height)
{
    using namespace WeightinessClass;
    if (!picture || !thisPointer())
        return;
    // A second call keeps the object and replaces only its texture, so the old one is disposed of
    // first.
    if (colorBack)
        colorBack->getImageData()->dispose();
    else
        colorBack = makeBranch<SimpleObject>(tag + "_roleBack", this);
    const auto texture = make<gpu::Texture>(*picture);
    colorBack->setImageData(texture);
    colorBack->setBaseCoord(anchor);
    // Stretches the picture to the requested size: a texture 200 wide shown at a width of 50 gets
    // a scale of 0.25.
    colorBack->setScale(width / texture->width(), height / texture->height());
    // Stays in force until `createChildren` sets it back to 0 for the next use of the role.
    extrasWeightiness = getObjectWeightiness(GET_WEIGHTINESS_TYPE_MORE_THAN_ALLL, coord);
    setChildWeightiness();
}

// The rectangle is relative to the role, and its height counts along z. At (300, 200, 0), a
// rectangle with x -20, width 40 and height 100 gives (300, 200, 50).
Coord Role::getBodyRectCentralCoord()
{
    const auto area = getBodyRectOffset();
    return { coord.x + area.x + area.width * 0.5, coord.y, coord.z + area.height * 0.5 };
}

void Role::setName(const std::string& markup, const LabelFilters& filters, bool)
{
    if (headGroup)
        headGroup->createRoleName(markup, filters);
}

void Role::setFactionName(const std::string& markup, const LabelFilters& filters, bool)
{
    if (headGroup)
        headGroup->createRoleFactionName(markup, filters);
}

void Role::addSign(const std::string& key, const std::string& appendant, const OnMade& onMade)
{
    if (headGroup)
        headGroup->createMissionSign(key, appendant, onMade);
}

void Role::removeSign(const std::string& key)
{
    if (headGroup)
        headGroup->clearMissionSign(key);
}

void Role::addIcon(const std::string& key, const std::string& appendant, const OnMade& onMade)
{
    if (headGroup)
        headGroup->createActionIcon(key, appendant, onMade);
}

void Role::removeIcon(const std::string& key)
{
    if (headGroup)
        headGroup->clearActionIcon(key);
}

void Role::PlayLoop()
{
    // A new step begins, so actions of earlier steps no longer count as part of a cycle.
    actionChain.clear();
    // Due events run before the frame is selected, so an action that starts now is already shown
    // in this step.
    events.runDelayPlayFun();
    if (!selectFrame()) // also fails if an event has released the role
        return;
    if (roleInCamaraLens)
        childPlayLoop();
    // Advances off screen too, so the animation has kept its pace when the role comes back into
    // view.
    ++nowPlayZoneIndex;
}

void Role::FrameLoop()
{
    // At a rate of 30, the first 29 calls return here and the 30th checks the lens. A rate of 0 or
    // less leaves the last result standing.
    if (maxCLensRate <= 0 || ++roleCLensZone < maxCLensRate)
        return;
    roleCLensZone = 0;
    const auto& [x, y, width, height] = getCameraLens();
    // For a lens that starts at 1000 and is 800 long, places between 950 and 1850 count, without
    // the two limits themselves.
    const auto isWithin = [](double place, double from, double length) {
        return place > from - CLENS_ROLE_DIS && place < from + length + CLENS_ROLE_DIS;
    };
    roleInCamaraLens = isWithin(coord.x, x, width) && isWithin(coord.y, y, height);
}

/** The children inherit the role's scale, so nothing is scaled here. */
void Role::childPlayLoop()
{
    const auto look = bodyLook();
    body->setVisible(look.visible);
    shadow->setVisible(look.visible && roleShadowVisible);
    headGroup->setVisible(look.visible);
    if (look.visible)
        drawBody(look);
    else
        body->setDisplayRect();
    drawParts();
}

void Role::drawBody(const ElementLook& look)
{
    const Coord place(getExtrasData("bodyOffset"));
    show(*body, look, place);
    body->setAlpha(look.alpha);
    const auto [x, y, width, height] = bodyArea();
    body->setDisplayRect(x, y, width, height);
    if (roleShadowVisible)
        show(*shadow, look, place, shadowHeight);
    headGroup->setCoord(Coord(getExtrasData("headNameOffset")));
}

void Role::drawParts()
{
    // Parts beyond the group's capacity aren't drawn.
    const int count = std::min(getPartNum(), SimpleObjectGroup::MAX_ROLE_PART_NUM);
    partGroupUp->setPartNum(count);
    for (int i = 0; i < count; ++i) {
        const auto look = partLook(i);
        partGroupUp->setPartVisible(i, look.visible);
        // A hidden part keeps its former picture and placement, which are set again once it is
        // visible.
        if (!look.visible)
            continue;
        partGroupUp->setPartImageData(i, look.image);
        partGroupUp->setPartBaseCoord(i, look.baseCoord);
        partGroupUp->setPartCoord(i, Coord(getExtrasData(RoleData::numbered("part", i, "Offset"))));
        partGroupUp->setPartScale(i, look.scaleX, look.scaleY);
        partGroupUp->setPartRotation(i, look.rotation);
        partGroupUp->setPartAlpha(i, look.alpha);
    }
}

void declareRoles()
{
    app().classes.add<Role>("basePlayer.object.Role");
    app().classes.add<FightGrain>("basePlayer.object.FightGrain");
    app().classes.add<RoleResClass>("player.res.RoleResClass");
}

}
