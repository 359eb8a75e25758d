/*
 * Pairs the settings of an arcing throw with the behaviour that runs it. Activate puts the
 * projectile in the hand and waits for the animation to reach the set moment; then Fly lets it go
 * and emits once it has landed.
 */
using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Projectiles;

/// <summary>Throws something in an arc at a point. Emits when it bursts there.</summary>
public sealed class ThrowAtBehaviourSo : BehaviourSo<ThrowAtBehaviour, ThrowAtBehaviourSo>
{
    /// <summary>The throw, and when the hand lets go.</summary>
    public AnimNormalizedTimeMapping throwing = new();
    public string handAnchor = "rightHand";
    public SceneObject? projectile;
    public SceneObject? burst;
    public float arcHeight = 2;
    public float flightSeconds = 0.8f;

    /// <summary>Whatever it is thrown at, it bursts no lower than this.</summary>
    public float ground = float.NegativeInfinity;

    protected override void Register(IActor actor, ThrowAtBehaviour behaviour) => actor.AddBehaviour<IAimedBehaviour>(behaviour);
}

public sealed class ThrowAtBehaviour(IActor actor, ThrowAtBehaviourSo settings)
    : RunningBehaviour<ThrowAtBehaviourSo>(actor, settings), IAimedBehaviour
{
    public Observable<Unit> Activate(Vector3 target) => Run(cleanUp =>
    {
        SceneObject thrown = Settings.projectile!.ShowInHand(Actor, Settings.handAnchor);
        // Landing doesn't destroy the projectile; it goes with the clean-up of the run.
        cleanUp.Add(Disposable.Create(thrown.Destroy));
        // With the ground at 0, a target at a height of -1 is hit at 0. The default, negative
        // infinity, leaves every height as it is.
        return Need<IAnimatorComponent>()
            .ValidAnimationEmissionStreamFromNormalizedTime(Settings.throwing)
            .SelectMany(_ => Fly(thrown.Transform, target with { Y = MathF.Max(target.Y, Settings.ground) }));
    });

    private Observable<Unit> Fly(Transform thrown, Vector3 target)
    {
        // ShowInHand holds it in place only while its parent stays the same, so this must come
        // before the jump.
        thrown.SetParent(null);
        return thrown.JumpTo(target, Settings.arcHeight, Settings.flightSeconds).Ease(Ease.Linear).ToObservable()
            .Do(_ => Settings.burst?.Spawn(target, Quaternion.Identity))
            .AsUnitObservable();
    }
}
