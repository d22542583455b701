/*
 * Declares the message box screen, which works on one item at a time. The item, the chosen option
 * and the two data sources are shared state for the text, speaker, option and button parts, and an
 * answer is formed from a button index together with an option index. The created options, buttons
 * and ribbons are kept in lists for later items.
 */
#pragma once

#include "COption.h"

#include "app/CUi.h"
#include "toolkit/IOSScrollArea.h"
#include "toolkit/button.h"

namespace game {

/** The message box: shows the queued messages one by one, each with its speaker, and posts the player's answers. */
class MsgBox final : public CUi {
public:
    static MsgBox& getInstance() { return single<MsgBox>(); }

    void init() override;
    void release() override;
    void sleep() override;
    void wakeup() override;

private:
    static constexpr int ContentWidth = 620;
    static constexpr int ContentHeight = 305;
    static constexpr int NameWidth = 180;
    static constexpr int NameHeight = 36;

    /** Data for the speaker's name and head, requested on first use. */
    struct Source {
        // The two pointers are not owned, so they must point to text that outlives the box, such
        // as literals or constants.
        const char* type;
        const char* path;
        // The defaults here and below let a source be written with its type and path alone.
        Value data = {};
        bool isAsked = false;
    };

    void build();
    void buildFrame();
    void buildTexts();
    Ref<DisplayObject> addArt(const char* art);

    void askForNext();
    void showMsg(const Value& item);
    void showTitle();
    void showContent();

    void SetPageBtnState();
    void turnPage(bool forward);

    void ResetHead();
    bool isWaitingFor(Source& source);
    void onData(const Value& answers);
    void loadHead(const std::string& name, const std::string& address);
    void onHead(const Value& picture, const Ref<WebRequest>& request);
    void onName(const Value& picture, const Ref<WebRequest>& request);
    void onPictureFailed(const std::string& reason, const Ref<WebRequest>& request);
    void showName(const std::string& name);
    std::string speakerName() const;
    std::string speakerHead() const;
    std::string generalName(int general) const;
    std::string generalHead(int general) const;
    bool isCursed() const;

    double ResetOption();
    Ref<COption> optionAt(std::size_t index);
    void select(int option);
    void onLink(const char* type, const std::string& text);

    void ResetButton();
    Ref<button> buttonAt(std::size_t index);
    void placeButtons(double gap);
    void placeRibbons(bool isPaired);
    void press(int button);
    void close();
    void answer(int button, int option);

    void forgetPlayer();
    void onRelogin();

    OnlyOne<MsgBox> onlyOne { "MsgBox Singleton already constructed!" };

    Ref<MsgItem> item; // the one that is shown
    int selectedOption = 0;
    // A fixed table, whereas the source below asks for the user's own data.
    Source generals { AskDataItem::DATA_TYPE_FIXED, "generalConProp.data" };
    Source player { AskDataItem::DATA_TYPE_USER, "0" };
    // One slot serves both kinds of picture. The picture callbacks also receive their request, so
    // a reply can be compared with the one held here.
    Ref<WebRequest> pictureRequest; // the head or name picture that is being loaded
    bool hasLoadError = false;

    Ref<DisplayObject> titlePlate, headFrame, textPanel, namePlate, decoration;
    Ref<DisplayObject> nextPage, previousPage;
    Ref<TextField> title, nameText, content;
    Ref<Bitmap> head;
    Ref<Sprite> contentHolder;
    Ref<IOSScrollArea> scrollArea;
    Ref<Picture> selectedMark, unselectedMark;

    // Created on first use, and reused.
    std::vector<Ref<COption>> options;
    std::vector<Ref<button>> buttons;
    std::vector<Ref<DisplayObject>> ribbons;
};

}
