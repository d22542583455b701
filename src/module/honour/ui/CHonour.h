#pragma once

#include "app/CUi.h"
#include "module/pub/ui/CollectionPage.h"
#include "runtime/core/App.h"

namespace game {

/** Shows all honours, the earned ones in colour. The player can claim an honour whose condition is met. */
class CHonour final : public CUi {
public:
    static CHonour& getInstance() { return single<CHonour>(); }

    void init() override;
    void release() override;
    /** Repaints the newly earned honours. */
    void refresh() override;

private:
    struct Honour {
        std::string name, detail;
        bool status = false; // earned
    };

    /** What is loaded while the screen is open; cleared at the release. */
    struct Loaded {
        Value profile;
        std::optional<std::vector<Honour>> honours;
        Ref<Picture> plate, colours, mask, atlas;
        int selected = -1;
    };

    void onProfile(const Value& data);
    void onList(const NoticeEvent& notice);
    /** Updates each honour's status and the percentage. Returns the indices of the newly earned honours. */
    std::vector<int> readEarned();
    void buildGrid();
    Rectangle cellOf(int index) const;
    int columns() const { return 900 * STAGE_WIDTH / 960 / 99; }
    int gap() const { return (900 * STAGE_WIDTH / 960 - CollectionPage::square * columns()) / (columns() + 1); }
    void load(const std::string& path, Ref<Picture> Loaded::*member);
    void onPicture(Ref<Picture> Loaded::*member, const Value& picture, const Ref<WebRequest>&);
    void onPictureFailed();
    void paintHonour(int index);
    void select(int index);
    void claim();
    void ask(int usetype, const std::string& honorNum);
    void onBack();

    OnlyOne<CHonour> onlyOne { "CHonour是单例" };
    Ref<CollectionPage> page;
    Loaded loaded;
};

}
