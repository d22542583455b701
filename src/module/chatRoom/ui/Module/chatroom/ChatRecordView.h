#pragma once

#include "runtime/text/TextFlow.h"
#include "toolkit/IOSScrollArea.h"

namespace game {

/** The scrolling view of the chat's lines. */
class ChatRecordView final : public Sprite {
public:
    ChatRecordView(const Rectangle& area, const TextFormat& format);

    void AppendTextFlow(const std::string& markup) { flow->append(markup); }
    void ClearTextFlow() { flow->clear(); }
    /** Fits the scroll area to the text, and scrolls to the newest line. */
    void SetScrollRect();
    bool isHeld() const { return scrollArea->isHeld(); }
    void release() { scrollArea->release(); }

    Signal<const std::string&> onLink; // a link was tapped

private:
    void onFlowLink(const std::string& link) { onLink(link); }

    const Point size;
    const Ref<TextFlow> flow = make<TextFlow>();
    const Ref<IOSScrollArea> scrollArea = make<IOSScrollArea>();
};

}
