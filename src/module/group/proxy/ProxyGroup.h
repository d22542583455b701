#pragma once

#include "app/CProxy.h"

namespace game {

class GroupView;

/**
 * Sends the guild's requests, and passes each reply to the pages that it concerns. It shows no error messages of its
 * own.
 */
class ProxyGroup final : public CProxy {
public:
    /** The request's `name` is its type. `onOk` is called when the pages show the reply. */
    void upPhpHandler(const Value& request, const Handler<const Value&>& onOk = {});

private:
    void onReply(const Value& reply);
    static void showGuilds(GroupView& root, const Value& reply);
    static void showAnswer(GroupView& root, int type, const Value& reply);
};

}
