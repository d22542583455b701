#pragma once

#include "GenSummary.h"
#include "cfg_But_DspTree.h"

#include "app/BasePatterns.h"
#include "toolkit/cutClock.h"

namespace game {

/** The action bar: it opens around a general's row, tells of him and offers the orders that he can be given. */
class genExpandButs final : public BasePatterns {
public:
    static constexpr int H = 65; // of each of its three bands
    static constexpr std::uint32_t selectedRowColor = 0xFF662E2E;

    explicit genExpandButs(const Ref<GenCellArt>& art);

    Handler<> callBackResult; // the bar is to be closed
    Handler<const std::string&, const Value&> onOrder; // with the logic name, and the row or the help's texts

    /** `mainContainY` is where his row ends on the screen. */
    void show(const Ref<genDB>& general, int mainContainY);
    void forget();
    const Ref<genDB>& genData() const { return row; }
    /** It stays when the bar has closed. */
    cfg_But_DspTree::Category curVisiblePow() const { return category; }

private:
    void addBands();
    void showButsByPow(cfg_But_DspTree::Category shown);
    Ref<DisplayObject> buttonOf(const cfg_But_DspTree::Button& entry);
    void showHelpBut();
    void showCutClock();
    void showMsgTip();
    void onClickDisplayDict(const std::string& key, TouchEvent& event);
    void onHelpButClick(TouchEvent& event);
    void onThisClick() { callBackResult(); }

    const int W;
    const Ref<Sprite> mainContain = make<Sprite>();
    const Ref<GenSummary> summary;
    const Ref<Sprite> buttons = make<Sprite>();
    const Ref<DisplayObject> helpBut;
    const Ref<ClockData> clock = make<ClockData>();
    const Ref<cutClock> cutclock = make<cutClock>(clock);
    const Ref<Bitmap> msgTipBm = make<Bitmap>();
    const Ref<Bitmap> appointTipBm = make<Bitmap>();
    std::map<std::string, Ref<DisplayObject>> GdisplayDictionary; // the buttons that were made so far, by their row
    Ref<genDB> row;
    cfg_But_DspTree::Category category = cfg_But_DspTree::FIEL_NONE;
};

}
