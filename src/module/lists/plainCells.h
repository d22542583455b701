#pragma once

#include "CellRender.h"
#include "toolkit/PictureLoads.h"

namespace game {

/** A row that words its cells itself. */
class WordedRow : public IRowDB {
public:
    struct Words {
        std::string text; // plain
        std::uint32_t color = 0xFFFFFF;
        double opacity = 1;
    };

    /** By the index in the list's table of columns. */
    virtual Words wordsOf(int column) const = 0;
};

/** Shows the words of a `WordedRow`. */
class WordsCellRender final : public CellRender {
public:
    void draw(const Ref<Picture>& canvas, const Ref<IRowDB>& data) override;
};

/** A small picture in a frame, with a caption over it once it has come. */
class FramedCellRender : public CellRender {
public:
    void emptyData() override { loads->drop(); }

protected:
    static constexpr int side = 51;

    /** The caption's corner is told from the picture's. */
    void drawFramed(const Ref<Picture>& canvas, const std::string& path, const Ref<Picture>& caption, Point captionAt);
    Rectangle pictureArea() const { return { x + 35.0, y + 5.0, side, side }; }

private:
    void onPicture(
        const Ref<Picture>& canvas, const Ref<Picture>& caption, Point captionAt, const Ref<Picture>& picture);

    const Ref<PictureLoads> loads = make<PictureLoads>();
};

}
