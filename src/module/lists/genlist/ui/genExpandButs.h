#pragma once

#include "GenSummary.h"
#include "cfg_But_DspTree.h"

#include "app/BasePatterns.h"
#include "toolkit/cutClock.h"

namespace game {

/** The action bar. It opens around a general's row, with his summary and the orders that he can be given. */
class genExpandButs final : public BasePatterns {
public:
    static constexpr int H = 65; // the height of each of its three bands
    static constexpr std::uint32_t selectedRowColor = 0xFF662E2E;

    explicit genExpandButs(const Ref<GenCellArt>& art);

    Handler<> callBackResult; // asks the owner to close the bar
    Handler<const std::string&, const Value&> onOrder; // called with the logic name, and the row or the help's texts

    /** `mainContainY` is the y of the row's lower edge on the stage. */
    void show(const Ref<genDB>& general, int mainContainY);
    void forget();
    const Ref<genDB>& genData() const { return row; }
    /** The category shown last; still valid after the bar has closed. */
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
    std::map<std::string, Ref<DisplayObject>> GdisplayDictionary; // cached buttons, by name
    Ref<genDB> row;
    cfg_But_DspTree::Category category = cfg_But_DspTree::FIEL_NONE;
};

}
