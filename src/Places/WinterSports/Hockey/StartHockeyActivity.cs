using R3;

namespace Bravonauts.Places.WinterSports;

/// <summary>A tap on the rink calls somebody who would like to play.</summary>
public sealed class StartHockeyActivity : HockeyActivity
{
    /// <summary>Told once when somebody has come to the rink.</summary>
    [Required] public SceneEvent? onHockeyEntered;

    /// <summary>Carries the <see cref="ITouchInputComponent"/> of the rink.</summary>
    [Required] public SceneObject? TEMPTrigger;

    /// <summary>Carries the <see cref="IActorFilter"/> of those who can play.</summary>
    [Required] public SceneObject? actorFilterObject;
    [Required] public HockeyPlayerPuckProvider? puckProvider;
    [Required] public Transform? enterPositionTransform;
    public Trait? hockeyActorTrait = HockeyTraits.TakesSpectators;

    private readonly Subject<IActor> newPlayer = new();

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    /// <summary>Those who have come to the rink.</summary>
    public Observable<IActor> NewPlayer => newPlayer;

    protected override Trait? Takers => hockeyActorTrait;

    protected override void OnStart() => TEMPTrigger!.Get<ITouchInputComponent>()!.OnPointerClick.Subscribe(_ => Call()).AddTo(this);

    private void Call()
    {
        IActorFilter filter = actorFilterObject!.Get<IActorFilter>()!;
        IActor? player = CastingService.AllActors.FirstOrDefault(actor => filter.IsAllowed(actor) && puckProvider!.GetPuck(actor) != null);
        if (player != null && !Has(player) && Borrow(player) is { } stay)
        {
            Walk(stay, enterPositionTransform!.Position, () =>
            {
                newPlayer.OnNext(stay.Actor);
                sceneEventsController.OneShot(onHockeyEntered!);
            });
        }
    }
}
