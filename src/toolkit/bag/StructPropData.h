#pragma once

#include "game.h"
#include "runtime/data/Value.h"

#include <tuple>

namespace game {

/** One entry of a prop grid: a stack of the player's props, or something that the shop offers. */
class StructPropData final : public Object {
public:
    std::string name; // free for the entry's creator to use
    int pid = 0; // the stack is "p" with this number among the player's props; -1 when he doesn't own it
    std::string id; // the id of its row in the props' settings; empty for an empty entry
    int number = 0; // of props in the stack; -1 when the player doesn't own them
    int cnum = -1; // higher ones come first
    int specialIndex = -1; // of the shop's special offer; -1 for everything else

    /** Copies a stack of the player's data into the entry. Does nothing when either is missing. */
    static void abstract(const Value& stack, const Ref<StructPropData>& target);

    void copy(const StructPropData& source);
    void exchange(StructPropData& other);
    void empty();
    bool isEmpty() const { return id.empty(); }

private:
    auto fields() { return std::tie(name, pid, id, number, cnum, specialIndex); }
    auto fields() const { return std::tie(name, pid, id, number, cnum, specialIndex); }
};

using PropList = std::vector<Ref<StructPropData>>;

}
