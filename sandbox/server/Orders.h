#pragma once

#include "Replies.h"

/** What the replies to orders for generals share. */
namespace sandbox {

/** A formula of `work` in "pubinfo", such as "w101.needLife", with these placeholders filled in. */
int evaluateWork(const World& world, const std::string& path, const std::vector<Field>& placeholders = {});
int evaluate(std::string formula, const std::vector<Field>& placeholders);

bool succeeds(World& world, int percent);
/** Refuses a price that the game does not offer. */
int offered(const Value& choice, const Value& offers);

/** Shows on the general's row. */
void tipOnRow(const Call& call, const Value& gid, const std::string& text);

/** Within 0 and 100. Gives the new loyalty. */
int changeLoyalty(Lord& lord, const Value& gid, int amount);
/** A general of the lord's own world enters his service, in that city. */
void takeIntoService(Lord& lord, const Value& gid, const Value& cityId);

}
