#pragma once

#include "BTouch.h"

#include <deque>

namespace game {

/** Finds the node under each touch, and dispatches mouse events to it. */
class BTouchProcessor {
public:
    void enqueue(
        int id, BTouchPhase phase, double x, double y, double pressure = 1, double width = 1, double height = 1);
    /** Processes the queue, including touches that listeners add meanwhile. */
    void advanceTime(double seconds);
    void dispose();

private:
    struct Record {
        int id;
        BTouchPhase phase;
        Point at;
        double pressure, width, height;
    };

    BTouch* find(int id);
    void process(const Record& record);
    void dispatch(const BTouch& touch) const;

    double mElapsedTime = 0; // seconds
    std::vector<BTouch> mCurrentTouches;
    std::deque<Record> mQueue;
};

}
