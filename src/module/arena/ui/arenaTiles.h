#pragma once

#include "toolkit/ValueBand.h"

namespace game {

class button;

/** Posts an order to the arena's command. It replaces any order in progress. */
void DispatchArenaEvent(const std::string& type, const Value& fields = record());

/** A portrait loaded by `UIFunction`, with an optional "despised" mark at its top right. */
class ArenaPortrait final : public Sprite {
public:
    ArenaPortrait(const Rectangle& area, int style);

    /** An empty name shows the text for "no general". */
    void show(const std::string& picture);
    void setDespise(bool isDespised);

private:
    void onLoaded(const std::string& picture, const Ref<Picture>& loaded);

    const double size;
    const int style;
    const Ref<Bitmap> head = make<Bitmap>();
    const Ref<ValueBand> nobody;
    Ref<Bitmap> mark;
    std::string wanted;
};

/** A square portrait in a frame. */
class ArenaRankHead final : public Sprite {
public:
    explicit ArenaRankHead(double size);

    /** The number is shown at the bottom right. */
    void Refresh(const std::string& picture, std::optional<int> number = {});
    void setDespise(bool isDespised) { portrait->setDespise(isDespised); }

private:
    const double size;
    const Ref<ArenaPortrait> portrait;
    const Ref<ValueBand> numberText;
};

/** The large tile of an opponent, or of one of his generals. */
class CUserhead final : public Sprite {
public:
    enum Type { opponent, general };
    static constexpr Point frameSize { 147.5, 160 };

    explicit CUserhead(Type type);

    void setRank(int rank);
    /** Sets the combat power. Only a general's tile shows it. */
    void setZhanli(const std::string& power);
    /** Takes markup. */
    void setUsername(const std::string& markup);
    void setHead(const std::string& picture) { portrait->show(picture); }
    /** Shows the portraits of a general's lieutenants, at most two. */
    void setLigen(const std::vector<std::string>& pictures);
    void setActive(bool isActive);
    void setDespise(bool isDespised) { portrait->setDespise(isDespised); }

private:
    const Type type;
    const Ref<ArenaPortrait> portrait;
    const Ref<ValueBand> rankText;
    const Ref<ValueBand> nameText;
    const Ref<ValueBand> powerText;
    const Ref<Sprite> lieutenants = make<Sprite>();
    std::string username;
};

/** A row of the rank list. */
class ArenaRank : public Sprite {
public:
    static constexpr int rowHeight = 60;

    explicit ArenaRank(const Value& entry, bool showsTrend = true);
};

/**
 * The selected row of the rank list: it adds the lord's generals and the buttons to despise, follow and inspect him.
 */
class ArenaRankDetail final : public ArenaRank {
public:
    ArenaRankDetail(const Value& entry, bool mayDespise);

private:
    void addButton(const char* order, const char* labelKey, double x, const Filters& backTint);
    void post(const char* order);

    const Value entry;
};

/** The portrait name of the general with this key in the table of generals; empty if there is none. */
std::string arenaHeadOf(const Value& key);

}
