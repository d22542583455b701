/*
 * Composes a piece of music from a few settings: eight phrases of eight beats, each with a melody,
 * a broken accompaniment and, depending on the piece and theme, drums and a gong. Melodies are
 * worked out as steps on a five-note scale, then pitch() turns steps into frequencies and add()
 * turns beats into seconds. The collected notes are played together at the end. Notes pile up in
 * the Composer, so each piece needs a new one.
 */
#include "Composer.h"

#include "runtime/art/Noise.h"

#include <array>
#include <cmath>

namespace sandbox {

using rt::art::chance;

namespace {

constexpr std::array scale { 0, 2, 4, 7, 9 }; // semitones
constexpr int phraseBeats = 8;
/** The order in which the four themes are played. */
constexpr std::array form { 0, 1, 0, 2, 3, 2, 0, 1 };

struct Tone {
    int step; // on the scale
    double beat;
    double length; // beats
};

class Composer {
public:
    explicit Composer(const Piece& piece)
        : piece(piece)
        , beat(60 / piece.beats)
    {
    }

    Recording compose()
    {
        for (std::size_t part = 0; part < form.size(); ++part)
            addPhrase(form[part], double(part) * phraseBeats);
        // The length is 64 beats; at 60 beats a minute, that is 64 seconds.
        return playInHall(notes, form.size() * phraseBeats * beat);
    }

private:
    double pitch(int step) const
    {
        // Rounds the octave down for negative places too, so that the index stays between 0 and 4.
        // Place -1 gives octave -1 and index 4, which is 9 semitones above the lower root; plain
        // division would give octave 0 and index -1.
        const int place = step + piece.mode, octave = place >= 0 ? place / 5 : (place - 4) / 5;
        return piece.root * std::pow(2, octave + scale[place - 5 * octave] / 12.0);
    }

    /** A melody of small steps and occasional leaps that ends on the home note. */
    std::vector<Tone> theme(int number) const
    {
        constexpr std::array lengths { 0.5, 0.5, 1.0, 1.0, 1.5, 2.0 };
        std::vector<Tone> tones;
        int step = number * 2 % 5;
        for (double at = 0; at < phraseBeats - 1.5;) {
            // Half beats number the decisions, and the distance of 50 keeps those of the themes
            // apart, as a phrase has only 16.
            const int turn = piece.seed + number * 50 + int(at * 2);
            // Relies on chance() staying below 1: 0.7 * 6 = 4.2 picks entry 4, a length of 1.5.
            const double length = lengths[std::size_t(chance(turn, 1) * lengths.size())];
            tones.push_back({ step, at, length });
            // The higher the melody is, the likelier it turns down: the limit is 0.32 at step -2,
            // 0.5 at step 0 and 0.95 at step 5. This draws it back to the middle before the clamp
            // has to stop it.
            const int way = chance(turn, 2) < 0.5 + step * 0.09 ? -1 : 1;
            step = std::clamp(step + way * (chance(turn, 3) > 0.82 ? 2 : 1), -2, 7);
            at += length;
        }
        const double end = tones.back().beat + tones.back().length;
        // The closing note fills the rest of the phrase: if the melody ends at beat 7, it lasts
        // one beat.
        tones.push_back({ number % 2 ? 0 : 2, end, phraseBeats - end });
        return tones;
    }

    void add(Instrument instrument, double atBeat, double tone, double beats, double loudness)
    {
        notes.push_back({ instrument, atBeat * beat, tone, beats * beat, loudness });
    }

    void addPhrase(int number, double start)
    {
        const bool isSung = number >= 2; // the flute plays the middle part
        for (const auto& [step, at, length] : theme(number)) {
            if (isSung)
                add(Instrument::flute, start + at, pitch(step), length * 0.96, 0.1);
            else
                add(Instrument::zither, start + at, pitch(step), length + 0.6, 0.6);
            if (!isSung && length >= 1.5) // a long note is echoed an octave higher
                add(Instrument::zither, start + at + length / 2, pitch(step + 5), 0.8, 0.22);
        }
        // Steps below the melody, one for each beat, so this needs as many entries as phraseBeats.
        constexpr std::array broken { -10, -7, -5, -3, -5, -7, -5, -3 };
        for (int i = 0; i < phraseBeats; ++i) {
            // Lowers half of the phrase by two steps: the second half in themes 0 and 2, the first
            // half in themes 1 and 3.
            const int ground = (i / 4 + number) % 2 ? -2 : 0;
            add(Instrument::zither, start + i, pitch(broken[i] + ground), 1.6, i % 4 ? 0.24 : 0.42);
            if (isSung)
                add(Instrument::zither, start + i + 0.5, pitch(broken[i] + ground + 5), 0.8, 0.15);
        }
        if (piece.withDrums)
            for (const auto& [at, loudness] : { std::pair(0.0, 0.6), { 2.5, 0.25 }, { 3.0, 0.4 }, { 4.0, 0.55 },
                     { 6.0, 0.35 }, { 7.0, 0.3 }, { 7.5, 0.3 } })
                add(Instrument::drum, start + at, 72, 0.9, loudness);
        // Marks the start of theme 2, which `form` plays twice. Gong and drum have fixed tones
        // that do not follow the root or mode of the piece.
        if (number == 2)
            add(Instrument::gong, start, 98, 6, 0.22);
    }

    const Piece piece;
    const double beat; // seconds
    std::vector<Note> notes;
};

}

Recording compose(const Piece& piece) { return Composer(piece).compose(); }

}
