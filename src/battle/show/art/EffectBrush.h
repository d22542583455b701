#pragma once

#include "game.h"

#include "runtime/art/Pen.h"

namespace game {

/** Maps a time between `from` and `to` to 0 to 1, clamped. */
double progress(double time, double from, double to);
/** A fade-in and fade-out: rises quickly to 1 after `from`, and falls back to 0 at `to`. */
double swell(double time, double from, double to);

/**
 * Paints the shapes that the duel's effects are made of, in one colour. `strength` is the opacity; `age` is the
 * progress of a shape's animation, from 0 to 1.
 */
class EffectBrush {
public:
    enum class Sign { sword, shield, wing, cross, star, talisman };

    EffectBrush(art::Pen& pen, const art::Color& color)
        : pen(pen)
        , color(color)
    {
    }

    void glow(Point middle, double radius, double strength);
    void ring(Point middle, double radius, double flatness, double thickness, double strength);
    /** A turning magic circle on the ground. */
    void groundCircle(Point middle, double radius, double turn, double strength);
    void pillar(Point foot, double width, double height, double strength);
    /** A stroke that is thin at both ends. */
    void streak(Point from, Point to, double thickness, double strength);
    /** The same along an ellipse; the angles are in full turns. */
    void sweep(Point middle, Point radii, double from, double to, double thickness, double strength);
    void lightning(Point from, Point to, int seed, double strength);
    void burst(Point middle, double radius, double age);
    /** A ball of light with a tail, flying on an arc of the height `bow`. */
    void missile(Point from, Point to, double bow, double radius, double age);
    void flames(Point foot, double width, double height, double time, double strength);
    void whirlwind(Point foot, double width, double height, double time, double strength);
    /** Crystals or rocks that grow out of the ground. */
    void spikes(Point foot, double width, double height, double strength);
    void smoke(Point middle, double radius, double age);
    /** Small signs that rise through an area. */
    void rising(Sign sign, const Rectangle& area, int count, double time, double strength);
    /** Chevrons that move up for a direction of -1, and down for 1. */
    void chevrons(Point middle, int count, int direction, double time, double strength);
    void sign(Sign sign, Point middle, double size, double strength, double degrees = 0);
    /** The sign in two halves that fall apart. */
    void brokenSign(Sign sign, Point middle, double size, double age, double strength);
    void yinYang(Point middle, double radius, double degrees, double strength);

    art::Pen& pen;
    art::Color color;

private:
    /** Strokes the pen's current path as a bright core in a soft halo. */
    void shine(double thickness, double strength);
};

}
