/*
 * Hangs a clock on the wall that answers taps. AddTo builds it and wires each tap to a weighted
 * draw among Ring, RunWild and Hop, then returns the component so that its holder can call Run.
 * Run and RunWild both turn the long hand through Turn.
 */
namespace Bravonauts.Places.SpaceStation;

/// <summary>Starts when somebody is up, and does something else at each touch.</summary>
public sealed class StationClock : Component
{
    private Transform longHand = null!;
    private Transform shortHand = null!;

    internal static StationClock AddTo(StationPlan plan, SceneObject wall, Vector3 place)
    {
        SceneObject clock = BunkLook.Clock.Make(wall.Transform, place);
        StationClock hands = clock.Add<StationClock>();
        // The weights add up to 7, so about three taps in seven ring, two run wild and two hop.
        RandomWeightedEvent surprises = clock.Add<RandomWeightedEvent>(it => it.weightedEvents =
        [
            new() { item = new DesignerEvent().Call(hands, static it => it.Ring()), weight = 3 },
            new() { item = new DesignerEvent().Call(hands, static it => it.RunWild()), weight = 2 },
            new() { item = new DesignerEvent().Call(hands, static it => it.Hop()), weight = 2 },
        ]);
        clock.MakeTouchable();
        plan.Services.Get<TouchSounds>()!.things.Add(clock);
        clock.Add<OnTapEvent>(tap => tap.tapEvent.Call(surprises, static it => it.FireRandomEvent()));
        return hands;
    }

    /// <summary>
    /// The short hand takes 13 × 13 = 169 seconds, so it goes round once while the long one goes
    /// round 13 times.
    /// </summary>
    public void Run()
    {
        Turn(longHand, secondsForRound: 13);
        Turn(shortHand, secondsForRound: 169);
    }

    public void Ring()
    {
        Transform.PunchRotation(new Vector3(0, 0, 16), 0.9f, vibrato: 12);
        Transform.PlaySound("sfx_bell");
    }

    /// <summary>An hour or two go by.</summary>
    public void RunWild()
    {
        Transform.PlaySound("sfx_zip");
        // The endless turn has to stop first, or two tweens would pull at the same hand.
        longHand.KillTweens();
        // 1080 degrees are three full rounds, so the hand ends at the angle it began with and Turn
        // goes on from there without a jump.
        longHand.RotateLocalTo(longHand.LocalEulerAngles - new Vector3(0, 0, 1080), 1.6f, RotateMode.Beyond360).Ease(Ease.InOutSine)
            .OnComplete(() => Turn(longHand, secondsForRound: 13));
    }

    public void Hop()
    {
        Transform.PunchPosition(new Vector3(0, 0.3f, 0), 0.6f, vibrato: 4);
        Transform.PlaySound("sfx_boing_small");
    }

    protected override void OnWake() => (longHand, shortHand) = (SceneObject.Find("Long hand")!.Transform, SceneObject.Find("Short hand")!.Transform);

    private static void Turn(Transform hand, float secondsForRound) =>
        hand.RotateLocalTo(new Vector3(0, 0, -360), secondsForRound, RotateMode.Beyond360).Relative().Ease(Ease.Linear)
            .LoopForever(TweenLoop.Incremental);
}
