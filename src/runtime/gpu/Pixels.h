#pragma once

#include "DrawList.h"
#include "Gtex.h"

namespace rt::gpu {

class Device;

/** What textures show, shared by all parts of one. It goes to the GPU when it is first drawn there. */
class Pixels : public Object {
public:
    Pixels(int width, int height)
        : width(width)
        , height(height)
    {
    }
    ~Pixels() override;

    const int width;
    const int height;

protected:
    friend class Device;

    /** Gives the device its pixels; it may ask again when the GPU has lost them. */
    virtual void send(Device& device) = 0;

    // Where it lies on the GPU.
    Weak<Device> device;
    unsigned texture = 0;
    bool isSent = false;
    bool hasHalvedCopies = false;
};

/** Pixels from memory or a file. */
class StoredPixels final : public Pixels {
public:
    explicit StoredPixels(const Picture& picture);
    /** What is sent can be read again from the file, so that memory holds it only once. */
    StoredPixels(Levels levels, std::string_view file);

    /** Takes over a picture of the same size. */
    void replace(const Picture& picture);

private:
    void send(Device& device) override;

    Levels levels;
    std::string file;
};

/** Pixels that the GPU draws. */
class DrawnPixels final : public Pixels {
public:
    DrawnPixels(DrawList drawing, int width, int height)
        : Pixels(width, height)
        , drawing(std::move(drawing))
    {
    }

private:
    void send(Device& device) override;

    const DrawList drawing;
};

/** Reads a texture or picture file, known by its first bytes. Empty, with a log line, when it is damaged. */
Levels readLevels(std::string_view file);

}
