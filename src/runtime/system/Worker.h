#pragma once

#include "runtime/core/Handler.h"
#include "runtime/core/Outside.h"

namespace rt {

/** The whole content of a file in memory, used where it lies: copying a large one would hold up the game. */
class MappedFile final : public Object {
public:
    explicit MappedFile(int descriptor);
    ~MappedFile() override;

    const std::string_view content;
};

/** A program that does one piece of work in a process of its own. Whatever goes wrong there ends only that process. */
class Worker final : public OutsideSource {
public:
    /** Starts a program that stands beside this one. It gets ready, and waits for its order. */
    explicit Worker(const std::string& program);
    ~Worker() override;

    Signal<const Ref<MappedFile>&> onDone; // with the answer, which stays as it is; null when the program has failed

    /** False when it has ended before its order, or never started. */
    bool isRunning() const;
    void order(std::initializer_list<std::string_view> parts);

    void watch(std::vector<pollfd>& descriptors) const override;
    void poll() override;
    bool isExpecting() const override { return isOrdered; }

    /** In the program: waits for the order. Empty when none will come. */
    static std::string awaitOrder();
    /** Ends the program. */
    [[noreturn]] static void answer(std::initializer_list<std::string_view> parts);

private:
    /** True when the program has ended well. */
    bool end();

    const int sheet; // a file in memory, with the order and then the answer
    int line = -1; // its closing tells the program that the order is written, and the game that the program has ended
    int process = 0;
    bool isOrdered = false;
};

}
