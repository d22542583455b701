/*
 * Draws the cells of the batch grid and describes that grid's columns. `batchGridSetup` hands the
 * grid `batchCellOf`, which makes the renderer for each column. Drawing enters through the shared
 * `draw`, which clears the cell and passes the row to the virtual `paint`, so a new kind of cell
 * overrides `paint` and not `draw`. The head cell also starts a picture load, whose result is
 * painted by a callback.
 */
#include "batchCells.h"

#include "BatchDB.h"
#include "module/lists/batchlist/constInfo/BatchListNames.h"
#include "module/shell/lookUps.h"
#include "services/Drawing.h"
#include "services/Resource.h"
#include "toolkit/MainFont.h"
#include "toolkit/PictureLoads.h"

namespace game {

namespace {

/** The order's status as text. Also the base of the other cells. */
class BatchListCellRender : public CellRender {
public:
    void draw(const Ref<Picture>& canvas, const Ref<IRowDB>& data) final
    {
        // The bottom two pixels are left out here and in the text's clip, so what is drawn there
        // stays.
        clear(*canvas, { 0, 0, double(W), H - 2.0 });
        // The cast is unchecked, so a row of another type would be undefined behaviour.
        paint(canvas, static_cast<const BatchDB&>(*data));
    }

protected:
    virtual void paint(const Ref<Picture>& canvas, const BatchDB& general)
    {
        const bool isUnderWay = general.payToStatus == BatchDB::Status_PayInOrder;
        const auto text
            = BaseFun::createStrCacheBmd(general.jobShortDesc(), mainFormat(24, isUnderWay ? 0xFFFF00 : 0xEEEEEE));
        // Centres the text vertically; the clip cuts off what runs past the cell's width.
        canvas->draw(*text, { .tx = double(x), .ty = double(y + half(H - text->height)) },
            { .clip = Rectangle { double(x), double(y), double(W), H - 2.0 } });
    }

    static Ref<Picture> art(const char* className, double size = 0)
    {
        return BaseFun::pictureOf(BaseFun::GetObjByClassName(className), size, size);
    }

    /** Draws the picture centred vertically in the cell. */
    void place(Picture& canvas, const Picture& picture, int left) const
    {
        canvas.draw(picture, Point { double(x + left), double(y + half(H - picture.height)) });
    }
};

class ResultStatusCellRender final : public BatchListCellRender {
    void paint(const Ref<Picture>& canvas, const BatchDB& general) override
    {
        // An order still waiting for its answer gets no mark, but one that cannot be done is
        // marked without an answer.
        if (!general.isAnswered() && general.payToStatus != BatchDB::Status_CANNOTDO)
            return;
        // Whatever else gets this far, `Status_CANNOTDO` included, shows the error mark.
        const auto mark
            = art(general.payToStatus == BatchDB::Status_PaySuccess ? "CPublic_status_ok" : "CPublic_status_error");
        place(*canvas, *mark, W - mark->width);
    }
};

/** An icon which shows that a tap opens the full message. */
class JobCompleteDescCellRender final : public BatchListCellRender {
    void paint(const Ref<Picture>& canvas, const BatchDB& general) override
    {
        if (general.isAnswered())
            place(*canvas, *art("CMap_showmsg", 35), 10);
    }
};

class BatchListHeadCellRender final : public BatchListCellRender {
    void emptyData() override { loads->drop(); }

    void paint(const Ref<Picture>& canvas, const BatchDB& general) override
    {
        canvas->draw(*art("CDsp_Spr_genHeadBack", 53), Point { x + 9.0, y + 4.0 });
        const int head = generalRow(general.genData["id"])["headPic"].toInt();
        // A portrait still loading for an earlier row could otherwise be painted into this cell.
        loads->drop();
        loads->load(Resource::getInstance().GetHeroHeadPath(Resource::RESTYPE_HEROHEAD_MINI, head),
            handler(this, &BatchListHeadCellRender::onHead, canvas));
    }

    // Paints over the frame, one pixel in from its corner: offset 10, 5 against 9, 4.
    void onHead(const Ref<Picture>& canvas, const Ref<Picture>& head)
    {
        canvas->draw(*head, Point { x + 10.0, y + 5.0 });
    }

    const Ref<PictureLoads> loads = make<PictureLoads>();
};

// The base class itself serves `jobShortDesc`, as its `paint` writes that text.
Ref<CellRender> batchCellOf(const DGColumn& column)
{
    switch (column.column) {
    case CfgBatchListItem::payToTheResults:
        return make<ResultStatusCellRender>();
    case CfgBatchListItem::headSp:
        return make<BatchListHeadCellRender>();
    case CfgBatchListItem::jobCompleteDesc:
        return make<JobCompleteDescCellRender>();
    default:
        return make<BatchListCellRender>();
    }
}

}

ListGrid::Setup batchGridSetup()
{
    using namespace CfgBatchList;
    using namespace CfgBatchListItem;
    // The ratios add up to about 1, so widening one column means narrowing another.
    return { .sizes = { titleY, titleH, rowH, maxRowsOnePage, titleAndTableSpacing, bottomMargin },
        .columns = { { .column = payToTheResults, .widthRatio = 0.0687 }, { .column = headSp, .widthRatio = 0.0729 },
            { .column = jobShortDesc, .widthRatio = 0.7448 }, { .column = jobCompleteDesc, .widthRatio = 0.1137 } },
        .makeRender = batchCellOf,
        .rowBackArt = "CPublic_bk_xinxi" };
}

}
