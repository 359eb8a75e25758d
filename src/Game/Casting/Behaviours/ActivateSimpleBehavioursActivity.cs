using R3;

namespace Bravonauts.Casting;

/// <summary>Takes actors from a source and switches behaviours on for them, until somebody else wants them.</summary>
public sealed class ActivateSimpleBehavioursActivity : Activity, IComposableActivity
{
    public SimpleBehavioursActivactor simpleBehaviourDescriptor = new();

    /// <summary>Carries an <see cref="IActorSource"/>.</summary>
    [Required] public Component? actorSource;

    private readonly Subject<IActor> castedActors = new();
    private readonly Subject<IActor> lostActors = new();

    public Observable<IActor> Actors => castedActors;

    public Observable<IActor> LostActor => lostActors;

    protected override PersistentBehavioursHelper? Keeps => null;

    protected override void OnStart() => ((IActorSource)actorSource!).Actors.Subscribe(Take).AddTo(this);

    private void Take(IActor actor)
    {
        if (Borrow(actor) is { } stay)
        {
            stay.Undo(() => lostActors.OnNext(actor));
            stay.Activate(simpleBehaviourDescriptor);
            castedActors.OnNext(actor);
        }
    }
}
