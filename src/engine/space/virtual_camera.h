// A place from which the world could be seen. It draws nothing: a CameraBlender puts a real camera where the live one
// stands.
#pragma once

#include <optional>
#include <vector>

#include "engine/objects/object.h"

struct CameraPose {
    Vector3 position{0};
    Quaternion rotation{1, 0, 0, 0};
    float fieldOfView = 60;
};

// How a virtual camera follows its target.
struct CameraBody {
    enum class Kinds {
        Shoulder,   // the offset turns with the target
        Framing,    // the offset in the world; moves of the target within the dead zone are not followed
        HardLock,   // on the target itself
        Orbital,    // the offset turned about the target by the heading
        PathDolly,  // the offset from the point of the path that is nearest to the target
        Offset,     // the offset in the world
    };

    Kinds Kind = Kinds::Offset;
    Vector3 Offset{0};
    float Damping = 0;  // seconds in which all but a hundredth of the way is made up
    float DeadZone = 0;
    float Heading = 0;          // degrees
    std::vector<Vector3> Path;  // in the world
};

// How it turns to its target. It aims as if its body had arrived, so that the world does not swing while it catches up.
struct CameraAim {
    Vector3 Offset{0};  // from the target, in the world
    float HorizontalDamping = 0, VerticalDamping = 0;
};

class VirtualCamera : public Component {
public:
    Ref<Object> Follow, LookAt;  // without them it keeps its object's place and rotation
    CameraBody Body;
    CameraAim Aim;
    float FieldOfView = 60;
    int Priority = 0;

    // Of the enabled ones that with the highest priority, and of those the one enabled last.
    static Ref<VirtualCamera> Live();
    static const std::vector<VirtualCamera*>& Enabled() { return enabled; }

    // Moves its object, once a frame. After a pause it stands at once where it belongs.
    void Advance(float seconds);
    CameraPose Pose() const;

    void OnEnable() override;
    void OnDisable() override;

private:
    Vector3 Goal(Vector3 target) const;
    Vector3 Frame(Vector3 target, bool jumps);
    void Turn(Vector3 direction, std::optional<float> seconds);

    std::optional<std::uint64_t> lastFrame;
    Vector3 position{0}, framed{0};
    Vector2 angles{0};  // about x and y

    static inline std::vector<VirtualCamera*> enabled;
};
