#pragma once

#include "game.h"
#include "runtime/data/Value.h"

namespace game {

/** A name with arguments in square brackets, such as "actTypeData[count]". */
struct DataReference {
    std::string dataName;
    std::vector<std::string> arguments = {};
};

/** Evaluates the small formulas in a fighter's data. Operators are left-associative; white space is ignored. */
class logicBase {
public:
    struct Sign {
        std::string_view text;
        int level; // a higher one binds tighter
    };

    virtual ~logicBase() = default;

    /** Converts to a number: null gives 0, and anything not numeric gives NaN. */
    static double real(const Value& value);
    static DataReference getParam(std::string_view text);
    static bool compareData(const Value& left, const Value& right, std::string_view relation);

    Value getResult(std::string_view expression) const;

protected:
    virtual std::span<const Sign> signList() const = 0;
    /** Evaluates an operand, which is a piece of the text, an earlier result, or absent if it is missing. */
    virtual Value getTermData(const Value& operand) const = 0;
    virtual Value getValue(const Value& left, std::string_view sign, const Value& right) const = 0;

private:
    /** The operator that the text begins with. */
    const Sign* getNext(std::string_view text) const;
};

/** Arithmetic. There is no unary minus: "-3" gives NaN. */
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
    /** Supplies the data that the conditions refer to. */
    class Owner {
    public:
        virtual ~Owner() = default;
        virtual Value getData(const DataReference& reference) const = 0;
        /** The value with this name, or the text itself if there is none. */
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
