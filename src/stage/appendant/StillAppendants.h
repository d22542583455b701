#pragma once

#include "Appendant.h"

namespace game {

/** A card that is drawn in front of nearly everything. */
class Appendant5 final : public Appendant {
public:
    void setCoord(const Coord& coordinate) override;

private:
    void setUp(const Value&) override;
};

/** A coloured ground tile; `setIndex` selects its picture. */
class Appendant6 final : public Appendant {
public:
    void setCoord(const Coord& coordinate) override;
    void setIndex(int index = 0) { setImageData(getPicture(std::to_string(index))); }
    /** "red", "blue", "yellow" or "pink"; any other is white. */
    void setColor(std::string_view color = "");

private:
    void setUp(const Value&) override;
};

/** A picture on the ground. */
class Appendant7 final : public Appendant {
public:
    void setCoord(const Coord& coordinate) override;

private:
    void setUp(const Value&) override { becomePicture({}, getTexture()); }
};

/** The icon over a role's head. */
class Appendant200 final : public Appendant {
public:
    /** An unknown key keeps the current picture. */
    void setActIcon(std::string_view key);

private:
    void setUp(const Value&) override;
};

/** The mission sign over a role's head: "WENHAO" is a question mark, "TANHAO" an exclamation mark. */
class Appendant300 final : public Appendant {
public:
    /** An unknown key removes the picture. */
    void setMissSign(std::string_view key);

private:
    void setUp(const Value&) override;
};

}
