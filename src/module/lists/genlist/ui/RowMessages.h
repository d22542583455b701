#pragma once

#include "module/lists/genlist/proxy/ProxyGensTipLine.h"

#include <functional>

namespace game {

/** Short texts that lie over the rows of single generals for three seconds. Generals are told by their keys. */
class RowMessages final : public Sprite {
public:
    /** `slotOf` tells where a general stands on the page, or -1. */
    RowMessages(int width, int rowH, const Ref<ProxyGensTipLine>& queue, std::function<int(const std::string&)> slotOf);

    /** Takes the server's message off his row, and shows the next one. That is lost when he is not on the page. */
    void showNextGidMsg(const std::string& key);
    /** Shows a remark on the choice of a general; an empty one is none. */
    void showGenMsgOnRow(const std::string& text, const std::string& key);
    /** A tap on a row with a message goes to the message. False for a row without one. */
    bool takeTap(const std::string& key);
    /** Moves the messages after their generals, and takes down those whose generals have left the page. */
    void refreshCurTipPos();

private:
    class Message;

    void show(const std::string& text, const std::string& key, bool isFromServer);
    bool takeDown(const std::string& key, bool isFromServer);
    void end(const std::string& key, bool isFromServer);

    const Point size;
    const Ref<ProxyGensTipLine> queue;
    const std::function<int(const std::string&)> slotOf;
};

}
