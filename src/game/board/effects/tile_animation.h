// Tiles that run through frames, and the clock that keeps those of one picture in step. No map has such tiles.
#pragma once

#include <map>

#include "engine/objects/object.h"

class Camera;
class Sprite;

// Which tiles of a map's picture move, as a map editor writes it. Nothing reads such a file.
struct MapImageData {
    struct SpriteAnimationData {
        float duration = 0;  // milliseconds
        int tileid = 0;      // the tile that is shown
    };
    struct AnimationTiled {
        std::vector<SpriteAnimationData> animation;
        int id = 0;
    };

    std::string image;
    std::vector<AnimationTiled> tiles;
};

struct SpriteAnimationInfo {
    float duration = 0;  // milliseconds
    std::shared_ptr<Sprite> tileSprite;
};

// Beside a sprite renderer. It joins the clock when the board's camera first draws it, and leaves when another does.
class TileAnimation : public Component {
public:
    std::vector<SpriteAnimationInfo> spriteAnimationInfo;
    int lastPlayIndex = 0;
    int spriteKey = 0;  // the 12 of a first sprite "tiles:12"

    void SetAnimationInfoAndPlay(std::vector<SpriteAnimationInfo> frames);
    void PlayNextSprite() { Show(lastPlayIndex + 1); }
    void UpdateSpriteByTargetPlayIndex(int index);
    void UpdateSpriteByPlayIndex() const;
    float currentDuration() const;  // seconds
    int FrameCount() const { return static_cast<int>(spriteAnimationInfo.size()); }

    void OnWake() override;

private:
    void Show(int index);  // the first for one beyond the last
    void OnDrawnBy(const Camera& camera);

    Ref<Camera> mainCamera;
    bool isAnimation = false;  // it is with the clock
};

class TileAnimationCenter : public Component {
public:
    static inline Ref<TileAnimationCenter> Instance;

    void InputTarget(const Ref<TileAnimation>& tile, bool useShareAnimationIndex);
    void RemoveTarget(const Ref<TileAnimation>& tile, bool useShareAnimationIndex);

    void OnWake() override { Instance = this; }
    void OnFrame() override;

private:
    struct Beat {
        int index;
        double lastChange;
    };
    struct OwnBeat {
        Ref<TileAnimation> tile;
        double lastChange;
    };

    std::map<int, Beat> sharedBeats;  // by the tiles' key; they stay for the next tile
    std::vector<Ref<TileAnimation>> shareIndexAnimationList;
    std::vector<OwnBeat> unShareIndexAnimationList;
};
