/*
 * Turns an order's logic name into the node that carries it out. The table of creators is built
 * once, on first use, and shared by all factories, while each factory keeps the nodes that it has
 * created and reuses them.
 */
#include "GenListCmdFactory.h"

#include "cmdnodes/OrderNode.h"
#include "cmdnodes/families.h"

namespace game {

const GenListCmdFactory::NodeTable& GenListCmdFactory::LogicalProcessorsClassTable()
{
    static const auto table = [] {
        NodeTable nodes;
        for (const auto addFamily : { addWorkOrders, addPracticeOrders, addPersuasionOrders, addPrisonerOrders,
                 addPersonnelOrders, addBatchOrders, addListOrders })
            addFamily(nodes);
        return nodes;
    }();
    return table;
}

void GenListCmdFactory::progressLogic(const std::string& logicName)
{
    const auto found = LogicalProcessorsClassTable().find(logicName);
    if (found == LogicalProcessorsClassTable().end())
        return;
    auto& node = pool[found->first];
    if (!node)
        node = found->second();
    node->progress();
}

}
