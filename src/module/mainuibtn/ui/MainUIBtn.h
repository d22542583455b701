#pragma once

#include "CMainMenu.h"

namespace game {

/** The menu bar, with badges for new mails, chat messages and finished work. */
class MainUIBtn final : public CUi {
public:
    static MainUIBtn& getInstance() { return single<MainUIBtn>(); }

    static constexpr int NumTipWidth = 35;

    Ref<CMainMenu> menu; // while the bar is open

    void init() override;
    void release() override;
    /** Shows the set of buttons that `switchMainUi` names, and updates the badges. */
    void refresh() override;

    /** Reports a button's area to the guides, or deletes it there. */
    void upBut(const std::string& key, const Rectangle& area, bool add = true) const;

private:
    /** Badge values that are not a count. */
    enum Sign { nothing = -2, exclamation = -1 };

    /** A count or an exclamation mark at the corner of a button. */
    struct Badge {
        const char* key;
        int (MainUIBtn::*value)() const;
        Ref<Bitmap> bitmap = {};
        int shown = nothing;
    };

    int chatSign() const { return chat; }
    int generalsSign() const;
    int newMails() const;

    void addBadges();
    void recount();
    void showBadge(Badge& badge);
    static Ref<Picture> paintBadge(int value);

    void onAnswers(const Value& answers);
    void onPersonalMessage();
    void onButton(const std::string& key, bool isListOnly);
    void reportToGuides() const;
    void keep(TouchEvent& touch) { touch.stop(); }

    OnlyOne<MainUIBtn> onlyOne { "MainUIBtn单例，请使用getInstance获取实例!" };
    std::vector<Badge> badges;
    int chat = nothing;
};

}
