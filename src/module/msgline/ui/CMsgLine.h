#pragma once

#include "app/CUi.h"
#include "toolkit/CTextLine.h"

namespace game {

/** Shows short texts one after another, on one line over the map. */
class CMsgLine final : public CUi {
public:
    static CMsgLine& getInstance() { return single<CMsgLine>(); }

    void init() override;
    void release() override;
    /** Places the line for the menu that is shown. */
    void refresh() override;

    /** `style` is a combination of `CTextLine`'s flags. A width of 0 means the default width. */
    void AppendText(const std::string& htmlText, int seconds = 1, std::uint32_t style = 0,
        const std::optional<TextFormat>& format = {}, int width = 0);
    void Unlock();
    /** It shows a text that stays until `Unlock`. A closed line has lost its text. */
    bool isLocked() const { return line && line->isLocked(); }

private:
    void makeLine();

    OnlyOne<CMsgLine> onlyOne { "CMsgLine单例，请使用getInstance获取实例!" };
    Ref<CTextLine> line; // null before the first text
};

}
