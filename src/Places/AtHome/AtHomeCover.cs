using Bravonauts.Content.Figures.Faces;

namespace Bravonauts.Places.AtHome;

/// <summary>Kippo hangs head down from his yarn, with somebody's bloomers on his nose, and Cacklor gloats on the gate.</summary>
internal static class AtHomeCover
{
    /// <summary>From the reel on his belt up to a bough that nobody sees.</summary>
    private static readonly Model Line = new("Line", make =>
    {
        make.Finish = Finish.Dull;
        make.Rod(default, new Vector3(-0.12f, -3, -0.2f), 0.035f, Bright.Tangerine);
    });

    public static void Pose(CoverShoot shoot)
    {
        shoot.LookFrom(new Vector3(2.5f, 1.1f, -5.3f), new Vector3(2.5f, 2.1f, 4), 50);
        Doll kippo = shoot.Put(
            Heroes.Kippo,
            new Vector3(2.72f, 2.88f, -2.25f),
            turn: -8,
            Engine.Pose.Rest.Upright().RightArm(forward: 20, outward: 128, bend: 20).LeftArm(forward: 30, outward: 96, bend: 50)
                .Head(tilt: 6).LeftLeg(forward: 10, knee: 30, outward: 12, toes: 20).RightLeg(forward: 50, knee: 100, outward: 30),
            Expressions.Surprised,
            tilt: 172);
        Line.Make(kippo.Bones[Skeleton.Hips], new Vector3(0.21f, 0.08f, 0.29f));
        Toys.Bloomers.Make(kippo.Bones[Skeleton.Head], new Vector3(-0.02f, 0.055f, 0.31f), scale: 0.36f).Transform.LocalEulerAngles =
            new Vector3(0, 180, 168);
        shoot.Put(Villains.Cacklor, shoot.Scene.Find("Gateway")!.Find("Perch")!.Transform.Position, turn: -16,
            Engine.Pose.Rest.Upright().Arms(forward: 60, outward: 30, bend: 70), Expressions.Scheming);
    }
}
