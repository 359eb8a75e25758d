/*
 * Takes escaped animals through Offer, gives each a random free hiding place and keeps it there
 * until a tap finds it, then offers it to the follow activity. The places register themselves at
 * their start and report taps through TapStream. One stay spans an animal's whole time here, while
 * shorter ones inside it cover the run and the wait, each taking its own subscriptions along when
 * it ends. The end of the long stay clears the place and lets the hero greet the animal.
 */
using Bravonauts.Quests;
using R3;

namespace Bravonauts.Places.Zoo;

/// <summary>Knows where one can hide.</summary>
public interface IHiddenAnimalActivity
{
    void RegisterHidingPlace(HidingPlace hidingPlace);
}

/// <summary>
/// Hides escaped animals, one in each place. Now and then something stirs there; a tap brings the animal out, and it goes along with
/// the hero who leads.
/// </summary>
[RunOrder(Start = StartOrder.Hosts)]
public sealed class HiddenAnimalsActivity : Activity, IOfferableActivity, IHiddenAnimalActivity, IInstaller
{
    private const float ArrivalRadius = 0.33f;
    private const float SecondsBetweenLooks = 3;
    private const float SecondsBetweenSignals = 8;

    public Trait? hidingTrait = ZooTraits.Hiding;
    public BehaviourDescriptor goToBehaviour = Can.GoTo;

    /// <summary>On while an animal runs to its place.</summary>
    public SimpleBehavioursActivactor walkBehaviour = new();

    /// <summary>Carries the <see cref="IOfferableActivity"/> that leads them home.</summary>
    [Required] public SceneObject? followActivityObject;
    [Required] public SceneEvent? signalSceneEvent;
    [Required] public SceneEvent? animalFoundSceneEvent;
    public Trait? heroTrait = Traits.Hero;
    public BehaviourDescriptor turnToDescriptor = Can.TurnTo;
    public BehaviourDescriptor waveDescriptor = Can.Wave;
    public BehaviourDescriptor flipJumpDescriptor = Can.ShowOff;

