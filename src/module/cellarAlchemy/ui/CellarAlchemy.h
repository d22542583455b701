#pragma once

#include "ProductionList.h"
#include "app/CUi.h"
#include "toolkit/Controls.h"

namespace game {

/** The wine cellars of all cities on one tab, their furnaces on the other. */
class CellarAlchemy final : public CUi {
public:
    static CellarAlchemy& getInstance() { return single<CellarAlchemy>(); }

    void init() override;
    void release() override;
    /** Drops the cities' snapshots; `wakeup` takes new ones. */
    void sleep() override;
    void wakeup() override;
    /** Shows the rows and the batch buttons of the selected tab. */
    void refresh() override;
    void renew(const Value& lostTypes) override;

private:
    void DataRepareOK();
    void endTutorial();
    void build();
    void listen();

    void showTip();
    void sendTipAway();
    void removeTip();

    void onControl(TouchEvent& event);
    void keepType(const NoticeEvent& notice) { tappedType = notice.body["type"].toText(); }
    void DispatchItemEvent(int index);
    void order(const std::string& type, const Value& fields);

    void CellarAlchemyStart(const NoticeEvent& notice);
    std::vector<std::string> statusTexts(const Value& news, const ProductionBuilding& before) const;
    void onCityChange(const NoticeData& change);

    Controls controls;
    Ref<ProductionList> rows; // null until the screen is built
    Ref<Sprite> tip;
    std::array<ProductionCities, 2> cities; // the sorted cities of each tab
    int nowTab = 0;
    std::string tappedType; // posted by a row's button; kept until the tap has bubbled up to the row
};

}
