#pragma once

#include "app/CUi.h"
#include "module/allocatedproperty/rules/PointProposal.h"
#include "runtime/core/App.h"
#include "toolkit/PictureLoads.h"
#include "toolkit/TapCanvas.h"

namespace game {

/** Proposes random distributions of a general's free points until the player confirms one. */
class assignedAttribute final : public CUi {
public:
    static assignedAttribute& getInstance() { return single<assignedAttribute>(); }

    void init() override;
    void release() override;
    void wakeup() override { refresh(); }
    void refresh() override;

private:
    void paintFixedParts(TapCanvas& frame, Point shift);
    void propose();
    void onHead(int id, const Ref<Picture>& picture);
    void onName(const Ref<Picture>& picture);
    void showHelp(Point at);
    void SltAddType();
    void onChoice(const std::string& gid, const Value& ability, const std::string& price, const MsgAnswer& answer);
    void close();

    OnlyOne<assignedAttribute> onlyOne { "assignedAttribute Singleton already constructed!" };
    const Ref<PictureLoads> loads = make<PictureLoads>();
    Ref<TapCanvas> head;
    Ref<TapCanvas> values;
    Value general; // absent if the record or its table row is missing
    std::optional<PointProposal> proposal;
};

}
