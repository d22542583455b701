/*
 * Puts either a film over a black backing or a single picture on the stage, and reports through
 * `onEnd` when it is over. The film's end, a missing film file, a tap on the picture and a failed
 * load of it all lead to `end`. The cover doesn't remove itself; the listener of `onEnd` has to do
 * that.
 */
#include "ChapterCover.h"

#include "runtime/media/Video.h"
#include "services/FileManager.h"
#include "services/Resource.h"
#include "services/SoundManager.h"
#include "toolkit/DisplayUtils.h"
#include "toolkit/StageCover.h"

namespace game {

namespace {

constexpr Point movieSize { 720, 480 };

std::string pathOf(const char* file) { return Resource::getInstance().GetTruePath(file); }

}

void ChapterCover::playMovie()
{
    mouseEnabled = mouseChildren = false;
    const auto& settings = ConstInfo::getInstance();
    add(stageCover(0xFF000000));
    movie = make<Video>(movieSize.x, movieSize.y);
    movie->x = half(settings.STAGEW - movieSize.x);
    movie->y = half(settings.STAGEH - movieSize.y);
    movie->onEnd.add(handler(this, &ChapterCover::end));
    add(movie);
    // Has to follow the creation of `movie`, as `silenceMusic` does nothing without one.
    silenceMusic();

    const auto path = pathOf("res/chapterTwo/openMovie.flv");
    if (FileManager::getInstance().IsExists(path))
        movie->play(path);
    else
        end();
}

void ChapterCover::silenceMusic() const
{
    if (movie)
        SoundManager::getInstance().PlayBgm(false);
}

void ChapterCover::showPicture()
{
    onTap.add(handler(this, &ChapterCover::end));
    LoadResource(pathOf("res/chapterTwo/open2ok.png"), handler(this, &ChapterCover::onPicture),
        handler(this, &ChapterCover::end));
}

void ChapterCover::onPicture(const Value& picture, const Ref<WebRequest>&)
{
    const auto bitmap = make<Bitmap>();
    DisplayUtils::show(*bitmap, picture, ConstInfo::getInstance().gameSize());
    add(bitmap);
}

void ChapterCover::close()
{
    // The listeners go first, because leaving the stage afterwards calls `end` too.
    onEnd.removeAll();
    if (movie)
        movie->close();
}

}
