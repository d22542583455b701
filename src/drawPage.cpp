// Draws a part of a web page for the game, which starts this program for each drawing (see WebPage).

#include "runtime/data/ByteArray.h"
#include "runtime/net/PageDrawer.h"
#include "runtime/net/WebPage.h"
#include "runtime/system/Worker.h"

#include <sys/prctl.h>
#include <sys/resource.h>
#include <unistd.h>

#include <csignal>
#include <ctime>

using namespace rt;

namespace {

constexpr rlim_t longestWork = 2; // seconds of the processor; a page of the game takes some milliseconds
constexpr unsigned longestWait = 10; // seconds, should it wait for memory or for the processor
constexpr rlim_t mostMemory = 1 << 30;

void limit(int resource, rlim_t most)
{
    const rlimit limits { most, most };
    setrlimit(resource, &limits);
}

struct Answer {
    std::string description;
    Ref<Picture> picture; // of the page from `top` on, and as high as the `part` unless the page ends
};

Answer draw(const Value& order)
{
    PageDrawer drawer(order);
    const auto page = drawer.describe();
    const double density = order["density"].toNumber(1), top = order["top"].toNumber();
    const double view = order["height"].toNumber(), part = order["part"].toNumber(view);
    const double height = std::clamp(page["height"].toNumber() - top, view, part);
    const auto picture
        = make<Picture>(std::ceil(order["width"].toNumber() * density), std::ceil(height * density), false, 0xFFFFFF);
    drawer.draw(*picture, top, density);
    ByteArray description;
    description.writeObject(page); // only now, as the drawing may want more files
    return { description.bytes, picture };
}

}

int main()
{
    prctl(PR_SET_PDEATHSIG, SIGKILL); // it never outlives the game
    // The first page takes longest, mostly for its fonts, so it is one that nobody waits for.
    draw(record({ { "content", "<h2>永</h2><p>永<a href=a>永</a>" }, { "width", 960 }, { "height", 640 } }));

    ByteArray text(Worker::awaitOrder());
    if (text.length() == 0)
        return 0; // the game has ended
    limit(RLIMIT_CORE, 0);
    limit(RLIMIT_CPU, std::clock() / CLOCKS_PER_SEC + longestWork);
    limit(RLIMIT_FSIZE, mostMemory); // for the answer
#ifndef __SANITIZE_ADDRESS__ // it reserves terabytes
    limit(RLIMIT_AS, mostMemory);
#endif
    alarm(longestWait);
    const auto order = text.readObject(), files = order["files"];
    const auto bytes = std::string_view(text.bytes).substr(text.position);
    for (const auto& [address, place] : files.fields())
        files.set(address, bytes.substr(place[0].toInt(), place[1].toInt()));
    auto answer = draw(order);
    if (answer.description.size() > WebPage::placeOfPixels)
        return 1;
    answer.description.resize(WebPage::placeOfPixels);
    const auto* pixels = reinterpret_cast<const char*>(answer.picture->pixels());
    Worker::answer({ answer.description, { pixels, 4 * std::size_t(answer.picture->width) * answer.picture->height } });
}
