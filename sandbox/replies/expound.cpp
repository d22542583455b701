#include "server/Page.h"
#include "server/Replies.h"

namespace sandbox {

namespace {

/** The pages are in the sample's "help", each with the numbers of the subjects that it covers. */
std::string showHelp(World& world, const Value& fields)
{
    for (const auto& help : world.sample["help"].items()) {
        if (!holds(help["subjects"], fields["type"]))
            continue;
        std::vector<std::string> paragraphs;
        for (const auto& paragraph : help["text"].items())
            paragraphs.push_back(paragraph.toText());
        return page(help["title"].toText(), paragraphs);
    }
    refuse("");
}

const Replies expound { {}, { { "helplocation.php", &showHelp } } };

}

}
