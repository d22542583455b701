#pragma once

namespace rt {
class Picture;
}

/** Colourless textures to lay over a painted shape; each tiles without a seam. */
namespace rt::art {

/** Long fibres from left to right, under old lacquer. */
const Picture& woodTexture();
/** The flecks of handmade paper. */
const Picture& paperTexture();

}
