using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Everyday;

/// <summary>A hero takes out its shield, throws it, catches it when it comes back, and puts it away. Nobody disturbs it meanwhile.</summary>
public sealed class ShieldThrowNEW : BusyActivity, IOfferableActivity
{
    /// <summary>The template of the shield.</summary>
    [Required] public MonoActor? shieldActor;
    public BehaviourDescriptor produceShieldBehaviour = Can.Do("Serve");
    public BehaviourDescriptor holdBehaviour = Can.HoldRight;
    public BehaviourDescriptor throwShieldBehaviour = Can.Do("Throw");
    public BehaviourDescriptor flyingShieldBehaviour = Can.Do("FlyLoop");
    public BehaviourDescriptor catchBehaviour = Can.AimRight;
    public BehaviourDescriptor hideShieldBehaviour = Can.Do("PutDown");

    /// <summary>The decisive moment when it takes the shield out, catches it and puts it away.</summary>
    public BehaviourEmission? behaviourApexEmission = Moments.Release;

    /// <summary>When the shield leaves the hand.</summary>
    public BehaviourEmission? behaviourEndedEmission = Moments.Release;

    protected override PersistentBehavioursHelper? Keeps => null;

    public bool Offer(IActor actor)
    {
        if (Borrow(actor) is not { } stay)
        {
            return false;
        }

        stay.FreeAfter(Moment(actor, produceShieldBehaviour, behaviourApexEmission).Take(1).SelectMany(_ => Throw(stay, TakeOutShield(stay))));
        return true;
    }

    private static Observable<Unit> Moment(IActor actor, BehaviourDescriptor move, BehaviourEmission? moment) =>
        move.Run<IEmittingBehaviour>(actor).Behaviour?.Activate().Where(emitted => emitted == moment).AsUnitObservable() ?? Observable.Empty<Unit>();

    private Stay TakeOutShield(Stay hero)
    {
        Stay shield = TakeIn(shieldActor!.Spawn(hero.Actor.Place("rightHand"), Quaternion.Identity));

        // However the show ends, no shield is left over.
        hero.Undo(shield.Actor.DestroyIt);
        return shield;
    }

    /// <summary>Answers when the shield has been put away, and ends without a word when something goes wrong.</summary>
    private Observable<Unit> Throw(Stay hero, Stay shield)
    {
        IActor thrower = hero.Actor;
        if (holdBehaviour.Run<IHoldActorBehaviour>(thrower).Behaviour is not { } hold || !Take())
        {
            return Observable.Empty<Unit>();
        }

        hero.Undo(hold.Stop);
        return Moment(thrower, throwShieldBehaviour, behaviourEndedEmission)
            .SelectMany(_ =>
            {
                hold.Stop();
                return flyingShieldBehaviour.Fly(shield.Actor, shield);
            })
            .SelectMany(_ => Moment(thrower, catchBehaviour, behaviourApexEmission))
            .SelectMany(_ => Take() ? Moment(thrower, hideShieldBehaviour, behaviourApexEmission) : Observable.Empty<Unit>());

        bool Take() => hold.Activate((shield.Actor, "hold")).Result;
    }
}
