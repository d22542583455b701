#include "Output.h"
#include "Portrait.h"
#include "makers.h"
#include "runtime/display/Picture.h"

namespace sandbox {

void makeHeads(const Output& output)
{
    const auto save = [&](const std::string& name, int id) {
        const auto portrait = paintPortrait(id);
        for (const int size : { 256, 84, 51 })
            output.save("res/herohead/" + std::to_string(size) + "/" + name + ".jpg",
                size == portraitSize ? *portrait : *smallPortrait(*portrait, size));
    };
    for (const auto& [id, name] : worldNames()["generals"].fields())
        save(id.toText(), id.toInt());
    save("user", 0); // a player without a head of his own
    save("20000", 0); // the same in lists of lords
    output.save("icon.png", *paintPortrait(1)); // the application's icon
}

}
