/*
 * Draws a window of its own for each picture and leaves the saving to other threads through a
 * queue, which finish() drains so that its list of failed paths is complete.
 */
#include "Album.h"

#include "app/View.h"
#include "app/baseInfo.h"

namespace game::tour {

Album::Album(const std::filesystem::path& folder, int width, int height)
    : folder(folder)
    , window(make<Window>("Tour", width, height, app().stage))
{
    std::filesystem::create_directories(folder);
}

void Album::add(const std::string& name)
{
    constexpr std::size_t mostJobs = 4;
    if (jobs.size() == mostJobs)
        finishOldest();
    window->draw();
    const auto picture = window->picture();
    // Pads to three digits: the 7th picture gives 1007, hence "007".
    const auto number = std::to_string(1000 + ++count).substr(1);
    const auto path = (folder / (number + '-' + name + ".png")).string();
    // The job's reference keeps the picture alive while the thread works with the bare pointer.
    jobs.push_back({ path, picture, std::async(std::launch::async, &Picture::savePng, picture.get(), path) });

    for (const auto& [module, row] : baseInfo::MODULE_MAP())
        if (View::getInstance().isShown(module))
            modules.insert(module);
}

void Album::finishOldest()
{
    if (!jobs.front().isWritten.get())
        unwritten.push_back(jobs.front().path);
    jobs.pop_front();
}

std::vector<std::string> Album::finish()
{
    while (!jobs.empty())
        finishOldest();
    return unwritten;
}

}
