/*
 * Paints list cells of two kinds: a worded text, or a framed picture. The frame is drawn at once,
 * while picture and caption follow in onPicture() when the load ends.
 */
#include "plainCells.h"

#include "runtime/text/Markup.h"
#include "services/Drawing.h"
#include "toolkit/MainFont.h"

namespace game {

void WordsCellRender::draw(const Ref<Picture>& canvas, const Ref<IRowDB>& data)
{
    const auto [text, color, opacity] = dynamic_cast<const WordedRow&>(*data).wordsOf(name);
    drawText(*canvas, escaped(text), mainFormat(24, color), opacity);
}

void FramedCellRender::drawFramed(
    const Ref<Picture>& canvas, const std::string& path, const Ref<Picture>& caption, Point captionAt)
{
    clear(*canvas, { 0, 1, 1.0 * W, H - 2.0 });
    BaseFun::drawInto(
        canvas, BaseFun::GetObjByClassName("CDsp_Spr_genHeadBack"), { x + 34.0, y + 4.0, side + 2, side + 2 });
    // A load still running for the row shown before would otherwise paint its picture into this
    // cell.
    loads->drop();
    loads->load(path, handler(this, &FramedCellRender::onPicture, canvas, caption, captionAt));
}

void FramedCellRender::onPicture(
    const Ref<Picture>& canvas, const Ref<Picture>& caption, Point captionAt, const Ref<Picture>& picture)
{
    const auto area = pictureArea();
    canvas->copyPixels(*picture, { 0, 0, side, side }, { area.x, area.y });
    canvas->draw(*caption, Point { area.x + captionAt.x, area.y + captionAt.y });
}

}
