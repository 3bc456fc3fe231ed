// A board from a drawing: a letter is a square, '#' a road, 'B' a boss and 'E' an entrance. The first line is up.
#pragma once

#include <map>
#include <string>

#include "game/board/map/step_search.h"
#include "game/characters/stats/masu_type.h"

// Squares are numbered in reading order, and graph and names grow together, so names[i] is the
// letter of graph[i]. Tests may rely on these numbers.
class DrawnBoard {
public:
    BoardGraph graph;

    DrawnBoard(std::initializer_list<std::string_view> lines) {
        // Remembers where each square was drawn, because a link may point to a square that comes
        // later; linking has to wait until all are numbered.
        std::map<std::pair<int, int>, SquareIndex> places;
        int uId = 0;
        for (int row = 0; const std::string_view line : lines) {
            for (int column = 0; column < std::ssize(line); ++column) {
                // A blank takes up a column but gets no square, so "a b" gives two squares without
                // a link.
                if (line[column] == ' ') continue;
                places[{row, column}] = static_cast<SquareIndex>(graph.size());
                names += line[column];
                // A road takes an index but no uId: "a#b" has the uIds 0, -1 and 1, while b is
                // square 2.
                graph.push_back({.kind = KindOf(line[column]), .uId = line[column] == '#' ? -1 : uId++, .island = 0});
            }
            ++row;
        }
        const auto at = [&](int row, int column) {
            // Asking contains first matters: the brackets alone would add the missing place as
            // square 0.
            return places.contains({row, column}) ? places[{row, column}] : NoSquare;
        };
        for (const auto& [place, square] : places) {
            const auto [row, column] = place;
            // The order is up, down, left, right, as the first line is the upper one.
            graph[square].links = {at(row - 1, column), at(row + 1, column), at(row, column - 1), at(row, column + 1)};
        }
    }

    // Gives the first square with that letter, so a letter that a test looks up should be drawn
    // once.
    SquareIndex operator[](char name) const { return static_cast<SquareIndex>(names.find(name)); }

    // "bc de": the squares of each walk.
    std::string Spell(const std::vector<const Walk*>& walks) const {
        std::string text;
        for (const Walk* walk : walks) {
            if (!text.empty()) text += ' ';
            for (const WalkStep& step : *walk) text += names[step.square];
        }
        return text;
    }

private:
    static MasuType KindOf(char name) {
        if (name == '#') return MasuType::Road;
        return name == 'B' ? MasuType::BattleBoss_10 : name == 'E' ? MasuType::Entrance_1 : MasuType::Level_1;
    }

    std::string names;
};
