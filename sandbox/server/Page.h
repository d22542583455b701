#pragma once

#include <string>
#include <vector>

namespace sandbox {

/** A page in the colours of the game. */
inline std::string page(const std::string& title, const std::vector<std::string>& paragraphs)
{
    auto text = "<body style='margin: 20px 50px; background: #413131; color: #ffe9b0; font-size: 26px'><h2>" + title
        + "</h2>";
    for (const auto& paragraph : paragraphs)
        text += "<p>" + paragraph + "</p>";
    return text + "</body>";
}

}
