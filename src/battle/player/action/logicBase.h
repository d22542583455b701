#pragma once

#include "game.h"
#include "runtime/data/Value.h"

namespace game {

/** A name with arguments in square brackets, such as "actTypeData[count]". */
struct DataReference {
    std::string dataName;
    std::vector<std::string> arguments = {};
};

/** Evaluates the small formulas in a fighter's data. Operators of one level group from the left; blanks don't count. */
class logicBase {
public:
    struct Sign {
        std::string_view text;
        int level; // a higher one binds tighter
    };

    virtual ~logicBase() = default;

    /** As a number; null is 0, and what is none is not-a-number. */
    static double real(const Value& value);
    static DataReference getParam(std::string_view text);
    static bool compareData(const Value& left, const Value& right, std::string_view relation);

    Value getResult(std::string_view expression) const;

protected:
    virtual std::span<const Sign> signList() const = 0;
    /** What an operand is worth: a text, an earlier result, or absent where it is missing. */
    virtual Value getTermData(const Value& operand) const = 0;
    virtual Value getValue(const Value& left, std::string_view sign, const Value& right) const = 0;

private:
    /** The operator that the text begins with. */
    const Sign* getNext(std::string_view text) const;
};

/** Arithmetic. Numbers have no signs: "-3" is not a number. */
class calculateClass final : public logicBase {
public:
    double calculate(std::string_view expression) const;

private:
    std::span<const Sign> signList() const override;
    Value getTermData(const Value& operand) const override;
    Value getValue(const Value& left, std::string_view sign, const Value& right) const override;
};

/** Conditions joined by AND and OR: "compare:DATA:RELATION:REFER", "exist:DATA" and "reachTarget". */
class dataLogic final : public logicBase {
public:
    /** Knows what the conditions ask about. */
    class Owner {
    public:
        virtual ~Owner() = default;
        virtual Value getData(const DataReference& reference) const = 0;
        /** What the text names, or else the text itself. */
        virtual Value getReferData(const std::string& text) const = 0;
        virtual bool getReachTarget() const = 0;
    };

    explicit dataLogic(const Owner& owner)
        : mainPointer(owner)
    {
    }

private:
    std::span<const Sign> signList() const override;
    Value getTermData(const Value& operand) const override;
    Value getValue(const Value& left, std::string_view sign, const Value& right) const override;

    const Owner& mainPointer;
};

}
