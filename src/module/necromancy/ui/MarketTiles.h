#pragma once

#include "module/necromancy/rules/ReleasedGeneral.h"
#include "toolkit/TapCanvas.h"

namespace game {

/** A lord's tile in the market: portrait and name. */
class CNameHead final : public TapCanvas {
public:
    static constexpr int W = 148, H = 160;

    CNameHead(const std::string& cname, int headPic, const Handler<>& onTapped);
};

/** A released general's tile, with his attributes. */
class CGenHeadDetail final : public TapCanvas {
public:
    static constexpr int W = 148, H = 447;

    CGenHeadDetail(const ReleasedGeneral& released, const Handler<>& onTapped);
};

}
