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
    std::string time = {}; // formatted for display
    std::string pushTime = {};
    bool isNew = false;
};

/** Parses the server's records, newest first. Damaged mails and mails from blocked players are left out. */
std::vector<MailEntry> readMails(const Value& records, int newCount, const std::string& nickname);

/** A player's class by total payments, which mails to the game master state. */
struct PayTier {
    std::string name;
    std::string level;
    std::string priority;

    /** Empty for a player who has paid nothing. */
    static std::optional<PayTier> of(int payTotal);
};

struct WrittenMail {
    std::string title;
    std::string msg;
};

/** The details about the sender that are added to a mail to the game master. */
struct MailSender {
    std::string contact = {};
    int payTotal = 0;
    Value record = {}; // this and `profile` are roots of the player's data; absent until loaded
    Value profile = {};
};

WrittenMail forGameMaster(const WrittenMail& mail, const MailSender& sender);

}
