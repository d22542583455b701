/*
 * Runs the servers as a child process and builds an application folder whose settings lead the
 * client to them. The constructor shares the clock first, then starts the child, which prints its
 * address as one line, and writes the settings last because they contain that address. From then
 * on the test's commands travel as JSON to the page /control, and the list of requests comes back
 * from the same page. The destructor ends the child before it puts the usual folder back and
 * deletes the temporary one.
 */
#include "Sandbox.h"

#include "TemporaryFolders.h"
#include "runtime/core/App.h"
#include "runtime/core/Error.h"
#include "runtime/data/Json.h"
#include "runtime/files/File.h"
#include "runtime/files/Files.h"
#include "services/Envelope.h"

#include <httplib.h>

#include <fcntl.h>
#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

#include <fstream>

namespace game {

namespace {

namespace fs = std::filesystem;

Value readFileAsJson(const fs::path& path) { return readJson(rt::readFile(path)); }

void write(const fs::path& path, const std::string& content) { std::ofstream(path, std::ios::binary) << content; }

/** Fills `to` with links to the entries of `from`. */
void linkAll(const fs::path& from, const fs::path& to)
{
    fs::create_directories(to);
    // The targets are absolute because a relative one would be looked up from the link's own
    // folder.
    for (const auto& entry : fs::directory_iterator(from))
        fs::create_symlink(fs::absolute(entry.path()), to / entry.path().filename());
}

void replace(const fs::path& path, const std::string& content)
{
    fs::remove(path); // don't write through the link
    write(path, content);
}

}

/** Publishes the App's time in shared memory, where the servers read it. */
class Sandbox::SharedClock final : public Object {
public:
    SharedClock()
    {
        // A new memory file is empty, and touching a mapping beyond its end would kill the
        // process, so it gets its size first.
        if (ftruncate(file, sizeof *time) != 0)
            throw Error("no memory for the sandbox's clock");
        time = static_cast<std::atomic<double>*>(mmap(nullptr, sizeof *time, PROT_WRITE, MAP_SHARED, file, 0));
        publish();
    }
    ~SharedClock() override
    {
        munmap(time, sizeof *time);
        close(file);
    }

    // The date is in milliseconds. It is atomic because another process may read it at the same
    // moment.
    void publish() { time->store(app().clock.date().time); }