    private readonly List<HidingPlace> hidingPlaces = [];
    private readonly Subject<IActor> foundAnimal = new();

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject("dragZPlane")]
    private readonly float zPlane;

    private IOfferableActivity followActivity = null!;
    private Observable<Unit> looks = null!;

    /// <summary>Each animal that leaves its place, whoever takes it.</summary>
    public Observable<IActor> FoundAnimal => foundAnimal;

    protected override PropMoves AllowedPropMoves => PropMoves.All;

    protected override PersistentBehavioursHelper? Keeps => null;

    /// <summary>
    /// The hiding places get this activity injected under the interface, and register through it.
    /// </summary>
    public void Install(Container container) => container.Bind<IHiddenAnimalActivity>(this);

    public void RegisterHidingPlace(HidingPlace hidingPlace) => hidingPlaces.Add(hidingPlace);

    public bool Offer(IActor animal)
    {
        if (Borrow(animal) is not { } stay)
        {
            return false;
        }

        // Bound to the activity and not to the stay, because it has to outlive the stay to hear of
        // its end. Animals that found no place are greeted too; destroyed ones are filtered out.
        stay.Ended.Where(static gone => gone.Exists()).Subscribe(Greet).AddTo(this);
        // Shuffles a copy, so that taking the first valid place amounts to a random choice among
        // the free ones.
        List<HidingPlace> shuffled = [.. hidingPlaces];
        Rng.Shuffle(shuffled);
        if (shuffled.Find(free => free.Valid(animal)) is { } place)
        {
            Hide(stay, place);
        }
        else
        {
            // Nowhere to hide: then it comes along at once, or its group would never be whole again.
            Lead(stay);
        }

        return true;
    }

    public bool TargetOnScreen(Vector3 position) => mainCamera.Sees(position);

    protected override void OnWake() => followActivity = followActivityObject!.Get<IOfferableActivity>()!;

    /// <summary>
    /// Shared, so one 3-second timer serves all waiting animals. It has to be set before an animal
    /// reaches its place, as WaitToBeFound reads it.
    /// </summary>
    protected override void OnStart() => looks = Every.Seconds(SecondsBetweenLooks).Share();

    private void Hide(Stay stay, HidingPlace place)
    {
        IActor animal = stay.Actor;
        // The place is taken before the run begins, or a second animal could choose it meanwhile.
        // The undo step gives it back however the stay ends, even halfway there.
        place.SetOwner(animal);
        stay.Undo(() => Leave(place, animal));
        stay.Mark(hidingTrait);

        Stay way = CastingService.BeginStay(animal, this);
        way.Activate(walkBehaviour);
        Observable<Unit> isOutOfSight = Every.LateFrame.Where(_ => !animal.IsSeenBy(mainCamera));
        // Whichever comes first counts: arriving within 0.33 of the approach point, or leaving the
        // camera's view. In the second case the animal is put straight into its place, where
        // nobody sees the jump.
        goToBehaviour.GoTo(animal, place.hidingSpotPeg!.ApproachPosition(), ArrivalRadius).Merge(isOutOfSight).Take(1).Subscribe(_ =>
        {
            way.Dispose();
            place.HideAnimal(animal);
            // From here on a touch finds the animal; until it was pegged, the place ignored
            // touches.
            place.ToggleEmpty(false);
            WaitToBeFound(stay, place);
        }).AddTo(way);
    }

    private void WaitToBeFound(Stay stay, HidingPlace place)
    {
        Stay hidden = CastingService.BeginStay(stay.Actor, this);
        // Signals come every 8 seconds while the place is in view. Looks that repeat the last
        // answer are dropped, so that looking every 3 seconds doesn't keep restarting that rhythm.
        looks.Select(_ => TargetOnScreen(place.HidingSpotTransform.Position))
            .DistinctUntilChanged()
            .While(static () => Every.Seconds(SecondsBetweenSignals))
            .Subscribe(_ =>
            {
                sceneEventsController.OneShot(signalSceneEvent!);
                place.Signal();
            })
            .AddTo(hidden);
        stay.Actor.Clicks().Subscribe(_ => place.Touch()).AddTo(hidden);
        place.TapStream.Where(tap => tap.Animal == stay.Actor).Take(1).Subscribe(tap =>
        {
            // Ends the signals and the click handling first, then unpegs the animal so that the
            // quest can move it. What follows hangs on the long stay, since the short one is gone.
            hidden.Dispose();
            place.UnideAnimal(tap.Animal);
            tap.Quest.StartSafely(tap.Animal, this).Take(1).Subscribe(_ => Lead(stay)).AddTo(stay);
        }).AddTo(hidden);
    }

    private void Lead(Stay stay)
    {
        if (!followActivity.Offer(stay.Actor))
        {
            stay.Free();
        }
    }

    /// <summary>
    /// Runs at the end of every hiding stay. If the animal was found, Touch has already cleared the
    /// owner and somebody new may have moved in, so the place is emptied only if it still belongs
    /// to this animal.
    /// </summary>
    private static void Leave(HidingPlace place, IActor animal)
    {
        place.UnideAnimal(animal);
        if (place.Owner == animal)
        {
            place.SetOwner(null);
            place.ToggleEmpty(true);
        }
    }

    /// <summary>The hero shows how glad he is.</summary>
    private void Greet(IActor animal)
    {
        foundAnimal.OnNext(animal);
        sceneEventsController.OneShot(animalFoundSceneEvent!);
        // The event is out before the hero is sought, so without a free hero only the show is
        // missing. Each step waits for the one before, and the animal's position is read when he
        // turns, not when he sets out.
        if (CastingService.AllActors.FirstOrDefault(actor => actor.Has(heroTrait!)) is { } hero && Borrow(hero) is { } stay)
        {
            stay.FreeAfter(hero.GetDown(CastingService, mainCamera, zPlane)
                .SelectMany(_ => turnToDescriptor.Turn(hero, animal.Place("default")))
                .SelectMany(_ => waveDescriptor.Play(hero))
                .SelectMany(_ => turnToDescriptor.Turn(hero, mainCamera.Transform.Position))
                .SelectMany(_ => flipJumpDescriptor.Play(hero)));
        }
    }
}
