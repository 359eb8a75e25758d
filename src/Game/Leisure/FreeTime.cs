using System.Numerics;
using Bravonauts.App;
using Bravonauts.Cameras;
using Bravonauts.Casting;
using Bravonauts.Handling;
using Bravonauts.Menus;
using Bravonauts.Seats;
using R3;

namespace Bravonauts.Leisure;

/// <summary>
/// While no finger touches the screen, those who have nothing to do find something: they sit down, swing, eat, dance, visit a friend or
/// try a toy. Never more than two at a time. At a touch those on their own way stop and have time; who sits, rides or makes music stays as
/// long as the child plays, unless a finger or an activity wants him.
/// How long a hero waits before that is decided by three numbers, and the longest counts: <see cref="IdleActivity.boredDelay"/> since the child
/// used him, <see cref="SecondsAfterTouch"/> since it touched anything, and <see cref="patience"/> since somebody else set out.
/// </summary>
public sealed class FreeTime : Activity
{
    private const int AtOnce = 2;

    /// <summary>The child may only be thinking.</summary>
    private const float SecondsAfterTouch = 10;

    /// <summary>How often a favourite is tried first.</summary>
    private const float ChanceOfFavourite = 0.6f;

    /// <summary>As a share of the picture: nobody goes to its very edge, where the picture would follow.</summary>
    private const float Edge = 0.07f;

    private const float SecondsBetweenChecks = 0.5f;
    private const float StillCamera = 0.02f;

    /// <summary>
    /// What those of this place like best. Each carries an <see cref="IPastime"/>, an <see cref="IOfferableActivity"/>, or a touch
    /// component.
    /// </summary>
    public List<SceneObject> favourites = [];

    /// <summary>The first picture tells something, until the child touches it.</summary>
    public List<Opening> openings = [];

    /// <summary>From where one comes here first. Whoever comes back from another place plays on at once, without an opening.</summary>
    public SceneName entrance = SceneName.MainMenu;

    /// <summary>Seconds before the first one finds something to do, and between one and the next.</summary>
    public float patience = 3;

    private static readonly List<Trait> Unavailable =
        [Traits.InAir, Traits.Dragged, Traits.Resident, Traits.Villain, Traits.Sleeping, Traits.Waiting,
            Traits.Pegged, Traits.HoldingPlinth];

    private readonly List<IPastime> favoured = [];
    private readonly List<IPastime> others = [];
    private readonly List<IActor> idle = [];
    private RandomSource random = null!;
    private double nextAt;
    private double nextCheckAt;
    private Vector3 seenFrom;

    /// <summary>Once one has begun, nobody waits until he is bored. Until the next touch.</summary>
    private bool isGoingOn;

    [Inject]
    private readonly IActorActivityTracker tracker = null!;

    [Inject(Optional = true)]
    private readonly ICameraTargetDirector? cameras;

