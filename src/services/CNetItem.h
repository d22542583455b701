#pragma once

#include "WebRequest.h"

namespace game {

/** One request of the queue, with the callbacks of all who wait for its answer. */
class CNetItem final : public Object {
public:
    // The types of result that a success callback gets: a text, a ByteArray, a Picture.
    static constexpr const char* TYPE_TEXT = "text";
    static constexpr const char* TYPE_BINARY = "binary";
    static constexpr const char* TYPE_PHOTO = "photo";

    static constexpr std::uint32_t STYLE_DIRECT = 1; // a picture is fetched and decoded in one step
    static constexpr std::uint32_t STYLE_HEAD = 2; // goes to the front of the queue
    static constexpr std::uint32_t STYLE_PROGRESS = 4; // ignored by the queue
    static constexpr std::uint32_t STYLE_SINGLE = 8; // runs on the worker that is reserved for the game server
    static constexpr std::uint32_t STYLE_CACHE = 16; // the result is cached, and answers later requests at once
    static constexpr std::uint32_t STYLE_ATTACH = 32; // joins a request for the same address
    static constexpr std::uint32_t STYLE_LOADER = 64; // the success callback gets the WebAnswer; never cached or joined
    static constexpr std::uint32_t STYLE_DOMAIN = 128; // the address is relative to the chosen server's
    static constexpr std::uint32_t STYLE_ATTACHNOCLONE
        = 256; // all who joined get the same result, not their own copies

    using Success = Handler<const Value&, const Ref<WebRequest>&>;
    using Failure = Handler<const std::string&, const Ref<WebRequest>&>;
    using Progress = Handler<int, const Ref<WebRequest>&>; // in percent

    std::string url;
    Ref<WebRequest> urlRequest;
    std::vector<Success> callBack;
    std::vector<Failure> errorCallBack;
    std::vector<Progress> progressFun;
    int id = 0;
    std::string type;
    std::uint32_t style = 0;

    bool has(std::uint32_t styleBit) const { return style & styleBit; }
    /** Drops all callbacks, and empties the address of the caller's request. */
    void Destroy();
};

}
