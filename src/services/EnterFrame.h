#pragma once

#include "game.h"
#include "runtime/core/App.h"

#include <deque>

namespace game {

/** Calls functions in every frame, in the order in which they were added. One that throws is removed. */
class EnterFrame final : public Object {
public:
    static EnterFrame& getInstance() { return single<EnterFrame>(); }

    EnterFrame();

    /**
     * The function first runs after `delay` frames, then with `interval` frames between two runs, `times` times; -1 is
     * for ever. Returns the key for the operations below, or an empty one when the handler is empty.
     */
    std::string addFrameFun(const Handler<>& fun, int interval = 0, int delay = 0, int times = -1);

    // These return false for an unknown key.
    bool removeFrameFun(const std::string& key);
    bool stopFrameFun(const std::string& key);
    /** A stopped function runs in the next frame; a running one is not affected. */
    bool startFrameFun(const std::string& key);
    /** A removed function stays in the table until the next frame. */
    bool hasFrameFun(const std::string& key) const;

private:
    struct Entry {
        std::string key;
        Handler<> fun;
        int interval;
        int delay; // frames left until the next run
        int times; // runs left; below 0 they never end
        bool isUsing = true;
        bool isRemoved = false;
    };

    void pass();
    static void visit(Entry& entry);
    Entry* find(const std::string& key);

    OnlyOne<EnterFrame> onlyOne { "EnterFrame为单例，请使用静态方法getInstance获取实例引用" };
    std::deque<Entry> entries; // a deque, so that references stay valid while a running function adds others
    int index = 0;
};

}
