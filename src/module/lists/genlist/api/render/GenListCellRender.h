#pragma once

#include "module/lists/CellRender.h"
#include "module/lists/DG.h"
#include "module/lists/genlist/api/genDB.h"
#include "toolkit/PictureLoads.h"

#include <map>

namespace game {

/** The pictures that all cells of the list of generals share. */
class GenCellArt final : public Object {
public:
    GenCellArt();

    /** The word for a general's type, officer or official. */
    Ref<Picture> typeLabel(const genDB& row);

    const Ref<Picture> headContainBack;
    const Ref<Picture> genSelectedIndexBack;
    const Ref<Picture> selectBack;
    const Ref<Picture> hasUrplus;
    const Ref<Picture> workProgressBack;
    const Ref<Picture> workprogress;
    const Ref<Picture> workFinished;

private:
    std::map<int, Ref<Picture>> genTypeFieldCache;
};

/** White at 100, and redder the less loyal. */
std::uint32_t loyaltyColor(int loyalty, int lowestStep);

/** One of a general's texts, in the colour that its column gives it. */
class GenListCellRender final : public CellRender {
public:
    void draw(const Ref<Picture>& canvas, const Ref<IRowDB>& data) override;

private:
    std::uint32_t colorOf(const genDB& general) const;
};

/** A general's status; for work, with a progress bar. */
class GenListStatusCellRender final : public CellRender {
public:
    explicit GenListStatusCellRender(const Ref<GenCellArt>& art)
        : art(art)
    {
    }

    void draw(const Ref<Picture>& canvas, const Ref<IRowDB>& data) override;
    void emptyData() override;

private:
    void OnEnterFrame();

    const Ref<GenCellArt> art;
    Ref<Picture> page;
    Value work;
    std::string frameKey;
    double drawnRatio = 0;
};

/** A general's portrait with its labels. To its left is his number in the selection, or the mark for free points. */
class GenListHeadCellRender final : public CellRender {
public:
    explicit GenListHeadCellRender(const Ref<GenCellArt>& art)
        : art(art)
    {
    }

    void draw(const Ref<Picture>& canvas, const Ref<IRowDB>& data) override;
    void emptyData() override;
    void drawMarks() const;

private:
    void onPortrait(const Ref<Picture>& portrait);
    void drawSelectStatus() const;
    Point at(double right, double down) const { return { x + right, y + down }; }

    const Ref<GenCellArt> art;
    const Ref<PictureLoads> loads = make<PictureLoads>();
    Ref<Picture> page;
    Ref<genDB> general;
};

Ref<CellRender> makeGenCellRender(const DGColumn& column, const Ref<GenCellArt>& art);

}
