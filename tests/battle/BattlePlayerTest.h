/*
 * Sets up a battle player on a real engine and stage, so that tests can play rounds frame by
 * frame. The fixture gives the player a Director, which answers its questions about paths, places
 * and angles and gathers its events as words. play() hands over the rounds, steps the app and
 * stops once Director::onRound has seen the event that closes them all. Tests then read the
 * gathered words through heard(), which also empties them.
 */
#pragma once

#include "battle/player/BattlePlayer.h"
#include "battle/player/view/FighterList.h"
#include "runtime/art/Art.h"
#include "stage/BPSingletonClass.h"

#include <gtest/gtest.h>

namespace game {

/**
 * Owns a battle player as a duel does, and records its callbacks. Fighters whose tag begins with L stand on the left.
 */
class Director final : public Object, public BattleOwner {
public:
    std::string getResURL(const std::string& name) override
    {
        return name.starts_with("scene") ? getSceneRoot(name) + "scene.dat" : getFighterRoot(name) + "fighter.kmf";
    }
    std::string getSceneRoot(const std::string& name) override { return "res/battleRes/scene/1024_512/" + name + '/'; }
    std::string getFighterRoot(const std::string& name) override { return "res/battleRes/child/" + name + '/'; }
    Point getFighterPos(const std::string& tag) override { return { tag[0] == 'L' ? 300.0 : 660.0, standY }; }
    int getFighterAngle(const std::string& tag) override { return tag[0] == 'L' ? 0 : 180; }
    Ref<Sound> getSoundRes(const std::string& name) override
    {
        /* Keeps the name for a later check and gives back an empty reference instead of a sound. */
        sounds.push_back(name);
        return {};
    }
    bool IsExists(const std::string&) override { return true; }

    void note(std::string word) { heard += word + ' '; }
    void run(std::function<void()> work) { work(); }
    void onScene(const Value& scene)
    {
        standY = scene["standY"].toNumber();
        note("scene");
    }
    void onRound(RoundEvent& event)
    {
        /* The flag stays true through later events until play() resets it. */
        isDone = isDone || event.type == RoundEvent::ROUND_ALL_COMPLETE;
        /* Drops the first six characters of the type, so the record holds words such as
           property_change with the round's index straight after. */
        note(event.type.substr(6) + std::to_string(event.roundIndex));
    }

    /* Stays 500 until onScene takes the value from a scene; getFighterPos gives it to both sides. */
    double standY = 500;
    bool isDone = false;
    std::string heard;
    std::vector<std::string> sounds;
};

/** A battle player on the render engine, at 20 frames per second. */
class BattlePlayerTest : public testing::Test {
protected:
    BattlePlayerTest()
    {
        registerArt();
        app.setFrameRate(20);
        const auto engine = BPSingletonClass::getInstance().basePlayer = make<BasePlayer>();
        engine->setGpuParam(app.stage, "baseline", { 960, 640 }, { 1, 1 });
        engine->BasePlayerOverWriteParam(app.stage, { 960, 640 });
        frames(2);
        app.stage->add(player);
        player->Init(*director, app.stage, 960, 640);
        for (const auto* type :
            { RoundEvent::ROUND_COMPLETE, RoundEvent::ROUND_ALL_COMPLETE, RoundEvent::ROUND_PROPERTY_CHANGE })
            player->addEventListener(type, handler(director.get(), &Director::onRound));
    }
    ~BattlePlayerTest() override { player->Release(); }

    /* At 20 frames per second a frame lasts 50 ms, so frames(5) steps the app by 250 ms. */
    void frames(int count) { app.step(count * 50); }
    std::string heard() { return std::exchange(director->heard, ""); }
    Handler<> noting(const std::string& word) { return handler(director.get(), &Director::note, word); }
    Handler<> running(std::function<void()> work) { return handler(director.get(), &Director::run, work); }
    Ref<fighterBase> fighter(const std::string& tag) { return player->fighters().getFighterByTag(tag); }

    /** Plays the rounds to their end and returns the number of frames; -1 if they don't end. */
    int play(
        const std::vector<Round>& rounds, const std::function<void()>& eachFrame = [] {})
    {
        /* Must come before playRound, since rounds that take no time complete inside that call;
           the result is then 0. */
        director->isDone = false;
        player->playRound(rounds);
        int count = 0;
        /* The limit of 2000 frames is 100 seconds and turns rounds that don't end into -1. */
        for (; !director->isDone && count < 2000; ++count) {
            frames(1);
            eachFrame();
        }
        return director->isDone ? count : -1;
    }

    /** A round in which the defender reacts to each blow and, with `dies`, dies of the last. */
    static Round exchange(const char* attacker, const char* attack, const char* defender, const char* answer, bool dies)
    {
        /* The answer refers to the attack by its place in the round, 0, and names two of its nodes
           as cues. */
        Round round { { attacker, attack, When::NOW, "", { .target = { defender } } },
            { defender, answer, When::RESPONSE, "", { .rpActIndex = "0", .node = { "hit", "hit_finish" } } } };
        /* The death waits for node hit_finish of action 1, the answer, so the first two actions
           must keep their places. */
        if (dies)
            round.push_back(
                { defender, Motion::DIE, When::RESPONSE, "", { .rpActIndex = "1.hit_finish", .node = { "end" } } });
        return round;
    }

    /* Declared first and so destroyed last, after the player and the director that were set up on
       its stage. */
    App app { 1 };
    const Ref<Director> director = make<Director>();
    const Ref<BattlePlayer> player = make<BattlePlayer>();
};

}
