// Offers the squares where the pawn may stop. Search and markers have files of their own.
#pragma once

#include "game/board/moving/square_markers.h"
#include "game/board/moving/square_search.h"

class CharacterMoveDirectionHint : public SquareSearch, public SquareMarkers {
public:
    static inline Ref<CharacterMoveDirectionHint> Instance;

    // Set in the scene.
    bool allowLog = false;                // the offered ways are written to the log
    std::vector<int> forceCheckMasuList;  // when not empty, path files are made for these squares only

    std::vector<moveableMasuInfo> currentMoveableMasuList;  // what is offered
    bool skipSpawnHint = false;                             // the next selection places no markers

    void CheckNewMovableMasu(int checkMoveAmount);
    void CheckNewStopMasuAndShowDirection();  // for the steps that are left, in place of what was offered
    void ShowDirectionsByMasu();
    bool AddNewMoveableMasu(const moveableMasuInfo& masuInfo);
    void ClearMoveableMasuList() { currentMoveableMasuList.clear(); }

    const std::vector<moveableMasuInfo>& GetMoveableMasuList() const { return currentMoveableMasuList; }
    bool IsHitMoveableMaus(const Ref<Masu>& masu) const;
    Ref<Masu> OfferAt(Vector2 place) const;  // where that square or its marker is seen
    Ref<Masu> OfferInTheMiddle() const;      // of the screen, a pad's cursor; none while the markers are hidden

    // For cards that lead anywhere. There is no way to these squares.
    void SetAllMasuMoveable();
    void SetUnlockIslandMasuMoveable();

    void OnWake() override;
};