    const int file = memfd_create("clock", MFD_CLOEXEC);

private:
    std::atomic<double>* time = nullptr;
};

Sandbox::Sandbox(const std::string& storage)
    : clock(make<SharedClock>())
    , usualFolder(rt::Files::place(rt::Files::Folder::application))
{
    // Between frames the servers see the date of the last frame, so `order` and `putForward`
    // publish it themselves.
    app().onFrame.add(handler(clock.get(), &SharedClock::publish));
    start(storage);
    makeSettings();
}

Sandbox::~Sandbox()
{
    // This must come before the wait: the servers run until their input ends, so waiting first
    // would never return.
    close(input);
    waitpid(process, nullptr, 0);
    rt::Files::setPlace(rt::Files::Folder::application, usualFolder);
    // This deletes the links but not the files they lead to.
    fs::remove_all(folder);
}

void Sandbox::start(const std::string& storage)
{
    int toServer[2], fromServer[2];
    // The child must not keep the writing end of its own input, or it would never see that input
    // end. The flag closes all four ends when the program starts, while the copies made by `dup2`
    // stay open.
    if (pipe2(toServer, O_CLOEXEC) != 0 || pipe2(fromServer, O_CLOEXEC) != 0)
        throw Error("no pipes to the sandbox");
    const auto program = (fs::read_symlink("/proc/self/exe").parent_path() / "servers").string();
    // Texts are built before the fork, since allocating in the child could block on a lock that
    // another thread held at that moment.
    const auto clockFile = std::to_string(clock->file);
    process = fork();
    if (process == 0) {
        dup2(toServer[0], STDIN_FILENO);
        dup2(fromServer[1], STDOUT_FILENO);
        // Lifts the close-on-exec flag in the child alone, so that the number passed as an
        // argument still names the clock there.
        fcntl(clock->file, F_SETFD, 0);
        // A null ends the argument list, so without a storage folder the program gets just
        // "--test" and the clock's number.
        execl(program.c_str(), program.c_str(), "--test", clockFile.c_str(),
            storage.empty() ? nullptr : storage.c_str(), nullptr);
        // Reached only if the program could not be started. It skips the destructors and buffers
        // copied from the parent, which then reads an empty address and throws.
        _exit(1);
    }
    // With its own copy of the child's output still open, the parent would wait forever for an
    // address if the child died early.
    close(toServer[0]);
    close(fromServer[1]);
    input = toServer[1];
    // The loop ends at the line break or when the child closes its output. Reading byte by byte
    // takes nothing beyond the line.
    for (char letter; read(fromServer[0], &letter, 1) == 1 && letter != '\n';)
        serverAddress += letter;
    close(fromServer[0]);
    if (serverAddress.empty())
        throw Error("the sandbox has not started");
}

void Sandbox::makeSettings()
{
    folder = makeTemporaryFolder("application");
    const auto res = folder / "res", cfg = res / "cfg";
    linkAll(usualFolder + "/res", res);
    // `cfg` is a link to the usual folder at this point. It gives way to a real folder of links,
    // so that single settings can be replaced without touching the usual ones.
    fs::remove(cfg);
    linkAll(usualFolder + "/res/cfg", cfg);

    const auto edition = readFileAsJson(cfg / "edition.json");
    edition.set("reportHost", serverAddress);
    edition.set("payHost", serverAddress.substr(0, serverAddress.size() - 1));
    replace(cfg / "edition.json", writeJson(edition));
    const auto settings = readFileAsJson("sandbox/operator.json");
    settings.set("realmArr", list({ serverAddress + "servers.json" }));
    replace(cfg / "baseCon.cfg",
        BaseFun::InfoEncode(
            writeJson(settings), edition["requestAlphabet"].toText(), edition["signingConstant"].toText()));
    rt::Files::setPlace(rt::Files::Folder::application, folder);
}

std::unique_ptr<httplib::Client> Sandbox::browser() const
{
    // The client takes only scheme, host and port, so the slash is cut off. Paths given to it
    // start with their own.
    auto client = std::make_unique<httplib::Client>(serverAddress.substr(0, serverAddress.size() - 1));
    client->set_read_timeout(60);
    return client;
}

// Posts one command and blocks until its result is there. For example, `set("2001", "0.gameMoney",
// 5)` sends the fields path "0.gameMoney", value 5, do "set" and name "2001".
Value Sandbox::order(const char* what, const Value& name, std::vector<Field> details)
{
    clock->publish();
    const auto order = record(std::move(details));
    order.set("do", what);
    order.set("name", name.toText());
    const auto answer = browser()->Post("/control", writeJson(order), "application/json");
    if (!answer || answer->status != 200)
        throw Error("the sandbox did not answer the command " + writeJson(order));
    return readJson(answer->body)["result"];
}

void Sandbox::set(const std::string& owner, const std::string& path, const Value& value)
{
    order("set", owner, { { "path", path }, { "value", value } });
}

Value Sandbox::get(const std::string& owner, const std::string& path)
{
    return order("get", owner, { { "path", path } });
}

Value Sandbox::ask(const std::string& uid, int type, const std::string& info)
{
    // The text is parsed first, so that it travels as a nested record and not as a quoted string.
    return order("ask", uid, { { "type", type }, { "info", readJson(info) } });
}

void Sandbox::putForward(double seconds)
{
    // 60 seconds add 60000 to the date. No frame needs to pass before the servers see it.
    app().clock.setDate({ app().clock.date().time + seconds * 1000 });
    clock->publish();
}

std::vector<Value> Sandbox::asked()
{
    const auto answer = browser()->Get("/control");
    if (!answer)
        throw Error("the sandbox did not tell what it was asked");
    return readJson(answer->body).items();
}

}
