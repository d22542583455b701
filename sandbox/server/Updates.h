#pragma once

#include "Data.h"

namespace sandbox {

/** Changes a lord's tree, and remembers what his game has to learn and how to take it all back. */
class Updates {
public:
    explicit Updates(const Value& tree)
        : tree(tree)
    {
    }

    /** Absent takes the value away. A record in place of a record changes leaf by leaf. */
    void set(const std::string& path, const Value& value);

    /** Adds the present values of the `changed` paths to a reply's lists "update" and "act". */
    void write(const Value& updates, const Value& acts) const;
    void keep() { earlier.clear(); }
    void takeBack();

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
