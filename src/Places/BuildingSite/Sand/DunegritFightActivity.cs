using System.Collections;
using System.Numerics;
using Bravonauts.Cameras;
using Bravonauts.Older;
using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>
/// Has all heroes fight the villain for as long as he is there: each fetches a boulder, looks at him, and throws when the child taps the
/// villain, a target or the hero himself. The child's finger may take each of them away at any time; afterwards he comes back.
/// </summary>
public sealed class DunegritFightActivity : Activity, ITraitQueryable
{
    private const float SecondsBetweenPolls = 0.5f;
    private const float SecondsToFeelForgotten = 8;

    /// <summary>He hits heroes who stand no farther from where his sand comes down.</summary>
    private const float ReachOfSand = 1.3f;

    private const float RoomOfHero = 1.5f;

    /// <summary>How near to him something is let go that is meant for him, in pixels.</summary>
    private const float ReachOfDrop = 270;

    [Required] public MonoActor? dunegritActor;
    [Required] public Boulders? boulders;
    [Required] public SandBoulder? sandBoulder;

    /// <summary>A touch on one of them means the villain, too.</summary>
    public List<SceneObject> hitTargets = [];

    /// <summary>Where heroes go whom the picture doesn't show: each to one of his own.</summary>
    public List<Transform> stands = [];

    /// <summary>On for each hero in the fight.</summary>
    public SimpleBehavioursActivactor simpleBehavioursActivactor = new();

    /// <summary>Those who may take a hero out of the fight: the finger, and a tap on the ground.</summary>
    [Required] public List<Activity> yieldsTo = [];

    private readonly ActivityTraits activityTraits = new() { traits = [SandTraits.Fight] };
    private readonly Dictionary<IActor, BoulderThrower> throwers = [];
    private Routine? casting;
    private float lastAction;

    [Inject]
    private readonly ITargetService throwTargetService = null!;

    [Inject]
    private readonly ICameraShaker cameraShaker = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    public bool IsActive => casting != null;

    public IThrowTarget Villain => field ??= new DunegritTarget(dunegritActor!.GetActorComponent<IAnchoringComponent>()!);

    internal Boulders Stones => boulders!;

    internal Camera Eye => mainCamera;

    internal ICameraShaker Shaker => cameraShaker;

    /// <summary>Nobody has done anything for a while.</summary>
    internal bool IsQuiet => Time.Now - lastAction > SecondsToFeelForgotten;

    public void StartFight()
    {
        casting?.Stop();
        casting = StartRoutine(CastHeroes());
        NoticeAction();
    }

    /// <summary>Everybody is free, and the ground is tidy.</summary>
    public void DunegritDefeated()
    {
        casting?.Stop();
        casting = null;
        throwers.Values.ToList().ForEach(static thrower => thrower.Stay.Free());
        boulders!.CrumbleAll();
    }

    /// <summary>Everybody's patience begins anew.</summary>
    internal void NoticeAction() => lastAction = Time.Now;

