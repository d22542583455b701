/*
 * Builds the parts of a property label. A number is cut character by character from a strip of
 * digits, and each character becomes a child of the same class that shows the words and arrows.
 * Both classes report a size, from which the row is laid out.
 */
#include "LabelParts.h"

#include "stage/PlayerBaseFun.h"
#include "stage/display/WeightinessClass.h"

namespace game {

namespace {

constexpr double roomShare = 0.9;
constexpr double charAdvance = 21; // from one character to the next
constexpr Point CHAR_SIZE { 35, 31 };
constexpr std::string_view stripCells = "0123456789%";

}

void FightEffect2Char::FightEffect2CharOverWriteParam(const std::string& tag, BDisplayObject* parent,
    const Ref<gpu::Texture>& picture, const std::optional<Coord>& anchor)
{
    using namespace WeightinessClass;
    setUpAs("FightEffect2Char", tag, parent, "FightEffect2Char");
    // Without a picture the part has no size and takes no room in the row.
    const auto size = picture ? Point { picture->width(), picture->height() } : Point();
    imgSize = { size.x * roomShare, size.y * roomShare };
    // The default anchor is a quarter of the size, rounded down: 8 and -7 for a digit of 35 by 31.
    setBaseCoord(anchor.value_or(Coord(std::floor(size.x / 4), 0, -std::floor(size.y / 4))));
    setImageData(picture);
    setWeightiness(getObjectWeightiness(GET_WEIGHTINESS_TYPE_EQUAL_SHADOWMASK));
}

void FightEffect2Num::FightEffect2NumOverWriteParam(
    const std::string& tag, BDisplayObject* parent, int number, bool isPercent, const Ref<gpu::Texture>& strip)
{
    overWriteParam(tag, "FightEffect2Num", parent, "FightEffect2Num");
    // Widened before the sign is dropped, because the lowest int has no positive counterpart in
    // int.
    const auto characters = std::to_string(std::llabs(number)) + (isPercent ? "%" : "");
    for (int i = 0; i < std::ssize(characters); ++i) {
        // The position in stripCells is the cell's index: "7" starts at 7 * 35 = 245 and "%" at
        // 350.
        const Rectangle cell { stripCells.find(characters[i]) * CHAR_SIZE.x, 0, CHAR_SIZE.x, CHAR_SIZE.y };
        const auto picture = strip ? PlayerBaseFun::createTextureFromTexture(*strip, cell) : nullptr;
        makeBranch<FightEffect2Char>(tag + "_child_" + std::to_string(i) + "_char", this, picture, std::nullopt)
            ->setCoord({ charAdvance * i, 0, 0 });
    }
    // "15%" is 3 * 21 = 63 wide.
    imgSize = { charAdvance * characters.size(), CHAR_SIZE.y * roomShare };
}

}
