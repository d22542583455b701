/*
 * Makes 500 random moves of twelve quads, both in a sprite and in a plain vector, and compares the
 * two after each step. The vector is the model, so a branch must change both alike. ASSERT ends
 * the test at the first difference, since later steps build on it.
 */
#include "runtime/gpu/Sprite.h"
#include "runtime/core/App.h"
#include "runtime/gpu/Quad.h"

#include <gtest/gtest.h>

using namespace rt;

namespace {

TEST(GpuSprite, knowsThePlacesOfItsChildrenAfterAnyMoves)
{
    App app(1);
    const auto sprite = make<gpu::Sprite>();
    std::vector<Ref<gpu::Node>> all, expected;
    for (int i = 0; i < 12; ++i)
        all.push_back(make<gpu::Quad>(1, 1));
    for (int step = 0; step < 500; ++step) {
        const auto &one = all[app.random.below(int(all.size()))], &other = all[app.random.below(int(all.size()))];
        const auto held = std::ranges::find(expected, one), heldToo = std::ranges::find(expected, other);
        if (step % 5 == 0 && held != expected.end() && heldToo != expected.end()) {
            std::swap(*held, *heldToo);
            sprite->swap(*one, *other);
        } else if (step % 5 == 1) {
            std::erase(expected, one);
            one->removeFromParent();
        } else {
            std::erase(expected, one);
            // Chosen after the erase, so the place is counted without the moved object and may
            // equal the size, which appends.
            const auto place = app.random.below(int(expected.size()) + 1);
            expected.insert(expected.begin() + place, one);
            sprite->addAt(one, place);
        }
        ASSERT_EQ(sprite->children(), expected) << "step " << step;
        const auto found = std::ranges::find(expected, other);
        ASSERT_EQ(sprite->placeOf(*other), found == expected.end() ? -1 : found - expected.begin()) << "step " << step;
    }
}

}
