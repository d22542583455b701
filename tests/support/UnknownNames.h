#pragma once

#include <functional>
#include <string>
#include <vector>

namespace game {

/**
 * An unknown text key, art name or kind of layout row fails the test, unless an `ExpectUnknown` lists it. Each listed
 * line must then occur: `const ExpectUnknown expected({ "no art CNothing" });`
 */
class ExpectUnknown {
public:
    explicit ExpectUnknown(const std::vector<std::string>& lines);
    ExpectUnknown(const ExpectUnknown&) = delete;
    ~ExpectUnknown();

private:
    std::vector<std::string> missing;
    std::function<void(const std::string&)> before;
};

}
