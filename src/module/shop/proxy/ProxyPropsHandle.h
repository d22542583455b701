#pragma once

#include "app/CProxy.h"

namespace game {

/** Sells and uses stacks of props, and fetches the goods on sale. Failures show no message. */
class ProxyPropsHandle final : public CProxy {
public:
    // Both take the key of a stack, such as "p7".
    void saleProp(const std::string& propsid, int num);
    void useProp(const std::string& propsid, int num);
    void loadShopSaleItems();

private:
    void sendForStack(int type, const std::string& stack, int count);
    void onSaleList(const Value& reply);
};

}
