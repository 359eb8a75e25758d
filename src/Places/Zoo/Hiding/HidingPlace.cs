using Bravonauts.Quests;
using R3;

namespace Bravonauts.Places.Zoo;

/// <summary>
/// A bush, a crate, a hut. An animal that hides here comes out when the child taps it; where nobody hides, somebody else may pop out.
/// </summary>
public sealed class HidingPlace : BusyActivity
{
    private const float ChanceOfSurprise = 0.33f;

    /// <summary>Carries the <see cref="IActorFilter"/> of those who fit in.</summary>
    [Required] public SceneObject? actorFilterObject;
    [Required] public MonoSnapPeg? hidingSpotPeg;
    public string pegAnchor = "base";

    /// <summary>Carries the <see cref="ITouchInputComponent"/>.</summary>
    [Required] public SceneObject? touchObject;

    /// <summary>Who may pop out when nobody is lost here.</summary>
    public List<MonoActor> possibleHiddenActors = [];
    public Transform? spawnPosition;
    public MonoSnapPeg? spawnPointPeg;

    /// <summary>Carries the <see cref="IActorQuest"/> of who pops out.</summary>
    public SceneObject? spawnedActorQuestObject;

    /// <summary>Somebody popped out.</summary>
    public DesignerEvent basicTapReaction = new();

    /// <summary>Nobody is there.</summary>
    public DesignerEvent specialTapReaction = new();
    public DesignerEvent signalEvent = new();

    /// <summary>Carries the <see cref="IActorQuest"/> of an animal that was found.</summary>
    [Required] public SceneObject? hiddenActorQuestObject;

    private readonly Subject<(IActor Animal, IActorQuest Quest)> tapSubject = new();

    [Inject]
    private readonly IHiddenAnimalActivity hiddenAnimalActivity = null!;

    private IActorFilter actorFilter = null!;
    private IActorQuest hiddenActorQuest = null!;
    private bool isEmpty;

    /// <summary>Hides here, or is on its way.</summary>
    public IActor? Owner { get; private set; }

    public bool IsOwned => Owner != null;

    /// <summary>Animals that the child has found.</summary>
    public Observable<(IActor Animal, IActorQuest Quest)> TapStream => tapSubject;

    public Transform HidingSpotTransform => hidingSpotPeg!.Transform;

    private bool IsOnItsWay => Owner != null && hidingSpotPeg!.PeggedActors.Value != Owner;

    public bool Valid(IActor actor) => Owner == null && actorFilter.IsAllowed(actor);

    public void SetOwner(IActor? actor) => Owner = actor;

    public void ToggleEmpty(bool value) => isEmpty = value;

    public void HideAnimal(IActor animal) => hidingSpotPeg!.PegActor(animal, pegAnchor, matchRotation: true);

    public void UnideAnimal(IActor animal)
    {
        if (hidingSpotPeg!.PeggedActors.Value == animal)
        {
            hidingSpotPeg.UnpegActor();
        }
    }

    public void Signal() => signalEvent.Raise();

    /// <summary>Whatever is touched of it counts: the place, and an ear that looks out.</summary>
    public void Touch()
    {
        // Who is still running there is not hidden yet.
        if (IsOnItsWay)
        {
            return;
        }

        if (isEmpty)
        {
            Surprise();
            return;
        }

        isEmpty = true;
        if (Owner is { } animal)
        {
            Owner = null;
            tapSubject.OnNext((animal, hiddenActorQuest));
        }
    }

    protected override void OnWake()
    {
        actorFilter = actorFilterObject!.Get<IActorFilter>()!;
        hiddenActorQuest = hiddenActorQuestObject!.Get<IActorQuest>()!;
    }

    protected override void OnStart()
    {
        hiddenAnimalActivity.RegisterHidingPlace(this);
        touchObject!.Get<ITouchInputComponent>()!.OnPointerClick.Subscribe(_ => Touch()).AddTo(this);
    }

    private void Surprise()
    {
        if (possibleHiddenActors.Count == 0 || Rng.Value > ChanceOfSurprise || !spawnPointPeg!.IsEmpty())
        {
            specialTapReaction.Raise();
            return;
        }

        MonoActor guest = Rng.Pick(possibleHiddenActors).Spawn(spawnPosition!.Position, Quaternion.Identity);
        Stay stay = TakeIn(guest);
        spawnPointPeg!.PegActor(guest, "base", matchRotation: true);
        basicTapReaction.Raise();
        spawnPointPeg.UnpegActor();
        spawnedActorQuestObject!.Get<IActorQuest>()!.StartSafely(guest, this).Take(1).Subscribe(_ =>
        {
            Log.Info($"Freeing spawned actor: {guest}");
            stay.Free();
        }).AddTo(stay);
    }
}
