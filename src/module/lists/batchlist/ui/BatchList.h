#pragma once

#include "BatchDB.h"
#include "app/CUi.h"
#include "services/BaseCfg.h"

namespace game {

class ButtonRow;
class ListGrid;
class PressTracker;
class ScreenFrame;

/** Starts a batch, and shows the status of each general's order. */
class BatchList final : public CUi {
public:
    static BatchList& getInstance() { return single<BatchList>(); }

    void init() override;
    /** Starts the batch in `switchBatchList`. */
    void refresh() override;
    void release() override;

private:
    void refreshUI(const Value& data);
    void buildButtons();
    void noticeServer(const std::string& order, const Value& data = record()) const;
    void closeSoon();
    void close();

    void onStart(const NoticeEvent& notice);
    void onComplete(const NoticeEvent& notice);
    void showAnswer(const Value& report);
    void showFailure(BatchDB::Status status);
    void setStatus(int row, BatchDB::Status status);
    int rowOf(const Value& key) const;

    void onTapAt(Point point);
    void press(const std::string& button);

    OnlyOne<BatchList> onlyOne { BaseCfg::SINGLETON_MSG };
    Ref<ScreenFrame> frame;
    Ref<ListGrid> grid;
    Ref<ButtonRow> buttons;
    Ref<PressTracker> presses;
    std::vector<Ref<BatchDB>> rows;
    int curBatchRowIndex = 0; // the row that a failure applies to, as failures name no general
};

}
