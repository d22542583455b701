#include "Replies.h"

namespace sandbox {

namespace {

template <class Key, class Answer> Answer findIn(const std::map<Key, Answer>& answers, const Key& key)
{
    const auto found = answers.find(key);
    return found == answers.end() ? nullptr : found->second;
}

}

Replies::Replies(std::map<int, Reply> replies, std::map<std::string, Page> pages, std::map<std::string, Form> forms)
{
    allReplies().merge(replies);
    allPages().merge(pages);
    allForms().merge(forms);
}

Reply Replies::find(int type) { return findIn(allReplies(), type); }
Page Replies::findPage(const std::string& path) { return findIn(allPages(), path); }
Form Replies::findForm(const std::string& path) { return findIn(allForms(), path); }

// Made at first use: the modules' files are set up in any order.
std::map<int, Reply>& Replies::allReplies()
{
    static std::map<int, Reply> all;
    return all;
}

std::map<std::string, Page>& Replies::allPages()
{
    static std::map<std::string, Page> all;
    return all;
}

std::map<std::string, Form>& Replies::allForms()
{
    static std::map<std::string, Form> all;
    return all;
}

}
