#pragma once

#include "game.h"

#include <map>
#include <optional>
#include <string>
#include <unordered_set>

namespace game {

/** Replaces banned words by asterisks. */
class WordFilter {
public:
    /** The words are separated by "、"; spaces in them are ignored. */
    void SetFilterKeys(const std::string& words);
    /** Longer words are replaced first. The text keeps its length. */
    std::string StringFilter(const std::string& text) const;

private:
    std::map<std::size_t, std::unordered_set<std::u16string>, std::greater<>> filterKeys; // by length
};

/** Flood protection: checks a message against the last one that was sent. */
class SpeakRules {
public:
    /** A private message is never too soon, but it restarts the waiting time of the other channels. */
    bool isTooSoon(int type) const;
    /** True if the text equals the last one. From ten characters on, equal first or last four fifths are enough. */
    bool IsRepeatSpeak(const std::string& text) const;
    void remember(const std::string& text);

private:
    std::optional<double> lastSendTime;
    std::u16string lastSpeakStr; // without spaces
};

}
