/*
 * Checks a throw from the order to the hit: the controller is told to fire, the actor plays its
 * throwing animation, and each release emission in it sends a ball to the target. The number of
 * emissions mapped to the animation is the number of hits expected.
 */
using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Projectiles;

namespace Bravonauts.Tests.Behaviours;

public sealed class ThrowingTests : BehaviourTest
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Each_time_a_hand_lets_go_something_flies(int times)
    {
        var release = new BehaviourEmission { Name = "release" };
        MonoActor kippo = AddPerformer("Kippo", Vector3.Zero);
        Give<IMoveToBehaviour>(kippo, new TargetedEphemeralTurnToBehaviourSo { jumpAnimation = Unknown, soundId = new() { Name = "step" } });
        Give<IEmittingBehaviour>(kippo, new EphemeralAnimationDrivenBehaviourSo
        {
            animationTrigger = Act,
            behaviourEmissionMappings =
                [.. Enumerable.Range(1, times)
                    .Select(i => new AnimationToBehaviourEmissionMapping { animationPhase = AnimationPhase.Update,
                        emitNormalizedTime = true, normalizedTime = i * 0.3f, emitEvent = release })],
        });
        SceneObject everyone = New<TraitBasedActorFilter>().SceneObject;
        HeroProjectileController throwing = PlaySet.Create("Throwing").Add<HeroProjectileController>(it =>
        {
            (it.traitBasedActorFilter, it.aimingEmissing) = (everyone, release);
            it.turnToBehaviour = it.aimLeftBehaviour = it.aimRightBehaviour = new() { niceToHaves = [new() { Name = "Calm" }] };
            it.projectileActorMappings.Add(new() { actor = kippo, projectile = new SceneObject("Ball"), projectileSpeed = 10 });
        });
        var target = new Target();
        Stage.Run(2);
        throwing.FireAtTarget(target);
        // The target is about 4.1 away and a ball flies at 10, so 5 s leave ample time for the
        // animation and the flight.
        Stage.Run(5);
        Assert.Equal(times, target.Hits);
        Assert.Null(PlaySet.Find("Ball"));
    }

    /// <summary>
    /// Counts hits and fails the test if the controller fires without the hand or gives up.
    /// </summary>
    private sealed class Target : IProjectileTarget
    {
        public int Hits { get; private set; }

        public Vector3 Position => new(0, 1, 4);

        public void FireAtTarget() => Assert.Fail("The hand does that.");

        public void Hit() => Hits++;

        public void CouldNotFireAt() => Assert.Fail("He could.");
    }
}
