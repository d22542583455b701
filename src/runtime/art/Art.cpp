/*
 * Turns art sheets, JSON files whose fields are named rows, into classes that make display
 * objects. Each row becomes one Art, which draws its frames at the first request and keeps them
 * for all later objects of that name. A frame's picture carries a FrameDrawing as its source,
 * which can draw the same row again at another scale. Drawing asks the stage for its density, so
 * the stage must exist before the first object is made, though not yet at registration.
 */
#include "Art.h"

#include "Recipes.h"
#include "runtime/core/App.h"
#include "runtime/core/Log.h"
#include "runtime/core/PropertyTable.h"
#include "runtime/data/Json.h"
#include "runtime/display/Clip.h"
#include "runtime/display/GlowFilter.h"
#include "runtime/display/Picture.h"
#include "runtime/files/File.h"
#include "runtime/files/Files.h"
#include "runtime/text/TextField.h"

#include <filesystem>
#include <list>
#include <set>

namespace rt {

namespace {

constexpr double pressedTime = 150; // milliseconds

/** Shows its second frame for a moment when it is pressed, and a text where the row has a place for one. */
class ArtButton final : public Clip {
public:
    ArtButton(const std::vector<Frame>& frames, const Value& labelRow)
        : Clip(frames)
        , labelRow(labelRow)
    {
        // The handler is added before the early return, so that buttons without a label show the
        // press too.
        onPress.add(handler(this, &ArtButton::showPressed));
        if (!labelRow)
            return;
        text->format = { .font = "隶书", .size = labelRow["size"].toNumber(), .color = 0xFFEFC8 };
        text->filters = { make<GlowFilter>(0x1A0A06, 4, 2) };
        text->mouseEnabled = false;
        add(text);
        // Comes last, as setLabel measures the text and needs its font and size to be set.
        setLabel(labelRow["text"].toText());
    }

    const std::string& label() const { return text->htmlText; }
    void setLabel(const std::string& label)
    {
        text->htmlText = label;
        const double room = labelRow["width"].toNumber(), needed = text->bounds().width;
        // A text that is too wide shrinks in both directions, and is then centred: 120 in a room
        // of 90 gives a scale of 0.75. A shorter text keeps scale 1 and isn't enlarged.
        text->scaleX = text->scaleY = needed > room ? room / needed : 1;
        text->x = labelRow["x"].toNumber() + (room - text->width()) / 2;
        text->y = labelRow["y"].toNumber() + (labelRow["height"].toNumber() - text->height()) / 2;
    }

    const PropertyTable& properties() const override
    {
        // Built once, at the first call, and shared by all buttons: the properties of a clip and
        // "label".
        static const PropertyTable table(Clip::properties(), { { "label", &ArtButton::label, &ArtButton::setLabel } });
        return table;
    }

private:
    void showPressed()
    {
        gotoAndStop(2);
        app().clock.after(pressedTime, handler<Clip>(this, &Clip::gotoAndStop, 1));
    }

    const Value labelRow;
    const Ref<TextField> text = make<TextField>();
};

/** Draws one frame at any size: edges and ornaments keep their thickness where only the board is stretched. */
class FrameDrawing final : public PictureSource {
public:
    FrameDrawing(const Value& row, double phase)
        : row(row)
        , phase(phase)
    {
    }

    Ref<Picture> draw(double scaleX, double scaleY) override
    {
        // Those for a window of another size would only take memory.
        const double now = app().stage->density();
        // Stores the new density while comparing the old one. The initial 0 differs from any real
        // density, which clears a list that is still empty.
        if (std::exchange(density, now) != now)
            recent.clear();
        const auto known = std::find_if(recent.begin(), recent.end(),
            [&](const auto& sized) { return sized.scaleX == scaleX && sized.scaleY == scaleY; });
        if (known != recent.end()) {
            // Moves the entry to the front without copying it, so the list stays ordered by last
            // use.
            recent.splice(recent.begin(), recent, known);
            return recent.front().picture;
        }
        const auto picture = drawNew(scaleX, scaleY);
        recent.push_front({ scaleX, scaleY, picture });
        int pixels = 0;
        // Runs from the latest used to the oldest and drops whatever lies beyond the limit of
        // 4,194,304 pixels. With three pictures of 1,600,000 each, the third brings the sum to
        // 4,800,000 and goes. The new picture stays even if it alone is larger than the limit.
        std::erase_if(recent, [&](const auto& sized) {
            pixels += sized.picture->width * sized.picture->height;
            return pixels > pixelsKept && sized.picture != picture;
        });
        return picture;
    }

    Ref<Picture> drawNew(double scaleX = 1, double scaleY = 1) const
    {
        const double width = row["width"].toNumber() * scaleX, height = row["height"].toNumber() * scaleY;
        // The picture has whole pixels and at least one each way, but the recipe gets the exact
        // size: 50.5 is drawn as 50.5 into 51 pixels.
        const auto picture = make<Picture>(std::max(1.0, std::ceil(width)), std::max(1.0, std::ceil(height)));
        art::Pen pen(*picture);
        art::drawRecipe(pen, { row, width, height, thickness(scaleX, scaleY), phase });
        return picture;
    }

private:
    /** The scale for edges and ornaments: that of the side that is stretched less. */
    double thickness(double scaleX, double scaleY) const
    {
        const double density = app().stage->density();
        // Logarithms make half and double count as equally far from the density. At density 1,
        // scales of 3 and 1.5 choose 1.5, and a row that "stretches" limits this to 1.
        const auto stretch = [&](double scale) { return std::abs(std::log(scale / density)); };
        const double lesser = stretch(scaleX) < stretch(scaleY) ? scaleX : scaleY;
        return row["stretches"] ? std::min(lesser, density) : lesser;
    }

