#pragma once

namespace rt {
class Picture;
}

/** Light and dark without colour, to lay over a painted shape; each repeats without a seam. */
namespace rt::art {

/** Long fibres from left to right, under old lacquer. */
const Picture& woodTexture();
/** The flecks of handmade paper. */
const Picture& paperTexture();

}
