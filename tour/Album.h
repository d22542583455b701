#pragma once

#include "game.h"
#include "runtime/display/Picture.h"
#include "runtime/system/Window.h"

#include <deque>
#include <filesystem>
#include <future>
#include <set>

namespace game::tour {

/** Saves numbered pictures of what a window of this size shows, and notes which modules' screens were on them. */
class Album {
public:
    Album(const std::filesystem::path& folder, int width, int height);

    void add(const std::string& name);
    /** Waits until every file is written. Gives the names of those that could not be. */
    std::vector<std::string> finish();

    int size() const { return count; }
    bool shows(const std::string& module) const { return modules.contains(module); }

private:
    /** Writing a file takes longer than playing on to the next picture, so other threads do it. */
    struct Job {
        std::string path;
        Ref<Picture> picture;
        std::future<bool> isWritten;
    };

    void finishOldest();

    const std::filesystem::path folder;
    const Ref<Window> window; // not the App's, which would draw every frame
    int count = 0;
    std::set<std::string> modules;
    std::deque<Job> jobs;
    std::vector<std::string> unwritten;
};

}
