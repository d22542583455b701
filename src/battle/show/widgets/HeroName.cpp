/*
 * Loads a picture, shows it on a player and fades it out through the player's delayed calls. The
 * owner is set from overWriteParam until Release, and the steps between do nothing without it.
 */
#include "HeroName.h"

#include "battle/player/BattlePlayer.h"
#include "battle/show/placing.h"

namespace game {

namespace {

constexpr int fadeFrames = 10;
constexpr int releaseFrames = 12;

}

void HeroName::overWriteParam(BattlePlayer& player, const std::string& url, Point position)
{
    Release();
    owner = &player;
    alpha = 1;
    moveTo(*this, position);
    BattlePlayer::LoadLoaderRes(url, { handler(this, &HeroName::onPicture) });
}

void HeroName::onPicture(const Value& loaded)
{
    const auto* bitmap = loaded.as<Bitmap>();
    // The owner is tested because loading may end after Release. The offsets put the picture's
    // centre on the given position.
    if (owner && bitmap && bitmap->picture)
        put(*this, make<Bitmap>(bitmap->picture), { -bitmap->picture->width / 2.0, -bitmap->picture->height / 2.0 });
}

void HeroName::show()
{
    if (owner)
        owner->add(Ref(this));
}

void HeroName::hide()
{
    if (!owner)
        return;
    // Alpha goes from 1 down to 0.1 in ten steps; the Release at frame 12 removes the rest.
    for (int frame = 0; frame < fadeFrames; ++frame)
        owner->createDelayFun(frame, handler(this, &HeroName::setAlpha, 1 - double(frame) / fadeFrames));
    owner->createDelayFun(releaseFrames, handler(this, &HeroName::Release));
}

void HeroName::Release()
{
    removeAll();
    removeFromParent();
    owner = nullptr;
}

}
