// Random numbers that a seed and a count of draws, or a saved state, bring back exactly. All results are fixed: stored
// seeds rely on them.
#pragma once

#include <array>
#include <cstdint>
#include <ranges>
#include <string>
#include <utility>
#include <vector>

class RandomBase {
public:
    virtual ~RandomBase() = default;
    int32_t Seed() const { return baseSeed; }
    int32_t Counter() const { return baseCounter; }  // draws so far

    virtual std::string ToString() const;
    virtual uint32_t NextUInt32() = 0;
    virtual int32_t RangeInt(int32_t min, int32_t max);  // max is excluded; without a choice nothing is drawn
    virtual bool Probability(int32_t rate);              // in percent
    virtual bool Probability(float rate);                // a fraction of a percent counts as a whole one
    // The index of a weight, or their number when none was hit. maxcount is the sum of the weights.
    virtual int32_t ListLots(const std::vector<int32_t>& list, int32_t maxcount);
    template <class T>
    const T& Lots(const std::vector<T>& list, int32_t startIndex = 0) {
        return list.at(RangeInt(startIndex, static_cast<int32_t>(list.size())));
    }

protected:
    explicit RandomBase(int32_t seed) : baseSeed(seed) {}

    int32_t baseSeed;
    int32_t baseCounter = 0;

private:
    double fraction() { return NextUInt32() * 0x1p-32; }
};

class RandomXS : public RandomBase {  // xorshift, 128 bits
public:
    explicit RandomXS(int32_t seed, int32_t count = 0);

    uint32_t NextUInt32() override;
    std::array<int32_t, 4> GetState() const;
    void SetState(const std::array<int32_t, 4>& state);  // leaves seed and counter alone

private:
    uint32_t w, x, y, z;
};

// A sequence in random order, drawn anew whenever a walk over it begins.
template <std::ranges::view Source, class Random>
class Shuffled {
public:
    Shuffled(Source elements, Random generator) : source(std::move(elements)), random(generator) {}

    auto begin() {
        items.assign(std::ranges::begin(source), std::ranges::end(source));
        for (int32_t i = static_cast<int32_t>(items.size()) - 1; i > 0; --i)
            std::swap(items[i], items[random.RangeInt(0, i + 1)]);
        return items.begin();
    }
    auto end() { return items.end(); }

private:
    Source source;
    Random random;
    std::vector<std::ranges::range_value_t<Source>> items;
};

struct EnumerableExtension {
    template <std::ranges::viewable_range Source>
    static auto Shuffle(Source&& source, RandomBase& random) {
        return Shuffled<std::views::all_t<Source>, RandomBase&>(std::forward<Source>(source), random);
    }
    template <std::ranges::viewable_range Source>
    static auto Shuffle(Source&& source, int32_t seed) {
        return Shuffled<std::views::all_t<Source>, RandomXS>(std::forward<Source>(source), RandomXS(seed));
    }
};

struct Utility {
    static int32_t NewSeed();  // from the clock
};
