#pragma once

#include "game.h"
#include "runtime/core/App.h"

#include <deque>

namespace game {

/** Calls functions frame after frame, in the order in which they were added. One that throws is called no more. */
class EnterFrame final : public Object {
public:
    static EnterFrame& getInstance() { return single<EnterFrame>(); }

    EnterFrame();

    /**
     * The function runs after `delay` frames, then after every `interval` frames between, `times` times; -1 is for
     * ever. Gives the key for the operations below, or an empty one when there is nothing to call.
     */
    std::string addFrameFun(const Handler<>& fun, int interval = 0, int delay = 0, int times = -1);

    // All of them give false for a key that the table doesn't hold.
    bool removeFrameFun(const std::string& key);
    bool stopFrameFun(const std::string& key);
    /** What was stopped runs in the next frame; what runs already goes on as it did. */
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
    std::deque<Entry> entries; // stay in place while a running function adds others
    int index = 0;
};

}
