/*
 * Checks by its characters alone whether a text has the form of an e-mail address.
 */
#include "AccountRules.h"

#include <algorithm>

namespace game::AccountRules {

namespace {

bool isLetter(char letter) { return (letter >= 'a' && letter <= 'z') || (letter >= 'A' && letter <= 'Z'); }
bool isLetterOrDigit(char letter) { return isLetter(letter) || (letter >= '0' && letter <= '9'); }

/** Letters and digits, with single marks among them; a mark can't come last. */
bool isName(std::string_view text, std::string_view marks)
{
    bool isAfterMark = true; // so that an empty text is refused
    for (std::size_t index = 0; index < text.size(); ++index) {
        const bool isMark = marks.find(text[index]) != marks.npos;
        // A mark is refused right after another one, so `a__b` fails, but `index > 0` lets a
        // single mark open the text, as in `_a`.
        if (isMark ? isAfterMark && index > 0 : !isLetterOrDigit(text[index]))
            return false;
        isAfterMark = isMark;
    }
    return !isAfterMark;
}

bool isEnding(std::string_view text, std::size_t shortest, std::size_t longest)
{
    return text.size() >= shortest && text.size() <= longest && std::all_of(text.begin(), text.end(), isLetter);
}

}

bool IsEmailAddress(std::string_view text)
{
    const auto at = text.find('@');
    // Searched from the `@` on, as the part before it may contain dots too.
    const auto dot = text.find('.', at == text.npos ? 0 : at);
    if (at == text.npos || dot == text.npos)
        return false;
    // After the `@`, `host.abc.de` splits into the name `host` and the endings `abc` and `de`. A
    // further dot would be left in the second ending and fail there, since only letters are
    // allowed.
    const auto endings = text.substr(dot + 1);
    const auto second = endings.find('.');
    return isName(text.substr(0, at), "-_.") && isName(text.substr(at + 1, dot - at - 1), "-_")
        && isEnding(endings.substr(0, second), 2, 3)
        && (second == endings.npos || isEnding(endings.substr(second + 1), 2, 2));
}

}
