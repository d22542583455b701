#pragma once

#include "CMail.h"
#include "app/CUi.h"
#include "toolkit/IOSScrollArea.h"
#include "toolkit/ShopTable.h"

namespace game {

/** The mailbox. Its mails are cached between openings, and fetched again only when there are new ones. */
class CMailUi final : public CUi {
public:
    static CMailUi& getInstance() { return single<CMailUi>(); }

    void init() override;
    void release() override;
    void sleep() override { release(); }
    void wakeup() override { init(); }
    void refresh() override { SetMsgType("sys"); }

    /** Shows the tab "sys", "user" or "gonggao". */
    void SetMsgType(const std::string& tab);
    /** Shows that a fetch has failed. */
    void onNoMails();

    int newMsgNum = -1; // -1 forces a fetch when the screen opens

private:
    void onProfile(const Value& all);
    void build();
    void addTabs();
    void addList();
    CMail& rowAt(std::size_t index);
    void onMails(const NoticeEvent& notice);
    void onTab(const std::string& tab);
    void read(std::size_t mailIndex, std::size_t rowIndex);
    void writeToGameMaster();
    void close();

    std::vector<MailEntry> mails;
    bool hasFailed = false; // the last fetch, so there may be other mails
    std::string nickname;

    std::string selectedTab;
    std::vector<Ref<ShopTable>> tabs; // each is named by its `MailEntry::tab`
    std::vector<Ref<CMail>> rows;
    Ref<Sprite> content;
    Ref<IOSScrollArea> scrollArea;
};

}
