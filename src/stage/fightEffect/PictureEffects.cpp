/*
 * Plays pictures at a role, one for each play step. Initialisation looks the role up by its tag
 * and places the effect. Play steps then choose the picture and frames keep the position up to
 * date where the effect follows its role. The numbered effects share one class and differ only in
 * their table entry, while the hit effect has its own short cycle.
 */
#include "PictureEffects.h"

#include "stage/display/WeightinessClass.h"

namespace game {

struct SequenceEffect::Sequence {
    // The first two place the effect once, in setUp. The last also moves it with the role in each
    // frame.
    enum Place { atFeet, atBody, withBody };

    const char* pictureName; // the prefix of the pictures' names
    std::size_t digits;
    // A repeated number holds its picture for another step.
    std::vector<int> playKeyList; // the numbers of the pictures
    Coord anchor;
    double scale;
    Place place;
};

namespace {

using Sequence = SequenceEffect::Sequence;

constexpr int hitPictures = 4;

// Throws std::out_of_range for a number without an entry. Effects keep the returned reference,
// which is valid because the map is static.
const Sequence& sequenceOf(int number)
{
    using enum Sequence::Place;
    static const std::map<int, Sequence> sequences {
        { 3, { "skill36_a_", 1, { 1, 2, 3, 4, 4, 5, 5, 6, 6, 7, 7, 8, 8 }, { 18, 0, -17 }, 4, withBody } },
        { 101,
            { "skillEffect_", 2, { 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15 }, { 116, 0, -255 }, 2, atFeet } },
        { 102,
            { "skillEffect_", 2, { 0, 1, 2, 3, 4, 5, 6, 6, 7, 7, 8, 8, 9, 9, 10, 11 }, { 115, 0, -248 }, 2, atFeet } },
        { 103, { "skillEffect_", 2, { 0, 1, 2, 3, 4, 5, 5, 6, 6, 7, 7, 7, 8, 8, 9 }, { 115, 0, -209 }, 2, atBody } },
        { 104, { "skillEffect_", 2, { 0, 1, 2, 3, 4, 5, 6, 7, 7, 8, 8, 9, 10, 11, 12 }, { 116, 0, -221 }, 2, atFeet } },
    };
    return sequences.at(number);
}

}

FoundRole PictureEffect::becomePicture(const Value& param, const Coord& anchor)
{
    BaseObjectOverWriteParam();
    setBaseCoord(anchor);
    const auto role = param.has("roleTag") ? findRole(param["roleTag"].toText()) : FoundRole();
    // A tag without a role is dropped, so that the effect doesn't attach itself to a role created
    // later under that tag.
    roleTag = role ? std::optional(role.object->tag) : std::nullopt;
    return role;
}

void PictureEffect::follow()
{
    // Looked up anew each time, so the effect doesn't keep the role alive. Once the role is gone,
    // the effect stays where it was.
    if (const auto role = roleTag ? findRole(*roleTag) : FoundRole())
        setCoord(role->getBodyRectCentralCoord());
}

int PictureEffect::weightBeforeBody() const
{
    using namespace WeightinessClass;
    // Depends on the current coord. FightEffect0 asks for it again whenever its weight is read,
    // but SequenceEffect stores it once.
    return getObjectWeightiness(GET_WEIGHTINESS_TYPE_MORE_THAN_ROLE_BODY_LITTLE, coord);
}

void FightEffect0::setUp(const Value& param)
{
    const auto role = becomePicture(param, { 48, 0, -48 });
    const int facing = role ? role->getAngleDirect() : 0;
    // A role that faces left, from 90 to 270 degrees inclusive, gets a mirrored picture. Without a
    // role the angle counts as 0.
    setScale(facing >= 90 && facing <= 270 ? -gameObjectScale : gameObjectScale, gameObjectScale);
}

void FightEffect0::PlayLoop()
{
    // The counter is raised first, so the steps choose hit2, hit3, hit4 and then hit1. At that
    // point the counter is 4 and the next FrameLoop clears the effect.
    setImageData(getPicture("hit/hit" + std::to_string(++autoPlayZone % hitPictures + 1)));
}

void FightEffect0::FrameLoop()
{
    if (autoPlayZone >= hitPictures)
        clearSelf();
    else
        follow();
}

SequenceEffect::SequenceEffect(int number)
    : sequence(sequenceOf(number))
{
}

void SequenceEffect::setUp(const Value& param)
{
    if (const auto role = becomePicture(param, sequence.anchor))
        setCoord(sequence.place == Sequence::atFeet ? role.object->getCoord() : role->getBodyRectCentralCoord());
    setScale(sequence.scale * gameObjectScale, sequence.scale * gameObjectScale);
    // Must follow setCoord, since the weight is computed from the position.
    setWeightiness(weightBeforeBody());
}

void SequenceEffect::PlayLoop()
{
    // The last picture stays for its whole step; the step after it clears the effect.
    if (autoPlayZone >= std::ssize(sequence.playKeyList))
        return clearSelf();
    const auto number = std::to_string(sequence.playKeyList[autoPlayZone++]);
    // Pads with zeros: with 2 digits, 7 becomes "07". A number in the table must not have more
    // digits than that, as the unsigned difference would wrap around.
    setImageData(getPicture(sequence.pictureName + std::string(sequence.digits - number.size(), '0') + number));
}

void SequenceEffect::FrameLoop()
{
    if (sequence.place == Sequence::withBody)
        follow();
}

}
