/*
 * Follows one leap from start to landing and asks at each stage whether the hero may be cast away.
 * The nested `Leap` keeps the target it was given and passes on the moments that the test sends,
 * so the strategy sees exactly one stage at a time.
 */
using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Tests.Casting;
using R3;

namespace Bravonauts.Tests.Navigation;

public sealed class LeapingStrategyTests : CastingTest
{
    private static readonly BehaviourEmission Falling = new();
    private static readonly BehaviourEmission Ended = new();

    [Theory]
    [InlineData(false, true)]
    [InlineData(true, true)]
    [InlineData(false, false)]
    public void Nobody_takes_a_hero_out_of_its_leap(bool canBeCaught, bool lands)
    {
        var strategy = New<SuperLeapNavigationStrategy>(it =>
        {
            (it.fallingBehaviourEmission, it.endedBehaviourEmission, it.allowCastingWhileFalling) = (Falling, Ended, canBeCaught);
            // The strategy finds the behaviour by this tag, so it has to match the one in
            // `Leap.Tags`.
            it.superLeapBehaviourDescriptor = Can.Do(nameof(Leap));
        });
        MonoActor thudd = AddActor("Thudd", Vector3.Zero, template => template.Add<Leap>());
        Stage.Step();
        Leap leap = thudd.Get<Leap>()!;
        var results = new List<bool>();
        strategy.NavigateToTarget(thudd, new NavTargetData(default, new Vector3(3, 0.5f, 0), [])).Subscribe(results.Add);
        // The leap aims 1.8 above the requested height of 0.5.
        Assert.Equal(2.3f, leap.Target.Y, 0.01f);
        Assert.False(strategy.CanCast(thudd));

        leap.Moments.OnNext(Falling);
        // Falling frees the hero only if the strategy allows it, and it is no result yet.
        Assert.Equal(canBeCaught, strategy.CanCast(thudd));
        Assert.Empty(results);
        if (lands)
        {
            leap.Moments.OnNext(Ended);
        }
        else
        {
            // A leap that completes without the `Ended` moment also frees the hero and reports
            // success once.
            leap.Moments.OnCompleted();
        }

        Assert.True(strategy.CanCast(thudd));
        Assert.Equal([true], results);
    }

    private sealed class Leap : Component, ITargetedEphemeralBehaviour<Vector3, BehaviourEmission>
    {
        public Subject<BehaviourEmission> Moments { get; } = new();

        public Vector3 Target { get; private set; }

        public IReadOnlySet<IBehaviourTag> Tags { get; } = new HashSet<IBehaviourTag> { new BehaviourTag(nameof(Leap)) };

        public Observable<BehaviourEmission> Activate(Vector3 target)
        {
            Target = target;
            return Moments;
        }

        public void Stop() => Moments.OnCompleted();
    }
}
