#pragma once

#include <array>
#include <cstddef>
#include <new>
#include <utility>

namespace rt {

/**
 * An allocator for the many small parts of Values, with a free list for each size. The general allocator slows down
 * when parts of many sizes come and go.
 */
class SmallBlocks {
public:
    static void* take(std::size_t size)
    {
        if (size > largest)
            return ::operator new(size);
        auto& gap = gaps[classOf(size)];
        return gap ? std::exchange(gap, gap->next) : cut(classOf(size));
    }

    static void give(void* block, std::size_t size)
    {
        if (size > largest)
            return ::operator delete(block);
        auto& gap = gaps[classOf(size)];
        gap = new (block) Gap { gap };
    }

private:
    struct Gap {
        Gap* next;
    };

    static constexpr std::size_t unit = 16;
#ifdef __SANITIZE_ADDRESS__
    static constexpr std::size_t largest = 0; // off, so that the sanitizer sees each block
#else
    static constexpr std::size_t largest = 2048;
#endif

    static std::size_t classOf(std::size_t size) { return (size + unit - 1) / unit; }

    /** Allocates a new block. Blocks of one size lie together, which makes reading data a third faster. */
    static void* cut(std::size_t index)
    {
        constexpr std::size_t largeSize = 64 * 1024;
        const auto size = index * unit;
        auto& rest = rests[index];
        if (rest.size < size)
            rest = { static_cast<char*>(::operator new(largeSize)), largeSize };
        rest.size -= size;
        return std::exchange(rest.first, rest.first + size);
    }

    struct Rest {
        char* first;
        std::size_t size;
    };

    // One for each thread, as a test's server may run beside the client.
    static inline thread_local std::array<Gap*, largest / unit + 1> gaps {};
    static inline thread_local std::array<Rest, largest / unit + 1> rests {};
};

}
