/*
 * Places pictures side by side in rows on one large picture and describes their positions in XML.
 * Both ways out, separate files and entries of a resource file, go through pack() and differ only
 * in the name written into the XML and in where the results are stored.
 */
#include "Atlas.h"

#include "Output.h"
#include "ResourceFile.h"
#include "runtime/display/Picture.h"
#include "runtime/gpu/Gtex.h"

#include <sstream>

namespace sandbox {

using namespace rt;

namespace {

constexpr int least = 1024; // the smallest width in pixels
constexpr int gap = 2; // keeps neighbours from bleeding into each other when the texture is smoothed

}

void Atlas::save(const Output& output, const std::string& path, const std::string& ending) const
{
    // The XML names the texture without its folder: "ui/city" gives "city.gtex". Without a slash,
    // npos + 1 is 0 and the whole path is taken.
    const auto [whole, xml] = pack(path.substr(path.rfind('/') + 1) + ending);
    output.save(path + ending, gpu::writeGtex(*whole, false));
    output.save(path + ".xml", xml);
}

void Atlas::addTo(ResourceFile& file, int number) const
{
    const auto entry = "textureData" + std::to_string(number);
    const auto [whole, xml] = pack(entry);
    file.addTexture(entry, *whole);
    file.addXml("textureXml" + std::to_string(number), xml);
}

Atlas::Packed Atlas::pack(const std::string& imagePath) const
{
    // A copy, so that the atlas itself keeps its order. The stable sort leaves pictures of equal
    // height in the order in which they were added.
    auto rows = pictures; // sorted by height, to waste little space
    std::stable_sort(
        rows.begin(), rows.end(), [](const auto& a, const auto& b) { return a.picture->height > b.picture->height; });
    int width = least;
    // A picture wider than 1024 widens the texture, so each one fits at least into a row of its
    // own.
    for (const auto& [name, picture, frame] : rows)
        width = std::max(width, picture->width);

    std::ostringstream xml;
    xml << "<TextureAtlas imagePath=\"" << imagePath << "\">\n";
    std::vector<Point> places;
    int x = 0, y = 0, rowHeight = 0;
    for (const auto& [name, picture, frame] : rows) {
        // With a width of 1024, pictures of 600, 300 and 200 would start at 0, 602 and 904; the
        // last would end at 1104 and so begins a new row, `gap` below the tallest of the old one.
        if (x + picture->width > width) {
            x = 0;
            y += rowHeight + gap;
            rowHeight = 0;
        }
        places.push_back({ double(x), double(y) });
        xml << "  <SubTexture name=\"" << name << "\" x=\"" << x << "\" y=\"" << y << "\" width=\"" << picture->width
            << "\" height=\"" << picture->height;
        // The text so far leaves the quote of the last attribute open; either the frame or the end
        // of the tag closes it.
        if (!frame.isEmpty())
            xml << "\" frameX=\"" << frame.x << "\" frameY=\"" << frame.y << "\" frameWidth=\"" << frame.width
                << "\" frameHeight=\"" << frame.height;
        xml << "\"/>\n";
        x += picture->width + gap;
        rowHeight = std::max(rowHeight, picture->height);
    }
    xml << "</TextureAtlas>\n";

    // The height is known only now, so drawing needs a second pass, with `places` in the same
    // order as `rows`.
    const auto whole = make<Picture>(width, y + rowHeight);
    for (std::size_t i = 0; i < rows.size(); ++i)
        whole->draw(*rows[i].picture, places[i]);
    return { whole, xml.str() };
}

}
