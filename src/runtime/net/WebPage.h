#pragma once

#include "Http.h"
#include "runtime/data/Value.h"
#include "runtime/system/Worker.h"

#include <map>
#include <optional>
#include <set>

typedef struct _cairo cairo_t;
typedef struct _cairo_surface cairo_surface_t;

namespace rt {

/** Keeps one drawing program ready, as its start takes longer than to draw a page. */
class PageDrawers final : public Object {
public:
    std::string program = "lords-and-generals-page"; // beside this one

    void prepare()
    {
        if (!spare || !spare->isRunning())
            spare = make<Worker>(program);
    }
    Ref<Worker> take()
    {
        prepare();
        return std::exchange(spare, {});
    }

private:
    Ref<Worker> spare;
};

/** A web page, drawn by a program of its own. Its pictures and styles load while it is shown. Scripts don't run. */
class WebPage final : public Object {
public:
    static constexpr const char* typeface = "长城中隶体"; // as in the rest of the game, whatever a page asks for
    static constexpr std::size_t placeOfPixels = 1 << 20; // in the program's answer, after the page's description

    WebPage(std::string address, std::string content, Point size);
    ~WebPage() override;

    const std::string address;
    Signal<> onChange; // it is drawn anew

    /** False only until its first drawing, even if that fails. */
    bool isDrawn() const { return picture || isRefused; }
    /** May exceed the view's height. */
    double height() const { return description["height"].toInt(); }
    void scrollTo(double top);
    void draw(cairo_t* context);
    /** The whole address of the link at this point of the view; empty when there is none. */
    std::string linkAt(Point own) const;
    /** The y position of the anchor of this name; an empty one leads to the top. */
    std::optional<double> placeOf(const std::string& name) const;

private:
    /** What a picture shows of the page. */
    struct Part {
        double top = 0;
        double height = 0;
        double density = 1;
    };
    struct Link {
        Rectangle box;
        Value address;
    };

    void update();
    void onDrawn(const Ref<MappedFile>& answer);
    /** False when the answer makes no sense. */
    bool read(const Ref<MappedFile>& answer);
    /** The page stays as it was before they came. */
    void dropNewFiles();
    /** Tells the player that this page can't be shown. */
    void refuse();
    /** The scroll offset that can be shown already. */
    double shownTop() const;
    std::string readableAddress() const;
    void fetchFiles();
    void fetch(const std::string& file);
    void onFile(const std::string& file);
    void onEnd(const std::string& file);
    /** For good. */
    void stopLoading();

    const std::string content;
    const Point size; // of the view
    double top = 0; // the scroll offset

    Value description; // of the page, by the program
    std::vector<Link> links; // taken from it once, as every movement of the mouse looks through them
    std::shared_ptr<cairo_surface_t> picture; // of the page around the view
    Part drawn; // in that picture
    bool isRefused = false;

    Ref<Worker> worker; // while it draws
    Part asked; // of it
    bool isOutdated = false; // something has changed since it began
    std::map<std::string, Ref<HttpTransfer>> transfers; // those that are open, by address
    std::set<std::string> askedAddresses; // of files
    bool isLoading = true;
    std::string bytes; // of all files
    Value files = record(); // the start and size of each in `bytes`, by address; replaced when one comes
    Value askedFiles; // in the running drawing
    Value drawnFiles; // in the picture
};

}
