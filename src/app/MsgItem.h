#pragma once

#include "game.h"
#include "runtime/data/Value.h"

namespace game {

/** What the player chose in a message box. Both are -1 when he closed it without a button. */
struct MsgAnswer {
    int button; // from the left
    int option;
};

/** The optional parts of a message box. */
struct MsgStyle {
    std::string title = {}; // empty for the default title
    int gid = -1; // the adviser who speaks; -1 for the default one
    std::vector<std::string> btns = {}; // labels, from the left; empty for the one default button
    Handler<const MsgAnswer&> onAnswer = {}; // for an answer that only the asking object needs
    std::string callBackEvtType = {}; // the notice that is posted with the answer, for a module's command
    std::string callBackModuleName = {}; // and its module
    std::vector<std::string> options = {}; // choices below the text
    int defSlt = 0; // the one that is selected at first
    Value paramArr = {}; // returned unchanged with the answer
    std::string htmlCallBackModuleName = {}; // the module that is notified of a tapped link
    std::string htmlCallBackEvtType = {};
    std::string userName = {}; // shown instead of the adviser's name
    std::string userHead = {}; // shown instead of the adviser's: the number of a head, or an address
    std::string msgType = "nomal";
};

/**
 * One message box. As a notice, the answer is { type "MsgBoxCallBack", btnSltIndex, optionsSltIndex, param }, with the
 * indexes of a `MsgAnswer`.
 */
class MsgItem final : public Object, public MsgStyle {
public:
    static constexpr auto MSG_STATE_WAIT = "wait";
    static constexpr auto MSG_STATE_SHOW = "show";
    static constexpr auto MSG_STATE_KILL = "kill";

    static constexpr auto MSG_TYPE_NOMAL = "nomal";
    static constexpr auto MSG_TYPE_AIHELP = "aihelp"; // the adviser's help, which can be paged back to

    /** Without a text, an empty item to be filled by hand. */
    explicit MsgItem(const std::string& info = "", const MsgStyle& style = {});

    std::string info;
    std::string state;
    // For a page of help; the box sets both:
    int queueIndex = 0;
    int queueLen = 0;
};

}
