/*
 * Draws two texts that differ only in their last character into a cell 67 wide and compares the
 * PNG bytes, since a drawing that cut off the end of a long text would give two equal pictures.
 */
#include "GameTest.h"

#include "module/lists/CellRender.h"
#include "toolkit/MainFont.h"

namespace game {
namespace {

class NarrowCell final : public CellRender {
public:
    /** The picture file of a cell that shows the text. */
    static std::string showing(const std::string& text)
    {
        const auto cell = make<NarrowCell>();
        cell->W = 67;
        cell->H = 60;
        const auto page = make<Picture>(200, 60);
        cell->drawText(*page, text, mainFormat(24));
        return page->png();
    }

    void draw(const Ref<Picture>&, const Ref<IRowDB>&) override { }
};

class TextCell : public GameTest { };

TEST_F(TextCell, keepsTheEndOfALongText)
{
    EXPECT_TRUE(NarrowCell::showing("123056") != NarrowCell::showing("123057"));
    EXPECT_TRUE(NarrowCell::showing("诸葛孔明") != NarrowCell::showing("诸葛孔亮"));
}

}
}
