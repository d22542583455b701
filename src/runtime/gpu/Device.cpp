/*
 * Draws lists of textured quads with OpenGL ES 2, into the window or into a texture. `draw` first
 * has `prepare` bring the textures of the list to the GPU, then uploads all vertices at once and
 * goes through the calls: `use` sets program, textures and blending, `drawQuads` draws the
 * triangles. Pixels send themselves when asked, and `receive` fills their texture either from
 * image data or by a nested drawing. The methods share the state of the GL context, so the buffers
 * bound in the constructor must stay bound, and texture unit 0 active.
 */
#include "Device.h"

#include "runtime/core/Log.h"
#include "runtime/display/Picture.h"

#include <GLES2/gl2.h>
#include <SDL.h>
#include <cstddef>
#include <cstring>

namespace rt::gpu {

namespace {

// Their 65536 corners have the numbers 0 to 65535.
constexpr std::size_t quadsAtOnce = 16384; // as far as indices of 16 bits reach

// The values are also the attribute locations in both programs.
enum Attribute : unsigned { position, place, tint };

constexpr auto vertexCode = R"(
attribute vec2 position;
attribute vec2 place;
attribute vec4 tint;
uniform vec4 view;
varying vec2 at;
varying vec4 color;
void main()
{
    gl_Position = vec4(position * view.xy + view.zw, 0.0, 1.0);
    at = place;
    color = tint;
}
)";

// Tint and mask are applied before the colour matrix, and only the red channel of the mask counts.
// Clear pixels skip the matrix, as their colours can't be divided by an alpha of 0.
constexpr auto pixelCode = R"(
#ifdef GL_FRAGMENT_PRECISION_HIGH
precision highp float;
#else
precision mediump float;
#endif
uniform sampler2D pixels;
#ifdef MASKED
uniform sampler2D mask;
#endif
uniform bool recolored;
uniform mat4 shares;
uniform vec4 offsets;
varying vec2 at;
varying vec4 color;
void main()
{
    vec4 pixel = texture2D(pixels, at) * color;
#ifdef MASKED
    pixel *= texture2D(mask, at).r;
#endif
    if (recolored && pixel.a > 0.0) {
        // The pixels are premultiplied, the matrix is meant for plain colours.
        pixel = clamp(shares * vec4(pixel.rgb / pixel.a, pixel.a) + offsets, 0.0, 1.0);
        pixel.rgb *= pixel.a;
    }
    gl_FragColor = pixel;
}
)";

unsigned compiled(GLenum kind, const std::string& code)
{
    const auto shader = glCreateShader(kind);
    const auto* text = code.c_str();
    glShaderSource(shader, 1, &text, nullptr);
    glCompileShader(shader);
    GLint isGood = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &isGood);
    if (isGood)
        return shader;
    char report[1000] {};
    glGetShaderInfoLog(shader, sizeof(report), nullptr, report);
    throw Error(std::string("the GPU refuses a shader: ") + report);
}

// 8 & 7 is 0, but 6 & 5 is 4.
bool isPowerOfTwo(int number) { return (number & (number - 1)) == 0; }

/** How source and target are weighed. All colours are premultiplied. */
struct Weights {
    GLenum source;
    GLenum target;
};

// The GPU adds source and target, each multiplied by its weight. For `screen`, 0.5 on 0.5 gives
// 0.5 + 0.5 * (1 - 0.5) = 0.75. A mode that is still `automatic` is drawn like `normal`.
Weights weights(BlendMode mode)
{
    switch (mode) {
    case BlendMode::none:
        return { GL_ONE, GL_ZERO };
    case BlendMode::add:
        return { GL_ONE, GL_ONE };
    case BlendMode::multiply:
        return { GL_DST_COLOR, GL_ONE_MINUS_SRC_ALPHA };
    case BlendMode::screen:
        return { GL_ONE, GL_ONE_MINUS_SRC_COLOR };
    case BlendMode::erase:
        return { GL_ZERO, GL_ONE_MINUS_SRC_ALPHA };
    default:
        return { GL_ONE, GL_ONE_MINUS_SRC_ALPHA };
    }
}

