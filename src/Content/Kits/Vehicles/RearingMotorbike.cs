using System.Numerics;
using Bravonauts.Content.Props;

namespace Bravonauts.Content.Kits;

/// <summary>A motorbike that rears up over its back wheel, as far as "wheelUpProgress" of its animator says: 1 is as high as it gets.</summary>
public static class RearingMotorbike
{
    /// <summary>Behind its middle; the front wheel is as far before it.</summary>
    public const float BackWheel = 0.72f;
    public const float WheelRadius = 0.36f;
    private const float MostDegrees = 52;

    private static readonly AnimatorController Rearing = BuildRearing();

    /// <param name="bike">Gets the animator.</param>
    /// <param name="leaning">Carries the machine; the same, or a part of it.</param>
    /// <returns>The machine.</returns>
    public static SceneObject AddTo(SceneObject bike, SceneObject leaning)
    {
        var frame = new SceneObject("Frame", leaning.Transform, new Vector3(0, WheelRadius, -BackWheel));
        bike.Add<Animator>(it => it.controller = Rearing);
        return Vehicles.Motorbike.Make(frame.Transform, new Vector3(0, -WheelRadius, BackWheel));
    }

    private static AnimatorController BuildRearing()
    {
        AnimatorController controller = new AnimatorController { Name = "Rearing" }.Floats("wheelUpProgress");
        controller.AddLayer("Frame")
            .AddState("Ride", Blend.Along("wheelUpProgress", (0, Clip.Still("Down", Pose.Rest.Turn("Frame"))),
                (1, Clip.Still("Up", Pose.Rest.Turn("Frame", -MostDegrees)))));
        return controller;
    }
}
