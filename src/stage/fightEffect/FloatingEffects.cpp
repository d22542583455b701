/*
 * Shows labels that rise from a start point while they fade. The base class reads the parameter
 * once in setUp and lets the subclass build its content. After that the play steps only advance a
 * counter, and the frames derive height and opacity from it, so a frame without a new step changes
 * nothing. One subclass shows marked-up text. The other looks up a row of parts by type, creates a
 * child for each part and lays the row out again in each frame.
 */
#include "FloatingEffects.h"

#include "LabelParts.h"
#include "runtime/display/GlowFilter.h"
#include "stage/branch/TextObject.h"
#include "stage/display/WeightinessClass.h"

namespace game {

namespace {

constexpr double MaxOffsetZ = 100; // the total rise, in pixels
constexpr int opaqueSteps = 4;

struct LabelPart {
    enum Shape { picture, amount, percentage };

    // Not explicit, so that a bare picture name in the table below converts to a part of shape
    // picture.
    LabelPart(const char* name, Shape shape = picture)
        : name(name)
        , shape(shape)
    {
    }

    const char* name; // of the picture, or of the strip of digits
    Shape shape;
};

/** Empty for an unknown type. */
std::span<const LabelPart> partsOf(const std::string& type)
{
    // Defined before partInfo, which copies these parts when it is initialised on the first call.
    static const LabelPart red { "shuzihong", LabelPart::percentage }, yellow { "shuzihuang", LabelPart::percentage },
        blue { "shuzilan", LabelPart::percentage }, life { "shuzihong", LabelPart::amount };
    static const std::map<std::string, std::vector<LabelPart>> partInfo {
        { "hitRateUp", { "mingzhong", red, "jiantoushengh" } },
        { "hitRateDown", { "mingzhong", red, "jiantoujiangh" } },
        { "critical", { "baoji" } },
        { "patUp", { "wuh", "gongh", yellow, "jiantouh" } },
        { "patDown", { "wul", "gongl", blue, "jiantoul" } },
        { "pdeUp", { "wuh", "fangh", yellow, "jiantouh" } },
        { "pdeDown", { "wul", "fangl", blue, "jiantoul" } },
        { "matUp", { "jih", "gongh", yellow, "jiantouh" } },
        { "matDown", { "jil", "gongl", blue, "jiantoul" } },
        { "mdeUp", { "jih", "fangh", yellow, "jiantouh" } },
        { "mdeDown", { "jil", "fangl", blue, "jiantoul" } },
        { "atUp", { "gongh", yellow, "jiantouh" } },
        { "atDown", { "gongl", blue, "jiantoul" } },
        { "deUp", { "fangh", yellow, "jiantouh" } },
        { "deDown", { "fangl", blue, "jiantoul" } },
        { "speedUp", { "suh", yellow, "jiantouh" } },
        { "speedDown", { "sul", blue, "jiantoul" } },
        { "hpUp", { "jiahao", life } },
        { "hpDown", { "jianhao", life } },
        { "noEffect", { "wuxiao" } },
    };
    const auto found = partInfo.find(type);
    // The span points into the static map and so remains valid after the return.
    return found == partInfo.end() ? std::span<const LabelPart>() : found->second;
}

// Returns no anchor for a picture that isn't listed, such as "fangh". FightEffect2Char then
// derives one from the picture's size.
std::optional<Coord> anchorOf(std::string_view picture)
{
    static const std::pair<std::vector<std::string_view>, Coord> imageBaseCoord[] {
        { { "jiahao", "jianhao" }, { 17, 0, -10 } },
        { { "mingzhong", "wuxiao" }, { 8, 0, -10 } },
        { { "baoji" }, { 8, 0, -14 } },
        { { "jiantoujiangh", "jiantoushengh", "jiantouh", "jiantoul" }, { 7, 0, -10 } },
        { { "gongh", "gongl" }, { 0, 0, -10 } },
        { { "wuh", "wul", "jih", "jil", "suh", "sul" }, { -4, 0, -10 } },
    };
    for (const auto& [pictures, anchor] : imageBaseCoord)
        if (std::ranges::count(pictures, picture) > 0)
            return anchor;
    return {};
}

Filters filtersOf(const Value& given)
{
    // A missing list gives the default glow, but an empty list gives no filters. Items that aren't
    // filters are skipped.
    if (!given.isList())
        return { make<GlowFilter>() };
    Filters filters;
    for (const auto& item : given.itemsInPlace())
        if (auto* filter = item.as<Filter>())
            filters.emplace_back(filter);
    return filters;
}

}

void FloatingEffect::setUp(const Value& param)
{
    maxLife = param["life"].toInt();
    startShowCoord = Coord(param["initCoord"]);
    // Placed before build runs, because FightEffect1 computes its weight from coord there.
    setCoord(startShowCoord);
    // FrameLoop divides by maxLife, so a life below 1 ends the effect here, without calling build.
    if (maxLife < 1 || !build(param))
        clearSelf();
}

void FloatingEffect::PlayLoop()
{
    // The counter reaches maxLife before the effect is cleared. With a life of 20, the twentieth
    // step makes it 20, which gives the full rise, and the next step clears the effect.
    if (autoPlayZone >= maxLife)
        clearSelf();
    else
        ++autoPlayZone;
}

void FloatingEffect::FrameLoop()
{
    // A double, so that the divisions below keep their fractions.
    const double life = maxLife;
    // Computed from the start point instead of added to the last position, so the number of frames
    // per step doesn't matter. With a life of 20, counter 5 gives 5 / 20 * 100 = 25 pixels.
    setCoord(startShowCoord + Coord(0, 0, autoPlayZone / life * MaxOffsetZ));
    // The extra steps delay the fading. With a life of 20, the value is 24 / 20 = 1.2 at counter
    // 0, exactly 1 at counter 4, and 4 / 20 = 0.2 at counter 20.
    fade((life - autoPlayZone + opaqueSteps) / life);
}

bool FightEffect1::build(const Value& param)
{
    using namespace WeightinessClass;
    if (!param.has("sNameHtmlText"))
        return false;
    BaseObjectOverWriteParam();
    showText(*this, param["sNameHtmlText"].toText(), filtersOf(param["filters"]), 2);
    setWeightiness(getObjectWeightiness(GET_WEIGHTINESS_TYPE_EQUAL_SHADOWMASK, coord));
    return true;
}

void FightEffect1::Release()
{
    disposeText(*this);
    FloatingEffect::Release();
}

bool FightEffect2::build(const Value& param)
{
    totalWidth = 0;
    for (const auto& [name, shape] : partsOf(param["type"].toText())) {
        // The index keeps the tags of the children apart.
        const auto childTag = tag + "_child_" + std::to_string(partChildList.size());
        const auto add = [&](const auto& part) { partChildList.push_back({ part, part->getImageSize().x }); };
        if (shape == LabelPart::picture)
            add(makeBranch<FightEffect2Char>(childTag + "_char", this, getPicture(name), anchorOf(name)));
        else
            add(makeBranch<FightEffect2Num>(
                childTag + "_num", this, param["num"].toInt(), shape == LabelPart::percentage, getPicture(name)));
        // The sum becomes an int after each part, so a fraction is lost at each addition and not
        // carried on to the next.
        totalWidth = Value(totalWidth + partChildList.back().width).toInt();
    }
    setBaseCoord({ 48, 0, -48 });
    // An unknown type has no parts, which makes setUp clear the effect.
    return !partChildList.empty();
}

void FightEffect2::fade(double alpha)
{
    // Centres the row on the effect. Parts of widths 40 and 60 have a total of 100 and are placed
    // at -50 and -10.
    double x = -totalWidth / 2.;
    for (const auto& [sprite, width] : partChildList) {
        sprite->setCoord({ x, 0, 0 });
        sprite->setAlpha(alpha);
        x += width;
    }
}

void FightEffect2::Release()
{
    // The list holds references to the children, which would otherwise outlive the release of the
    // effect.
    partChildList.clear();
    FloatingEffect::Release();
}

}