/** Creates a context that reports its loss, if the driver supports that. */
void* createContext(SDL_Window* window)
{
    // The attribute only affects contexts created after it, so it is set anew before the second
    // attempt.
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_RESET_NOTIFICATION, SDL_GL_CONTEXT_RESET_LOSE_CONTEXT);
    if (auto* context = SDL_GL_CreateContext(window))
        return context;
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_RESET_NOTIFICATION, SDL_GL_CONTEXT_RESET_NO_NOTIFICATION);
    return SDL_GL_CreateContext(window);
}

}

struct Device::Program {
    explicit Program(const std::string& definitions)
        : name(glCreateProgram())
    {
        glAttachShader(name, compiled(GL_VERTEX_SHADER, vertexCode));
        glAttachShader(name, compiled(GL_FRAGMENT_SHADER, definitions + pixelCode));
        // Locations take effect at linking, so they are bound before it. As both programs use the
        // same ones, switching between them needs no new vertex setup.
        glBindAttribLocation(name, position, "position");
        glBindAttribLocation(name, place, "place");
        glBindAttribLocation(name, tint, "tint");
        glLinkProgram(name);
        glUseProgram(name);
        // A uniform can only be set while its program is in use. The program without a mask has no
        // such uniform; its location is then -1, which GL ignores.
        glUniform1i(glGetUniformLocation(name, "mask"), 1);
        view = glGetUniformLocation(name, "view");
        recolored = glGetUniformLocation(name, "recolored");
        shares = glGetUniformLocation(name, "shares");
        offsets = glGetUniformLocation(name, "offsets");
    }

    unsigned name;
    int view, recolored, shares, offsets;
};

/** The window, or a texture while it lives. */
struct Device::Target {
    // Maps pixels to GL's range of -1 to 1 and turns the y axis over: at a height of 600, y = 0
    // becomes 1, the top, and y = 600 becomes -1.
    Target(int width, int height)
        : width(width)
        , height(height)
        , view { 2.f / width, -2.f / height, -1, 1 }
    {
    }
    Target(unsigned texture, int width, int height)
        : width(width)
        , height(height)
        , view { 2.f / width, 2.f / height, -1, -1 } // a texture's first row is its top
    {
        glGenFramebuffers(1, &frame);
        glBindFramebuffer(GL_FRAMEBUFFER, frame);
        glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture, 0);
    }
    // A copy would delete the same framebuffer twice.
    Target(const Target&) = delete;
    // The texture itself stays. For the window the name is 0, which GL ignores here.
    ~Target() { glDeleteFramebuffers(1, &frame); }

    unsigned frame = 0;
    int width, height;
    float view[4];
};

Device::Device(SDL_Window* window)
    : window(window)
    , context(createContext(window), SDL_GL_DeleteContext)
{
    if (!context)
        throw Error(SDL_GetError());
    SDL_GL_SetSwapInterval(0); // a hidden window must not hold up the game
    // Null when the driver lacks the function; `isLost` then always answers false.
    lossOf = reinterpret_cast<unsigned (*)()>(SDL_GL_GetProcAddress("glGetGraphicsResetStatusEXT"));
    glGetIntegerv(GL_MAX_TEXTURE_SIZE, &greatestSize);
    halvesAnySize = SDL_GL_ExtensionSupported("GL_OES_texture_npot");
    plain = std::make_unique<Program>("");
    masked = std::make_unique<Program>("#define MASKED\n");
    // Stands in for the texture of a brush without pixels: white times the tint is the tint, so
    // plain colours need no program of their own.
    white = make<StoredPixels>(Levels { { 1, 1, { 255, 255, 255, 255 } } }, "");
    // It is in no draw list, so `draw` would not prepare it.
    prepare(*white);

    unsigned buffers[2];
    glGenBuffers(2, buffers);
    glBindBuffer(GL_ARRAY_BUFFER, buffers[0]);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers[1]);
    std::vector<std::uint16_t> corners;
    // Each quad is two triangles that share the edge between corners 1 and 2. The second quad gets
    // the indices 4, 5, 6, 6, 5, 7.
    for (std::size_t first = 0; first < quadsAtOnce * 4; first += 4)
        for (const int corner : { 0, 1, 2, 2, 1, 3 })
            corners.push_back(static_cast<std::uint16_t>(first + corner));
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, corners.size() * sizeof(corners[0]), corners.data(), GL_STATIC_DRAW);
    for (const auto attribute : { position, place, tint })
        glEnableVertexAttribArray(attribute);
    glEnable(GL_BLEND);
    glDisable(GL_DITHER);
    glPixelStorei(GL_UNPACK_ALIGNMENT, 4);
}

