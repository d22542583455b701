#pragma once

#include "game.h"
#include "runtime/core/Object.h"

#include <functional>
#include <map>

namespace game {

class OrderNode;

/** Knows which node carries out which order, and keeps one of each. */
class GenListCmdFactory final {
public:
    /** How a node is made, by the order's logic name. */
    using NodeTable = std::map<std::string, std::function<Ref<OrderNode>()>>;

    static const NodeTable& LogicalProcessorsClassTable();

    /** Nothing happens for an order without a node. */
    void progressLogic(const std::string& logicName);

private:
    std::map<std::string, Ref<OrderNode>> pool;
};

}
