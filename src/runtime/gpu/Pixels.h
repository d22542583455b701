#pragma once

#include "DrawList.h"
#include "Gtex.h"

namespace rt::gpu {

class Device;

/** The pixels of a texture, shared by all its parts. They are uploaded to the GPU when they are first drawn. */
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

    /** Uploads the pixels. Called again when the GPU has lost them. */
    virtual void send(Device& device) = 0;

    // The device that holds them.
    Weak<Device> device;
    unsigned texture = 0;
    bool isSent = false;
    bool hasHalvedCopies = false;
};

/** Pixels from memory or a file. */
class StoredPixels final : public Pixels {
public:
    explicit StoredPixels(const Picture& picture);
    /**
     * With a file, the pixels are dropped after the upload and read again at need, so that memory holds them only once.
     */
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

/** Decodes a texture or picture file, recognised by its first bytes. Empty, with a log line, when it is damaged. */
Levels readLevels(std::string_view file);

}
