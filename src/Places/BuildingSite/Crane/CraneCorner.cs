/*
 * Sets the crane beside the building, equips it for wrecking and seats an operator whose activity
 * hears when the ball drops. Parts are found by the names that CraneLook gives them, so a renamed
 * part must be renamed here too.
 */
using Bravonauts.Content.Figures.Parts;
using quillory.prototyping;

namespace Bravonauts.Places.BuildingSite;

/// <summary>The crane with its ball, and those who could do with its help.</summary>
internal static class CraneCorner
{
    private static readonly Vector3 Place = SitePlaces.Building + new Vector3(5.8f, 0, 5);

    /// <summary>Its ball hangs beside the house, not before it.</summary>
    private const float Turn = 112;

    private static readonly Figure Operator =
        Workers.Worker("Kurbel", Bright.White, Bright.Cherry, SiteLook.Blue, Extras.Beard(Bright.Silver)) with { Skin = Skins.Peach };

    public static void AddTo(Scene scene)
    {
        CleanUpCorner.AddTo(scene);
        SceneObject crane = CraneLook.Crane.AddTo(scene, Place, Turn);
        SceneObject cabin = crane.Find("Cabin")!;
        crane.Feel(new Vector3(0, 0.4f, 0), new Vector3(2.7f, 0.8f, 3.1f));
        cabin.Feel(new Vector3(0, 0.9f, -0.2f), new Vector3(2.3f, 1.9f, 2.6f));
        // Half of Tip as the middle and Tip's own Y and Z as the size make the box span from the
        // arm's root to its end.
        crane.Find("Arm")!.Feel(CraneLook.Tip / 2, new Vector3(1, CraneLook.Tip.Y, CraneLook.Tip.Z));
        SceneObject ball = crane.Find("Ball")!;
        ball.Feel(default, new Vector3(1.7f));
        GooglyEyes.AddTo(ball, default, CraneLook.BallRadius - 0.02f);
        DemolitionCrane demolition = WreckingCrane.Equip(crane, CraneLook.Tip);
        Transform seat = crane.Find("Seat")!.Transform;
        // He appears at the foot of the crane; the activity pegs him to the seat later, once it
        // has started.
        CraneOperatorActivity worker = crane.Add<CraneOperatorActivity>(it =>
            (it.craneOperator, it.seat, it.craneRotationTransform) =
                (scene.AddGuest(Operator, Place.X, Place.Z), PlaySetHandling.AddPeg(seat, Traits.Sitting), cabin.Transform));
        demolition.OnBallDropped.Call(worker, static (it, _) => it.OnBallDropped());
    }
}
