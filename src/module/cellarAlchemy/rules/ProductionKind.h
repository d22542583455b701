#pragma once

namespace game {

/** Everything in which the cellar and the furnace differ. */
struct ProductionKind {
    /** Names in the tables of "pubinfo". */
    struct Tables {
        const char* confv1;
        const char* confv2;
        const char* maxLevel; // in `confv1`; all following names are in `confv2`
        const char* products;
        const char* materials;
        const char* materialCount;
        const char* food;
        const char* finishPrice;
        const char* batchFinishPrice;
    };
    /** Keys of the texts on the screen. */
    struct Labels {
        const char* batchMake;
        const char* nothingToMake;
        const char* building;
        const char* built;
        const char* making;
    };
    /** Keys of the texts of the message boxes. */
    struct Questions {
        const char* title;
        const char* cost;
        const char* hasNone;
        const char* buildOption;
        const char* make;
        const char* foodPlaceholder; // in the text `make`
        const char* finish;
        const char* finishFree;
    };

    const char* icon;
    const char* god; // this god's blessing makes finishing early free
    Tables tables;
    Labels labels;
    Questions questions;

    static const ProductionKind& ofTab(int tab);
};

}
