#pragma once

#include "game.h"
#include "runtime/data/Value.h"

namespace game {

/** A request for the queue `CWeb`. Every callback gets it back. */
class WebRequest final : public Object {
public:
    explicit WebRequest(std::string url = {}, std::string method = "GET", const Value& data = {})
        : url(std::move(url))
        , method(std::move(method))
        , data(data)
    {
    }

    std::string url;
    std::string method;
    Value data; // the fields of the form: a record
};

/** A finished fetch, for callers that read the body themselves. */
class WebAnswer final : public Object {
public:
    explicit WebAnswer(const Value& data)
        : data(data)
    {
    }

    const Value data; // a text for text requests, else a ByteArray
};

}