// Defined here because the destructor needs the complete type `Program`.
Device::~Device() = default;

bool Device::isLost() const { return lossOf && lossOf() != GL_NO_ERROR; }

void Device::draw(const DrawList& drawing)
{
    int width, height;
    // The size in pixels, which can differ from the window's size on dense screens.
    SDL_GL_GetDrawableSize(window, &width, &height);
    draw(drawing, Target(width, height));
    SDL_GL_SwapWindow(window);
}

void Device::draw(const DrawList& drawing, Picture& picture)
{
    const auto pixels = make<DrawnPixels>(drawing, picture.width, picture.height);
    prepare(*pixels);
    // Its constructor binds the framebuffer from which `glReadPixels` then reads.
    const Target target(pixels->texture, picture.width, picture.height);
    std::vector<std::uint8_t> read(std::size_t(picture.width) * picture.height * 4);
    glReadPixels(0, 0, picture.width, picture.height, GL_RGBA, GL_UNSIGNED_BYTE, read.data());
    auto* to = picture.pixels();
    // Reorders the bytes from RGBA to a number with alpha on top: opaque red, 255, 0, 0, 255,
    // becomes 0xFFFF0000.
    for (const auto* from = read.data(); from != read.data() + read.size(); from += 4)
        *to++ = std::uint32_t(from[3]) << 24 | from[0] << 16 | from[1] << 8 | from[2];
}

void Device::draw(const DrawList& drawing, const Target& target)
{
    // This has to be finished before the state below is set, because preparing a texture can draw
    // into it, which changes framebuffer, viewport and vertices.
    for (const auto& call : drawing.calls)
        for (auto* pixels : { call.brush.pixels.get(), call.brush.mask.get() })
            if (pixels)
                prepare(*pixels);
    glBindFramebuffer(GL_FRAMEBUFFER, target.frame);
    glViewport(0, 0, target.width, target.height);
    // The window starts opaque black, a texture starts clear.
    glClearColor(0, 0, 0, target.frame ? 0 : 1);
    glClear(GL_COLOR_BUFFER_BIT);
    glBufferData(GL_ARRAY_BUFFER, drawing.vertices.size() * sizeof(Vertex), drawing.vertices.data(), GL_STREAM_DRAW);
    // `end` counts vertices from the start of the whole list, so each call begins where the one
    // before ended.
    std::size_t first = 0;
    for (const auto& call : drawing.calls) {
        use(call.brush, target);
        drawQuads(first, call.end);
        first = call.end;
    }
}

void Device::drawQuads(std::size_t first, std::size_t end)
{
    while (first < end) {
        // The indices start at 0 for each batch, so the attribute pointers move on instead. 20000
        // quads have 80000 vertices: a batch of 65536, then one of 14464 that begins 65536
        // vertices into the buffer.
        const auto count = std::min(end - first, quadsAtOnce * 4);
        const auto point = [&](Attribute attribute, int size, GLenum kind, std::size_t offset) {
            // Bytes are normalised, so a tint of 255 arrives in the shader as 1.
            glVertexAttribPointer(attribute, size, kind, kind == GL_UNSIGNED_BYTE, sizeof(Vertex),
                reinterpret_cast<const void*>(first * sizeof(Vertex) + offset));
        };
        point(position, 2, GL_FLOAT, offsetof(Vertex, x));
        point(place, 2, GL_FLOAT, offsetof(Vertex, u));
        point(tint, 4, GL_UNSIGNED_BYTE, offsetof(Vertex, tint));
        glDrawElements(GL_TRIANGLES, static_cast<int>(count / 4 * 6), GL_UNSIGNED_SHORT, nullptr);
        first += count;
    }
}

