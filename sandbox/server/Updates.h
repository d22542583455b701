#pragma once

#include "Data.h"

namespace sandbox {

/** Changes a lord's tree, and records which paths the client must be sent and how to roll the changes back. */
class Updates {
public:
    explicit Updates(const Value& tree)
        : tree(tree)
    {
    }

    /** An absent value removes the field. A record that replaces a record is applied leaf by leaf. */
    void set(const std::string& path, const Value& value);

    /** Adds the current values of the `changed` paths to a reply's lists "update" and "act". */
    void write(const Value& updates, const Value& acts) const;
    void commit() { earlier.clear(); }
    void rollBack();

    std::vector<std::string> changed;

private:
    struct Earlier {
        Value node;
        Value key;
        Value value;
    };
    void put(const Value& node, const Value& key, const Value& value);

    const Value tree;
    std::vector<Earlier> earlier;
};

}
