/*
 * Checks typed messages by banned words, waiting time and repetition. All comparisons run on
 * UTF-16 units, and banned words and remembered text lose their spaces first. The flood checks
 * change nothing themselves: they depend on remember() being called after each message that is
 * sent.
 */
#include "SpeakRules.h"

#include "ChatText.h"
#include "module/chatRoom/constInfo/ChatRoomConstInfo.h"
#include "services/Split.h"

namespace game {

void WordFilter::SetFilterKeys(const std::string& words)
{
    filterKeys.clear();
    for (const auto& piece : BaseFun::split(words, "、"))
        if (const auto word = ChatText::toUnits(ChatText::RemoveBlank(piece)); !word.empty())
            filterKeys[word.size()].insert(word);
}

std::string WordFilter::StringFilter(const std::string& text) const
{
    auto units = ChatText::toUnits(text);
    for (const auto& [length, words] : filterKeys)
        for (std::size_t index = 0; index + length <= units.size(); ++index)
            if (words.contains(units.substr(index, length))) {
                // The asterisks match the word's length, so the positions stay valid. The search
                // goes on behind them, and shorter words tested later no longer see the replaced
                // letters.
                units.replace(index, length, length, u'*');
                index += length - 1;
            }
    return ChatText::fromUnits(units);
}

bool SpeakRules::isTooSoon(int type) const
{
    constexpr double msgFormatWorldTime = 6000, msgFormatPersonTime = 0; // milliseconds
    const double timeInterval = type == MSGTYPE_PERSON ? msgFormatPersonTime : msgFormatWorldTime;
    // Before the first message there is no time to compare with, so nothing is too soon.
    return lastSendTime && app().clock.now() - *lastSendTime < timeInterval;
}

bool SpeakRules::IsRepeatSpeak(const std::string& text) const
{
    const auto said = ChatText::toUnits(ChatText::RemoveBlank(text));
    const auto length = said.size();
    if (length < 10)
        return said == lastSpeakStr;
    // With ten units, the first eight must open the last text, whatever its length. The last
    // eight, from index 2 on, count only if both texts have the same length.
    return lastSpeakStr.starts_with(said.substr(0, length * 4 / 5))
        || (lastSpeakStr.size() == length && lastSpeakStr.ends_with(said.substr(length / 5)));
}

void SpeakRules::remember(const std::string& text)
{
    lastSpeakStr = ChatText::toUnits(ChatText::RemoveBlank(text));
    lastSendTime = app().clock.now();
}

}
