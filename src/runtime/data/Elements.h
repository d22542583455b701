/*
 * Keeps a growable array in one block from SmallBlocks and relocates elements by copying bytes,
 * without running their move constructors or destructors. The bytes left behind count as raw
 * memory, so an element is destroyed only by the array that holds it last. Memory is taken in
 * reserve alone and goes back through giveMemory with the capacity it was taken for. Growing
 * replaces the block, which ends the validity of pointers and iterators into it.
 */
#pragma once

#include "runtime/core/SmallBlocks.h"

#include <algorithm>
#include <cstring>
#include <memory>
#include <vector>

namespace rt {

/** A vector for elements that can be moved by copying their bytes, because nothing points to them. */
template <class Element> class Elements {
public:
    Elements() = default;
    explicit Elements(std::vector<Element> elements)
    {
        reserve(elements.size());
        for (auto& element : elements)
            push(std::move(element));
    }
    /** Takes ownership of the elements in these bytes; the caller must not destroy the originals. */
    Elements(const void* bytes, std::size_t size)
    {
        reserve(size);
        // Without elements there is no block, and memcpy must not be given a null pointer even for
        // size 0.
        if (first)
            std::memcpy(static_cast<void*>(first), bytes, size * sizeof(Element));
        count = size;
    }
    Elements(Elements&& other) noexcept
        : first(std::exchange(other.first, nullptr))
        , count(std::exchange(other.count, 0))
        , capacity(std::exchange(other.capacity, 0))
    {
    }
    Elements& operator=(Elements other) noexcept
    {
        std::swap(first, other.first);
        std::swap(count, other.count);
        std::swap(capacity, other.capacity);
        return *this;
    }
    ~Elements()
    {
        std::destroy_n(first, count);
        giveMemory();
    }

    std::size_t size() const { return count; }
    Element* begin() { return first; }
    Element* end() { return first + count; }
    const Element* begin() const { return first; }
    const Element* end() const { return first + count; }
    Element& operator[](std::size_t place) { return first[place]; }
    const Element& operator[](std::size_t place) const { return first[place]; }

    template <class... Arguments> void push(Arguments&&... arguments)
    {
        // The arguments must not refer to an element of this array: growing gives back the old
        // block before the new element is built.
        if (count == capacity)
            grow();
        new (first + count) Element(std::forward<Arguments>(arguments)...);
        ++count;
    }

    /** Adds copies of plain elements. */
    void add(const Element* elements, std::size_t size) requires std::is_trivially_copyable_v<Element>
    {
        if (count + size > capacity)
            reserve(std::max(count + size, capacity * 2));
        std::copy_n(elements, size, end());
        count += size;
    }

    Element pop()
    {
        Element last = std::move(first[--count]);
        std::destroy_at(first + count);
        return last;
    }
    /** Moves the last elements into a new array, of this type or another with the same layout. */
    template <class Other = Element> Elements<Other> takeLast(std::size_t size)
    {
        // The size counts elements of Other. Taking 3 Fields of 32 bytes from an array of 16-byte
        // Values lowers the count by 3 * 32 / 16 = 6, and this array no longer destroys those six.
        count -= size * sizeof(Other) / sizeof(Element);
        return Elements<Other>(first + count, size);
    }

    void erase(std::size_t place)
    {
        // The emptied slot is overwritten without a destructor call. The local is destroyed last,
        // when the gap is closed and the count is right again.
        const auto removed = std::move(first[place]);
        --count;
        std::memmove(static_cast<void*>(first + place), first + place + 1, (count - place) * sizeof(Element));
    }

    void reserve(std::size_t size)
    {
        if (size <= capacity)
            return;
        auto* moved = static_cast<Element*>(SmallBlocks::take(size * sizeof(Element)));
        if (count > 0)
            std::memcpy(static_cast<void*>(moved), first, count * sizeof(Element));
        giveMemory();
        first = moved;
        capacity = size;
    }

private:
    // Not inlined, so that `push` stays small enough to be.
    [[gnu::noinline]] void grow() { reserve(std::max<std::size_t>(4, capacity * 2)); }

    void giveMemory()
    {
        if (first)
            SmallBlocks::give(first, capacity * sizeof(Element));
    }

    Element* first = nullptr;
    std::size_t count = 0;
    std::size_t capacity = 0;
};

}
