#include "TutorialClip.h"

#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "runtime/core/App.h"
#include "runtime/data/Unicode.h"
#include "services/CWeb.h"
#include "services/Drawing.h"
#include "services/Resource.h"
#include "services/Split.h"
#include "toolkit/DisplayUtils.h"
#include "toolkit/MainFont.h"
#include "toolkit/UIMakerFunction.h"

namespace game {

namespace {

// In the clip's 960 x 640 units.
constexpr Point balloonSize { 920, 125 };
constexpr double balloonTop = 62; // below the button that skips the clip
constexpr double balloonBottom = 505; // the usual place
constexpr double headSize = 105;
constexpr double margin = 10;
constexpr double arrowRoom = 60; // above what it points at

void load(const std::string& path, const CNetItem::Success& onLoaded, const CNetItem::Failure& onFailed)
{
    CWeb::getInstance().LoadURL(make<WebRequest>(path), CNetItem::TYPE_PHOTO, onLoaded, onFailed);
}

Ref<DisplayObject> stretched(const char* art, const Rectangle& area)
{
    const auto object = BaseFun::GetObjByClassName(art);
    object->mouseEnabled = false;
    DisplayUtils::cover(*object, area);
    return object;
}

}

TutorialClip::TutorialClip(const Tutorial& tutorial, const Value& lines)
    : GuideClip(std::vector<Frame>(tutorial.lastFrame))
    , tutorial(tutorial)
    , lines(lines)
{
    build();
    onAddedToStage.add(handler(this, &TutorialClip::start));
    onRemovedFromStage.add(handler(this, &TutorialClip::leave));
    for (const auto& stop : tutorial.stops)
        onReached(stop.frame).add(handler(this, &TutorialClip::waitForTouch));
    onReached(tutorial.lastFrame).add(handler(this, &TutorialClip::end));
}

void TutorialClip::build()
{
    scene->colorTransform.redMultiplier = scene->colorTransform.greenMultiplier = scene->colorTransform.blueMultiplier
        = 0.6; // so that the hints stand out
    add(scene);
    target->name = "tutorialTarget";
    add(target);
    balloon->x = half(960 - balloonSize.x);
    balloon->add(stretched("CPublic_bk_xinxi", { 0, 0, balloonSize.x, balloonSize.y }));
    head->x = head->y = margin;
    balloon->add(head);
    speech->format = mainFormat(28);
    speech->wordWrap = true;
    speech->mouseEnabled = false;
    speech->x = headSize + 3 * margin;
    speech->y = 2 * margin;
    speech->setWidth(balloonSize.x - speech->x - 2 * margin);
    balloon->add(speech);
    goOn->format = mainFormat(20, 0xFFEA97);
    goOn->mouseEnabled = false;
    goOn->setText(LanguageInfo::text("tutorial_goOn"));
    goOn->x = balloonSize.x - goOn->textWidth() - 2 * margin;
    goOn->y = balloonSize.y - goOn->textHeight() - margin;
    balloon->add(goOn);
    add(balloon);
    arrow->init();
    arrow->mouseEnabled = arrow->mouseChildren = false;
    add(arrow);
}

void TutorialClip::start()
{
    app().stage->onTap.add(handler(this, &TutorialClip::touch));
    app().onFrame.add(handler(this, &TutorialClip::speak));
    load(Resource::getInstance().GetHeroHeadPath(
             Resource::RESTYPE_HEROHEAD_BIG, Value(LanguageInfo::text("default_hero_picid")).toInt()),
        handler(this, &TutorialClip::onHead), handler(this, &TutorialClip::ignore));
    prepare();
    play();
}

void TutorialClip::leave()
{
    app().stage->onTap.remove(handler(this, &TutorialClip::touch));
    app().onFrame.remove(handler(this, &TutorialClip::speak));
    arrow->release();
}

const TutorialScene& TutorialClip::sceneOfStop() const
{
    return *std::find_if(
        tutorial.scenes.rbegin(), tutorial.scenes.rend(), [&](const auto& scene) { return scene.firstStop <= next; });
}

void TutorialClip::showScene()
{
    const auto path = Resource::getInstance().GetTruePath(sceneOfStop().picture);
    if (std::exchange(scenePath, path) != path)
        load(path, handler(this, &TutorialClip::onScene), handler(this, &TutorialClip::ignore));
}

void TutorialClip::onScene(const Value& picture, const Ref<WebRequest>&)
{
    DisplayUtils::show(*scene, picture, ConstInfo::buildSize);
}

void TutorialClip::onHead(const Value& picture, const Ref<WebRequest>&)
{
    DisplayUtils::show(*head, picture, { headSize, headSize });
}

void TutorialClip::prepare()
{
    target->removeAll();
    target->visible = false;
    arrow->visible = false;
    balloon->y = balloonBottom;
    if (next == tutorial.stops.size())
        return;
    showScene();
    const auto parts = BaseFun::split(lines[next].toText(), '|');
    line = rt::toLetters(parts.front());
    if (const auto& area = tutorial.stops[next].area)
        showTarget(*area, parts.back());
}

void TutorialClip::showTarget(const Rectangle& area, const std::string& label)
{
    if (!sceneOfStop().showsTargets) {
        target->add(stretched("CPublic_bk_prop", area));
        const double size = area.width < 60 ? 22 : 26;
        const auto text = BaseFun::createStrCacheBmd(
            label, { ConstInfo::font_lishu.fontName, size, 0xFFEA97 }, {}, std::min(area.width, 300.0));
        const auto drawn = make<Bitmap>(text);
        drawn->x = area.x + half(area.width - text->width);
        drawn->y = area.y + half(area.height - text->height);
        target->add(drawn);
    }
    target->add(stretched("CPublic_bk_select", area));
    target->visible = true;

    if (area.y + area.height > balloonBottom)
        balloon->y = balloonTop;
    const bool isHigh = area.y < (balloon->y == balloonTop ? balloonTop + balloonSize.y : 0) + arrowRoom;
    arrow->x = std::clamp(area.x + area.width / 2, 40.0, 920.0);
    arrow->y = isHigh ? area.y + area.height : area.y;
    arrow->play(isHigh ? ArrowOne::FACE_UP : ArrowOne::FACE_DOWN);
}

/** The words come while the clip plays to its next stop. */
void TutorialClip::speak()
{
    if (next == tutorial.stops.size())
        return;
    const int from = next == 0 ? 0 : tutorial.stops[next - 1].frame, to = tutorial.stops[next].frame;
    const auto spoken = line.size() * static_cast<std::size_t>(std::max(0, currentFrame() - from)) / (to - from);
    speech->setText(rt::toText(std::u32string_view(line).substr(0, spoken)));
    const bool isWaiting = currentFrame() == to;
    arrow->visible = isWaiting && tutorial.stops[next].area;
    goOn->visible = isWaiting && !tutorial.stops[next].area;
}

void TutorialClip::touch(TouchEvent& event)
{
    if (next == tutorial.stops.size() || currentFrame() != tutorial.stops[next].frame)
        return;
    const auto& area = tutorial.stops[next].area;
    if (area && !UIMakerFunction::IsMouseInArea(toLocal(event.stage), *area))
        return;
    ++next;
    prepare();
    play();
}

void TutorialClip::end()
{
    stop();
    leave();
    callBack();
}

}
