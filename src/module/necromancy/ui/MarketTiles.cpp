/*
 * Builds the two kinds of tile that the market lays out: a lord with his name, and a released
 * general with his attributes. Both are drawn completely in the constructor from finished values
 * and are not updated later; the screen replaces them instead. Both take taps as a whole and pass
 * them to the handler they were given.
 */
#include "MarketTiles.h"

#include "app/LanguageInfo.h"
#include "runtime/display/GlowFilter.h"
#include "runtime/text/Markup.h"
#include "toolkit/MainFont.h"
#include "toolkit/PictureLoads.h"
#include "toolkit/PortraitView.h"
#include "toolkit/Tints.h"
#include "toolkit/ValueBand.h"
#include "toolkit/placed.h"
#include "words/figures.h"
#include "words/words.h"

namespace game {

namespace {

// Both kinds of tile have the portrait at the same place, so the band and the lock can be
// positioned over it with fixed numbers.
Ref<PortraitView> tilePortrait(int headPic)
{
    const auto portrait = make<PortraitView>(Rectangle { 10, 20, 128, 128 });
    portrait->show(bigHeadPath(headPic));
    return portrait;
}

}

CNameHead::CNameHead(const std::string& cname, int headPic, const Handler<>& onTapped)
    : TapCanvas({ W, H })
{
    mouseChildren = false;
    addArea(paintArt("CPublic_head_bk", { 0, 0, W, H }), onTapped);
    add(tilePortrait(headPic));
    add(ornament("CMsgLineMov_Back", { 10, 126, 128, 26 }));
    const auto nameBand
        = make<ValueBand>(Rectangle { 0, 124, W, 0 }, mainFormat(20), Filters { make<GlowFilter>(0, 3, 10) });
    // The text is markup, so the name is escaped; otherwise a "<" in it would be read as a tag.
    nameBand->setText(LanguageInfo::text("necromancy_userName", { { "@name", escaped(cname) } }));
    add(nameBand);
}

CGenHeadDetail::CGenHeadDetail(const ReleasedGeneral& released, const Handler<>& onTapped)
    : TapCanvas({ W, H })
{
    mouseChildren = false;
    paintArt("CGenSmallDetailBack", { 0, 0, W, H });
    addArea({ 0, 0, W, H }, onTapped);
    add(tilePortrait(released.row["headPic"].toInt()));
    // Added after the portrait, and therefore drawn over its lower right corner.
    if (released.isLocked())
        add(ornament("Ccapital_lock", { 106, 116, 32, 32 }));

    const auto color = getRGBStr(released.quality.color).substr(1); // the text has the "#"
    const auto labelled
        = [](const char* key, const std::string& value) { return LanguageInfo::text(key) + "：" + value; };
    // The seven lines are 33 apart, so the last one starts at 354 and ends at 386, just above the
    // slots at 396. Another line would run into them.
    double top = 156;
    // The stored level counts from 0, so a stored 9 is displayed as 10.
    for (const auto& line :
        { LanguageInfo::text("necromancy_gensName", { { "@color", color }, { "@name", generalName(released.row) } }),
            labelled("level", std::to_string(released.general["level"].toInt() + 1)), released.awakenCN.name,
            labelled("gendetail_zhanli", released.zhanli), labelled("genDetailgongji", released.figures[0]),
            labelled("genDetailfangyu", released.figures[1]), labelled("genDetailsudu", released.figures[2]) })
        paintText(line, mainFormat(20), { 0, std::exchange(top, top + 33), W, 32 });

    // The equipment slots are all grey, because a released general has no equipment.
    const auto slots = make<TapCanvas>(Point { 124, 28 });
    double left = 0;
    // Four icons of 28 at steps of 32 fill the 124 of the canvas exactly, and its left of 12
    // centres it in the tile's 148.
    for (const auto* art : { isOfficial(released.row) ? "CDsp_Spr_PropAddAttackBook" : "CDsp_Spr_PropAddAttack",
             "CDsp_Spr_PropAddDefense", "CDsp_Spr_PropAddSpeed", "CDsp_Spr_PropAddMultiple" })
        slots->paintArt(art, { std::exchange(left, left + 32), 0, 28, 28 });
    // The filter is set on the container, so it covers the four icons together.
    slots->filters = tint::grey();
    add(placed(slots, { 12, 396 }));
}

}
