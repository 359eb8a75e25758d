/*
 * Plays the handing over of a treat, if the storage holds the index of one. OnStart takes in the
 * kids and the treat, and SetupForCelebration checks the index, marks it as used and moves the
 * treat to its place. Then a random kid gets the mask for that index, and CelebrateSequence leads
 * kid and hero through greeting, cheering and leaving. The hero is only borrowed on the way and is
 * freed at the end, or by the exit event if that comes first.
 */
using System.Collections;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.TrickOrTreat;

/// <summary>
/// Hands over a treat that was won back in one of the games: a child comes in for it, the hero who won it greets the child, both
/// celebrate, and the child carries it home. Once for each treat.
/// </summary>
public sealed class CandyCelebrationActivity : BusyActivity
{
    /// <summary>
    /// A negative index fails the check in SetupForCelebration, so the next start finds nothing to
    /// celebrate.
    /// </summary>
    private const int HandedOver = -1;
    private const float HeroWaits = 1.1f;
    /// <summary>
    /// How far short of the treat the kid is sent. With the treat at x 5 and the kid coming from x
    /// 0, the goal is x 3.9.
    /// </summary>
    private const float BeforeTreat = 1.1f;
    /// <summary>
    /// The hero doesn't turn straight to the kid for the greeting but to a point this far from it
    /// towards negative z.
    /// </summary>
    private const float BesideKid = 4;
    private const float ArrivalRadius = 1;

    [Required] public List<Kid> kids = [];

    /// <summary>One for each game, as the next two lists.</summary>
    [Required] public List<MonoActor> heroes = [];

    /// <summary>Where the treat is handed over.</summary>
    [Required] public List<Transform> treatPositions = [];
    /// <summary>
    /// Picked by the same index as heroes and treatPositions. Only the count of treatPositions is
    /// checked, so the other two lists need at least as many entries.
    /// </summary>
    [Required] public List<SceneObject> maskPrefabs = [];
    [Required] public MonoActor? treatActor;
    [Required] public Transform? offscreenPosition;
    [Required] public MaskController? maskController;
    public BehaviourDescriptor goToDescriptor = Can.GoTo;
    public SimpleBehavioursActivactor walkBehaviour = new();
    public BehaviourDescriptor turnToDescriptor = Can.TurnTo;
    public BehaviourDescriptor waveDescriptor = Can.Wave;
    public BehaviourDescriptor celebrateDescriptor = Can.Cheer;
    public BehaviourDescriptor holdDescriptor = Can.HoldRight;
    [Required] public SceneEvent? confettiSceneEvent;

    /// <summary>Cuts it short.</summary>
    public SceneEvent? exitSceneEvent;

    [Inject(KeyValueStorageID.Playthru)]
    private readonly IKeyValueStorage keyValueStorage = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    /// <summary>
    /// Where the camera is, so whoever turns here looks out of the picture at the player.
    /// </summary>
    private Vector3 Child => mainCamera.Transform.Position;

    protected override PersistentBehavioursHelper? Keeps => null;

    protected override void OnStart()
    {
        kids.ForEach(kid => TakeIn(kid.Actor).Mark(Traits.Resident));
        TakeIn(treatActor!).Mark(Traits.Resident);
        (bool celebrates, int index) = SetupForCelebration();
        if (!celebrates)
        {
            return;
        }

        Kid kid = Rng.Pick(kids);
        maskController!.SetMaskToHead(kid.Head, maskPrefabs[index]);
        MonoActor hero = heroes[index];
        Routine celebration = StartRoutine(CelebrateSequence(kid.Actor, hero));
        // Stopping the routine skips its last line, so the hero has to be freed here as well.
        sceneEventsController.When(exitSceneEvent).Take(1).Subscribe(_ =>
        {
            celebration.Stop();
            Free(hero);
        }).AddTo(this);
    }

    /// <summary>Which treat was won, if any.</summary>
    private (bool IsFound, int Index) LoadData() => (keyValueStorage.Read(WonTreats.Key, out int index), index);

    private (bool Celebrates, int Index) SetupForCelebration()
    {
        (bool isFound, int index) = LoadData();
        if (!isFound || index < 0 || index >= treatPositions.Count)
        {
            return (false, 0);
        }

        // Written before the celebration begins, so one that is cut short isn't repeated.
        keyValueStorage.Write(WonTreats.Key, HandedOver);
        treatActor!.Transform.Position = treatPositions[index].Position;
        return (true, index);
    }

    private IEnumerator CelebrateSequence(IActor kid, IActor hero)
    {
        Vector3 treat = treatActor!.Transform.Position;
        // Both run side by side, and the cheering waits for the slower one. A hero who can't be
        // borrowed ends his part after HeroWaits and holds nobody up.
        yield return Wait.ForEnd(Join.AllEnded([Greet(hero, kid),
            GoTo(kid, treat - (treat - kid.Place()).Normalized() * BeforeTreat).SelectMany(_ => TurnTo(kid, Child))]));

        audioService.TriggerCustomEvent("sfx_crowd_wild_cheers", Transform);
        sceneEventsController.OneShot(confettiSceneEvent!);
        yield return Wait.ForEnd(Join.AllEnded([celebrateDescriptor.Play(kid), celebrateDescriptor.Play(hero)]));
        // The kid faced the player while cheering and has to turn back before taking hold of the
        // treat.
        yield return Wait.ForEnd(TurnTo(kid, treat));

        LetHold(kid, treatActor!, "hold", holdDescriptor.Run<IHoldActorBehaviour>(kid).Behaviour);
        // The kid gets a third of a second with the treat before turning to go. The hero's goal is
        // read right here, so he turns to where the kid stood, not after it as it walks.
        yield return Wait.ForEnd(Join.AllEnded(
        [
            After.Seconds(0.33f).SelectMany(_ => TurnTo(kid, offscreenPosition!.Position)).SelectMany(_ => GoTo(kid, offscreenPosition!.Position)),
            TurnTo(hero, kid.Place()).SelectMany(_ => waveDescriptor.Play(hero)).SelectMany(_ => TurnTo(hero, Child)),
        ]));
        Free(hero);
    }

    /// <summary>A hero who has something else to do joins in later.</summary>
    private Observable<Unit> Greet(IActor hero, IActor kid) => After.Seconds(HeroWaits).SelectMany(_ => Borrow(hero) == null
        ? Observable.Return(Unit.Default)
        : TurnTo(hero, kid.Place() - Vector3.UnitZ * BesideKid).SelectMany(_ => waveDescriptor.Play(hero)).SelectMany(_ => TurnTo(hero, Child)));

    private Observable<Unit> GoTo(IActor actor, Vector3 place)
    {
        // Happens as soon as the method is called, not when the walk is subscribed to. A walk that
        // comes later in a chain has to be called inside its lambda, as the way out is.
        walkBehaviour.ActivateBehaviours(actor, true);
        return goToDescriptor.Arrive(actor, place, ArrivalRadius).Select(_ => Unit.Default).Do(_ => walkBehaviour.ActivateBehaviours(actor, false));
    }

    private Observable<Unit> TurnTo(IActor actor, Vector3 place) => turnToDescriptor.Turn(actor, place);
}

/// <summary>Somebody who may get the treat.</summary>
[Authored]
public sealed class Kid
{
    [Required] public MonoActor? actor;
    [Required] public Transform? headReference;

    public MonoActor Actor => actor!;

    public Transform Head => headReference!;
}
