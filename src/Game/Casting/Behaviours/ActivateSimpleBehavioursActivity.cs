using R3;

namespace Bravonauts.Casting;

/// <summary>Takes actors from a source and switches behaviours on for them, until somebody else wants them.</summary>
public sealed class ActivateSimpleBehavioursActivity : Component, IComposableActivity
{
    public SimpleBehavioursActivactor simpleBehaviourDescriptor = new();

    /// <summary>Carries an <see cref="IActorSource"/>.</summary>
    [Required] public Component? actorSource;

    private readonly Subject<IActor> castedActors = new();
    private readonly Subject<IActor> lostActors = new();

    [Inject]
    private readonly ICastingService castingService = null!;

    public Observable<IActor> Actors => castedActors;

    public Observable<IActor> LostActor => lostActors;

    public CastingResponse RequestActor(IActor actor, IActivity scenlet, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours)
    {
        simpleBehaviourDescriptor.ActivateBehaviours(actor, false);
        lostActors.OnNext(actor);
        return new CastingResponse(true, actor);
    }

    protected override void OnStart() => ((IActorSource)actorSource!).Actors.Subscribe(Take).AddTo(this);

    private void Take(IActor actor)
    {
        if (!castingService.IsOwner(actor, this) && castingService.TryCast(actor, this, UrgencyLevel.Normal, false).Result)
        {
            simpleBehaviourDescriptor.ActivateBehaviours(actor, true);
            castedActors.OnNext(actor);
        }
    }
}
