#pragma once

#include "app/CUi.h"
#include "module/lists/ListPage.h"
#include "module/lists/citylist/api/cityDB.h"
#include "module/lists/citylist/constInfo/CityListNames.h"
#include "runtime/core/App.h"
#include "services/BaseCfg.h"
#include "toolkit/TapCanvas.h"

namespace game {

/** A lord's cities in a table. A tap on one opens its detail, or completes its upgrade. */
class CityList final : public CUi {
public:
    static CityList& getInstance() { return single<CityList>(); }

    void init() override;
    void release() override;
    void sleep() override;
    void wakeup() override { refresh(); }
    void refresh() override;
    void renew(const Value& lostTypes) override;

    void refreshUI();
    void noticeServer(const std::string& order, const Value& data = {}) const;

private:
    void build(const Value& data);
    void sortAndShow();
    void reportRowsToGuides();
    void showTip(const std::string& text);
    void onSelectTitleCallBack(int position, int column);
    void onRow(int slot);
    void onChange(const NoticeData& change);
    void close() { noticeServer(ETCityList::close); }

    OnlyOne<CityList> onlyOne { BaseCfg::SINGLETON_MSG };
    Ref<ListPage> page;
    Ref<TapCanvas> tipBar;
    std::string sortTip; // empty until the player sorts by a title
    Value citys, generals;
    std::vector<Ref<cityDB>> rows;
};

}
