#pragma once

#include "Http.h"

namespace rt {

/** What goes wrong with one request to a web server. */
struct Mishap {
    double delay = 0; // milliseconds until it is sent
    std::function<void(HttpTransfer&)> spoil = {}; // changes the answer's body or status when it has come
};

/** Lets a test play a bad network, through `single<Mishaps>()`. The client itself plans none. */
struct Mishaps final : Object {
    std::function<Mishap(const HttpRequest&)> plan;
};

}