    // The cache's limit, for all sizes together: several full screens of a large window.
    static constexpr int pixelsKept = 1 << 22;

    struct Sized {
        double scaleX;
        double scaleY;
        Ref<Picture> picture;
    };

    const Value row;
    const double phase;
    double density = 0; // of the stage at the last drawing
    // The latest used first; the limit in draw relies on this order.
    std::list<Sized> recent;
};

/** One entry of an art sheet. */
class Art final : public Object {
public:
    explicit Art(const Value& row)
        : row(row)
    {
    }

    Ref<Object> makeObject()
    {
        // Left until the first request, so that art which is never used costs no drawing.
        if (frames.empty())
            drawFrames();
        const auto kind = row["kind"];
        if (kind == "picture")
            return makePicture();
        const Ref<Clip> object = kind == "button" ? make<ArtButton>(frames, row["label"]) : make<Clip>(frames);
        if (const auto origin = row["origin"]) { // the pixel that is drawn at the object's position
            // Child 0 is there as soon as the clip is made. The row's children are added later and
            // so keep their own positions: an origin of 20, 35 moves only child 0, to -20, -35.
            object->childAt(0)->x = -origin[0].toNumber();
            object->childAt(0)->y = -origin[1].toNumber();
        }
        if (kind == "clip")
            object->play();
        for (const auto& child : row["children"].items())
            addChild(*object, child);
        return object;
    }

private:
    /** Returns a new picture, as callers may draw into it. */
    Ref<Picture> makePicture() const
    {
        const auto copy = frames.front().picture->clone();
        // The copy gets a drawing of its own, with its own cache, so it can still be drawn at
        // other scales.
        copy->setSource(make<FrameDrawing>(row, 0));
        return copy;
    }

    /** "frames" is either the number of steps of an animation, or a list of records that override the row's fields. */
    void drawFrames()
    {
        const auto given = row["frames"];
        if (given.isList()) {
            for (const auto& own : given.items())
                addFrame(own);
            return;
        }
        // An animation that plays once ends at phase 1: five steps are 0, 0.25, 0.5, 0.75, 1. A
        // repeating one stops short of it, at 0.8, because phase 1 would show the start twice. The
        // inner limit prevents a division by zero with a single step.
        const int steps = std::max(1, given.toInt()), whole = row["once"].toInt() ? std::max(1, steps - 1) : steps;
        // A step that lasts longer is entered several times, with the same picture.
        for (int step = 0; step < steps; ++step)
            frames.insert(frames.end(), lasts(row), { .picture = framePicture(row, double(step) / whole) });
    }

    void addFrame(const Value& own)
    {
        // A new record, so that the overrides of one frame don't reach the row or the next frame.
        const auto whole = record(row.fields());
        for (const auto& [name, value] : own.fields())
            whole.set(name, value);
        // Label, children and duration come from the frame's own record alone. The row's children
        // belong to the whole object, and makeObject adds them.
        const Clip::Frame frame { framePicture(whole, 0), own["label"].toText(), own["children"].items() };
        frames.insert(frames.end(), lasts(own), frame);
    }

    static std::size_t lasts(const Value& row) { return std::max(1, row["lasts"].toInt()); }

    static Ref<Picture> framePicture(const Value& row, double phase)
    {
        const auto drawing = make<FrameDrawing>(row, phase);
        // Drawn at scale 1 past the cache, as the frame itself keeps this picture.
        const auto picture = drawing->drawNew();
        picture->setSource(drawing);
        return picture;
    }

    /** A child is other art, placed by its properties. */
    static void addChild(Sprite& parent, const Value& row)
    {
        // Looked up only when an object is made, so a row may name art from a sheet that is
        // registered later.
        const auto child = app().classes.get<DisplayObject>(row["art"].toText());
        if (!child)
            return;
        setProperties(*child, row);
        parent.add(child);
    }

    const Value row;
    std::vector<Clip::Frame> frames;
};

// Kept beside the class table, so that isArt can tell art from other classes.
struct ArtNames final : Object {
    std::set<std::string> names;
};

}

void addArt(const std::string& name, ClassTable::Source source)
{
    single<ArtNames>().names.insert(name);
    app().classes.add(name, std::move(source));
}

bool isArt(const std::string& name) { return single<ArtNames>().names.contains(name); }

void registerArt(const std::string& folder)
{
    std::error_code error;
    const std::filesystem::directory_iterator files(folder, error);
    // After an error the iterator equals the end, and the loop below does nothing.
    if (error)
        logLine("no art in " + folder);
    // Each source holds its Art, which therefore lives as long as the class and shares its frames
    // among all objects.
    for (const auto& file : files)
        for (const auto& [name, row] : readJson(readFile(file.path())).fields())
            addArt(name.toText(), [art = make<Art>(row)] { return art->makeObject(); });
}

void registerArt() { registerArt(Files::place(Files::Folder::application) + "/res/art"); }

}
