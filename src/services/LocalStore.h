#pragma once

#include "game.h"
#include "runtime/data/Value.h"

namespace rt {
class FolderLock;
}

namespace game {

/**
 * A record that outlives the run, in a file of the player's data folder. Several games may use it at the same moment:
 * each saves only what has changed in its own record, so that nothing is lost that another has saved.
 */
class LocalStore {
public:
    struct Content {
        Value record; // empty when there is none, absent when it can't be read
        bool wasDamaged = false; // its file has been set aside
    };

    explicit LocalStore(std::string name)
        : name(std::move(name))
    {
    }

    Content open();
    /** False when it can't be written, and when it couldn't be read, because then it would be lost. */
    bool save(const Value& record);

private:
    Content read(const FolderLock& lock) const;

    std::string name;
    std::string known; // the JSON of this game's record when it was opened or saved last; empty when it can't be read
};

}
