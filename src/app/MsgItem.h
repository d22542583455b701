#pragma once

#include "game.h"
#include "runtime/data/Value.h"

namespace game {

/** What a message box may hold beside its text. */
struct MsgStyle {
    std::string title = {}; // the usual one when empty
    int gid = -1; // the adviser who speaks; -1: the one that the game comes with
    std::vector<std::string> btns = {}; // labels, from the left; one usual button when empty
    std::string callBackEvtType = {}; // the notice that brings the answer
    std::string callBackModuleName = {}; // and its module
    std::vector<std::string> options = {}; // choices below the text
    int defSlt = 0; // the one that is selected at first
    Value paramArr = {}; // comes back with the answer
    std::string htmlCallBackModuleName = {}; // a tapped link goes there
    std::string htmlCallBackEvtType = {};
    std::string userName = {}; // shown instead of the adviser's name
    std::string userHead = {}; // shown instead of the adviser's: the number of a head, or an address
    std::string msgType = "nomal";
};

/**
 * One message box. The answer is a notice with { type "MsgBoxCallBack", btnSltIndex, optionsSltIndex, param }; both
 * places are -1 when the player closed the box without a button.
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
    // Of a page of help, both set by the box:
    int queueIndex = 0;
    int queueLen = 0;
};

}
