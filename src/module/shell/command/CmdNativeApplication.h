#pragma once

#include "app/CCommand.h"

namespace game {

/** Handles the app going to the background, coming back, and exiting. */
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

    Date leftAt; // when the app went to the background; no date before that
};

}
