#pragma once

#include <string>
#include <vector>

namespace sandbox {

enum class Instrument { zither, flute, horn, drum, gong, block, coin, blade, breath, paperRustle };

struct Note {
    Instrument instrument;
    double start; // seconds
    double pitch; // hertz; for noises, their middle
    double length; // seconds
    double loudness; // from 0 to 1
};

/** Sound as numbers from -1 to 1. Effects have one channel, music has two. */
struct Recording {
    static constexpr int rate = 44100;

    std::vector<float> left;
    std::vector<float> right = {};
};

Recording play(const std::vector<Note>& notes);
/** The same in a hall, whose echo runs over from the end into the beginning, so that it can be repeated. */
Recording playInHall(const std::vector<Note>& notes, double length);

std::string writeWave(const Recording& recording);
std::string writeMp3(const Recording& recording);

}
