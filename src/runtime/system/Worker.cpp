/*
 * Runs a program in a child process, hands it an order on a sheet in memory, and takes the answer
 * from the same sheet. The socket pair between them carries no data, only its closing: the game
 * shuts its sending side once the order is written, and the program's end closes the other side,
 * which poll() notices. The game constructs a Worker and then calls order(); the program calls
 * awaitOrder() and then answer(). Both hold the same open file, and so share one file position.
 */
#include "Worker.h"

#include "runtime/core/App.h"
#include "runtime/core/Log.h"

#include <fcntl.h>
#include <poll.h>
#include <spawn.h>
#include <sys/mman.h>
#include <sys/socket.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <filesystem>

namespace rt {

namespace {

// The program's descriptors.
constexpr int lineThere = STDIN_FILENO;
constexpr int sheetThere = 3;

/** Nobody can change the sheet from now on, not even a program that has started another. */
bool seal(int sheet) { return ::fcntl(sheet, F_ADD_SEALS, F_SEAL_SHRINK | F_SEAL_GROW | F_SEAL_WRITE) == 0; }

std::string_view map(int descriptor)
{
    // An empty sheet gives 0 and a failed lseek() gives -1. Both end as an empty view, since
    // mmap() refuses a length of 0.
    const auto size = static_cast<std::size_t>(std::max<off_t>(::lseek(descriptor, 0, SEEK_END), 0));
    const auto* start = size > 0 ? ::mmap(nullptr, size, PROT_READ, MAP_PRIVATE, descriptor, 0) : MAP_FAILED;
    return start == MAP_FAILED ? std::string_view() : std::string_view(static_cast<const char*>(start), size);
}

bool write(int sheet, std::initializer_list<std::string_view> parts)
{
    // Emptied first, or a short answer would keep the tail of a longer order. Rewound too, as
    // map() leaves the shared position at the end.
    if (::ftruncate(sheet, 0) != 0 || ::lseek(sheet, 0, SEEK_SET) != 0)
        return false;
    for (auto part : parts) {
        while (!part.empty()) {
            const auto size = ::write(sheet, part.data(), part.size());
            if (size <= 0)
                return false;
            part.remove_prefix(size);
        }
    }
    return true;
}

}

MappedFile::MappedFile(int descriptor)
    : content(map(descriptor))
{
}

MappedFile::~MappedFile()
{
    if (!content.empty())
        ::munmap(const_cast<char*>(content.data()), content.size());
}

Worker::Worker(const std::string& program)
    : sheet(::memfd_create("order", MFD_CLOEXEC | MFD_ALLOW_SEALING))
{
    int ends[2];
    // Without a line, process stays 0, so isRunning() is false.
    if (::socketpair(AF_UNIX, SOCK_STREAM | SOCK_CLOEXEC, 0, ends) != 0)
        return;
    line = ends[0];
    std::error_code error;
    auto path = (std::filesystem::read_symlink("/proc/self/exe", error).parent_path() / program).string();
    char* arguments[] = { path.data(), nullptr };
    posix_spawn_file_actions_t actions;
    posix_spawn_file_actions_init(&actions);
    posix_spawn_file_actions_adddup2(&actions, ends[1], lineThere);
    posix_spawn_file_actions_adddup2(&actions, sheet, sheetThere);
    posix_spawn_file_actions_addclosefrom_np(&actions, sheetThere + 1);
    std::signal(SIGCHLD, SIG_DFL); // some desktops start programs that ignore it, which hides how a process has ended
    if (::posix_spawn(&process, path.c_str(), &actions, nullptr, arguments, environ) != 0) {
        process = 0;
        logLine("can't start " + path);
    }
    posix_spawn_file_actions_destroy(&actions);
    ::close(ends[1]);
}

Worker::~Worker()
{
    end();
    ::close(line);
    ::close(sheet);
}

bool Worker::end()
{
    if (process <= 0)
        return false;
    ::kill(process, SIGKILL); // it may have closed the line and still run; its status stays if it has ended
    // Stays 1, which counts as failure, if waitpid() can't tell.
    int status = 1;
    ::waitpid(std::exchange(process, 0), &status, 0);
    return status == 0;
}

bool Worker::isRunning() const
{
    pollfd end { line, POLLIN, 0 };
    // A result of 0 means that the line is still open at the other end; its closing counts as an
    // event.
    return process > 0 && ::poll(&end, 1, 0) == 0;
}

void Worker::order(std::initializer_list<std::string_view> parts)
{
    isOrdered = true;
    write(sheet, parts);
    ::shutdown(line, SHUT_WR);
    app().outside.add(*this);
}

void Worker::watch(std::vector<pollfd>& descriptors) const { descriptors.push_back({ line, POLLIN, 0 }); }

void Worker::poll()
{
    if (isRunning())
        return;
    isOrdered = false;
    app().outside.remove(*this);
    // The program has to be gone before the sheet is sealed, and sealed before it is mapped and
    // handed out.
    onDone(end() && seal(sheet) ? make<MappedFile>(sheet) : nullptr);
}

std::string Worker::awaitOrder()
{
    char letter;
    while (::read(lineThere, &letter, 1) < 0 && errno == EINTR) { }
    // Copied out of the mapping, because answer() empties the sheet that it shows.
    return std::string(make<MappedFile>(sheetThere)->content);
}

void Worker::answer(std::initializer_list<std::string_view> parts)
{
    ::_exit(write(sheetThere, parts) ? 0 : 1); // at once, as nothing is left to tidy up
}

}
