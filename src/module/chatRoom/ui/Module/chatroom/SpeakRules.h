#pragma once

#include "game.h"

#include <map>
#include <optional>
#include <string>
#include <unordered_set>

namespace game {

/** Puts stars in the place of banned words. */
class WordFilter {
public:
    /** The words are joined by "、"; blanks in them don't count. */
    void SetFilterKeys(const std::string& words);
    /** Longer words come first. The text keeps its length. */
    std::string StringFilter(const std::string& text) const;

private:
    std::map<std::size_t, std::unordered_set<std::u16string>, std::greater<>> filterKeys; // by length
};

/** Remembers the last message that has gone out, so that nobody floods the chat. */
class SpeakRules {
public:
    /** Private talk has no pause, but it starts that of the other channels. */
    bool isTooSoon(int type) const;
    /** The same as the last one; from ten letters on, the same in its first or its last four fifths. */
    bool IsRepeatSpeak(const std::string& text) const;
    void remember(const std::string& text);

private:
    std::optional<double> lastSendTime;
    std::u16string lastSpeakStr; // without blanks
};

}
