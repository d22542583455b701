#include "Effects.h"

#include "battle/show/ClipTable.h"
#include "runtime/core/App.h"
#include "runtime/display/Clip.h"
#include "runtime/display/Picture.h"

namespace game {

namespace {

/**
 * The offset and scale that the duel applies to a clip. The art compensates for them, so that all effects can be
 * painted in the same units.
 */
struct Placing {
    Point offset;
    Point scale;
};

Point inUnits(Point pixels) { return { pixels.x / effectUnit, pixels.y / effectUnit }; }

Placing placingOf(const std::string& className)
{
    for (const auto& [skill, layers] : clipPubObj())
        for (const auto& layer : layers)
            if (layer.className == className)
                return { inUnits(layer.offset), inUnits(layer.scale()) };
    return { {}, inUnits(ElementClip().scaleMulit) };
}

/** Paints one frame each time it is shown. Cached as pictures, all effects would take hundreds of megabytes. */
class EffectFrame final : public PictureSource {
public:
    EffectFrame(const Effect& effect, Point scale, int frame)
        : effect(effect)
        , scale(scale)
        , frame(frame)
    {
    }

    Ref<Picture> blank(double scaleX, double scaleY) const
    {
        return make<Picture>(std::max(1.0, std::ceil(effect.area.width / scale.x * scaleX)),
            std::max(1.0, std::ceil(effect.area.height / scale.y * scaleY)));
    }

    Ref<Picture> draw(double scaleX, double scaleY) override
    {
        const auto picture = blank(scaleX, scaleY);
        art::Pen pen(*picture);
        pen.enter({}, scaleX / scale.x, scaleY / scale.y).enter({ -effect.area.x, -effect.area.y });
        EffectBrush brush(pen, art::Color::of(effect.color));
        effect.paint(brush, effect, frame + 1);
        pen.leave().leave();
        return picture;
    }

private:
    const Effect& effect;
    const Point scale;
    const int frame;
};

/** The frames are painted only when the clip is scaled, which the duel always does; unscaled they are blank. */
Ref<Clip> makeClip(const Effect& effect)
{
    const auto [offset, scale] = placingOf(effect.className);
    std::vector<Clip::Frame> frames;
    for (int frame = 0; frame < effect.frames; ++frame) {
        const auto source = make<EffectFrame>(effect, scale, frame);
        frames.push_back({ source->blank(1, 1) });
        frames.back().picture->setSource(source);
    }
    // A clip may stay on screen a little longer than it plays, so it must not loop.
    const auto clip = make<Clip>(frames);
    clip->onReached(effect.frames).add(handler<Clip>(clip.get(), &Clip::stop));
    clip->childAt(0)->x = (effect.area.x - offset.x) / scale.x;
    clip->childAt(0)->y = (effect.area.y - offset.y) / scale.y;
    clip->mouseEnabled = clip->mouseChildren = false;
    return clip;
}

}

void registerEffectClips()
{
    for (const auto& effect : effects())
        if (!app().classes.has(effect.className))
            app().classes.add(effect.className, [&effect] { return makeClip(effect); });
}

}
