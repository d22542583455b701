/*
 * Lets each family of orders enter its node makers in the factory's table, keyed by the logic name
 * of the order.
 */
#pragma once

#include "module/lists/genlist/command/GenListCmdFactory.h"
#include "module/lists/genlist/command/genListEventType.h"

namespace game {

// Each file of nodes adds its nodes to the factory's table.
void addWorkOrders(GenListCmdFactory::NodeTable& table);
void addPracticeOrders(GenListCmdFactory::NodeTable& table);
void addPersuasionOrders(GenListCmdFactory::NodeTable& table);
void addPrisonerOrders(GenListCmdFactory::NodeTable& table);
void addPersonnelOrders(GenListCmdFactory::NodeTable& table);
void addBatchOrders(GenListCmdFactory::NodeTable& table);
void addListOrders(GenListCmdFactory::NodeTable& table);

template <class Node> void addNode(GenListCmdFactory::NodeTable& table, const char* order)
{
    // The lambda captures nothing and builds a node when it is called. An order whose logic name
    // is already in the table replaces the earlier maker.
    table[logicNameOf(order)] = [] { return make<Node>(); };
}

}
