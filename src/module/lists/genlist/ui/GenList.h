#pragma once

#include "BatchPractice.h"
#include "GenListFooter.h"
#include "RowMessages.h"
#include "genExpandButs.h"

#include "app/CUi.h"
#include "module/lists/ListGrid.h"
#include "module/lists/PressTracker.h"
#include "module/lists/genlist/stateswitch/switchGenDisplay.h"
#include "module/lists/headerContain.h"

namespace game {

/**
 * The list of one lord's generals. Depending on `switchGenDisplay`, the player gives them orders or picks some of them.
 */
class GenList final : public CUi {
public:
    static GenList& getInstance() { return single<GenList>(); }

    void init() override;
    void release() override;
    void sleep() override;
    void wakeup() override;
    void refresh() override;

    /** Checks an order and starts it. The payload is a general's row (`genDB`), the order's data, or absent. */
    void noticeServer(const std::string& logicName, const Value& payload = {});

    // The listed rows, in display order.
    const GenRows& rows() const { return extractAllGenDBDataArr; }
    ListGrid& grid() const { return *listGrid; }

private:
    static GenListDspItem& opening() { return switchGenDisplay::getInstance().getItem(); }

    // Building and loading.
    void initUI();
    void refreshUI();
    void onLoadUserInfoComplete(const Value& all);
    void dropRows();
    void initExpandButs();

    // Drawing.
    void showRows();
    void hintAtManyGenerals();
    void closeThisByNotRefresh();
    void sortAndDraw(GenSort sort, bool descending, int page = 0);
    void onPageDrawn();
    void onPageTurn() { opening().control_scrollH = 0; }
    void iosScrollCallBack();
    void drawMarks(const genDB& row);
    void drawPrompt();
    void drawSelectChangeTip();
    GenRows pageRows() const;
    Ref<genDB> rowOf(const std::string& key) const;

    // Notices.
    void dataChange(const NoticeData& change);
    void DeleteData(const NoticeEvent& notice);
    void refreshGenerals(const NoticeData& change);
    void RefreshGensDataByID(const std::string& key, const std::string& property);
    void onRefreshAcceptMsg(const NoticeEvent& notice);

    // Taps.
    void onMainContainClick(Point point);
    void onSelectTitleCallBack(int position, int labelIndex);
    void onButton(GenListFooter::Button button);
    void onListContainClick(int slot);
    void browse(const Ref<genDB>& row, int slot);
    void onCallBackExpandButs();
    void showBatchPractice();
    void onSelectBatchPracticeCallBack(int pType);
    void closePopUps();

    // The selection.
    void toggle(const Ref<genDB>& row);
    void selectAll();
    void selectMany(const GenRows& chosen);
    void select(const GenRows& chosen);
    void showSelectErrorTip(const genDB& row);
    void confirm();
    void close();
    void answerOpener(const Value& body);

    OnlyOne<GenList> onlyOne { BaseCfg::SINGLETON_MSG };
    GenListData& data = GenListData::getInstance();

    Ref<Sprite> mainContain;
    Ref<PressTracker> presses;
    Ref<GenCellArt> art;
    Ref<ListGrid> listGrid;
    Ref<Sprite> veils; // grey overlays on rows that can't be selected
    Ref<RowMessages> messages;
    Ref<headerContain> titleDsp;
    Ref<GenListFooter> footer;
    Ref<DisplayObject> closeBut;
    Ref<genExpandButs> expandButs; // created when the list first opens without a selection
    Ref<BatchPractice> practicePanel; // null while it is not shown
    Ref<ProxyGensTipLine> proxyGensTipLine;

    GenRows extractAllGenDBDataArr; // empty from a refresh, a pick or a close until the next drawing
    GenRows selectedItems;
};

}
