/*
 * Checks what the art makers produce by reading it back with other code: the atlas through its
 * Gtex and XML files, the music through SDL_mixer. Portraits are compared pixel by pixel, for
 * equal and for different numbers. The music test opens the audio device before it loads anything
 * and closes it after freeing what it loaded.
 */
#include "Atlas.h"
#include "Composer.h"
#include "Output.h"
#include "Portrait.h"
#include "runtime/display/Picture.h"
#include "runtime/files/File.h"
#include "runtime/gpu/Gtex.h"
#include "support/ApplicationFolder.h"

#include <SDL_mixer.h>
#include <gtest/gtest.h>
#include <pugixml.hpp>

using namespace rt;
using namespace sandbox;

namespace {

TEST(Atlas, tellsWhereEachPictureLies)
{
    const game::ApplicationFolder files;
    Atlas atlas;
    // Red is i * 5, at most 200, so no channel runs over into the next, and the red byte tells
    // which picture lies at a place.
    for (int i = 1; i <= 40; ++i)
        atlas.add("piece/" + std::to_string(i), make<Picture>(30 + i * 5, 90 - i, true, 0xFF000000 + i * 0x050301));
    atlas.save(Output(files.path), "res/pieces");

    const auto levels = gpu::readGtex(readFile(files.path + "/res/pieces.gtex"));
    ASSERT_EQ(levels.size(), 1);
    pugi::xml_document description;
    ASSERT_TRUE(description.load_file((files.path + "/res/pieces.xml").c_str()));
    int found = 0;
    for (const auto& part : description.child("TextureAtlas").children("SubTexture")) {
        const int number = std::stoi(part.attribute("name").value() + 6);
        const int x = part.attribute("x").as_int(), y = part.attribute("y").as_int();
        const int width = part.attribute("width").as_int(), height = part.attribute("height").as_int();
        EXPECT_EQ(width, 30 + number * 5);
        EXPECT_EQ(height, 90 - number);
        for (const auto& [column, row] : { std::pair(x, y), { x + width - 1, y + height - 1 } })
            EXPECT_EQ(levels[0].pixels[(std::size_t(row) * levels[0].width + column) * 4], number * 5) << number;
        ++found;
    }
    // Without this, an empty description would pass, as the loop would check nothing.
    EXPECT_EQ(found, 40);
}

TEST(Portrait, isTheSameForTheSameGeneral)
{
    const auto first = paintPortrait(5), again = paintPortrait(5), other = paintPortrait(6);
    const auto size = portraitSize * portraitSize;
    EXPECT_TRUE(std::equal(first->pixels(), first->pixels() + size, again->pixels()));
    EXPECT_FALSE(std::equal(first->pixels(), first->pixels() + size, other->pixels()));
}

TEST(Music, isReadByThePlayer)
{
    ASSERT_EQ(Mix_OpenAudio(Recording::rate, AUDIO_S16SYS, 2, 1024), 0);
    const auto recording = play({ { Instrument::drum, 0, 90, 1, 1 }, { Instrument::flute, 0.5, 440, 1, 1 } });
    const auto wave = writeWave(recording);
    auto* effect = Mix_LoadWAV_RW(SDL_RWFromConstMem(wave.data(), int(wave.size())), 1);
    ASSERT_TRUE(effect) << Mix_GetError();
    // The device runs at the recording's rate, so the number of samples stays the same, and each
    // takes two sides of two bytes.
    EXPECT_EQ(effect->alen, recording.left.size() * 4); // both sides of the player
    Mix_FreeChunk(effect);

    const auto piece = writeMp3(compose({ 392, 240, 0, false, 1 }));
    // SDL does not copy this memory, so piece must outlive the music.
    auto* music = Mix_LoadMUS_RW(SDL_RWFromConstMem(piece.data(), int(piece.size())), 1);
    ASSERT_TRUE(music) << Mix_GetError();
    EXPECT_NEAR(Mix_MusicDuration(music), 16, 0.2);
    Mix_FreeMusic(music);
    Mix_CloseAudio();
}

}
