using Bravonauts.Content.Figures.Faces;

namespace Bravonauts.Places.ValorixAcademy;

/// <summary>What Zuvia can do with herself. Seen from the front no two may look alike: each has a hole in the wall.</summary>
internal static class WallPoses
{
    private const float SecondsToStrike = 0.35f;

    public static readonly WallPose[] All =
    [
        new("Star", Bright.Pink, Expressions.Laughing,
            Stretched(0.1f).Arms(outward: 124).Stand(down: 0.05f, left: new Step(Out: 0.26f), right: new Step(Out: 0.26f))),
        new("Scarecrow", Bright.Sky, Expressions.Surprised, Stretched(0.14f).Arms(outward: 90).Stand()),
        new("Stork", Bright.Lime, Expressions.Proud, Stretched(0.2f).Arms(outward: 150).Stand()
            .Turn(Skeleton.LegRight, z: 78).Turn(Skeleton.ShinRight, z: -128)),
        new("Teapot", Bright.Tangerine, Expressions.Whistling,
            Stretched(0.06f).RightArm(outward: 128, fold: 62).LeftArm(outward: 62, fold: 112).Chest(tilt: -12).Stand()),
        new("Cactus", Bright.Teal, Expressions.Shouting,
            Stretched(0.04f).Arms(outward: 90, fold: -90).Stand(down: 0.14f, left: new Step(Out: 0.24f), right: new Step(Out: 0.24f))),
        new("Scales", Bright.Grape, Expressions.Worried,
            Stretched(0.12f).RightArm(outward: 62).LeftArm(outward: 118).Chest(tilt: 26).Head(tilt: 12).Stand()
            .Turn(Skeleton.LegLeft, z: -62)),
        new("Headstand", Bright.Sun, Expressions.Dizzy,
            Stretched(0).Turn(Skeleton.Root, z: 180).Move(Skeleton.Root, y: 1.86f).Arms(outward: 64, fold: -20).Chest().Head()
                .Move(Skeleton.Hips).Turn(Skeleton.Hips)
            .Legs(outward: 48)),
        new("Arrow", Bright.Rose, Expressions.Heroic,
            Stretched(0.16f).RightArm(outward: 96).LeftArm(outward: 30, fold: 118).Chest(tilt: -8)
                .Stand(side: -0.1f, right: new Step(Out: 0.34f))),
    ];

    /// <summary>For a body that only poses. It knows all that is asked of characters, and does nothing of it.</summary>
    public static readonly AnimatorController Controller = MakeController();

    /// <summary>Sleeves that are drawn out, so that each pose is read from afar.</summary>
    private static Pose Stretched(float by) => Pose.Rest.Upright().Chest().Head().Move(Skeleton.HandRight, y: -by).Move(Skeleton.HandLeft, y: -by);

    private static AnimatorController MakeController()
    {
        var controller = new AnimatorController { Name = "Poses" };
        foreach (AnimatorParameter known in BaseCharacter.Controller.Parameters)
        {
            _ = known.Kind switch
            {
                ParameterKind.Float => controller.Float(known.Name, known.Start),
                ParameterKind.Bool => controller.Bools(known.Name),
                _ => controller.Triggers(known.Name),
            };
        }

        AnimatorLayer layer = controller.AddLayer("Poses");
        foreach (WallPose pose in All)
        {
            Clip strike = Clip.Named(pose.Name, SecondsToStrike).Pose(0, pose.Pose.Times(0.6f)).Pose(1, pose.Pose, Ease.OutBack);
            layer.AddState(pose.Name, strike).Hook(() => new MoodOfState(pose.Face));
        }

        controller.AddLayer("Body").AddState("Posing");
        return controller;
    }
}

internal sealed class WallPose(string name, Color color, FacialExpressionPresetSo face, Pose pose)
{
    private readonly KeptForScenes<Sprite> sticker = new(() => HolePicture.Sticker(name, pose));

    public string Name => name;

    public FacialExpressionPresetSo Face => face;

    public Pose Pose => pose;

    /// <summary>A sheet as large as the wall, with a hole through which she fits.</summary>
    public KeptForScenes<Sprite> Hole { get; } = new(() => HolePicture.Hole(name, color, pose));

    /// <summary>Her outline.</summary>
    public Sprite Sticker => sticker.Value;
}
