/*
 * Turns chat messages into bytes and back. A frame is a flag byte, two bytes of size, four of id,
 * four of time, one of code, then the payload; the size counts the whole frame. After each add,
 * next has to be called until it gives no value, as the new bytes can complete several frames.
 */
#include "ChatFrame.h"

#include "game.h"

#include "runtime/data/ByteArray.h"

namespace game {

namespace {

constexpr std::size_t headSize = 12; // bytes, the code included
constexpr int lastCode = 127; // the highest that takes one byte; there are no others

}

std::string ChatFrame::toBytes() const
{
    const auto size = headSize + payload.size();
    if (size > PACKAGMAXSIZE || code < 0 || code > lastCode)
        return {};
    ByteArray frame;
    frame.writeByte(PACKAGEFLAG_WUP);
    frame.writeShort(static_cast<int>(size));
    frame.writeInt(id);
    frame.writeInt(time);
    frame.writeByte(code);
    frame.writeBytes(payload);
    return frame.bytes;
}

void ChatFrameReader::add(std::string_view bytes)
{
    // Bytes already read are removed here in one go, so next only has to move place forward.
    waiting.erase(0, std::exchange(place, 0));
    waiting += bytes;
}

void ChatFrameReader::clear()
{
    waiting.clear();
    place = 0;
}

std::optional<ChatFrame> ChatFrameReader::next()
{
    if (waiting.size() - place < headSize)
        return {};
    ByteArray head(waiting.substr(place, headSize));
    const bool begins = head.readByte() == ChatFrame::PACKAGEFLAG_WUP;
    const auto size = static_cast<std::size_t>(head.readUnsignedShort());
    // Without a valid head nothing tells where the next frame starts. A size below 12 would also
    // make the payload's length wrap around.
    if (!begins || size < headSize) {
        clear();
        return {};
    }
    // place has not moved, so the same head is read again when more bytes are there.
    if (size > waiting.size() - place)
        return {};
    ChatFrame frame;
    frame.id = head.readInt();
    frame.time = head.readInt();
    frame.code = head.readUnsignedByte();
    frame.payload = waiting.substr(place + headSize, size - headSize);
    place += size;
    return frame;
}

}
