/*
 * Watches who owns each actor, and offers the actor when ownership passes straight from one given
 * activity to the other. Here only the actor's destruction withdraws it.
 */
using R3;

namespace Bravonauts.Casting;

/// <summary>Offers an actor that has gone from one activity to another and is still there a frame later.</summary>
public sealed class TransitionedBetweenActivitiesActorSource : LiveActorSource
{
    [Required] public SceneObject? fromActivityObject;
    [Required] public SceneObject? toActivityObject;

    /// <summary>Asked once, when an actor first comes.</summary>
    public SceneObject? optionalActorFilterObject;

    [Inject]
    private readonly ICastingService castingService = null!;

    protected override void OnStart()
    {
        IActivity from = fromActivityObject!.Get<IActivity>()!;
        IActivity to = toActivityObject!.Get<IActivity>()!;
        IActorFilter? filter = optionalActorFilterObject.OrNull()?.Get<IActorFilter>();
        // Without a filter this compares null with false, so everybody passes.
        castingService.ActorsStream().Where(actor => filter?.IsAllowed(actor) != false).Subscribe(actor =>
        {
            // A third activity in between breaks the pair. Ownership is asked again after the
            // frame because the actor may have moved on, and destruction cancels a wait that still
            // runs.
            castingService.GetActorOwnerStream(actor)
                .Pairwise()
                .Where(owners => owners.Previous == from && owners.Current == to)
                .DelayFrame(1, GameTime.Frames)
                .Where(_ => castingService.IsOwner(actor, to))
                .Until(actor.OnDestroyed)
                .Subscribe(_ => Offer(actor))
                .AddTo(this);
            actor.OnDestroyed.Subscribe(Withdraw).AddTo(this);
        }).AddTo(this);
    }
}
