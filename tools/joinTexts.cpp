// Joins the modules' texts into the one language file that the game reads: joinTexts TARGET SOURCE...

#include "runtime/data/Json.h"
#include "runtime/files/File.h"

#include <fstream>
#include <iostream>

using namespace rt;

namespace {

/** Returns false if the file isn't JSON, or has an unknown section or a duplicate key. */
bool addTexts(const Value& joined, const std::string& path)
{
    const auto file = readJson(readFile(path));
    bool isSound = true;
    const auto complain = [&](const std::string& reason) {
        std::cerr << path << ": error: " << reason << '\n';
        isSound = false;
    };
    if (!file.isRecord())
        complain("no JSON record");
    for (const auto& [section, texts] : file.fields()) {
        if (!joined.has(section)) {
            complain("unknown section " + section.toText());
            continue;
        }
        for (const auto& [key, text] : texts.fields()) {
            if (joined[section].has(key))
                complain("another file has the text " + key.toText() + " too");
            joined[section].set(key, text);
        }
    }
    return isSound;
}

}

int main(int count, char** arguments)
{
    if (count < 3) {
        std::cerr << "joinTexts TARGET SOURCE...\n";
        return 1;
    }
    const auto joined = record({ { "info", record() }, { "kmInfo", record() } });
    bool isSound = true;
    for (int source = 2; source < count; ++source)
        isSound &= addTexts(joined, arguments[source]);
    if (!isSound)
        return 1;
    std::ofstream target(arguments[1], std::ios::binary);
    target << writeJson(joined);
    return target.flush() ? 0 : 1;
}
