#pragma once

#include "Sketch.h"

namespace sandbox::portrait {

enum class Build { lady, slim, gaunt, even, square, burly, fat };
enum class Age { young, grown, grey, old };
enum class Skin { pale, fair, tan, dark, red, sallow };
enum class Temper { calm, kind, keen, stern, proud, fierce, sly, sad, merry };
enum class Beard { shaven, stubble, thin, curled, goatee, strands, trimmed, bushy, bristling, flowing };
enum class Hat {
    // hairstyles and cloth caps
    knot,
    band,
    mane,
    bald,
    turban,
    hood,
    fur,
    brim,
    // officials and rulers
    coronet,
    ribbed,
    ridged,
    gauze,
    scholar,
    beads,
    // helmets
    plumed,
    winged,
    horned,
    spired,
    lion,
    pheasant,
    feathers,
    // women
    bun,
    loops,
    sideBun,
    twinBuns,
    tail,
    phoenix,
    cowl
};
enum class Dress { robe, court, gown, scales, plate, cloak, pelt, bare };
enum class Mark { none, patch, scar, paint, fan, silkFan, tablet, spear, halberd, glaive, axe, bow, sword };

/** All that makes one head differ from another. */
struct Looks {
    int id;
    Build build;
    Age age;
    Skin skin;
    Temper temper;
    Beard beard;
    Hat hat;
    Color hatColor;
    Dress dress;
    Color dressColor;
    Mark mark = Mark::none;

    bool isWoman() const { return build == Build::lady; }
    Color skinColor() const;
    Color hairColor() const;
    /** Of a fur hat and of a pelt. */
    Color furColor() const;
    /** A repeatable random number from -1 to 1, for this head and this `number`. */
    double quirk(int number) const;
};

/** An unknown id gets the plain head of id 0. */
const Looks& looksOf(int id);

}
