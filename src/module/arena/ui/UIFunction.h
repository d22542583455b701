#pragma once

#include "app/BasePatterns.h"
#include "runtime/display/Picture.h"

#include <deque>
#include <map>

namespace game {

/** Loads the arena's portraits one at a time, and caches them until the screen closes. */
class UIFunction final : public BasePatterns {
public:
    static UIFunction& getInstance() { return single<UIFunction>(); }

    using Loaded = Handler<const Ref<Picture>&>;
    enum Style { big = 0, framed = 1, mini = 2, medium = 4 }; // bit flags

    /** A cached portrait is delivered within this call. All callers share the same picture. */
    void LoadPicture(
        const std::string& name, const Loaded& loaded, const Handler<const std::string&>& failed = {}, int style = big);
    /** Clears the cache and cancels all pending loads. */
    void release();

private:
    struct Job {
        std::string path;
        int style;
        Loaded loaded;
        Handler<const std::string&> failed;
    };

    void takeNextJob();
    void onLoaded(const Value& picture, const Ref<WebRequest>&);
    void onFailed(const std::string& error, const Ref<WebRequest>&);
    void deliver(const Job& job);

    std::map<std::string, Ref<Picture>> cache; // by path
    std::deque<Job> queue;
    std::optional<Job> current;
    int loadId = 0;
};

}
