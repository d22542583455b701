#pragma once

#include "WebRequest.h"

namespace game {

/** One request of the queue, with everybody who waits for its answer. */
class CNetItem final : public Object {
public:
    // Kinds, by what a success call-back gets: a text, a ByteArray, a Picture.
    static constexpr const char* TYPE_TEXT = "text";
    static constexpr const char* TYPE_BINARY = "binary";
    static constexpr const char* TYPE_PHOTO = "photo";

    static constexpr std::uint32_t STYLE_DIRECT = 1; // a picture is fetched and decoded in one step
    static constexpr std::uint32_t STYLE_HEAD = 2; // before all that wait
    static constexpr std::uint32_t STYLE_PROGRESS = 4; // means nothing to the queue
    static constexpr std::uint32_t STYLE_SINGLE = 8; // on the worker that runs nothing else, one after another
    static constexpr std::uint32_t STYLE_CACHE = 16; // the result is kept, and answers later requests at once
    static constexpr std::uint32_t STYLE_ATTACH = 32; // joins a request for the same address
    static constexpr std::uint32_t STYLE_LOADER
        = 64; // the success call-back gets the WebAnswer; never cached or joined
    static constexpr std::uint32_t STYLE_DOMAIN = 128; // the address continues that of the chosen server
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
    /** Forgets everybody, and empties the address of the caller's request. */
    void Destroy();
};

}
