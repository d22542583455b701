#pragma once

#include "app/CUi.h"
#include "module/lists/ListPage.h"
#include "module/lists/userlist/api/userDB.h"
#include "runtime/core/App.h"
#include "services/BaseCfg.h"
#include "toolkit/PictureLoads.h"

#include <map>
#include <set>

namespace game {

/** The list of other lords, of the kinds that `switchUserlist` selects. */
class UserList final : public CUi {
public:
    static UserList& getInstance() { return single<UserList>(); }

    void init() override;
    void release() override;
    void refresh() override;

    /** Requests the next missing data, or shows the list if none is missing. Called again after each reply. */
    void refreshUI();

private:
    enum class Source { ready, awaited, failed };

    bool mayBeListed();
    Source gatherRelations();
    Source gatherLists();
    /** Posts the order, at most once for each kind in a refresh. */
    Source await(int kind, const std::string& order, const Value& fields = {});
    void clearRows();
    void buildRows();
    void appendRelations(const Value& lords, UserListItem::Type kind, const Value& without = {});
    void sortRows(int column, bool descending);
    void showEmptyPicture(const Ref<Picture>& picture);

    void InitUserListUI(const NoticeEvent& notice);
    void onRefreshdomaindatastart(const NoticeEvent& notice);
    void GetCurseMyEnemyOK(const NoticeEvent& notice);
    void onSelectTitleCallBack(int position, int column);
    void onTitleButton(int column);
    void onRow(int slot);
    void onBarOrder(const Ref<userDB>& lord, const std::string& order);
    void closeBar();
    void noticeServer(const std::string& order, const userDB& lord);
    void close();

    OnlyOne<UserList> onlyOne { BaseCfg::SINGLETON_MSG };
    const Ref<PictureLoads> loads = make<PictureLoads>();
    Ref<ListPage> page;
    Ref<Bitmap> emptyPicture;
    std::map<int, Value> serverLists; // by kind; not a list if its request failed
    std::set<int> asked; // the kinds requested in this refresh
    std::vector<Ref<userDB>> rows;
    Value heldCurse; // the curse's data, while the enemy's record is loading
    bool isBarShown = false;
};

}
