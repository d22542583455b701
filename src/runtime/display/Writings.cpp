/*
 * Keeps a list of texts for each picture, found by the picture's address. The map doesn't own the
 * pictures, so a list stays until `eraseAll` is called for its address.
 */
#include "Writings.h"

#include <map>

namespace rt::Writings {

namespace {

/** Never destroyed, since pictures may be destroyed at the very end of the program. */
auto& kept()
{
    static auto* const all = new std::map<const Picture*, std::vector<Writing>>;
    return *all;
}

}

std::vector<Writing> of(const Picture& picture)
{
    const auto found = kept().find(&picture);
    return found == kept().end() ? std::vector<Writing>() : found->second;
}

void add(const Picture& picture, const Writing& writing, const Matrix& place, const Rectangle& seen)
{
    // Mapped to the picture and cut to what is painted; a text wholly outside is not recorded.
    const auto area = place.apply(writing.area).overlap(seen);
    if (area.isEmpty())
        return;
    // The same text painted again in the same area replaces its old entry and moves to the end.
    eraseIf(picture, [&](const Writing& own) { return own.area == area && own.text == writing.text; });
    kept()[&picture].push_back({ writing.text, area });
}

void eraseIf(const Picture& picture, const std::function<bool(const Writing&)>& isGone)
{
    if (const auto found = kept().find(&picture); found != kept().end())
        std::erase_if(found->second, isGone);
}

void erase(const Picture& picture, const Rectangle& area)
{
    eraseIf(picture, [&](const Writing& own) { return area.contains(own.middle()); });
}

void eraseAll(const Picture& picture) { kept().erase(&picture); }

}
