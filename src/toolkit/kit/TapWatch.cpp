/*
 * Measures on capture how far each touch travels vertically between press and release.
 */
#include "TapWatch.h"

namespace game::kit {

TapWatch::TapWatch()
{
    app().stage->onPress.capture().add(handler(this, &TapWatch::onPress));
    app().stage->onRelease.capture().add(handler(this, &TapWatch::onRelease));
}

}
