// Encodes a JSON file in the game's envelope, with the edition's settings: sealFile EDITION SOURCE TARGET

#include "runtime/data/Json.h"
#include "runtime/files/File.h"
#include "services/Envelope.h"

#include <fstream>
#include <iostream>

int main(int count, char** arguments)
{
    if (count != 4) {
        std::cerr << "sealFile EDITION SOURCE TARGET\n";
        return 1;
    }
    const auto edition = rt::readJson(rt::readFile(arguments[1]));
    const auto text = rt::readFile(arguments[2]);
    if (!edition || !rt::readJson(text)) {
        std::cerr << "no JSON in " << arguments[edition ? 2 : 1] << '\n';
        return 1;
    }
    std::ofstream target(arguments[3], std::ios::binary);
    target << game::BaseFun::InfoEncode(text, edition["requestAlphabet"].toText(), edition["signingConstant"].toText());
    return target.flush() ? 0 : 1;
}