    [Inject(Optional = true)]
    private readonly ISceneLoadingService? sceneLoadingService;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject("dragZPlane")]
    private readonly float zPlane;

    /// <summary>Who has found something to do, or is on his way back from it.</summary>
    public IEnumerable<IActor> Busy => Outings.Busy;

    internal IEnumerable<IActor> Everybody => CastingService.AllActors;

    internal FreeGround Ground { get; private set; } = null!;

    internal Lately Lately { get; private set; } = null!;

    private Outings Outings => field ??= new Outings(this, CastingService, zPlane);

    /// <summary>Lets a pastime have somebody, until the child or anybody else wants him.</summary>
    internal Stay? Take(IActor actor) => Borrow(actor);

    internal bool IsInPicture(Vector3 place) =>
        mainCamera.WorldToViewport(place) is { X: > Edge and < 1 - Edge, Y: > 0 and < 1, Z: > 0 };

    /// <summary>As a finger does.</summary>
    internal void Tap(TouchInputComponent touch, SceneObject toy) => touch.TapAt(toy.Transform.Position, mainCamera);

    internal void FaceChild(IActor actor) => TurnTo(actor, mainCamera.Transform.Position);

    internal void TurnTo(IActor actor, Vector3 place) => Can.TurnTo.SuggestMoveTo(CastingService, actor, place).Subscribe().AddTo(this);

    internal void Suggest(BehaviourDescriptor move, IActor actor) => move.Suggest(CastingService, actor).Subscribe().AddTo(this);

    protected override bool MaySuggest(IActor actor, IActorBehaviour behaviour) => true;

    protected override bool MayTakeUp(IActor actor, IHoldActorBehaviour? holdBehaviour) => true;

    protected override void OnStart()
    {
        random = Rng.Child();
        Lately = new Lately(random);
        nextAt = Time.Now + patience;
        if (sceneLoadingService?.LatestSceneLoadingRequest?.OriginScene is { Length: > 0 } origin && origin != UICONST.GetSceneName(entrance))
        {
            openings.Clear();
        }

        Stage.Get<Pointers>().Presses.Subscribe(OnPress).AddTo(this);
        Ground = new FreeGround(CastingService, Stage.Get<NavigationWorld>(), mainCamera);
        favoured.AddRange(favourites.Select(PastimeWith));
        FindToys();
    }

    /// <summary>Looks round for seats and toys. Where new ones come along, somebody has to say so.</summary>
    public void FindToys()
    {
        Scene scene = SceneObject.Scene!;
        others.Clear();
        others.AddRange(
        [
            new SitsDown(this, scene.FindAll<ComposablePeggedActivity>()),
            new TriesToy(this, scene.FindAll<AnswersTouch>()),
            new VisitsFriend(this),
            new DancesAlone(this),
        ]);
        if (SceneObject.GetInChildren<Feeding>() is { } feeding)
        {
            others.Add(new HelpsHimself(this, feeding));
        }
    }

    protected override void OnUpdate()
    {
        if (Stage.Get<Pointers>().IsAnyHeld)
        {
            nextAt = Time.Now + SecondsAfterTouch;
            Outings.Wait();
        }
        else if (openings.Count > 0)
        {
            Open();
        }
        else if (Time.Now >= nextCheckAt)
        {
            nextCheckAt = Time.Now + SecondsBetweenChecks;
            GoOn();
        }
    }

    /// <summary>In the second frame, when everybody stands. Whoever has a part in an intro isn't free for it.</summary>
    private void Open()
    {
        if (!openings.Exists(static opening => opening.actor!.Has(Traits.Idle)) && Time.Now < nextAt)
        {
            return;
        }

        // Some toys need a moment until they are ready.
        openings.RemoveAll(opening => TryBegin(opening) || opening.toy == null || Time.Now >= nextAt);
    }

    private bool TryBegin(Opening opening)
    {
        MonoActor actor = opening.actor!;
        if (!actor.Has(Traits.Idle))
        {
            return false;
        }

        if (opening.toy == null)
        {
            return Outings.TryComeFrom(opening.from, actor);
        }

        Vector3 home = actor.Place();
        if (!IsBusyWith(opening.toy, actor))
        {
            return false;
        }

        Outings.Add(actor, home, isOnTheSpot: false);
        return true;
    }

    private bool IsBusyWith(SceneObject toy, IActor actor)
    {
        if (toy.Get<ComposablePeggedActivity>() is not { } seats)
        {
            return PastimeWith(toy).TryBegin(actor);
        }

        if (seats.snapPegs.Find(static peg => peg.IsEmpty()) is not { } free)
        {
            return false;
        }

        seats.Put(actor, free);
        return true;
    }

    private IPastime PastimeWith(SceneObject toy) => toy.Get<IPastime>() ?? new UsesFavourite(this, toy);

    private void OnPress(Pointer finger)
    {
        isGoingOn = false;
        openings.Clear();
        Outings.GiveWay(Stage.Get<Pointers>().Pick(finger.Position).Object?.GetInParents<IActor>());
    }

    private void GoOn()
    {
        Outings.GoOn();
        WaitForCamera();
        if (Outings.Count < AtOnce && Time.Now >= nextAt && cameras?.HasSpecialView() != true)
        {
            nextAt = Time.Now + patience;
            FindSomethingToDo();
        }
    }

    /// <summary>While the picture moves, there is something else to see.</summary>
    private void WaitForCamera()
    {
        Vector3 place = mainCamera.Transform.Position;
        if (Vector3.Distance(place, seenFrom) > StillCamera)
        {
            nextAt = Math.Max(nextAt, Time.Now + patience);
        }

        seenFrom = place;
    }

    private void FindSomethingToDo()
    {
        idle.Clear();
        foreach (IActor actor in CastingService.AllActors)
        {
            if (HasTime(actor))
            {
                idle.Add(actor);
            }
        }

        random.Shuffle(idle);
        random.Shuffle(favoured);
        random.Shuffle(others);

        // Whoever finds nothing else dances.
        others.Sort(static (one, other) => one.IsOnTheSpot.CompareTo(other.IsOnTheSpot));
        IPastime[] pastimes = random.Value < ChanceOfFavourite ? [.. favoured, .. others] : [.. others, .. favoured];
        foreach (IActor actor in idle)
        {
            Vector3 home = actor.Place();

            // The child's own hero stays where the child left him, so that the picture does, too.
            bool mayLeave = actor != tracker.LastActiveHero.Value?.Actor;
            if (Lately.Begin(actor, pastimes.Where(pastime => pastime.IsOnTheSpot || mayLeave)) is { } pastime)
            {
                Outings.Add(actor, home, pastime.IsOnTheSpot);
                isGoingOn = true;
                return;
            }
        }
    }

    private bool HasTime(IActor actor) =>
        actor.Has(Traits.Idle) && actor.Has(Traits.Humanoid)
        && !actor.HasAny(Unavailable)
        && (isGoingOn || actor.Has(Traits.Bored))
        && !HasMeal(actor)
        && Lately.HasRested(actor)
        && IsInPicture(actor.Place());

    /// <summary>It will be eaten before long.</summary>
    private static bool HasMeal(IActor actor) =>
        actor.Has(Traits.HoldingItem) && actor.Held().Any(static held => held.Has(Traits.Food) || held.Has(Traits.Drink));
}
