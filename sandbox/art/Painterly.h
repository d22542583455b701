#pragma once

namespace rt {
class Picture;
}

namespace sandbox {

/** Turns smooth colours into touches of a brush of this size, and keeps edges sharp. */
void paintOver(rt::Picture& picture, int reach);

}