void Device::use(const Brush& brush, const Target& target)
{
    const auto& program = brush.mask ? *masked : *plain;
    glUseProgram(program.name);
    glUniform4fv(program.view, 1, target.view);
    glUniform1i(program.recolored, brush.colors.has_value());
    if (brush.colors) {
        float shares[16], offsets[4];
        for (int row = 0; row < 4; ++row) {
            for (int column = 0; column < 4; ++column)
                shares[column * 4 + row] = (*brush.colors)[row * 5 + column];
            // The fifth number of a row is an offset on the scale of 0 to 255, so 51 becomes 0.2.
            offsets[row] = (*brush.colors)[row * 5 + 4] / 255;
        }
        glUniformMatrix4fv(program.shares, 1, false, shares);
        glUniform4fv(program.offsets, 1, offsets);
    }
    if (brush.mask) {
        glActiveTexture(GL_TEXTURE1);
        bind(*brush.mask, brush.smoothing);
        // Other code here binds textures without choosing a unit, so unit 0 must be active again.
        glActiveTexture(GL_TEXTURE0);
    }
    bind(brush.pixels ? *brush.pixels : *white, brush.smoothing);
    const auto [source, behind] = weights(brush.blendMode);
    glBlendFunc(source, behind);
}

void Device::bind(Pixels& pixels, Smoothing smoothing)
{
    glBindTexture(GL_TEXTURE_2D, pixels.texture);
    // Plain ES 2 has mipmaps only for sides that are powers of two. Without the extension, a
    // texture of 100 x 64 is drawn with linear filtering instead.
    const bool canBeHalved = halvesAnySize || (isPowerOfTwo(pixels.width) && isPowerOfTwo(pixels.height));
    const bool isSmooth = smoothing != Smoothing::none, usesCopies = smoothing == Smoothing::trilinear && canBeHalved;
    // The smaller copies are made at the first drawing that needs them, and again after new pixels
    // were sent.
    if (usesCopies && !pixels.hasHalvedCopies) {
        glGenerateMipmap(GL_TEXTURE_2D);
        pixels.hasHalvedCopies = true;
    }
    // These settings belong to the texture, not to the drawing, so they are set each time: the
    // next brush may want another smoothing. ES 2 demands clamped edges for sides that aren't
    // powers of two.
    const auto set = [](GLenum parameter, int value) { glTexParameteri(GL_TEXTURE_2D, parameter, value); };
    set(GL_TEXTURE_MAG_FILTER, isSmooth ? GL_LINEAR : GL_NEAREST);
    set(GL_TEXTURE_MIN_FILTER, usesCopies ? GL_LINEAR_MIPMAP_LINEAR : isSmooth ? GL_LINEAR : GL_NEAREST);
    set(GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    set(GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
}

void Device::prepare(Pixels& pixels)
{
    // Pixels that were never sent, or were sent to another device, get a new texture here and are
    // sent again.
    if (pixels.device.lock().get() != this) {
        glGenTextures(1, &pixels.texture);
        pixels.device = this;
        pixels.isSent = false;
    }
    // Marked before the sending, so a nested call for the same pixels returns at once.
    if (std::exchange(pixels.isSent, true))
        return;
    pixels.hasHalvedCopies = false;
    glBindTexture(GL_TEXTURE_2D, pixels.texture);
    if (std::max(pixels.width, pixels.height) <= greatestSize)
        return pixels.send(*this);
    // As the pixels count as sent, this isn't logged again at every drawing.
    logLine("a texture of " + std::to_string(pixels.width) + " x " + std::to_string(pixels.height)
        + " is too large for this GPU and stays clear");
    receive({ { 1, 1, { 0, 0, 0, 0 } } }, pixels);
}

void Device::receive(const Levels& levels, Pixels& pixels)
{
    int number = 0;
    // The first level is the full size, and each further one must be the next smaller mipmap. The
    // texture has to be bound already, as `prepare` does.
    for (const auto& level : levels)
        glTexImage2D(GL_TEXTURE_2D, number++, GL_RGBA, level.width, level.height, 0, GL_RGBA, GL_UNSIGNED_BYTE,
            level.pixels.data());
    pixels.hasHalvedCopies = levels.size() > 1;
}

void Device::receive(const DrawList& drawing, const Pixels& pixels)
{
    // Without data this only reserves the memory, which the texture needs before it can be drawn
    // into.
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, pixels.width, pixels.height, 0, GL_RGBA, GL_UNSIGNED_BYTE, nullptr);
    draw(drawing, Target(pixels.texture, pixels.width, pixels.height));
}

void Device::forget(const Pixels& pixels) { glDeleteTextures(1, &pixels.texture); }

}