    internal bool IsClaimed(IActor boulder, BoulderThrower by)
    {
        foreach (BoulderThrower thrower in throwers.Values)
        {
            if (thrower != by && thrower.Goal == boulder)
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>The nearest one, unless somebody else stands there; none if all are taken.</summary>
    internal Vector3? StandFor(IActor hero)
    {
        Vector3 place = hero.Place();
        return stands.Select(static stand => stand.Position)
            .Where(stand => !throwers.Keys.Any(other => other != hero && Vector3.Distance(other.Place(), stand) < RoomOfHero))
            .OrderBy(stand => Vector3.Distance(stand, place))
            .Select(static stand => (Vector3?)stand)
            .FirstOrDefault();
    }

    internal bool TakeUp(IActor hero, IActor boulder)
    {
        if (!LetHold(hero, boulder, "hold", Can.HoldRight.Run<IHoldActorBehaviour>(hero).Behaviour))
        {
            return false;
        }

        hero.GetActorComponent<INewInventoryComponent>()!.ReleaseToInventoryActivity(boulder);
        NoticeAction();
        return true;
    }

    /// <summary>Only what can be thrown: with anything else in his hand he would fetch boulders for ever.</summary>
    public override bool RequestHoldActor(IActor actor, IActor holdableActor, string anchor, IHoldActorBehaviour? holdBehaviour) =>
        Boulders.CanBeThrown(holdableActor) && LetHold(actor, holdableActor, anchor, holdBehaviour);

    /// <summary>Who works in a place of his own can keep out of it.</summary>
    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => activityTraits.GetTrait(trait);

    protected override PropMoves AllowedPropMoves => PropMoves.ActorRelease;

    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) => !IsActive || yieldsTo.Contains(asker);

    protected override void OnStart()
    {
        IEnumerable<Observable<PointerData>> touches = hitTargets.Select(static target => target.Get<ITouchInputComponent>()!.OnPointerClick);
        dunegritActor!.GetActorComponent<ITouchInputComponent>()!.OnPointerClick.Merge(Observable.Merge(touches))
            .Subscribe(_ => AimAll(Villain)).AddTo(this);
        throwTargetService.GetTargetStream().SelectMany(static target => target.WasClicked.Select(_ => target))
            .Subscribe(target => AimAll(new ThrowTarget(target))).AddTo(this);
        CastingService.FromEachActor(static actor => Boulders.CanBeThrown(actor)
            ? actor.Clicks().Select(_ => actor) : Observable.Empty<IActor>()).Subscribe(TapBoulder).AddTo(this);
        CastingService.FromEachActor(static actor => actor.Has(Traits.Hero)
            ? actor.Clicks().Select(_ => actor) : Observable.Empty<IActor>()).Subscribe(TapHero).AddTo(this);
        CastingService.FromEachActor(DropsOf).Subscribe(DropOnVillain).AddTo(this);
        sandBoulder!.Landed.Subscribe(Splash).AddTo(this);
    }

    private IEnumerator CastHeroes()
    {
        while (true)
        {
            foreach (IActor actor in CastingService.AllActors.ToArray())
            {
                if (actor.Has(Traits.Hero) && !actor.Has(Traits.Dragged) && !actor.Has(Traits.InAir)
                    && !yieldsTo.Exists(other => CastingService.IsOwner(actor, other)) && Borrow(actor, UrgencyLevel.High) is { } stay)
                {
                    throwers[actor] = new BoulderThrower(this, stay);
                    stay.Undo(() => throwers.Remove(actor));
                    stay.Mark(Traits.Waiting);
                    stay.Activate(simpleBehavioursActivactor);
                    throwers[actor].Begin();
                }
            }

            yield return Wait.Seconds(SecondsBetweenPolls);
        }
    }

    private void AimAll(IThrowTarget target)
    {
        foreach (BoulderThrower thrower in throwers.Values)
        {
            thrower.AimAt(target);
        }
    }

    private void TapHero(IActor hero)
    {
        if (throwers.TryGetValue(hero, out BoulderThrower? thrower))
        {
            thrower.AimAt(Villain);
        }
    }

    /// <summary>In a hand it is meant to fly; on the ground, to be fetched.</summary>
    private void TapBoulder(IActor boulder)
    {
        foreach (BoulderThrower thrower in throwers.Values.ToArray())
        {
            if (thrower.Boulder == boulder)
            {
                thrower.AimAt(Villain);
            }
            else if (Boulders.IsFree(boulder) && thrower.Boulder == null)
            {
                thrower.Fetch(boulder);
            }
        }
    }

    private static Observable<(IActor, PointerData)> DropsOf(IActor thing) => Boulders.CanBeThrown(thing)
        ? thing.GetActorComponent<ITouchInputComponent>()!.OnDragEnd.Select(pointer => (thing, pointer))
        : Observable.Empty<(IActor, PointerData)>();

    /// <summary>He is far behind the finger: what is let go over him flies the rest of the way.</summary>
    private void DropOnVillain((IActor Thing, PointerData Pointer) drop)
    {
        Vector3 seen = mainCamera.WorldToScreen(Villain.GetTargetPoint());
        if (IsActive && Vector2.Distance(drop.Pointer.Position, new Vector2(seen.X, seen.Y)) < ReachOfDrop)
        {
            // The finger has to let go of it first.
            After.Frames(1).Subscribe(_ => boulders!.Throw(drop.Thing, Villain)).AddTo(this);
        }
    }

    private void Splash(Vector3 place)
    {
        foreach (BoulderThrower thrower in throwers.Values.ToArray())
        {
            if (Vector3.Distance(thrower.Stay.Actor.Place(), place) < ReachOfSand)
            {
                thrower.Reel();
            }
        }
    }
}
