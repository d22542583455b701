/*
 * Gathers log lines through a callback and the servers' output through a temporary file, which
 * take() reads on from where it last stopped.
 */
#include "Complaints.h"

#include "runtime/core/Log.h"
#include "services/Split.h"
#include "support/Sandbox.h"

#include <unistd.h>

namespace game::tour {

Complaints::Complaints()
{
    Log::setLevel(Log::Level::warn);
    Log::setFormat("%v");
    Log::copyTo([this](const std::string& line) { lines.push_back("log: " + line.substr(0, line.size() - 1)); });
}

Complaints::~Complaints()
{
    // The callback holds this object's address, so the log must drop it before the object goes.
    Log::copyTo({});
    std::fclose(serverOutput);
}

std::unique_ptr<Sandbox> Complaints::startServers()
{
    const int ownOutput = dup(STDERR_FILENO);
    const auto restore = [](const int* output) {
        dup2(*output, STDERR_FILENO);
        close(*output);
    };
    // Puts the own error output back when the function ends, even if the Sandbox constructor
    // throws.
    const std::unique_ptr<const int, decltype(restore)> untilStarted(&ownOutput);
    dup2(fileno(serverOutput), STDERR_FILENO);
    return std::make_unique<Sandbox>();
}

std::vector<std::string> Complaints::take()
{
    std::string written;
    char part[4096];
    // Unlike read, pread leaves the file position alone, which the redirected error output shares.
    for (long size; (size = pread(fileno(serverOutput), part, sizeof part, readBytes)) > 0; readBytes += size)
        written.append(part, size);
    for (const auto& line : BaseFun::split(written, '\n'))
        if (!line.empty())
            lines.push_back("server: " + line);
    return std::exchange(lines, {});
}

}
