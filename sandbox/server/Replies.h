#pragma once

#include "World.h"

#include <map>

namespace sandbox {

struct Question {
    std::string uid; // who asks
    Value info;
};

/** What the server says to requests of one type: `returndata`, `update`, `act` and what else belongs to the type. */
using Reply = Value (*)(World&, const Question&);
/** The text at an address of its own, for the fields of that address or of a form. */
using Page = std::string (*)(World&, const Value& fields);
/** The same for an address whose answer travels in the envelope. */
using Form = Value (*)(World&, const Value& fields);

/** The replies of one module. Its file in `replies/` makes one of these at namespace scope, and the server knows them.
 */
class Replies {
public:
    Replies(
        std::map<int, Reply> replies, std::map<std::string, Page> pages = {}, std::map<std::string, Form> forms = {});

    static Reply find(int type);
    static Page findPage(const std::string& path);
    static Form findForm(const std::string& path);

private:
    static std::map<int, Reply>& allReplies();
    static std::map<std::string, Page>& allPages();
    static std::map<std::string, Form>& allForms();
};

}
