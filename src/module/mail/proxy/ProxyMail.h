#pragma once

#include "app/CProxy.h"

namespace game {

/** Fetches one page of mails, and posts them as the notice "refmail". `pageIndex` is the page size. */
class ProxyMail final : public CProxy {
public:
    void GetMsg(int pageNum, int pageIndex) { ask(pageNum, pageIndex, {}, true); }
    void DelMsg(int pageNum, int pageIndex, const Value& delID) { ask(pageNum, pageIndex, delID, false); }

private:
    void ask(int pageNum, int pageIndex, const Value& delID, bool showsTip);
    void onReply(const Value& reply);
};

}
