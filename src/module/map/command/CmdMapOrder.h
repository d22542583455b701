#pragma once

#include "app/CCommand.h"

namespace game {

/** Collects what a tapped city has earned, and ends the picking of a city. */
class CmdMapOrder final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;

private:
    void getTax(const Value& order) const;
    void back(const Value& order) const;
};

}
