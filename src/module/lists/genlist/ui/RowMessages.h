#pragma once

#include "module/lists/genlist/proxy/ProxyGensTipLine.h"

#include <functional>

namespace game {

/** Short messages that cover the rows of individual generals for three seconds. Generals are passed by key. */
class RowMessages final : public Sprite {
public:
    /** `slotOf` returns a general's slot on the page, or -1. */
    RowMessages(int width, int rowH, const Ref<ProxyGensTipLine>& queue, std::function<int(const std::string&)> slotOf);

    /**
     * Replaces the server's message on a general's row with the next one, which is dropped if he is not on the page.
     */
    void showNextGidMsg(const std::string& key);
    /** Shows a remark about selecting a general. An empty text is ignored. */
    void showGenMsgOnRow(const std::string& text, const std::string& key);
    /** Dismisses the message on a tapped row. Returns false if the row has none. */
    bool takeTap(const std::string& key);
    /** Moves the messages to their generals' current rows, and removes those whose generals are not on the page. */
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
