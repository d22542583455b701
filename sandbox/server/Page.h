/*
 * Builds HTML fragments as plain strings, with all styles inline. Titles, paragraphs, labels and
 * addresses are inserted as they are, so callers must pass valid markup and escape plain text
 * themselves.
 */
#pragma once

#include <string>
#include <vector>

namespace sandbox {

/** A page in the colours of the game. */
inline std::string page(const std::string& title, const std::vector<std::string>& paragraphs)
{
    auto text
        = "<body style='margin: 24px 40px; background: #413131; color: #ffe9b0; font-size: 26px'>"
          "<div style='padding: 18px 32px 8px; background: #2a1812; border: 2px solid #a87638; border-radius: 8px'>"
          "<h2 style='margin: 0; padding-bottom: 12px; border-bottom: 1px solid #a87638; text-align: center'>"
        + title + "</h2>";
    /* A paragraph may itself be markup, such as the result of `linkButton`. */
    for (const auto& paragraph : paragraphs)
        text += "<p>" + paragraph + "</p>";
    return text + "</div></body>";
}

/** A link that looks like a button. */
inline std::string linkButton(const std::string& label, const std::string& address)
{
    /* The address ends up between single quotes, so it must not contain one. */
    return "<a style='display: block; width: 240px; margin: 0 auto; padding: 10px 0; background: #98281a; color: "
           "#ffffff; "
           "border: 2px solid #ebc36b; border-radius: 10px; font-size: 32px; text-align: center; text-decoration: "
           "none' href='"
        + address + "'>" + label + "</a>";
}

}
