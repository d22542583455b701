#pragma once

#include "module/necromancy/ReleasedGeneral.h"
#include "toolkit/TapCanvas.h"

namespace game {

/** A player of the market: his portrait and his name. */
class CNameHead final : public TapCanvas {
public:
    static constexpr int W = 148, H = 160;

    CNameHead(const std::string& cname, int headPic, const Handler<>& onTapped);
};

/** A released general with his figures. */
class CGenHeadDetail final : public TapCanvas {
public:
    static constexpr int W = 148, H = 447;

    CGenHeadDetail(const ReleasedGeneral& released, const Handler<>& onTapped);
};

}
