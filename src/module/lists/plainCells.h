#pragma once

#include "CellRender.h"
#include "toolkit/PictureLoads.h"

namespace game {

/** A row that supplies the texts of its cells. */
class WordedRow : public IRowDB {
public:
    struct Words {
        std::string text; // without markup
        std::uint32_t color = 0xFFFFFF;
        double opacity = 1;
    };

    /** `column` is an index in the list's table of columns. */
    virtual Words wordsOf(int column) const = 0;
};

/** Shows a text of a `WordedRow`. */
class WordsCellRender final : public CellRender {
public:
    void draw(const Ref<Picture>& canvas, const Ref<IRowDB>& data) override;
};

/** A small framed picture. Its caption is drawn over it once it has loaded. */
class FramedCellRender : public CellRender {
public:
    void emptyData() override { loads->drop(); }

protected:
    static constexpr int side = 51;

    /** `captionAt` is relative to the picture's corner. */
    void drawFramed(const Ref<Picture>& canvas, const std::string& path, const Ref<Picture>& caption, Point captionAt);
    Rectangle pictureArea() const { return { x + 35.0, y + 5.0, side, side }; }

private:
    void onPicture(
        const Ref<Picture>& canvas, const Ref<Picture>& caption, Point captionAt, const Ref<Picture>& picture);

    const Ref<PictureLoads> loads = make<PictureLoads>();
};

}
