#pragma once

#include "app/CUi.h"
#include "module/missions/rules/MissionLists.h"
#include "toolkit/PictureLoads.h"
#include "toolkit/ScrollCanvas.h"

namespace game {

/** Base of both tabs: a band of mission pictures, and below it the description of the selected mission. */
class MissionTab : public CUi {
public:
    explicit MissionTab(const MissionLists& lists);

    void release() override;

protected:
    struct Tile {
        MissionLists::Entry mission;
        Rectangle picture; // its area on the page
    };

    /**
     * Selects the first tile, and loads the pictures one after another. The caller has painted their frames on the
     * page.
     */
    void showTiles(const Ref<TapCanvas>& page, std::vector<Tile> tiles, double frameSize);
    void pressTile(std::size_t index);
    const MissionLists::Entry& selected() const { return tiles.at(selectedIndex).mission; }
    void showLines(const std::vector<std::string>& lines);

    virtual void describe(const MissionLists::Entry& mission) = 0;
    virtual std::vector<std::string> boxButtons(const MissionLists::Entry& mission) const = 0;
    /** Called when the player taps the second button of the mission's message box. */
    virtual void begin(const Value& task) = 0;
    virtual void onTileChosen() { }

    const MissionLists& lists;
    const Rectangle listBand, infoBand;
    const Ref<TapCanvas> back;

private:
    void select(std::size_t index);
    void showAllDetail();
    void msgBtnsCallback(const Value& task, const MsgAnswer& answer);
    void loadPicture(std::size_t index);
    void onPicture(std::size_t index, const Value& picture, const Ref<WebRequest>&);
    void skipPicture(std::size_t index) { loadPicture(index + 1); }

    const Ref<ScrollCanvas> info;
    Ref<TapCanvas> page;
    Ref<DisplayObject> frame;
    std::vector<Tile> tiles;
    std::size_t selectedIndex = 0;
    Ref<Object> pictureChain; // resetting it disables the callbacks of pending picture loads
    int loadResourceId = 0;
};

}
