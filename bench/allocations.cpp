#include "allocations.h"

#include <cstdlib>
#include <new>

std::size_t allocations = 0;

// Not inlined: the compiler would treat them as the standard operators in some places but not in others.

[[gnu::noinline]] void* operator new(std::size_t size)
{
    ++allocations;
    if (void* memory = std::malloc(size))
        return memory;
    throw std::bad_alloc();
}

[[gnu::noinline]] void operator delete(void* memory) noexcept { std::free(memory); }
[[gnu::noinline]] void operator delete(void* memory, std::size_t) noexcept { std::free(memory); }
