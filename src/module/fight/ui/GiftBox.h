#pragma once

#include "CGiftGrid.h"
#include "app/CUi.h"

namespace game {

class TapCanvas;

/** The reward cards after a won fight. The player strikes cards out for ingots, then draws one or buys them all. */
class GiftBox final : public CUi {
public:
    static GiftBox& getInstance() { return single<GiftBox>(); }
    GiftBox();
    ~GiftBox() override;

    void init() override;
    void release() override;

    /** The server's answer to the player's choice: { buyArr, ok }. */
    void getGiftCallBack(const Value& answer);

private:
    enum class Mode { normal, removal, confirm, draw };

    void allDataCom(const Value& all);
    void InitUi();
    void InitGiftArr();
    Ref<button> addButton(const std::string& label, Point place, void (GiftBox::*onPressed)());
    /** Hides all other buttons except the back button. */
    void showButtons(std::initializer_list<Ref<button>> shown);
    double getPosition(std::size_t slot) const;

    void refreshBack(Mode mode);
    std::string priceList() const;
    std::string removalTip() const;

    void OnGiftArr(std::size_t index, CGiftGrid::Part part, Point stagePoint);
    void explain(std::size_t index, Point from);

    // Paid removal.
    void OnDeleteBut();
    void askToRemove(std::size_t index);
    void OnOKBut();
    void OnCancleBut();
    void OnDeleteOKBut();
    void showCards(bool areShown, bool withMarks);
    bool hasRemovalsLeft() const { return buyArr.size() < buyPropMoneyArr.size(); }

    // The draw.
    void OnGetAllBut();
    void OnGetBut();
    void rotationTimerFun(int tick);
    void moveTimerFun(int tick);
    void drawLocations();
    void GetGift();
    void ReleaseUi();

    OnlyOne<GiftBox> onlyOne { "GiftBox单例，请使用getInstance获取实例!" };
    Value publicData;
    Value propConData;
    Value userData;
    Value cards; // each a prop's id and a count
    Value buyPropMoneyArr; // the price of each removal; one card always remains to draw
    Value buyArr; // the indices of the removed cards

    std::vector<Ref<CGiftGrid>> giftArr;
    std::vector<std::size_t> locationArr; // the slot that each card moves to
    std::size_t clickNum = 0; // the card whose removal is to be confirmed
    bool lacksIngots = false; // the player can't pay for that removal

    Ref<TapCanvas> canvas;
    std::vector<Ref<button>> buttons;
    Ref<button> deleteBut, getallButton, getBut, deleteOKBut, cancleBut, okBut;
};

}
