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

public sealed class ThrowAtBehaviour(IActor actor, ThrowAtBehaviourSo settings) : RunningBehaviour<ThrowAtBehaviourSo>(actor, settings), IAimedBehaviour
{
    public Observable<Unit> Activate(Vector3 target) => Run(_ => Need<IAnimatorComponent>()
        .ValidAnimationEmissionStreamFromNormalizedTime(Settings.throwing)
        .SelectMany(_ => Fly(target with { Y = MathF.Max(target.Y, Settings.ground) })));

    private Observable<Unit> Fly(Vector3 target)
    {
        SceneObject thrown = Settings.projectile!.Spawn(Need<IAnchoringComponent>().GetPosition(Settings.handAnchor), Quaternion.Identity);
        return thrown.Transform.JumpTo(target, Settings.arcHeight, Settings.flightSeconds).Ease(Ease.Linear).ToObservable()
            .Do(_ => Settings.burst?.Spawn(target, Quaternion.Identity), onDispose: thrown.Destroy)
            .AsUnitObservable();
    }
}
