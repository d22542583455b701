/*
 * Fetches portraits for the arena's tiles through a queue and a cache. LoadPicture delivers a
 * cached picture at once or queues a job; takeNextJob starts a job only while none is running, and
 * both the success and the failure handler call it again to keep the queue moving.
 */
#include "UIFunction.h"

#include "runtime/display/Bitmap.h"
#include "services/Drawing.h"
#include "services/Resource.h"

namespace game {

void UIFunction::LoadPicture(
    const std::string& name, const Loaded& loaded, const Handler<const std::string&>& failed, int style)
{
    // If both size flags are set, medium wins over mini. The framed flag does not affect the path,
    // so framed and plain requests share one download.
    const auto* kind = style & medium ? Resource::RESTYPE_HEROHEAD
        : style & mini                ? Resource::RESTYPE_HEROHEAD_MINI
                                      : Resource::RESTYPE_HEROHEAD_BIG;
    const Job job { Resource::getInstance().GetHeroHeadPath(kind, Value(name).toInt()), style, loaded, failed };
    if (cache.contains(job.path))
        return deliver(job);
    queue.push_back(job);
    takeNextJob();
}

void UIFunction::takeNextJob()
{
    if (current || queue.empty())
        return;
    current = queue.front();
    queue.pop_front();
    loadId = LoadResource(current->path, handler(this, &UIFunction::onLoaded), handler(this, &UIFunction::onFailed));
}

void UIFunction::onLoaded(const Value& picture, const Ref<WebRequest>&)
{
    // The job is taken out of current before delivery, so that a callback which asks for another
    // portrait can start the next load.
    if (const auto job = std::exchange(current, std::nullopt); job && picture.as<Picture>()) {
        cache[job->path] = Ref<Picture>(picture.as<Picture>());
        deliver(*job);
    }
    takeNextJob();
}

void UIFunction::onFailed(const std::string& error, const Ref<WebRequest>&)
{
    if (const auto job = std::exchange(current, std::nullopt))
        job->failed(error);
    takeNextJob();
}

void UIFunction::deliver(const Job& job)
{
    const auto head = cache[job.path];
    if (!(job.style & framed))
        return job.loaded(head);
    // The framed version is composed on first use and cached under its own key, next to the plain
    // one.
    auto& composed = cache[job.path + "_back"];
    if (!composed) {
        composed = BaseFun::pictureOf(BaseFun::GetObjByClassName("CPublic_bk_prop"));
        BaseFun::drawInto(composed, make<Bitmap>(head), { 0, 0, double(composed->width), double(composed->height) });
    }
    job.loaded(Ref<Picture>(composed));
}

void UIFunction::release()
{
    queue.clear();
    // With current emptied, a late answer finds no job and delivers nothing.
    if (std::exchange(current, std::nullopt))
        KillURL(loadId);
    cache.clear();
}

}
