/*
 * Arranges a still picture for a cover: Twirlo on a hose, its water hitting Sparkjaw, framed by a
 * ring close to the camera. Pose aims the camera, then adds the models and the two figures. Four
 * fixed points tie it all together, and each model is drawn relative to the point where Pose sets
 * it down. Whoever moves one point has to check what touches it.
 */
using Bravonauts.Content.Figures.Faces;

namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>Twirlo rides the wild hose, and Sparkjaw gets wet and fizzes; seen from inside a bin.</summary>
internal static class VersusCover
{
    private static readonly Vector3 Eye = new(-10.5f, 1.2f, -8.5f);
    private static readonly Vector3 Rider = new(-9.8f, 1.5f, -4.6f);
    private static readonly Vector3 Target = new(-11.45f, 0.1f, -4);
    /// <summary>
    /// Lies just beyond the hose's end, which is Rider + (-0.6, 0.35, -0.2) = (-10.4, 1.85, -4.8),
    /// on the side to which the can points. It doesn't follow when Rider or the hose's shape
    /// changes.
    /// </summary>
    private static readonly Vector3 Nozzle = new(-10.6f, 1.98f, -4.85f);

    private static readonly Model Hose = new("Wild hose", make =>
    {
        make.IsOffGround = true;
        make.Tube([new(1.9f, -2.6f, 0.6f), new(1.3f, -1.6f, 0.5f), new(0.2f, -1.55f, 0.3f), new(0.05f, -0.75f, 0.2f),
            new(0.85f, -0.35f, 0.1f), new(0.55f, 0.12f, 0), new(0, 0.22f, -0.08f), new(-0.6f, 0.35f, -0.2f)],
            0.13f, TownSet.Copper, steps: 10);
        // The same place as the tube's last point, so that the can sits on the hose's end. Change
        // both together.
        make.Within(new Vector3(-0.6f, 0.35f, -0.2f), new Vector3(0, 0, 68), () =>
        {
            make.Can(0.2f, 0.36f, default, Bright.Sun, round: 0.06f);
            make.Can(0.25f, 0.12f, new Vector3(0, 0.3f, 0), Bright.Grape, round: 0.05f);
        });
    });

    private static readonly Model Water = new("Water", make =>
    {
        Color water = Color.FromHex("8FE0FF");
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Finish = Finish.Glowing;
        // From the nozzle to a point 1.85 above Sparkjaw's place. Nozzle is taken off because Pose
        // puts the model there: the way comes to (-0.73, -0.03, 0.85).
        Vector3 way = Target + new Vector3(0.12f, 1.85f, 0) - Nozzle;
        // The middle point is raised by 0.14, which bends the jet into an arc.
        make.Tube([default, way * 0.5f + new Vector3(0, 0.14f, 0), way], 0.12f, water, 0.2f, steps: 8);
        // A fixed seed, so the drops fall in the same places each time.
        var dice = new RandomSource(4);
        // Drops scatter around the jet's far end. Every third is white, from 0 to 24, which makes
        // 9 of 26.
        for (int i = 0; i < 26; i++)
        {
            make.Ball(dice.Range(0.03f, 0.1f),
                way + new Vector3(dice.Range(-0.75f, 0.75f), dice.Range(-0.35f, 0.8f), dice.Range(-0.5f, 0.1f)),
                i % 3 == 0 ? Bright.White : water);
        }
    });

    private static readonly Model Fizz = new("Fizz", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Finish = Finish.Glowing;
        for (int i = 0; i < 7; i++)
        {
            // Seven zigzags in an even fan, 26 degrees apart: -78, -52, -26, 0, 26, 52 and 78.
            // Each starts 0.75 from the middle, which leaves room for the head.
            make.Within(default, new Vector3(0, 0, -78 + i * 26),
                () => make.Tube([new(0, 0.75f, 0), new(0.12f, 0.95f, 0), new(-0.06f, 1.02f, 0), new(0.06f, 1.3f, 0)],
                    0.035f, Bright.Sun, steps: 1));
        }
    });

    /// <summary>Around the eye.</summary>
    private static readonly Model Rim = new("Rim of the bin", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Tube(Rings.Upright(0.5f, 48), 0.13f, Bright.Teal, steps: 2);
    });

    public static void Pose(CoverShoot shoot)
    {
        Vector3 middle = new(-10f, 2.2f, 0);
        shoot.LookFrom(Eye, middle, 48);
        // Brought to length 1, so that the 0.8 below is a true distance from the eye.
        Vector3 ahead = (middle - Eye).Normalized();
        // Turned along the line of sight, so that the camera looks straight through the ring.
        Rim.AddTo(shoot.Scene, Eye + ahead * 0.8f).Transform.Rotation = Rotations.Look(ahead);
        Hose.AddTo(shoot.Scene, Rider);
        Water.AddTo(shoot.Scene, Nozzle);
        shoot.Put(
            Heroes.Twirlo,
            Rider + new Vector3(0.05f, -0.42f, 0),
            turn: 24,
            Engine.Pose.Rest.Upright().Chest(bow: -8).Head(turn: -8, tilt: 8).RightArm(forward: 60, outward: 20, bend: 20)
                .LeftArm(forward: 30, outward: 140, bend: 20).Legs(forward: 62, knee: 40, outward: 30),
            Expressions.Laughing,
            tilt: -12);
        shoot.Put(
            Villains.Sparkjaw,
            Target,
            turn: -30,
            Engine.Pose.Rest.Upright().Arms(forward: 40, outward: 110, bend: 40).RightLeg(forward: 50, knee: 70).Head(tilt: -10),
            Expressions.Landing,
            tilt: -8);
        Fizz.AddTo(shoot.Scene, Target + new Vector3(0, 1.3f, 0.2f));
    }
}
