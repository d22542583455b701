/*
 * Turns lists of notes into sampled sound without any recorded material. `sound` makes the samples
 * of one note, by a plucked string, struck partials, a running phase or filtered noise; `play`
 * adds the notes up at their start times, fades the end and sets the level. `playInHall` takes
 * that result, folds it into a loop of fixed length and adds echoes that differ between left and
 * right.
 */
#include "Synthesizer.h"

#include "runtime/art/Noise.h"

#include <algorithm>
#include <numbers>

namespace sandbox {

using rt::art::chance;

namespace {

constexpr double rate = Recording::rate;
constexpr double circle = 2 * std::numbers::pi;

// Noise around zero: 0 to 1 from `chance` becomes -1 to 1.
double hiss(int sample, int seed) { return 2 * chance(sample, seed, 5) - 1; }

/** A band-pass filter. */
class Band {
public:
    // The cap on the step keeps the filter's feedback stable. It is reached at about 6317 Hz, and
    // higher pitches are filtered as if they were that one. More sharpness means less damping and
    // a narrower band.
    Band(double pitch, double sharpness)
        : step(std::min(0.9, circle * pitch / rate))
        , damping(1 / sharpness)
    {
    }
    // Needs the samples in order, since `low` and `middle` carry over from call to call. The new
    // `low` goes into `high`, but the old `middle`; this order is part of the filter.
    double pass(double in)
    {
        low += step * middle;
        const double high = in - low - damping * middle;
        middle += step * high;
        return middle;
    }

private:
    const double step;
    const double damping;
    double low = 0;
    double middle = 0;
};

struct Partial {
    double ratio;
    double share;
    double decay; // relative to the note's decay
};

/** Struck metal and wood: inharmonic partials, each with its own decay. */
double struck(const std::vector<Partial>& partials, double pitch, double time, double length)
{
    // A partial with decay 1 has fallen to e^-5, about 0.007, at the note's written length; one
    // with 0.7 is still at 0.03.
    double sum = 0;
    for (const auto& [ratio, share, decay] : partials)
        sum += share * std::sin(circle * pitch * ratio * time) * std::exp(-5 * decay * time / length);
    return sum;
}

/** A plucked string (Karplus-Strong): noise in a delay loop with a low-pass filter. */
std::vector<double> pluck(const Note& note, int count, int seed)
{
    const double period = rate / note.pitch - 0.5; // the low-pass filter adds half a sample of delay
    // The loop has whole samples, the period doesn't. At 440 Hz the period is 99.73, so the string
    // gets 100 samples and `part` is 0.27; reading that far towards the next sample shortens the
    // delay to 99.73.
    std::vector<double> string(static_cast<std::size_t>(std::ceil(period)));
    const double part = double(string.size()) - period;
    double soft = 0;
    for (std::size_t i = 0; i < string.size(); ++i)
        string[i] = soft = soft * 0.62 + 0.38 * hiss(int(i), seed);
    // The loss per round trip that leaves a thousandth after 2.6 times the note's length, where
    // short notes count as 1.2 seconds. A note of 1 second thus takes 3.12 seconds, and its high
    // overtones fade sooner through the low-pass filter.
    const double loss = std::pow(0.001, 1 / (note.pitch * std::max(note.length, 1.2) * 2.6));
    std::vector<double> out(count);
    double former = 0;
    for (int i = 0; i < count; ++i) {
        auto& here = string[i % string.size()];
        const double next = string[(i + 1) % string.size()], turned = here * (1 - part) + next * part;
        out[i] = here;
        // The average of two neighbouring samples is the low-pass filter. The slot is overwritten
        // only after its old value has gone to the output, and is read again one round later.
        here = loss * (turned + former) / 2;
        former = turned;
    }
    return out;
}

/** Seconds that a note goes on sounding after its written length. */
double tail(Instrument instrument)
{
    switch (instrument) {
    case Instrument::zither:
        return 2.2;
    case Instrument::flute:
    case Instrument::horn:
        return 0.15;
    default:
        return 0;
    }
}

// Makes one note at full loudness. The seed chooses its noise, and filters and phase start afresh
// with each note.
std::vector<double> sound(const Note& note, int seed)
{
    using enum Instrument;
    // A zither note of 1 second gets 3.2 seconds of samples, about 141120.
    const int count = static_cast<int>((note.length + tail(note.instrument)) * rate);
    if (note.instrument == zither)
        return pluck(note, count, seed);
    static const std::vector<Partial> gongPartials { { 1, 0.5, 0.7 }, { 1.47, 0.4, 0.9 }, { 2.09, 0.35, 1.1 },
        { 2.56, 0.25, 1.4 }, { 3.39, 0.2, 1.8 }, { 4.08, 0.14, 2.4 } };
    static const std::vector<Partial> coinPartials { { 1, 0.4, 1.2 }, { 1.51, 0.3, 1.5 }, { 2.74, 0.2, 2 },
        { 3.76, 0.1, 3 } };
    static const std::vector<Partial> bladePartials { { 1, 0.3, 1 }, { 1.83, 0.28, 1.2 }, { 2.61, 0.24, 1.5 },
        { 3.43, 0.2, 2 }, { 4.9, 0.16, 2.6 } };
    static const std::vector<Partial> blockPartials { { 1, 0.8, 1.5 }, { 2.42, 0.35, 3 }, { 4.1, 0.15, 5 } };
    Band band(note.pitch, 2.2), bright(std::min(6000.0, note.pitch * 2), 1.2);
    std::vector<double> out(count);
    double phase = 0;
    for (int i = 0; i < count; ++i) {
        const double time = i / rate, share = time / note.length;
        // Rises over the first 0.07 seconds, holds until the written length and is silent 0.14
        // seconds later, just within the tail of 0.15.
        const double swell = std::min(1.0, time / 0.07) * std::clamp((note.length + 0.14 - time) / 0.14, 0.0, 1.0);
        switch (note.instrument) {
        case flute: {
            // The phase is summed up step by step because the pitch varies; computing it from the
            // time would make it jump. The vibrato of 0.6 percent grows over the first half
            // second.
            phase += circle * note.pitch * (1 + 0.006 * std::sin(circle * 5.2 * time) * std::min(1.0, time * 2)) / rate;
            const double tone = std::sin(phase) + 0.22 * std::sin(2 * phase) + 0.1 * std::sin(3 * phase);
            out[i] = swell * (0.62 * tone + 0.12 * band.pass(hiss(i, seed)));
            break;
        }
        case horn:
            // Starts 3 percent sharp and settles quickly.
            phase += circle * note.pitch * (1 + 0.03 * std::exp(-time * 9)) / rate;
            for (int over = 1; over <= 9; ++over)
                out[i] += std::sin(over * phase) / over * std::exp(-0.22 * over) * 0.55 * swell;
            break;
        case drum:
            // The pitch drops from 2.4 times the note's own, as a struck skin does: a drum at 60
            // Hz starts at 144 Hz. The noise is the stick's hit and is gone long before the tone.
            phase += circle * note.pitch * (1 + 1.4 * std::exp(-time * 34)) / rate;
            out[i] = std::sin(phase) * std::exp(-5 * share) + 0.35 * bright.pass(hiss(i, seed)) * std::exp(-time * 70);
            break;
        case gong:
            // The gong begins at 40 percent of its strength and blooms, instead of starting with a
            // hard hit.
            out[i] = struck(gongPartials, note.pitch, time, note.length) * (1 - 0.6 * std::exp(-time * 14)) * 0.8;
            break;
        case block:
            out[i] = struck(blockPartials, note.pitch, time, note.length);
            break;
        case coin:
            out[i] = struck(coinPartials, note.pitch, time, note.length);
            break;
        case blade:
            out[i] = struck(bladePartials, note.pitch, time, note.length) * 0.7
                + 0.4 * bright.pass(hiss(i, seed)) * std::exp(-time * 40);
            break;
        case breath:
            out[i] = band.pass(hiss(i, seed)) * std::sin(std::numbers::pi * std::min(1.0, share)) * 0.9;
            break;
        case paperRustle:
            out[i] = 0.35 * hiss(i, seed) * rt::art::hills(time * 90, 0, seed)
                * std::sin(std::numbers::pi * std::min(1.0, share));
            break;
        // Already returned above.
        case zither:
            break;
        }
    }
    return out;
}

/** Normalises the recording to this peak. */
void level(Recording& recording, double loudest)
{
    // The floor avoids a division by zero, so silence stays silent. Both channels share one peak,
    // which keeps the balance between them.
    float peak = 0.0001F;
    for (const auto* channel : { &recording.left, &recording.right })
        for (const float value : *channel)
            peak = std::max(peak, std::abs(value));
    for (auto* channel : { &recording.left, &recording.right })
        for (float& value : *channel)
            value *= static_cast<float>(loudest) / peak;
}

std::vector<float> echo(const std::vector<float>& dry, std::initializer_list<int> ways)
{
    std::vector<float> wet(dry.size());
    const auto size = dry.size();
    for (const int way : ways) {
        // Each way is a delay loop of that many samples; 1557 samples are about 35 milliseconds.
        std::vector<float> loop(way);
        float soft = 0;
        for (std::size_t i = 0; i < 2 * size; ++i) { // two passes, so that the start contains the end's echo
            // Holds what was stored `way` samples ago, and must be read before it is overwritten
            // below.
            auto& here = loop[i % way];
            soft += 0.4F * (here - soft);
            if (i >= size)
                wet[i - size] += here;
            // Four fifths of the smoothed echo go round again, so repeats get weaker and duller.
            here = dry[i % size] + 0.8F * soft;
        }
    }
    return wet;
}

}

Recording play(const std::vector<Note>& notes)
{
    Recording recording;
    int seed = 1;
    for (const auto& note : notes) {
        // A new seed per note, so that equal notes don't repeat the same noise.
        const auto tone = sound(note, ++seed);
        const auto start = static_cast<std::size_t>(note.start * rate);
        // Grows with silence where needed. Notes may therefore overlap and come in any order.
        recording.left.resize(std::max(recording.left.size(), start + tone.size()));
        for (std::size_t i = 0; i < tone.size(); ++i)
            recording.left[start + i] += static_cast<float>(tone[i] * note.loudness);
    }
    constexpr std::size_t fade = 3000; // samples; a sound that is cut off clicks
    // Counts back from the end: the last sample becomes 0, and full strength is reached after
    // about 0.07 seconds. A shorter recording is faded over its whole length.
    for (std::size_t i = 0; i < std::min(fade, recording.left.size()); ++i)
        recording.left[recording.left.size() - 1 - i] *= float(i) / fade;
    level(recording, 0.8);
    return recording;
}

Recording playInHall(const std::vector<Note>& notes, double length)
{
    const auto dry = play(notes).left;
    // The length must give at least one sample, because this size is the divisor below.
    std::vector<float> round(static_cast<std::size_t>(length * rate));
    // What sounds past the end is added to the start: in a loop of 60 seconds, second 61 lands on
    // second 1.
    for (std::size_t i = 0; i < dry.size(); ++i)
        round[i % round.size()] += dry[i];
    Recording recording { round, round };
    // The delays have different lengths, so their echoes seldom coincide, and those of left and
    // right differ, which makes the hall sound wide.
    const auto left = echo(round, { 1557, 1693, 2011, 2347 }), right = echo(round, { 1601, 1759, 1949, 2423 });
    for (std::size_t i = 0; i < round.size(); ++i) {
        recording.left[i] += 0.09F * left[i];
        recording.right[i] += 0.09F * right[i];
    }
    // Folding and echoes have changed the peak that `play` had set.
    level(recording, 0.85);
    return recording;
}

}
