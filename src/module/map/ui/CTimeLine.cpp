/*
 * Paints a progress bar from three pictures of the same size: an empty bar, a filled one, and the
 * one on display, which starts as a copy of the empty bar. A change copies just the stripe between
 * the old and the new value, so `_pct` must match what is painted. `release` frees all three
 * pictures and therefore has to come last.
 */
#include "CTimeLine.h"

#include "runtime/display/Picture.h"
#include "services/CreateFilters.h"
#include "services/Drawing.h"

namespace game {

CTimeLine::CTimeLine(int barw, int barh, int hue, int saturation, int brightness, int contrast)
    : barw(barw)
    , barh(barh)
    , adjustment { hue, saturation, brightness, contrast }
    , empty(stretched("CPublic_progress_bk"))
    , filled(paintFilled())
    , shown(empty->clone())
{
    mouseChildren = false;
    add(make<Bitmap>(shown));
}

Ref<Picture> CTimeLine::stretched(const char* art) const
{
    return BaseFun::pictureOf(BaseFun::GetObjByClassName(art), barw, barh);
}

Ref<Picture> CTimeLine::paintFilled() const
{
    const auto picture = stretched("CPublic_progress_blue");
    const auto [hue, saturation, brightness, contrast] = adjustment;
    if (adjustment != Adjustment {})
        picture->applyFilter(*picture, { 0, 0, double(barw), double(barh) }, {},
            *CreateFilters::CreateColorMatrixFilter(hue, saturation, brightness, contrast));
    return picture;
}

void CTimeLine::setPct(double pct)
{
    // Growing takes the stripe from the filled picture, shrinking from the empty one. At a width
    // of 100, going from 0.2 to 0.5 copies the pixels from 19 up to 50.
    if (pct > _pct)
        copyStripe(*filled, _pct, pct);
    else if (pct < _pct)
        copyStripe(*empty, pct, _pct);
    _pct = pct;
}

/** Starts one pixel further left, to cover the rounded edge of the previous stripe. */
void CTimeLine::copyStripe(const Picture& from, double left, double right) const
{
    const double x = std::floor(left * barw - 1), end = std::floor(right * barw);
    shown->copyPixels(from, { x, 0, end - x, double(barh) }, { x, 0 });
}

void CTimeLine::SetBarColor(int hue, int saturation, int brightness, int contrast)
{
    const Adjustment wanted { hue, saturation, brightness, contrast };
    if (wanted == adjustment)
        return;
    adjustment = wanted;
    filled = paintFilled();
    // Wipes the stripe in the old colours; the next `setPct` then paints from the new picture.
    setPct(0);
}

void CTimeLine::release()
{
    for (const auto& picture : { empty, filled, shown })
        picture->free();
    removeAll();
}

}
