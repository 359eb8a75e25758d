using Bravonauts.Content.Modelling;

namespace Bravonauts.Places.Street;

/// <summary>A long stretch of road to ride a motorbike on its back wheel.</summary>
internal static class MotorbikeCorner
{
    /// <summary>An arch over the road, with flags.</summary>
    private static readonly Model Arch = new("Finishing arch", make =>
    {
        float half = StreetPlan.RoadWidth / 2 + 0.6f;
        make.Tube([new(0, 0, -half), new(0, 2.9f, -half), new(0, 3.9f, 0), new(0, 2.9f, half), new(0, 0, half)], 0.16f, StreetLook.Terracotta, steps: 8);
        for (int i = 0; i < 6; i++)
        {
            make.Cutout(Outlines.Rectangle(0.42f, 0.42f), 0.1f, new Vector3(-0.2f, 3.1f - i * 0.42f, -half), i % 2 == 0 ? Bright.White : Bright.Ink, round: 0.02f);
        }
    });

    public static StreetCorner AddTo(Scene scene)
    {
        StreetRoom room = StreetPlan.Motorbike;
        Arch.AddTo(scene, room.At(-7, StreetPlan.Road)).AnswerTouch("sfx_bell");
        Arch.AddTo(scene, room.At(7, StreetPlan.Road)).AnswerTouch("sfx_bell");
        Vehicles.Motorbike.AddTo(scene, room.At(1, 0.6f), turn: 90).AnswerTouch("sfx_horn");
        return new StreetCorner(StreetCorner.AddView(scene, room), scene.Create("Motorbike").Add<TakesItEasy>());
    }
}
