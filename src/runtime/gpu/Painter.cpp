/*
 * Turns a tree of nodes into vertices and draw calls. `draw` combines a node's matrix, alpha and
 * blend mode with the current ones, lets the node paint itself through `image` or `quad`, and then
 * restores the outer state. Quads end up in `singleQuad`, which converts them to target pixels and
 * extends the last call or opens a new one. A call stores only where its vertices end, so vertices
 * and calls must be appended in step. Filters work afterwards on what the node has added.
 */
#include "Painter.h"

#include "Node.h"
#include "Pixels.h"
#include "Texture.h"

namespace rt::gpu {

namespace {

/** Red, green, blue and alpha in the order of memory, premultiplied. */
std::uint32_t tintOf(std::uint32_t color, double alpha)
{
    // Clamping keeps each channel within its byte. 0xFF8000 at alpha 0.5 gives red 128, green 64,
    // blue 0 and alpha 128, packed as 0x80004080 with red lowest.
    const double opacity = std::clamp(alpha, 0., 1.);
    const auto channel = [&](int shift) { return std::uint32_t((color >> shift & 255) * opacity + 0.5); };
    return channel(16) | channel(8) << 8 | channel(0) << 16 | std::uint32_t(255 * opacity + 0.5) << 24;
}

bool isInside(const Corner& corner) { return corner.u >= 0 && corner.u <= 1 && corner.v >= 0 && corner.v <= 1; }

/** Where a repeating texture wraps between two texture coordinates, as fractions from 0 to 1. */
std::vector<double> cuts(double from, double to)
{
    constexpr double most = 256; // more tiles than this are too small to see
    std::vector<double> places { 0 };
    const double step = to > from ? 1 : -1;
    // From 0.5 to 2.5 the edges are 1 and 2, which gives 0, 0.25, 0.75 and 1. It works backwards
    // too: 2 to 0 is cut at 0.5. Equal ends get no cuts, so the division by their distance is not
    // reached.
    if (std::abs(to - from) < most)
        for (double edge = step > 0 ? std::floor(from) + 1 : std::ceil(from) - 1; (to - edge) * step > 0; edge += step)
            places.push_back((edge - from) / (to - from));
    places.push_back(1);
    return places;
}

/** The point of the quad that lies so far across and down. */
Corner between(const Corners& corners, double across, double down)
{
    const auto mixed = [&](double Corner::*part) {
        return std::lerp(std::lerp(corners[0].*part, corners[1].*part, across),
            std::lerp(corners[2].*part, corners[3].*part, across), down);
    };
    return { mixed(&Corner::x), mixed(&Corner::y), mixed(&Corner::u), mixed(&Corner::v) };
}

}

void Painter::draw(const Node& node)
{
    if (!node.visible || node.alpha <= 0)
        return;
    const auto outerPlace = place;
    const auto outerAlpha = alpha;
    const auto outerMode = blendMode;
    // The node's own matrix applies first, then that of its surroundings.
    place = node.placement().then(place);
    alpha *= node.alpha;
    if (node.blendMode != BlendMode::automatic)
        blendMode = node.blendMode;
    if (!place.isFlat())
        drawContent(node);
    place = outerPlace;
    alpha = outerAlpha;
    blendMode = outerMode;
}

// Applies the filter, but not the node's placement, alpha, blend mode or visibility, which `draw`
// handles.
void Painter::drawContent(const Node& node)
{
    if (node.filter)
        drawFiltered(node);
    else
        node.paint(*this);
}

void Painter::drawFiltered(const Node& node)
{
    const auto firstVertex = drawing.vertices.size(), firstCall = drawing.calls.size();
    // Closing the earlier calls makes the node's first quad open a new one. Otherwise the filter
    // would also recolour quads drawn before it.
    const auto closedBefore = std::exchange(closedCalls, firstCall);
    // Within the node, quads blend normally; the outer mode is meant for the filtered result. It
    // has to be back in place before `drawGroup` reads it.
    const auto mode = std::exchange(blendMode, BlendMode::normal);
    node.paint(*this);
    closedCalls = closedBefore;
    blendMode = mode;
    const auto added = drawing.vertices.size() - firstVertex;
    if (added == 0)
        return;
    // Four vertices are a single quad, whose brush can take the filter directly. A brush holds
    // only one matrix, so a quad that is already recoloured needs the texture as well.
    if (added > 4 || drawing.calls.back().brush.colors)
        return drawGroup(firstVertex, firstCall, node.filter->rows);
    auto& brush = drawing.calls.back().brush;
    brush.colors = node.filter->rows;
    // A mode that a child has set for itself stays.
    if (brush.blendMode == BlendMode::normal)
        brush.blendMode = mode;
}

/** Overlapping children must be recoloured as a whole, so they are drawn into a texture first. */
void Painter::drawGroup(std::size_t firstVertex, std::size_t firstCall, const ColorMatrix& colors)
{
    DrawList group;
    group.vertices.assign(drawing.vertices.begin() + firstVertex, drawing.vertices.end());
    group.calls.assign(drawing.calls.begin() + firstCall, drawing.calls.end());
    drawing.vertices.resize(firstVertex);
    drawing.calls.resize(firstCall);

    // There must be at least one vertex here, which `drawFiltered` has checked. The bounds are
    // widened to whole pixels and cut to the target; if nothing remains, the quads are already
    // gone from the drawing.
    const auto [minX, maxX] = std::ranges::minmax(group.vertices, {}, &Vertex::x);
    const auto [minY, maxY] = std::ranges::minmax(group.vertices, {}, &Vertex::y);
    const double left = std::floor(minX.x), top = std::floor(minY.y);
    const auto area = target.overlap({ left, top, std::ceil(maxX.x) - left, std::ceil(maxY.y) - top });
    if (area.isEmpty())
        return;
    for (auto& vertex : group.vertices) {
        vertex.x -= float(area.x);
        vertex.y -= float(area.y);
    }
    // The ends counted from the start of the whole drawing: with 40 vertices before the group, an
    // end of 48 becomes 8.
    for (auto& call : group.calls)
        call.end -= firstVertex;

    // This quad is untinted because the vertices in the group already carry the alpha.
    drawing.addQuad(area);
    const auto pixels = make<DrawnPixels>(std::move(group), int(area.width), int(area.height));
    drawing.calls.push_back(
        { { .pixels = pixels, .blendMode = blendMode, .smoothing = Smoothing::none, .colors = colors },
            drawing.vertices.size() });
}

void Painter::quad(const Corners& corners, const Texture* texture, const Look& look)
{
    if (texture && texture->isDisposed())
        return;
    if (texture && texture->repeat && !std::ranges::all_of(corners, isInside))
        tiledQuad(corners, *texture, look);
    else
        singleQuad(corners, texture, look);
}

/** GL can't repeat a part of a texture, so the quad is cut wherever it wraps. */
void Painter::tiledQuad(const Corners& corners, const Texture& texture, const Look& look)
{
    // The cuts come from the top and left edges alone, so the texture coordinates must run evenly
    // along the quad's sides.
    const auto across = cuts(corners[0].u, corners[1].u), down = cuts(corners[0].v, corners[2].v);
    for (std::size_t row = 1; row < down.size(); ++row)
        for (std::size_t column = 1; column < across.size(); ++column) {
            const double left = across[column - 1], right = across[column], top = down[row - 1], bottom = down[row];
            Corners tile { between(corners, left, top), between(corners, right, top), between(corners, left, bottom),
                between(corners, right, bottom) };
            // The middle tells which repetition the tile lies in. From 1 to 2 it is 1.5, so 1 is
            // subtracted and the tile runs from 0 to 1; flooring each corner by itself would turn
            // both ends into 0.
            const auto middle = between(corners, (left + right) / 2, (top + bottom) / 2);
            for (auto& corner : tile) {
                corner.u -= std::floor(middle.u);
                corner.v -= std::floor(middle.v);
            }
            singleQuad(tile, &texture, look);
        }
}

void Painter::singleQuad(const Corners& corners, const Texture* texture, const Look& look)
{
    const auto color = tintOf(look.color, alpha * look.alpha);
    std::array<Vertex, 4> vertices;
    float sum = 0;
    for (int i = 0; i < 4; ++i) {
        const auto at = place.apply(Point { corners[i].x, corners[i].y });
        const auto shown = texture ? texture->place.apply(Point { corners[i].u, corners[i].v }) : Point();
        vertices[i] = { float(at.x), float(at.y), float(shown.x), float(shown.y), color };
        sum += vertices[i].x + vertices[i].y + vertices[i].u + vertices[i].v;
    }
    // One infinite or undefined coordinate spoils the whole sum, so a single test covers all 16
    // numbers. It comes before the insertion, so a dropped quad leaves no trace.
    if (!std::isfinite(sum)) // missing data can lead to coordinates that are not numbers
        return;
    drawing.vertices.insert(drawing.vertices.end(), vertices.begin(), vertices.end());
    callFor(texture, look.smoothing).end = drawing.vertices.size();
}

DrawList::Call& Painter::callFor(const Texture* texture, Smoothing smoothing)
{
    const auto* pixels = texture ? texture->pixels.get() : nullptr;
    // Only the last call can be extended, since joining an earlier one would change the order in
    // which quads cover each other. A recoloured call is left alone, or its matrix would affect
    // the new quad. The reference returned holds until the next call is added, and the end of a
    // new call is 0 until the caller sets it.
    if (drawing.calls.size() > closedCalls) {
        const auto& last = drawing.calls.back().brush;
        if (last.pixels.get() == pixels && last.blendMode == blendMode && last.smoothing == smoothing && !last.colors)
            return drawing.calls.back();
    }
    drawing.calls.push_back(
        { { .pixels = texture ? texture->pixels : Ref<Pixels>(), .blendMode = blendMode, .smoothing = smoothing }, 0 });
    return drawing.calls.back();
}

void Painter::image(const Texture& texture, Point size, const Look& look)
{
    // The frame is stretched to the size; the texture keeps its position within it.
    const double across = size.x / texture.width(), down = size.y / texture.height();
    // With a frame at x -10, a `texture.width()` of 100 and a `texture.size.x` of 80, a size of
    // 200 doubles everything: the quad runs from 20 to 180. A width or height of 0 leads to
    // coordinates that are not finite, which `singleQuad` drops.
    const auto corner = texture.frame ? Point { -texture.frame->x, -texture.frame->y } : Point();
    const double left = corner.x * across, top = corner.y * down, right = (corner.x + texture.size.x) * across,
                 bottom = (corner.y + texture.size.y) * down;
    quad({ { { left, top, 0, 0 }, { right, top, 1, 0 }, { left, bottom, 0, 1 }, { right, bottom, 1, 1 } } }, &texture,
        look);
}

}
