#pragma once

#include <string>
#include <vector>

namespace sandbox {

enum class Instrument { zither, flute, horn, drum, gong, block, coin, blade, breath, paperRustle };

struct Note {
    Instrument instrument;
    double start; // seconds
    double pitch; // hertz; for noise, the centre frequency
    double length; // seconds
    double loudness; // from 0 to 1
};

/** Samples from -1 to 1. Effects have one channel, music has two. */
struct Recording {
    static constexpr int rate = 44100;

    std::vector<float> left;
    std::vector<float> right = {};
};

Recording play(const std::vector<Note>& notes);
/** The same with reverb, which wraps from the end to the start so that the recording loops. */
Recording playInHall(const std::vector<Note>& notes, double length);

std::string writeWave(const Recording& recording);
std::string writeMp3(const Recording& recording);

}
