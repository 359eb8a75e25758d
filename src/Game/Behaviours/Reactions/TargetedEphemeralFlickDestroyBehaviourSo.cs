using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>
/// Flies out of the scene with a trail and a puff of dust. It is of no use afterwards: whoever sends it away destroys it too.
/// </summary>
public sealed class TargetedEphemeralFlickDestroyBehaviourSo
    : BehaviourSo<TargetedEphemeralFlickDestroyBehaviour, TargetedEphemeralFlickDestroyBehaviourSo>
{
    public AnimationTriggerVo isFalling = new();
    public AnimationTriggerVo happy = new();
    public SoundMapSo? soundMapSo;

    protected override void Register(IActor actor, TargetedEphemeralFlickDestroyBehaviour behaviour) =>
        actor.AddBehaviour<ITargetedEphemeralBehaviour<(TrailRenderer, ParticleSystem, Vector3, float), Unit>>(behaviour);
}

public sealed class TargetedEphemeralFlickDestroyBehaviour(IActor actor, TargetedEphemeralFlickDestroyBehaviourSo settings)
    : RunningBehaviour<TargetedEphemeralFlickDestroyBehaviourSo>(actor, settings),
ITargetedEphemeralBehaviour<(TrailRenderer, ParticleSystem, Vector3, float), Unit>
{
    private const float Distance = 10;

    /// <summary>Answers also when it is stopped on its way, since its caller waits to destroy it.</summary>
    public Observable<Unit> Activate((TrailRenderer, ParticleSystem, Vector3, float) target) =>
        Run(cleanUp => Fly(target, cleanUp)).DefaultIfEmpty(Unit.Default);

    private Observable<Unit> Fly((TrailRenderer Trail, ParticleSystem Dust, Vector3 Direction, float Seconds) target, CompositeDisposable cleanUp)
    {
        Actor.SwitchWalkingOff();
        Actor.GetActorComponent<IColliderComponent>()?.DisableAllColliders();
        Need<IAnchoringComponent>().Disable();

        Transform view = Need<IActorViewComponent>().View;
        if (Settings.soundMapSo != null)
        {
            Need<ISoundComponent>().PlaySound(Settings.soundMapSo, view);
        }

        FlickAway.Leave(view, target.Trail, target.Dust);
        IAnimatorComponent animator = Need<IAnimatorComponent>();
        animator.TriggerAnimation(Settings.isFalling).Subscribe().AddTo(cleanUp);
        animator.TriggerAnimation(Settings.happy).Subscribe().AddTo(cleanUp);
        return FlickAway.Fly(view, Distance * target.Direction, target.Seconds, Ease.InCirc);
    }
}
