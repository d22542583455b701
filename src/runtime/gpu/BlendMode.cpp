/*
 * Translates the names of blend modes and smoothings into their enumerations, with a fallback for
 * unknown names.
 */
#include "BlendMode.h"

#include "runtime/core/Log.h"

namespace rt::gpu {

BlendMode blendMode(std::string_view name)
{
    // The keys only refer to their texts, which works because literals live as long as the
    // program.
    static const std::map<std::string_view, BlendMode> modes {
        { "", BlendMode::automatic },
        { "auto", BlendMode::automatic },
        { "normal", BlendMode::normal },
        { "none", BlendMode::none },
        { "add", BlendMode::add },
        { "multiply", BlendMode::multiply },
        { "screen", BlendMode::screen },
        { "erase", BlendMode::erase },
    };
    const auto found = modes.find(name);
    // An empty name is in the table, so it gives `automatic` without a log line.
    if (found != modes.end())
        return found->second;
    logLine("unknown blend mode on the GPU stage: " + std::string(name));
    return BlendMode::automatic;
}

Smoothing smoothing(std::string_view name)
{
    if (name == "none")
        return Smoothing::none;
    return name == "bilinear" ? Smoothing::bilinear : Smoothing::trilinear;
}

}
