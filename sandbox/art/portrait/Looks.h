#pragma once

#include "Sketch.h"

namespace sandbox::portrait {

enum class Build { lady, slim, gaunt, even, square, burly, fat };
enum class Age { young, grown, grey, old };
enum class Skin { pale, fair, tan, dark, red, sallow };
enum class Temper { calm, kind, keen, stern, proud, fierce, sly, sad, merry };
enum class Beard { shaven, stubble, thin, curled, goatee, strands, trimmed, bushy, bristling, flowing };
enum class Hat {
    // of hair and cloth
    knot,
    band,
    mane,
    bald,
    turban,
    hood,
    fur,
    brim,
    // of officials and rulers
    coronet,
    ribbed,
    ridged,
    gauze,
    scholar,
    beads,
    // of war
    plumed,
    winged,
    horned,
    spired,
    lion,
    pheasant,
    feathers,
    // of women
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
    /** From -1 to 1; always the same for this head and this number. */
    double quirk(int number) const;
};

/** An id that the cast lacks gets the plain head of id 0. */
const Looks& looksOf(int id);

}
