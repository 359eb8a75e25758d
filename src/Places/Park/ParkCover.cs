/*
 * Poses the picture for the park's cover: two figures, a pizza and strings of cheese between them,
 * with a counter in front. Pose does it all in one go on the given shoot. Pizza and Fists are
 * fixed points in the scene that the cheese is strung between, so whoever moves a figure has to
 * move its point as well.
 */
using Bravonauts.Content.Figures.Faces;

namespace Bravonauts.Places.Park;

/// <summary>Driftwing glides off with the pizza, and Cacklor hangs on to the cheese. Seen from behind the counter.</summary>
internal static class ParkCover
{
    private static readonly Vector3 Eye = new(-22.2f, 1.7f, -6.2f);

    /// <summary>Where the pizza is, and where he holds on.</summary>
    private static readonly Vector3 Pizza = new(-21.48f, 2.52f, -3.6f);
    private static readonly Vector3 Fists = new(-20.62f, 1.95f, -1.45f);

    /// <summary>
    /// Modelled in the scene's own coordinates, and therefore placed at the origin.
    /// </summary>
    private static readonly Model Cheese = new("Cheese", static make =>
    {
        // Three strands start side by side and meet at the fists. Each sags by its own amount, so
        // they don't hang as one.
        foreach ((float aside, float sag) in (ReadOnlySpan<(float, float)>)[(-0.16f, 0.2f), (0, 0.1f), (0.15f, 0.26f)])
        {
            Vector3 from = Pizza + new Vector3(0.1f + aside, -0.24f, -0.05f);
            make.Tube([from, Vector3.Lerp(from, Fists, 0.35f) - new Vector3(0, sag, 0),
                Vector3.Lerp(from, Fists, 0.7f) - new Vector3(0, sag * 0.8f, 0), Fists], 0.045f, Bright.Sun, 0.035f);
        }
    });

    private static readonly Model Counter = new("Counter", static make =>
    {
        make.Block(new Vector3(4, 0.2f, 0.6f), default, Bright.Honey, round: 0.06f);
        make.Block(new Vector3(4, 0.5f, 0.5f), new Vector3(0, -0.5f, 0), ParkLook.Cherry, round: 0.04f);
    });

    public static void Pose(CoverShoot shoot)
    {
        // The target has the eye's x, so the view goes straight into the depth and only slightly
        // upward.
        shoot.LookFrom(Eye, new Vector3(Eye.X, 2.15f, 4), 50);
        shoot.Put(
            Heroes.Driftwing,
            new Vector3(-21.62f, 1.02f, -3.75f),
            turn: -14,
            Engine.Pose.Rest.Upright().LeftArm(forward: 30, outward: 120, bend: 10).RightArm(forward: 20, outward: 100, bend: 20)
                .Head(turn: 4, tilt: -14).LeftLeg(forward: -20, knee: 70).RightLeg(forward: 10, knee: 30),
            Expressions.Laughing,
            tilt: 38);
        shoot.Put(
            Villains.Cacklor,
            new Vector3(-20.78f, 0.2f, -1.2f),
            turn: 24,
            Engine.Pose.Rest.Upright().Arms(forward: 158, outward: 10, bend: 8).Head(tilt: -8).LeftLeg(forward: 30, knee: 40, outward: 20)
                .RightLeg(forward: -20, knee: 30, outward: 30),
            Expressions.Surprised,
            tilt: -22);
        // The pizza's middle is 0.45 above its foot. At a size of 0.85 that makes about 0.38, so
        // the middle comes to lie on the point Pizza.
        ParkFood.Pizza.AddTo(shoot.Scene, (Pizza - new Vector3(0, 0.38f, 0)).Sized(0.85f));
        Cheese.AddTo(shoot.Scene, default);
        // Hung from the eye, so it stays at the lower edge of the picture if the camera moves.
        Counter.AddTo(shoot.Scene, Eye + new Vector3(0, -0.93f, 1.7f));
    }
}
