/*
 * Holds the timelines of the tutorials and makes them available by name. Each entry gives the last
 * frame and the stops, some of them with the area to be tapped. registerTutorials() adds one
 * factory for each entry, and that factory joins the timeline to the language's texts of the same
 * name when a clip is made. The name therefore has to agree in this table, in the language data
 * and in the scene file.
 */
#include "TutorialClip.h"

#include "app/LanguageInfo.h"
#include "runtime/core/App.h"

namespace game {

namespace {

// The table is built on the first call and lives until the program ends. Both the factories and
// the clips keep references to its entries, so it must not become a temporary or be changed after
// registration.
const std::vector<Tutorial>& tutorials()
{
    // Frames rise within each list and stay below the last frame. A stop's position also selects
    // its text and scene: in "AdviserNewPlayer" the stop at frame 312 has index 10, so it uses the
    // eleventh text and the scene under "10". Inserting a stop before it makes that 11, and the
    // texts and scenes have to move along. An area may reach slightly past the 960 units of the
    // screen: one from -4 with width 966 ends at 962.
    static const std::vector<Tutorial> all {
        { "AdviserNewPlayer", 1004,
            { { 60 }, { 129 }, { 145 }, { 171 }, { 179 }, { 209 }, { 228 }, { 237 }, { 253 }, { 271 },
                { 312, Rectangle { 237, 293, 72, 72 } }, { 373 }, { 383 }, { 418 }, { 429 }, { 438 }, { 465 }, { 484 },
                { 498 }, { 513 }, { 522 }, { 553 }, { 561 }, { 616 }, { 626 }, { 656 }, { 665 }, { 669 }, { 709 },
                { 719 }, { 733 }, { 783 }, { 793 }, { 802 }, { 852 }, { 861 }, { 869 },
                { 880, Rectangle { 204, 260, 153, 117 } }, { 887, Rectangle { 424, 416, 57, 60 } },
                { 896, Rectangle { 278, 329, 153, 117 } }, { 914 }, { 925 }, { 934 }, { 943 }, { 951 }, { 959 },
                { 968, Rectangle { -4, 170, 966, 60 } }, { 976 }, { 984 }, { 992, Rectangle { -7, 227, 966, 60 } },
                { 1000, Rectangle { 824, 422, 136, 134 } } } },
        { "AdviserCapitalMenu", 175,
            { { 9 }, { 20 }, { 30, Rectangle { 66, 126, 150, 374 } }, { 41 }, { 54 }, { 62 }, { 76 },
                { 90, Rectangle { 196, 118, 150, 374 } }, { 100 }, { 109 }, { 118 }, { 129 }, { 138 }, { 155 }, { 164 },
                { 174, Rectangle { 701, 122, 150, 374 } } } },
        { "AdviserSkill", 222,
            { { 9 }, { 18, Rectangle { 8, 186, 300, 55 } }, { 27 }, { 36, Rectangle { 368, 439, 136, 92 } }, { 60 },
                { 70, Rectangle { 348, 157, 88, 55 } }, { 77 }, { 87, Rectangle { 368, 439, 136, 92 } }, { 111 },
                { 120 }, { 129, Rectangle { 562, 157, 88, 55 } }, { 138 }, { 146, Rectangle { 8, 250, 300, 55 } },
                { 154 }, { 164, Rectangle { 704, 439, 136, 92 } }, { 188 }, { 199 },
                { 213, Rectangle { 854, 199, 88, 55 } }, { 221 } } },
        { "AdviserCellarAlchemy", 123,
            { { 5 }, { 10, Rectangle { 746, 157, 136, 92 } }, { 15, Rectangle { 752, 437, 136, 92 } }, { 20 }, { 25 },
                { 36 }, { 48 }, { 55, Rectangle { 750, 157, 136, 92 } }, { 60, Rectangle { 750, 437, 136, 92 } },
                { 67 }, { 73 }, { 77 }, { 87, Rectangle { 747, 163, 136, 92 } },
                { 95, Rectangle { 750, 423, 136, 92 } }, { 102 }, { 106 }, { 118, Rectangle { -1, 96, 136, 92 } } } },
        { "AfterAttackJN", 697,
            { { 9 }, { 18 }, { 26 }, { 36, Rectangle { 260, 222, 153, 117 } }, { 44, Rectangle { 501, 303, 88, 55 } },
                { 53, Rectangle { 817, 165, 136, 92 } }, { 63, Rectangle { 759, 420, 136, 92 } }, { 75 }, { 83 },
                { 93 }, { 102, Rectangle { 345, 289, 153, 117 } }, { 111, Rectangle { 586, 325, 88, 55 } },
                { 122, Rectangle { -1, 171, 966, 60 } }, { 133, Rectangle { 102, 279, 136, 92 } },
                { 142, Rectangle { -4, 230, 966, 60 } }, { 151, Rectangle { 102, 279, 136, 92 } }, { 164 },
                { 173, Rectangle { -7, 91, 136, 92 } }, { 186, Rectangle { 263, 229, 153, 117 } }, { 195 },
                { 208, Rectangle { 725, 420, 136, 92 } }, { 225, Rectangle { 612, 413, 153, 117 } }, { 243 },
                { 252, Rectangle { -1, 164, 966, 60 } }, { 262, Rectangle { -1, 225, 966, 60 } }, { 270 },
                { 289, Rectangle { -1, 461, 966, 60 } }, { 299, Rectangle { 103, 440, 136, 92 } }, { 308 },
                { 317, Rectangle { -1, 164, 966, 60 } }, { 326, Rectangle { 821, 440, 136, 92 } }, { 335 }, { 344 },
                { 353, Rectangle { -7, 91, 136, 92 } }, { 362, Rectangle { -3, 400, 966, 60 } },
                { 371, Rectangle { 603, 400, 136, 92 } }, { 386, Rectangle { 301, 186, 136, 92 } },
                { 400, Rectangle { 813, 294, 136, 92 } }, { 419 }, { 428, Rectangle { 458, 101, 136, 92 } },
                { 442, Rectangle { 301, 186, 136, 92 } }, { 451, Rectangle { 813, 294, 136, 92 } }, { 529 }, { 538 },
                { 547, Rectangle { 3, 344, 966, 60 } }, { 572 }, { 581, Rectangle { -7, 91, 136, 92 } }, { 593 },
                { 620 }, { 634 }, { 643 }, { 652, Rectangle { 85, 239, 153, 117 } },
                { 661, Rectangle { 326, 384, 88, 55 } }, { 670, Rectangle { 260, 222, 153, 117 } },
                { 679, Rectangle { 502, 366, 88, 55 } }, { 688, Rectangle { 706, 440, 136, 92 } },
                { 696, Rectangle { 808, 440, 136, 92 } } } },
    };
    return all;
}

}

// Has to run before a tutorial is requested from the class table by name.
void registerTutorials()
{
    // The loop variable must stay a reference, since the factory captures it and runs long after
    // the loop; a copy would be gone by then. The texts are looked up inside the factory, so they
    // are those in force when the clip is made, not at registration.
    for (const auto& tutorial : tutorials())
        app().classes.add(tutorial.name,
            [&tutorial] { return make<TutorialClip>(tutorial, LanguageInfo::getInstance().info[tutorial.name]); });
}

}
