#include "Credentials.h"

#include "Files.h"
#include "runtime/core/Log.h"
#include "runtime/data/Json.h"

#include <openssl/evp.h>
#include <openssl/rand.h>

namespace rt::Credentials {

namespace {

constexpr auto folder = Files::Folder::storage;
constexpr const char* keyFile = "credentials.key"; // as every file of the player, for no one else to read
constexpr const char* secretsFile = "credentials";
constexpr std::size_t keySize = 32, onceSize = 12, sealSize = 16; // bytes of AES-256-GCM

unsigned char* bytes(std::string& text) { return reinterpret_cast<unsigned char*>(text.data()); }

std::string randomBytes(std::size_t size)
{
    std::string random(size, '\0');
    if (RAND_bytes(bytes(random), static_cast<int>(size)) != 1)
        throw Error("no randomness for keys");
    return random;
}

/** Made at first use. Empty when it stands there but can't be read, so that nothing is encrypted anew. */
std::string ownKey()
{
    const auto known = Files::exists(folder, keyFile) ? Files::read(folder, keyFile) : "";
    if (!known || known->size() == keySize)
        return known.value_or("");
    const auto key = randomBytes(keySize);
    return Files::write(folder, keyFile, key) ? key : "";
}

class Cipher {
public:
    Cipher(std::string key, std::string once, bool encrypts)
    {
        EVP_CipherInit_ex(context, EVP_aes_256_gcm(), nullptr, bytes(key), bytes(once), encrypts);
    }
    ~Cipher() { EVP_CIPHER_CTX_free(context); }
    Cipher(const Cipher&) = delete;

    void turn(std::string& text)
    {
        int size = 0;
        EVP_CipherUpdate(context, bytes(text), &size, bytes(text), static_cast<int>(text.size()));
    }
    void setSeal(std::string seal) { EVP_CIPHER_CTX_ctrl(context, EVP_CTRL_GCM_SET_TAG, sealSize, bytes(seal)); }
    std::string seal()
    {
        std::string seal(sealSize, '\0');
        EVP_CIPHER_CTX_ctrl(context, EVP_CTRL_GCM_GET_TAG, sealSize, bytes(seal));
        return seal;
    }
    /** False when the text is not what was sealed. */
    bool finish()
    {
        int size = 0;
        unsigned char nothing[sealSize];
        return EVP_CipherFinal_ex(context, nothing, &size) == 1;
    }

private:
    EVP_CIPHER_CTX* context = EVP_CIPHER_CTX_new();
};

Value readSecrets()
{
    if (!Files::exists(folder, secretsFile))
        return record();
    const auto key = ownKey();
    const auto file = Files::read(folder, secretsFile).value_or("");
    if (!key.empty() && file.size() > onceSize + sealSize) {
        auto text = file.substr(onceSize + sealSize);
        Cipher cipher(key, file.substr(0, onceSize), false);
        cipher.setSeal(file.substr(onceSize, sealSize));
        cipher.turn(text);
        if (cipher.finish())
            return readJson(text);
    }
    logLine("the saved secrets can't be opened");
    return record();
}

bool writeSecrets(const Value& secrets)
{
    const auto key = ownKey();
    if (key.empty())
        return false;
    const auto once = randomBytes(onceSize);
    auto text = writeJson(secrets);
    Cipher cipher(key, once, true);
    cipher.turn(text);
    return cipher.finish() && Files::write(folder, secretsFile, once + cipher.seal() + text);
}

}

std::string read(std::string_view name) { return readSecrets()[name].toText(); }

bool save(std::string_view name, std::string_view secret)
{
    const auto secrets = readSecrets();
    if (secrets[name] == secret)
        return true;
    if (secret.empty())
        secrets.erase(name);
    else
        secrets.set(name, secret);
    return writeSecrets(secrets);
}

}
