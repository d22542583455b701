#pragma once

#include "app/CProxy.h"

namespace game {

/** The requests of the list of players. */
class ProxyUserListNet final : public CProxy {
public:
    enum AreaChange { enterArea, leaveArea };

    void GetList(int type, int num, int stamp = 1);
    void RefreshDomainData(const std::string& areaStr);
    void GetGroupEnemyData();
    void GetLifedeathData();
    void CurseMyEnemy(const std::string& uid, int force = 0);
    void GrudgeMyEnemy(const std::string& uid);
    void LoadEnemyData(const std::string& uid, const Value& paths);
    void Getindiearea(AreaChange dtype);

    /** True while a request for a list is pending, even one from before the screen was closed. */
    bool awaitsList() const;

private:
    void onList(bool isOfGuild, const Value& reply);
    void storeRelations(const Value& reply);
    void tell(const char* notice, const char* outcome)
    {
        SetNotice(moduleName, notice, record({ { "type", outcome } }));
    }
    void onCurses(const Value& reply);
    void onAreaChanged(AreaChange dtype);
    Handler<> listFailure();
};

}
