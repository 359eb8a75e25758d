/*
 * Plays with the crane plot by simulated touch: the constructor finds the one crane and keeps its
 * cabin and arm, and each test compares angles or landed balls before and after stage time has
 * run. Time is moved on by Stage.Run, Happens and the finger's timed moves, so the order of
 * touches and runs is part of what is tested.
 */
using quillory.prototyping;

namespace Gallery.Tests;

public sealed class CranePlotTests : PlaygroundTest
{
    private readonly DemolitionCrane crane;
    private readonly Transform cabin;
    private readonly Transform arm;

    public CranePlotTests() : base("Crane")
    {
        crane = Plot.FindAll<DemolitionCrane>().Single();
        (cabin, arm) = (crane.cabinTransform!, crane.armObject!.Transform);
    }

    /// <summary>
    /// Signed, so that 350 degrees reads as -10; the checks for opposite sides and for a small rest
    /// angle need this.
    /// </summary>
    private float Turn => Rotations.DeltaAngle(0, cabin.LocalEulerAngles.Y);

    [Fact]
    public void The_first_touch_lets_the_ball_fall_and_taps_make_the_cabin_wobble_to_both_sides()
    {
        List<Vector3> landed = [];
        crane.OnBallDropped.Listen(landed.Add);
        Finger.Tap(cabin.SceneObject);
        Stage.Run(0.12f);
        float first = Turn;
        Assert.True(Happens(() => landed.Count == 1 && Plot.Find("Ball") == null, 2));
        Assert.Equal(0, landed[0].Y);
        Stage.Run(1.5f);
        Assert.Equal(0, Turn, 0.1f);
        Finger.Tap(cabin.SceneObject);
        Stage.Run(0.12f);
        // Both angles are read 0.12 s after their tap; the product is negative only if they lie on
        // opposite sides of zero.
        Assert.True(first * Turn < 0, $"{first} {Turn}");
        Stage.Run(2);
        Assert.Single(landed);
    }

    [Fact]
    public void A_swipe_spins_the_cabin_until_it_is_home_again()
    {
        Vector2 place = ScreenPlaces.Of(cabin.SceneObject).Center;
        Finger.Down(place).MoveTo(place + new Vector2(260, 0), 0.25f).Up();
        float released = Turn;
        Stage.Run(0.3f);
        Assert.True(MathF.Abs(Rotations.DeltaAngle(released, Turn)) > 10);
        Assert.True(Happens(() => IsStill(), 12));
        Assert.InRange(MathF.Abs(Turn), 0, 25);
    }

    [Fact]
    public void A_finger_raises_the_arm_notch_by_notch()
    {
        Vector2 place = ScreenPlaces.Of(arm.SceneObject).Center;
        Finger.Down(place).MoveTo(place + new Vector2(0, 500), 1);
        Assert.Equal(-45, Rotations.DeltaAngle(0, arm.LocalEulerAngles.X), 0.01f);
        // The finger is still down, so one drag runs from the upper stop to the lower one.
        Finger.MoveTo(place + new Vector2(0, -500), 1).Up();
        Assert.Equal(45, Rotations.DeltaAngle(0, arm.LocalEulerAngles.X), 0.01f);
    }

    private bool IsStill()
    {
        float before = Turn;
        Stage.Run(0.1f);
        // Exact equality is meant: the slightest turn within 0.1 s counts as motion.
        return Turn == before;
    }
}
