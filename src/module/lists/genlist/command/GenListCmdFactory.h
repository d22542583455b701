#pragma once

#include "game.h"
#include "runtime/core/Object.h"

#include <functional>
#include <map>

namespace game {

class OrderNode;

/** Finds the node that carries out an order, and caches one instance for each order. */
class GenListCmdFactory final {
public:
    /** The functions that create the nodes, by the order's logic name. */
    using NodeTable = std::map<std::string, std::function<Ref<OrderNode>()>>;

    static const NodeTable& LogicalProcessorsClassTable();

    /** Nothing happens for an order without a node. */
    void progressLogic(const std::string& logicName);

private:
    std::map<std::string, Ref<OrderNode>> pool;
};

}
