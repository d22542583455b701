#pragma once

#include "SkillPick.h"
#include "runtime/display/Sprite.h"

namespace rt {
class TextField;
}

namespace game {

class kelmarShell;
class TextButton;

/** The window, 720 by 320, in which the player picks a general's skills when he owns more than he may carry. */
class resetSkillsWin final : public Sprite {
public:
    explicit resetSkillsWin(kelmarShell& engine);

    /** Preselects the general's last pick. Calls back one frame after the OK button or the timeout. */
    void show(const Value& nowObj, const SkillList& skills, int allowed, const Handler<const SkillList&>& callBack);
    void Release();

private:
    static constexpr double WAIT_TIME = 15000; // milliseconds

    void mainMovieInit();
    void addCells(const Value& nowObj);
    void addCell(int skill, const Value& nowObj);
    /** Marks the skills that the general is immune to. */
    void addInvalidSigns(int first, int last, const Value& nowObj);
    void clickOnButton(int skill);
    void skillSelectRandom();
    void Refresh();
    void refreshWaitTimer();
    void skillSelectCom();
    void answer();

    kelmarShell& engine;
    Ref<Sprite> back;
    Ref<Sprite> marks; // above all cells
    Ref<TextField> prompt;
    Ref<TextField> countDown;
    Ref<TextButton> okButton;
    std::vector<std::pair<int, Ref<Sprite>>> selectSigns; // the check mark of each skill

    std::optional<SkillPick> pick;
    std::string storeKey;
    Handler<const SkillList&> selectCallBack;
    double openedAt = 0;
};

}
