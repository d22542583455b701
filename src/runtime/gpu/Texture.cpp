/*
 * Builds textures as views on shared pixels, with a matrix that leads from the view's coordinates
 * to those of the pixels. A part of a part joins both matrices, so drawing needs just its own.
 * `masked` and `drawn` record their drawing at once, and it goes to the device when the pixels are
 * sent.
 */
#include "Texture.h"

#include "Node.h"
#include "Painter.h"
#include "Pixels.h"

namespace rt::gpu {

Texture::Texture(const Picture& picture)
    : Texture(make<StoredPixels>(picture))
{
}

Texture::Texture(const Ref<Pixels>& pixels)
    : Texture(pixels, { double(pixels->width), double(pixels->height) }, {}, {})
{
}

Texture::Texture(const Ref<Pixels>& pixels, Point size, const Matrix& place, const std::optional<Rectangle>& frame)
    : pixels(pixels)
    , size(size)
    , place(place)
    , frame(frame)
{
}

Texture::~Texture() = default;

Ref<Texture> Texture::read(std::string_view file)
{
    auto levels = readLevels(file);
    return levels.empty() ? Ref<Texture>() : make<Texture>(make<StoredPixels>(std::move(levels), file));
}

Ref<Texture> Texture::masked(const Texture& colors, const Texture& mask)
{
    if (colors.isDisposed() || mask.isDisposed())
        return {};
    // Taken from the pixels, so a part that is passed in counts as its whole picture.
    const int width = colors.pixels->width, height = colors.pixels->height;
    DrawList drawing;
    drawing.addQuad({ 0, 0, double(width), double(height) });
    drawing.calls.push_back({ { .pixels = colors.pixels, .mask = mask.pixels }, drawing.vertices.size() });
    return make<Texture>(make<DrawnPixels>(std::move(drawing), width, height));
}

Ref<Texture> Texture::drawn(const Node& object, int width, int height, Point origin)
{
    Painter painter(width, height, { .tx = origin.x, .ty = origin.y });
    painter.drawContent(object);
    return make<Texture>(make<DrawnPixels>(std::move(painter.drawing), width, height));
}

Ref<Texture> Texture::part(const Rectangle& region, const std::optional<Rectangle>& frame, bool turned) const
{
    // Fractions of this texture: in 128 by 64, a region of 32 by 16 at 64, 0 gives left 0.5, top
    // 0, width 0.25 and height 0.25.
    const double left = region.x / size.x, top = region.y / size.y, width = region.width / size.x,
                 height = region.height / size.y;
    // When turned, the part's left top corner lies at the region's right top, and its upper edge
    // runs down the region's right side. A region of 32 by 16 then holds an upright part of 16 by
    // 32.
    const auto here
        = turned ? Matrix { 0, height, -width, 0, left + width, top } : Matrix { width, 0, 0, height, left, top };
    const auto own = turned ? Point { region.height, region.width } : Point { region.width, region.height };
    return make<Texture>(pixels, own, here.then(place), frame);
}

void Texture::sign(Signature& signature) const
{
    // The version is fixed for life, so tiling and disposal, which can change, are added beside
    // it.
    signature.add(version);
    signature.add(repeat);
    signature.add(isDisposed());
}

}
