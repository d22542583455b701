/*
 * Keeps named secrets as JSON in one file, encrypted with a key from a second file. Each public
 * call locks the folder, opens the whole store and then answers from it or writes it anew. An
 * unreadable store refuses changes, while a damaged one is set aside and goes on as an empty store
 * that gets a new key when something is saved.
 */
#include "Credentials.h"

#include "FolderLock.h"
#include "runtime/data/Json.h"

#include <openssl/evp.h>
#include <openssl/rand.h>

namespace rt::Credentials {

namespace {

constexpr auto folder = Files::Folder::storage;
constexpr const char* keyFile = "credentials.key"; // like all the player's files, readable by its owner only
constexpr const char* secretsFile = "credentials";
constexpr std::size_t keySize = 32, onceSize = 12, sealSize = 16; // bytes of AES-256-GCM

unsigned char* bytes(std::string& text) { return reinterpret_cast<unsigned char*>(text.data()); }

std::string randomBytes(std::size_t size)
{
    std::string random(size, '\0');
    // Going on after a failure could leave a key of zeros.
    if (RAND_bytes(bytes(random), static_cast<int>(size)) != 1)
        throw Error("no randomness for keys");
    return random;
}

/** An empty text when the file is missing, no value when it can't be read. */
std::optional<std::string> contentOf(const char* file)
{
    return Files::isMissing(folder, file) ? "" : Files::read(folder, file);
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
        // Works in place, as GCM keeps the length of the text and adds no padding.
        EVP_CipherUpdate(context, bytes(text), &size, bytes(text), static_cast<int>(text.size()));
    }
    // When decrypting, the seal must be set before `finish`, which compares it.
    void setSeal(std::string seal) { EVP_CIPHER_CTX_ctrl(context, EVP_CTRL_GCM_SET_TAG, sealSize, bytes(seal)); }
    std::string seal()
    {
        std::string seal(sealSize, '\0');
        EVP_CIPHER_CTX_ctrl(context, EVP_CTRL_GCM_GET_TAG, sealSize, bytes(seal));
        return seal;
    }
    /** False when the text fails authentication. */
    bool finish()
    {
        int size = 0;
        // GCM has no last block to write; the call just wants a buffer.
        unsigned char nothing[sealSize];
        return EVP_CipherFinal_ex(context, nothing, &size) == 1;
    }

private:
    EVP_CIPHER_CTX* context = EVP_CIPHER_CTX_new();
};

struct Store {
    State state;
    std::string key = {}; // empty until the first secret is saved
    Value secrets = record();
};

/** Absent when the file was not sealed with that key, or has been changed. */
Value unseal(const std::string& file, const std::string& key)
{
    // The cipher reads 32 bytes of key whatever the string holds, so the size is checked first. A
    // file of 28 bytes or fewer has no text after its once and seal.
    if (key.size() != keySize || file.size() <= onceSize + sealSize)
        return {};
    auto text = file.substr(onceSize + sealSize);
    Cipher cipher(key, file.substr(0, onceSize), false);
    cipher.setSeal(file.substr(onceSize, sealSize));
    cipher.turn(text);
    // The text is parsed only after the seal has proved right.
    return cipher.finish() ? readJson(text) : Value();
}

/** The store is two files and is always written whole, so `lock` is kept until it has been used. */
Store open(const FolderLock& lock)
{
    const auto key = contentOf(keyFile), file = contentOf(secretsFile);
    // A failed lock or read says nothing about the content, so the files stay where they are.
    if (!lock || !key || !file)
        return { State::unreadable };
    // A key without secrets can remain when only the first of the two writes succeeded; it is used
    // again.
    if (Files::isMissing(folder, secretsFile))
        return { State::sound, key->size() == keySize ? *key : "" };
    if (const auto secrets = unseal(*file, *key); secrets.isRecord())
        return { State::sound, *key, secrets };
    const bool isKept = Files::setAside(folder, secretsFile) && Files::setAside(folder, keyFile);
    // If either file can't be set aside, the store counts as unreadable, so that no save
    // overwrites it.
    return { isKept ? State::damaged : State::unreadable };
}

bool write(const Store& store)
{
    const auto key = store.key.empty() ? randomBytes(keySize) : store.key;
    // The key goes first, since secrets written without it could never be opened.
    if (store.key.empty() && !Files::write(folder, keyFile, key))
        return false;
    // GCM must not use the same once twice with one key, so every write draws a new one.
    const auto once = randomBytes(onceSize);
    auto text = writeJson(store.secrets);
    Cipher cipher(key, once, true);
    cipher.turn(text);
    // The seal exists only after `finish`. The file is once, seal and text: 100 bytes of JSON make
    // 128.
    return cipher.finish() && Files::write(folder, secretsFile, once + cipher.seal() + text);
}

bool set(const Store& store, std::string_view name, std::string_view secret)
{
    if (store.state == State::unreadable)
        return false;
    const auto& secrets = store.secrets;
    if (secrets[name] == secret)
        return true;
    if (secret.empty())
        secrets.erase(name);
    else
        secrets.set(name, secret);
    return write(store);
}

}

State check()
{
    const FolderLock lock(folder);
    return open(lock).state;
}

std::optional<std::string> find(std::string_view name)
{
    const FolderLock lock(folder);
    const auto store = open(lock);
    return store.state == State::unreadable ? std::nullopt : std::optional(store.secrets[name].toText());
}

std::optional<std::string> findOrSave(std::string_view name, std::string_view first)
{
    const FolderLock lock(folder);
    const auto store = open(lock);
    // An unreadable store has no secrets here either, but then `set` refuses and the result is no
    // value. The lock spans both steps, so two callers can't each save their own first secret.
    if (const auto saved = store.secrets[name].toText(); !saved.empty())
        return saved;
    return set(store, name, first) ? std::optional(std::string(first)) : std::nullopt;
}

bool save(std::string_view name, std::string_view secret)
{
    const FolderLock lock(folder);
    return set(open(lock), name, secret);
}

}
