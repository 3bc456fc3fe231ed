/*
 * Rebuilds the message for one frame of the drive from the course and the state of the ride, which
 * it only reads. The camera is placed first, since its heading turns the flat pictures towards the
 * viewer and shifts the sky. Then come the pool of looks, the road and ground from just behind the
 * cart onwards, the things in sight, the cart, its steam and the gathered coins. Movement is
 * worked out afresh from the ride's clock and its stored moments, so nothing is remembered here
 * between frames. The honeycomb curtain is separate and needs only the window.
 */
#include "story/drive/scene.h"

#include <array>
#include <numbers>

#include "story/drawing.h"

namespace Story::Drive {
namespace {

using Info = Msg::NerveloopInfo::Types;

constexpr float pi = std::numbers::pi_v<float>;
constexpr int stretchesInSight = 20;
constexpr float cameraBehind = 8.5f, cameraAbove = 4.1f, cameraPitch = 11;
constexpr float cameraView = 45;  // degrees from bottom to top, as the game's camera has them

float Radians(float degrees) { return degrees * pi / 180; }
float Degrees(float radians) { return radians * 180 / pi; }

struct Placing {
    Point at;
    float heading = 0, pitch = 0, roll = 0;  // turned about z first, then x, then y
    Point scale{1, 1, 1};
};

// Each column is one of the thing's own axes after scaling and turning, and the last is its
// position. Scaling comes first, so width and height stay the thing's own however it is turned. A
// positive heading turns ahead towards the right, a positive pitch lowers the front, and a
// positive roll lifts the right side.
std::vector<Msg::VyxMatrix4> Columns(const Placing& placing) {
    const auto turn = [](float& a, float& b, float angle) {
        // The new a is kept aside because b still needs the old one.
        const float c = std::cos(angle), s = std::sin(angle), turnedA = a * c - b * s;
        b = a * s + b * c;
        a = turnedA;
    };
    std::vector<Msg::VyxMatrix4> columns;
    const auto& [x, y, z] = placing.scale;
    for (Point axis : {Point{x, 0, 0}, Point{0, y, 0}, Point{0, 0, z}}) {
        turn(axis.x, axis.y, placing.roll);
        turn(axis.y, axis.z, placing.pitch);
        turn(axis.z, axis.x, placing.heading);
        columns.emplace_back().Val = {axis.x, axis.y, axis.z, 0};
    }
    columns.emplace_back().Val = {placing.at.x, placing.at.y, placing.at.z, 1};
    return columns;
}

// ---- sky and camera

Pose PlaceCamera(Info::NerveloopInfoCamera& camera, const Course& course, const Ride& ride) {
    // For 0.4 seconds after a bump the camera shakes sideways, by 0.12 at first and then less and
    // less. LastBump starts at -10, so a ride does not begin with a jolt.
    const float jolt = std::max(0.0f, 0.4f - (ride.Now - ride.LastBump)) * 0.3f * std::sin(ride.Now * 60);
    Pose pose = course.At(ride.Distance - cameraBehind - ride.Speed / topSpeed, ride.Aside * 0.65f + jolt);
    // The camera looks along the road at the cart, not along the road under itself, so it turns
    // into a bend together with the cart.
    pose.heading = course.At(ride.Distance).heading;
    camera.PositionX = pose.at.x;
    camera.PositionY = (pose.at.y + course.At(ride.Distance).at.y) / 2 + cameraAbove;
    camera.PositionZ = pose.at.z;
    camera.DirectionX = cameraPitch;
    camera.DirectionY = Degrees(pose.heading);
    return pose;
}

// The picture's horizon lies where the camera has its own.
void DrawSky(Frame& frame, float heading) {
    constexpr float width = 2400, aboveHorizon = 470, belowHorizon = 650, drift = 330;
    const Box& window = frame.Window;
    // The horizon's height above the middle, as a share of half the window: tan 11° / tan 22.5° is
    // about 0.47.
    const float up = std::tan(Radians(cameraPitch)) / std::tan(Radians(cameraView / 2));
    const float horizon = canvas.height / 2 - up * window.height / 2;
    // The picture must still cover the window's sides when it has drifted 330 either way, and must
    // reach from the horizon down to the window's bottom. The larger need wins.
    const float scale = std::max((window.width + 2 * drift) / width, (window.Bottom() - horizon) / belowHorizon);
    // The tanh keeps the drift within 330 however far the road has turned; a turn to the right
    // moves the sky left.
    const Box box{(canvas.width - width * scale) / 2 - drift * std::tanh(2 * heading), horizon - aboveHorizon * scale,
                  width * scale, (aboveHorizon + belowHorizon) * scale};
    Sprite& sky = Draw(frame, {archive, "sky"}, box, Order::place);
    sky.IsBg = true;
    SetSolid(sky.Shader, true);
}

// ---- the causeway

void AddRoad(Msg::NerveloopInfo& scene, const Stretch& stretch, float glow) {
    auto& road = scene.Road.emplace_back();
    road.LaneTex_0QltPath = road.LaneTex_1QltPath = road.LineTex_0QltPath = road.LineTex_1QltPath = archive;
    road.EdgeTex_0QltPath = road.EdgeTex_1QltPath = archive;
    road.LaneTex_0FilePath = road.LaneTex_1FilePath = stretch.isBridge ? "planks" : "lane";
    road.EdgeTex_0FilePath = road.EdgeTex_1FilePath = stretch.isBridge ? "railing" : "fence";
    road.LineTex_0FilePath = "line";
    road.LineTex_1FilePath = "line_lit";
    // Only the highest byte varies, from 0 to 255, and Mixed clamps a glow outside 0 to 1.
    road.Color = static_cast<int32_t>(Mixed(0, 0xFF000000, glow));
    road.Matrix = Columns({stretch.start.at, stretch.start.heading});
    road.Parts = stretch.isBridge;
    // Curves from -3 to 3 become 0 to 6, and slopes from -2 to 2 become 0 to 4.
    road.Crv = stretch.curve + 3;
    road.Und = stretch.slope + 2;
}

// A strip of ground beside the road, in two colours by turns.
struct Band {
    struct Side {
        float aside, belowRoad;
        bool isInWater = false;
    };
    Side left, right;
    Colour colours[2];
};

void AddGround(Msg::NerveloopInfo& scene, const Course& course, float from, const Band& band) {
    constexpr float length = stretchLength / 2;
    auto& ground = scene.Ground.emplace_back();
    for (int quad = 0; quad < 2 * stretchesInSight; ++quad) {
        const float near = from + static_cast<float>(quad) * length;
        // Each quad is four points: far left, far right, near left, near right.
        for (const float distance : {near + length, near}) {
            // Under a bridge the land comes to a point.
            const bool isOpenWater = course.StretchAt(distance - 1).isBridge && course.StretchAt(distance + 1).isBridge;
            for (const Band::Side& side : {band.left, band.right}) {
                const Point at = course.At(distance, isOpenWater ? 0 : side.aside).at;
                const float height = (side.isInWater ? seaLevel : at.y) - side.belowRoad;
                ground.Pos.insert(ground.Pos.end(), {at.x, height, at.z});
                // The colour goes by the place on the course, so the stripes stay put as the cart
                // rolls: 16 gives 2 and the first colour, 24 gives 3 and the second.
                ground.Color.push_back(static_cast<int32_t>(band.colours[std::lround(near / length) % 2]));
            }
        }
    }
}

void AddCauseway(Msg::NerveloopInfo& scene, const Course& course, const Ride& ride) {
    // Grass, the two shores and a strip just under the sea's surface. Neighbouring bands repeat
    // the same edge, such as 10.5 and 0.15, and would gape if only one were changed.
    static constexpr Band bands[] = {
        {{-10.5f, 0.15f}, {10.5f, 0.15f}, {0x6F9440FF, 0x64883AFF}},
        {{-14, 0, true}, {-10.5f, 0.15f}, {0xE0B985FF, 0xD3A873FF}},
        {{10.5f, 0.15f}, {14, 0, true}, {0xC49A6CFF, 0xB58A60FF}},
        {{-15, 0.1f, true}, {15, 0.1f, true}, {Inks::paper, Inks::paper}},
    };
    const float first = std::floor((ride.Distance - cameraBehind) / stretchLength);
    // Nothing up to a speed of 22.5, then rising to 1 at 30.
    const float glow = 4 * ride.Speed / topSpeed - 3;
    // All twenty stretches must exist, which is why the road goes on beyond the goal. Braking from
    // 30 takes about 28, so the cart stops near 893, the first stretch is then 55 and the last 74,
    // of 82.
    for (int i = 0; i < stretchesInSight; ++i) AddRoad(scene, course.Stretches[static_cast<size_t>(first) + i], glow);
    for (const Band& band : bands) AddGround(scene, course, first * stretchLength, band);
}

// ---- things

struct Look {
    const char* file;
    float width = 0, height = 0;  // of a picture; a model has none
    bool floats = false;
};

// The order must be that of Thing::Kind, which is used as the index.
constexpr Look looks[] = {  // by kind
    {"coin", 1.5f, 1.5f},       {"sheep", 2.4f, 2},     {"selmar_enemy_barrel"}, {"finish_gate"},
    {"pine", 5, 7.5f},          {"rowan", 5, 6.2f},     {"bush", 3, 1.8f},       {"lamp", 1.6f, 4.2f},
    {"haystack", 2.8f, 2.8f},   {"boat", 10, 10, true}, {"buoy", 3, 3.4f, true}, {"stack", 9, 14, true},
    {"lighthouse", 8.4f, 22.4f}};

void AddPool(Msg::NerveloopInfo& scene) {
    constexpr int picture = 2, model = 3;
    for (const Look& look : looks) {
        auto& entry = scene.Pool.emplace_back();
        // Counted after the entry is added, so this is the kind plus 1, the same number by which
        // AddThing refers to it.
        entry.Hash = static_cast<int32_t>(scene.Pool.size());
        entry.Type = look.width > 0 ? picture : model;
        entry.FilePath = look.file;
    }
}

void AddThing(Msg::NerveloopInfo& scene, const Course& course, const Ride& ride, size_t number, float facing) {
    const Thing& thing = course.Things[number];
    const Look& look = looks[thing.kind];
    const auto met = ride.Met.find(number);
    const float flown = met == ride.Met.end() ? 0 : ride.Now - met->second;
    // A gathered coin leaves the road at once, as AddFlyingCoins shows it from then on. Other
    // things are drawn for 1.2 seconds of flight.
    if (met != ride.Met.end() && (thing.kind == Thing::Coin || flown > 1.2f)) return;

    // What was bumped into sails over the railing.
    const float away = thing.aside < 0 ? -1 : 1;
    const Pose pose = course.At(thing.distance + 20 * flown, thing.aside + away * 13 * flown);
    Placing placing{pose.at, pose.heading, 0, -away * 5 * flown};
    // The flight is an arc: about 3.4 up after 0.6 seconds, and nearly back at the starting height
    // when the thing disappears.
    placing.at.y = (look.floats ? seaLevel : pose.at.y) + flown * (11 - 9 * flown);
    if (std::abs(thing.aside) > halfRoad) placing.at.y -= 0.2f;
    if (look.width > 0) {
        // Pictures are flat and have to face the camera; models keep the heading of the road.
        placing.heading = facing;
        placing.scale = {look.width, look.height, 1};
    }
    // The distance shifts the phase, so the coins of a row bob one after another.
    if (thing.kind == Thing::Coin) placing.at.y += 0.5f + 0.15f * std::sin(5 * ride.Now + thing.distance);

    auto& model = scene.Model.emplace_back();
    model.Uuid = std::to_string(number);
    model.Hash = thing.kind + 1;
    model.Color = static_cast<int32_t>(Inks::white);
    model.TexQltPath = archive;
    model.TexFilePath = look.file;
    model.Matrix = Columns(placing);
}

// ---- the cart

void AddCart(Info::NerveloopInfoPlayerCar& cart, const Course& course, const Ride& ride) {
    const Pose pose = course.At(ride.Distance, ride.Aside);
    // The height gained over the next 1 of road serves as the angle of pitch; it is negated below
    // because a positive pitch lowers the front.
    const float climb = course.At(ride.Distance + 1).at.y - pose.at.y, pace = ride.Speed / topSpeed;
    cart.Enable = true;
    cart.FilePath = "soup_cart";
    cart.ShadowQltPath = archive;
    cart.ShadowFilePath = "shadow";
    cart.ShadowScale = 2.2f;
    cart.Matrix = Columns({pose.at, pose.heading + 0.25f * ride.Steering, -climb});

    // The reference holds only until the next part is added, so each matrix is set in the same
    // statement. Hidden parts are listed too, with Enable false.
    const auto part = [&](const char* name, bool isShown) -> auto& {
        auto& added = cart.Parts.emplace_back();
        added.NodeName = name;
        added.Enable = isShown;
        return added;
    };
    const float sinceBump = ride.Now - ride.LastBump, rolled = ride.Distance / 2;
    // Steering right gives a positive roll, so the pot tips left, out of the bend.
    const float lean = 0.22f * ride.Steering * pace;
    const float rattle = 0.04f * pace * std::abs(std::sin(19 * ride.Now));
    // The lid is up to about 1.2 higher, 0.35 seconds after a bump, and back on the pot after 0.7.
    const float leap = std::max(0.0f, sinceBump * (7 - 10 * sinceBump));
    part("FrontWheels", true).Matrix = Columns({{0, 0.5f, 1}, 0.3f * ride.Steering, rolled});
    part("BackWheels", true).Matrix = Columns({{0, 0.5f, -0.9f}, 0, rolled});
    part("Pot", true).Matrix = Columns({{0, 0.8f, -0.85f}, 0, 0, lean});
    // The lid sits 0.7 above the point about which the pot turns, so a lean moves it sideways by
    // 0.7 times as much.
    part("Lid", true).Matrix = Columns({{-0.7f * lean, 1.5f + rattle + leap, -0.85f}, 0, 0, lean + leap / 2});

    const bool scrapes = ride.Now - ride.LastScrape < 0.3f, isStartled = sinceBump < 0.9f;
    const float flicker = 1 + 0.3f * std::sin(50 * ride.Now);
    part("SparksLeft", scrapes && ride.Aside < 0).Matrix =
        Columns({{-1.2f, 0.6f, -1.2f}, 0, 0, 9 * ride.Now, {flicker, flicker, 1}});
    part("SparksRight", scrapes && ride.Aside > 0).Matrix =
        Columns({{1.2f, 0.6f, -1.2f}, 0, 0, 9 * ride.Now, {flicker, flicker, 1}});
    // Of the three figures exactly one is shown, and having arrived outweighs being startled.
    part("zinnik_driving", !isStartled && !ride.HasArrived());
    part("zinnik_startled", isStartled && !ride.HasArrived());
    part("zinnik_glad", ride.HasArrived());
}

Info::NerveloopInfoParticle& AddParticle(Msg::NerveloopInfo& scene, std::string uuid, const char* file, float opacity) {
    auto& particle = scene.Particle.emplace_back();
    particle.Uuid = std::move(uuid);
    particle.Color = static_cast<int32_t>(Faded(Inks::white, opacity));
    particle.Tex_0QltPath = archive;
    particle.Tex_0FilePath = file;
    return particle;
}

void AddSteam(Msg::NerveloopInfo& scene, const Course& course, const Ride& ride, float facing) {
    constexpr int puffs = 4;
    for (int i = 0; i < puffs; ++i) {
        // The puffs are a quarter of a life apart, and each starts anew after about 0.83 seconds.
        const float age = std::fmod(1.2f * ride.Now + static_cast<float>(i) / puffs, 1.0f);
        const float side = i % 2 == 0 ? 1 : -1, size = 0.15f + 0.3f * age;
        Point at = course.At(ride.Distance - 1 - age * ride.Speed / 20, ride.Aside + side * (0.5f + 0.7f * age)).at;
        at.y += 1.5f + 0.9f * age;
        // Above 1 the opacity is clamped, so a puff stays full until age 0.375 and is gone at 1,
        // just before it jumps back to the pot.
        auto& puff = AddParticle(scene, "steam" + std::to_string(i), "steam", 1.6f * (1 - age));
        puff.Is_3d = true;
        // Five numbers for each corner here, x, y, z and the place in the picture; the flat coins
        // below have four, without z.
        puff.Posuv = {-1, 1, 0, 0, 0, 1, 1, 0, 1, 0, -1, -1, 0, 0, 1, 1, -1, 0, 1, 1};
        puff.Matrix = Columns({at, facing, 0, side * age, {size, size, 1}});
    }
}

void AddFlyingCoins(Msg::NerveloopInfo& scene, const Course& course, const Ride& ride, const Box& purse) {
    constexpr float seconds = 0.45f;
    for (const auto& [number, moment] : ride.Met) {
        const float way = (ride.Now - moment) / seconds;
        if (way > 1 || course.Things[number].kind != Thing::Coin) continue;
        const float size = std::lerp(150.0f, purse.width, way);
        // Squaring bends the path: halfway through, a coin has gone half the way in height but
        // only a quarter across. One gathered at 2.6 to the right starts at 1015.
        const float x = std::lerp(885 + 50 * course.Things[number].aside, purse.x, way * way);
        const float y = std::lerp(520.0f, purse.y, way);
        AddParticle(scene, "coin" + std::to_string(number), "coin", 1).Posuv = {
            x, y, 0, 0, x + size, y, 1, 0, x, y + size, 0, 1, x + size, y + size, 1, 1};
    }
}

}  // namespace

void DrawScene(Frame& frame, Msg::NerveloopInfo& scene, const Course& course, const Ride& ride, const Box& purse) {
    const float facing = PlaceCamera(scene.Camera, course, ride).heading;
    DrawSky(frame, facing);
    AddPool(scene);
    AddCauseway(scene, course, ride);
    for (size_t i = 0; i < course.Things.size(); ++i) {
        const float ahead = course.Things[i].distance - ride.Distance;
        // From 17 behind to 288 ahead. The road drawn reaches at least 295 ahead, so nothing
        // stands beyond its end.
        const bool isInSight = ahead > -2 * cameraBehind && ahead < (stretchesInSight - 2) * stretchLength;
        if (isInSight) AddThing(scene, course, ride, i, facing);
    }
    AddCart(scene.Player, course, ride);
    AddSteam(scene, course, ride, facing);
    AddFlyingCoins(scene, course, ride, purse);
}

void DrawHoneycomb(Msg::NerveloopInfo& scene, const Box& window, float closed) {
    constexpr int columns = 10, rows = 6;
    constexpr size_t numbersOfGroup = 2048;
    constexpr std::array<float, 2> corners[] = {{0, 0}, {0, -1},    {1, -0.5f},  {1, 0.5f},
                                                {0, 1}, {-1, 0.5f}, {-1, -0.5f}, {0, 0}};
    // Divided by one less than the count, so that the outer cells of the even rows are centred on
    // the window's edges.
    const float width = window.width / (columns - 1), height = window.height / (rows - 1);
    auto& group = scene.Hexagon.emplace_back();
    group.Uuid = "curtain";
    group.Color = static_cast<int32_t>(Inks::white);
    group.TexQltPath = archive;
    group.TexFilePath = "cell";
    for (int cell = 0; cell < columns * rows; ++cell) {
        const int row = cell / columns;
        // Odd rows are shifted by half a cell, so that their points fit between those of the even
        // rows.
        const float column = static_cast<float>(cell % columns) - (row % 2 == 0 ? 0 : 0.5f);
        // The first column of an even row is full at 0.55, while the last begins to grow at 0.5
        // and is full at 1.
        const float size = std::clamp(2 * closed - (column + 1) / columns, 0.0f, 1.0f);
        for (const auto [x, y] : corners) {
            group.Posuv.insert(group.Posuv.end(), {window.x + (column + x * size / 2) * width,
                                                   window.y + (static_cast<float>(row) + y * size * 2 / 3) * height,
                                                   (1 + x) / 2, (1 - y) / 2});
        }
    }
    // The 60 cells of 8 corners with 4 numbers make 1920; the rest is filled with zeros. More than
    // 64 cells would be cut off here.
    group.Posuv.resize(numbersOfGroup);
}

}  // namespace Story::Drive
