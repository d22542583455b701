#pragma once

#include "app/CUi.h"
#include "runtime/core/App.h"

namespace game {

/** The form in which a mail is written. Whoever opens it puts it onto the stage. */
class CSendEmail final : public CUi {
public:
    static CSendEmail& getInstance() { return single<CSendEmail>(); }

    void release() override;
    void SetData(const std::string& name, const std::string& uid);

    Handler<> callback; // called once when the form is released, and then forgotten
};

}
