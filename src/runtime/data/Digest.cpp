/*
 * Feeds both pieces of text into one OpenSSL digest context, which hashes them as if joined,
 * without building the joined string.
 */
#include "Digest.h"

#include <openssl/evp.h>

#include <memory>

namespace rt {

std::string md5(std::string_view text, std::string_view suffix)
{
    const std::unique_ptr<EVP_MD_CTX, decltype(&EVP_MD_CTX_free)> context(EVP_MD_CTX_new(), EVP_MD_CTX_free);
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned size = 0;
    EVP_DigestInit(context.get(), EVP_md5());
    EVP_DigestUpdate(context.get(), text.data(), text.size());
    EVP_DigestUpdate(context.get(), suffix.data(), suffix.size());
    EVP_DigestFinal(context.get(), digest, &size);
    std::string digits;
    // The high half of each byte comes first, so 0x0A gives "0a" with its leading zero.
    for (unsigned i = 0; i < size; ++i)
        digits += { "0123456789abcdef"[digest[i] >> 4], "0123456789abcdef"[digest[i] & 15] };
    return digits;
}

}
