/*
 * Loads models from a pack under numbers, draws them through recorded frames and checks pixels,
 * pick numbers, clip lengths and log lines. Files come first: a pack gets an address, LoadModel
 * takes a file out of it, and only then can GmoLoad make a model of that file. DrawFrame then says
 * for each frame which models are seen and how. NumberedModels is one shared instance, so every
 * test unloads its models and gives the addresses back.
 */
#include "native/render/models/numbered_models.h"

#include "content/cache/pkg_resource_manager.h"
#include "engine/animation/clip_player.h"
#include "engine/draw/renderer.h"
#include "messages/screen.h"
#include "tests/native/render/story_stage.h"

namespace {

class ModelsByNumber : public StoryStage {
protected:
    static constexpr int lens = 1, mirel = 2;  // as files and as models
    static constexpr std::int64_t pack = 700, second = 701;

    void SetUp() override {
        StoryStage::SetUp();
        PkgResourceManager::Instance->AddFile(pack, 1, "all/model/keepsakes.pak");
        Pass(5);
        // The second address names an entry inside the first pack, so the pack has to be added
        // first and given a few frames to arrive.
        PkgResourceManager::Instance->AddPackedContent(second, pack, 1);
        models->LoadModel(pack, lens);
        models->LoadModel(second, mirel);
        for (const int number : {lens, mirel}) {
            // A number may still be taken, and loading over it would log an error. Load gives the
            // Error flag, so false means success.
            if (models->FindModel(number, false)) Unload(number);
            EXPECT_FALSE(Load(number, number));
        }
        Show(Recorded<Msg::CameraList>("numbered_models"));
        frame.Gmos.resize(2);
        frame.Gmos[1].Pos.Z = -30;
    }

    void TearDown() override {
        // Models go before the addresses their files came from, and the inner address goes before
        // the pack that holds it.
        for (const int number : {lens, mirel}) EXPECT_FALSE(Unload(number));
        for (const auto address : {second, pack}) PkgResourceManager::Instance->RemoveAddress(address);
        StoryStage::TearDown();
    }

    bool Load(int number, int file) {
        Msg::GmoLoad request;
        request.No = number;
        request.FileNo = file;
        return models->GmoLoad(request).Error;
    }
    bool Unload(int number) {
        Msg::GmoUnload request;
        request.No = number;
        return models->GmoUnload(request).Error;
    }

    const Ref<NumberedModels> models = NumberedModels::Instance;
    Msg::DrawFrame frame = Recorded<Msg::DrawFrame>("numbered_models");  // Mirel before the lens
};

TEST_F(ModelsByNumber, AreSeenOnlyInTheFramesThatDrawThem) {
    const Color nothing = PixelAt(960, 800);
    Show(frame);
    const Color apron = PixelAt(960, 800);
    EXPECT_NE(apron, nothing);
    EXPECT_TRUE(models->FindModel(lens, true)->Root->GetInChildren<ClipPlayer>()->IsPlaying());

    frame.Gmos[1].Col.R = 0;
    frame.Gmos[1].EazyShadow = 1;
    Show(frame);
    EXPECT_EQ(PixelAt(960, 800).r, 0);
    // The simple shadow darkens the model to three quarters of its colour.
    EXPECT_NEAR(PixelAt(960, 800).g, apron.g * 0.75f, 0.01f);

    frame.Gmos[1].Pos.X = 20;  // the library's x runs the other way
    Show(frame);
    // Positions are divided by ten and x changes its sign: 20 becomes -2, while the -30 of z
    // becomes -3.
    EXPECT_EQ(models->FindModel(mirel, true)->GetObject().Position, Vector3(-2, 0, -3));

    // The lens has no entry any more and Mirel's says not to display her, so the spot looks as it
    // did before the first frame.
    frame.Gmos = {frame.Gmos[1]};
    frame.Gmos[0].Disp = false;
    Show(frame);
    EXPECT_EQ(PixelAt(960, 800), nothing);
    EXPECT_FALSE(models->FindModel(mirel, true)->GetObject().IsActive());
}

TEST_F(ModelsByNumber, HaveAPickColourAndWithItAnOrder) {
    const struct {
        int red, green, blue, hitColorNo, order;
    } cases[] = {{0, 0, 255, -1, 0}, {255, 0, 255, 8, -5}, {255, 32, 255, -1, -5}, {255, 64, 0, 17, -5}};
    // The values are read from the model straight after DrawModel, so no picture has to be drawn
    // for them.
    auto& entry = frame.Gmos[1];
    entry.OffscrType = 4;
    entry.Pri = 5;
    entry.OffColor.A = 255;
    for (const auto& c : cases) {
        entry.OffColor.R = c.red, entry.OffColor.G = c.green, entry.OffColor.B = c.blue;
        models->DrawModel(frame);
        EXPECT_EQ(models->FindModel(mirel, true)->HitColorNo(), c.hitColorNo);
        // A red of 255 lets Pri count, with its sign turned: 5 becomes -5. This holds even where
        // the colour gives no number, as with a green of 32; without red the order stays 0.
        EXPECT_EQ(models->FindModel(mirel, true)->AllModels.at(0)->SortingOrder, c.order);
    }
}

TEST_F(ModelsByNumber, TellHowLongTheirClipsAre) {
    const struct {
        int model, clip, frames;
    } cases[] = {{lens, 0, 480}, {lens, 1, 20}, {lens, 2, 0}, {lens, -1, 0}, {mirel, 0, 0}};
    // A clip number that is negative or too high gives 0 frames, and so does a model without
    // clips.
    for (const auto& c : cases) EXPECT_EQ(models->GmoAnimeEndGet(c.model, c.clip).Frame, c.frames);
}

TEST_F(ModelsByNumber, AnEndlessFrameIsNotDrawn) {
    frame.Gmos.resize(5000, frame.Gmos[1]);
    Show(frame);
    EXPECT_EQ(TakeErrors().size(), 1u);
    // The whole frame is dropped, not just its surplus; otherwise the first entries would have
    // made Mirel active.
    EXPECT_FALSE(models->FindModel(mirel, true)->GetObject().IsActive());
}

TEST_F(ModelsByNumber, SayWhatIsWrong) {
    const auto former = models->FindModel(mirel, true);
    // Loading over a number in use succeeds and replaces the model, but logs a line. That is why
    // former is gone at the end.
    EXPECT_FALSE(Load(mirel, lens));
    EXPECT_TRUE(Load(5, 9));
    models->LoadModel(12345, 9);
    frame.Gmos[1].OffscrType = 5;
    Show(frame);
    frame.Gmos[1].GmoNo = 5;
    Show(frame);
    EXPECT_FALSE(former);

    const auto errors = TakeErrors();
    const char* const expected[] = {"Gmo already exists, modelNo=2", "GmoFile not found, FileNo=9",
                                    "Load model failed, obj is null. no:9", "Unkonwn OffscrType 5",
                                    "Model not found, model no = 5"};
    // The loop below takes the expected text by the error's index, so the counts must agree before
    // it runs.
    ASSERT_EQ(errors.size(), std::size(expected));
    for (size_t i = 0; i < errors.size(); ++i) EXPECT_NE(errors[i].find(expected[i]), std::string::npos) << errors[i];
}

}  // namespace
