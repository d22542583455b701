#pragma once

#include "game.h"
#include "runtime/data/Value.h"

#include <optional>

namespace game {

/** One mail of the mailbox. */
struct MailEntry {
    int id = -1;
    Value data = {}; // its content; title and msg are markup
    std::string tab = {}; // "sys", "user" or "gonggao"
    std::string time = {}; // as it is shown
    std::string pushTime = {};
    bool isNew = false;
};

/** The server's records, newest first, without those that are damaged or come from a blocked player. */
std::vector<MailEntry> readMails(const Value& records, int newCount, const std::string& nickname);

/** How much a player has paid, for the game master's eyes. */
struct PayTier {
    std::string name;
    std::string level;
    std::string priority;

    /** None for a player who has paid nothing. */
    static std::optional<PayTier> of(int payTotal);
};

struct WrittenMail {
    std::string title;
    std::string msg;
};

/** What the game master learns about the sender. */
struct MailSender {
    std::string contact = {};
    int payTotal = 0;
    Value record = {}; // the roots of his data, when they are known
    Value profile = {};
};

WrittenMail forGameMaster(const WrittenMail& mail, const MailSender& sender);

}
