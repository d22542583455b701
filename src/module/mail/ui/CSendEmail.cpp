#include "CSendEmail.h"

#include "app/ModuleName.h"
#include "module/pending.h"

namespace game {

void CSendEmail::SetData(const std::string&, const std::string&)
{
    tellIfPending(ModuleName::mail);
    app().clock.after(1, handler(this, &CSendEmail::release));
}

void CSendEmail::release()
{
    CUi::release();
    std::exchange(callback, {})();
}

}
