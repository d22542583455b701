#pragma once

#include "app/CCommand.h"
#include "module/lists/userlist/proxy/ProxyUserListNet.h"

namespace game {

/** Opens and closes the list of players, and checks, confirms and sends the actions of its action bar. */
class CmdUserList final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;

    /** How many of these times, in seconds, fall in the current calendar month of any year. */
    static int GetCurseTimes(const Value& times);
    /** Resets the world menu to the list that was selected before. */
    static void restoreMenuChoice();

private:
    Ref<ProxyUserListNet> net() const;

    void start(const Value& body);
    void reopen() { StartModule(moduleName); }
    void close();
    void askList(const Value& body);
    void askRelations(const Value& body) { net()->RefreshDomainData(body["data"]["domain"].toText()); }
    void askGuildEnemies() { net()->GetGroupEnemyData(); }
    void askArea() { net()->GetLifedeathData(); }
    void askCurses(const Value& body)
    {
        net()->LoadEnemyData(body["enemyuid"].toText(), list({ "0|analytics.hasCursed" }));
    }

    void follow(const Value& body) { changeAttention(body["data"]["addUid"], 0); }
    void unfollow(const Value& body) { changeAttention(body["data"]["delUid"], 1); }
    void changeAttention(const Value& uid, int act);
    void visit(const Value& body);
    void explain(const Value& body);
    void curse(const Value& body);
    void grudge(const Value& body);
    void leaveArea(const Value& body);

    void confirm(const std::string& text, const std::string& title, const char* answer, const Value& order);
    void takeAnswer(const Value& answer);
};

}
