#pragma once

namespace rt {

/** What the mouse looks like over an object. */
enum class Cursor { arrow, hand, text };

}
