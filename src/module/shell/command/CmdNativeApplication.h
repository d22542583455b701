#pragma once

#include "app/CCommand.h"

namespace game {

/** Lets the running game go to the background, come back, and end. */
class CmdNativeApplication final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;

private:
    void exit();
    void deactivate();
    void activate();
    void leave(const std::string& state);
    void tell(const char* order) const;
    void fetchAnew();

    Date leftAt; // when the player left; none until then
};

}
