#pragma once

#include "Replies.h"

/** Helpers for the replies to the orders that a lord gives to generals. */
namespace sandbox {

/** A formula of `work` in "pubinfo", such as "w101.needLife", with these placeholders filled in. */
int evaluateWork(const World& world, const std::string& path, const std::vector<Field>& placeholders = {});
int evaluate(std::string formula, const std::vector<Field>& placeholders);

bool succeeds(World& world, int percent);
/** Returns `choice`, or refuses the request if it isn't one of `offers`. */
int offered(const Value& choice, const Value& offers);

/** Makes the client show the text on the general's row in the list. */
void tipOnRow(const Call& call, const Value& gid, const std::string& text);

/** Clamps the result to 0..100, and returns it. */
int changeLoyalty(Lord& lord, const Value& gid, int amount);
/** Makes a general who is already in the lord's tree serve that lord, in this city. */
void takeIntoService(Lord& lord, const Value& gid, const Value& cityId);

}
