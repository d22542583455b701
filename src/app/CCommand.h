#pragma once

#include "BasePatterns.h"
#include "Model.h"
#include "NoticeEvent.h"

namespace game {

class View;

/** Base of every command. It does what one notice of its module asks for, and keeps nothing between two of them. */
class CCommand : public BasePatterns {
public:
    CCommand();

    virtual void execute(const NoticeEvent&) { }

    /** A registered proxy; nothing when there is none of this class under the name. */
    template <class Class = CProxy> Ref<Class> GetProxy(const std::string& module, const std::string& proxy) const
    {
        return model.retrieveProxy<Class>(module + proxy);
    }

protected:
    Model& model;
    View& view;
};

}
