using Bravonauts.Older;
using R3;

namespace Bravonauts.Places.Park;

/// <summary>Who fights, and where each of them stands.</summary>
public sealed partial class CacklorActivity
{
    /// <summary>From the middle of the fight to each hero.</summary>
    private const float RadiusOfRing = 3;

    /// <summary>How much a hero steps aside to see the villain between himself and the middle.</summary>
    private const float ShareOfSidestep = 0.25f;

    private const float SecondsBetweenSteps = 0.05f;
    private const float RadiusOfCenter = 1;

    private const float SecondsBetweenLooks = 0.25f;
    private const float ShortestPatience = 2, LongestPatience = 4;

    private static readonly BehaviourDescriptor[] CallsWithLine = [Can.Do(Emotions.AttractAttention), Can.Do(Emotions.Impatient3)];
    private static readonly BehaviourDescriptor[] CallsWithoutLine = [Can.Threaten, Can.Do(Leaps.Jump)];

    /// <summary>Their eyes stay on the villain, wherever they run.</summary>
    private static readonly BehaviourDescriptor WalkWithoutFacing = Can.Do("WalkWithoutFacing");
    private static readonly BehaviourDescriptor FloatAway = Can.Do("FloatAway");

    private static readonly List<Trait> NotReady = [Traits.InAir, Traits.Dragged];

    /// <summary>Candidates for the middle of a fight. The one nearest to the picture's middle is taken.</summary>
    [Required] public List<Transform> battleCenters = [];

    /// <summary>What belongs to one of these goes back there when a hero has to give it up.</summary>
    public List<CameraStandActivity> cameraStands = [];

    private readonly List<IActor> allHeroActors = [];
    private readonly List<Fighter> fighters = [];
    private readonly Subject<IActor> casted = new();
    private readonly Subject<IActor> lostActor = new();

    /// <summary>The next spot of the ring.</summary>
    private int posIndex;

    /// <summary>Each hero who joins the fight.</summary>
    public Observable<IActor> Casted => casted;

    public Observable<IActor> Lost => lostActor;

    /// <summary>In the order in which they joined.</summary>
    public IEnumerable<IActor> CastedHeroes => fighters.Select(static fighter => fighter.Actor);

    public Vector3 BattleCenter { get; private set; }

    /// <summary>Before whom the villain hovers: who shot last.</summary>
    public bool TryGetTargetHero(out IActor? hero)
    {
        hero = !isCacklorFightable.Value ? null
            : fighters.Count > 0 ? fighters[shootingHeroIndex >= 0 && shootingHeroIndex < fighters.Count ? shootingHeroIndex : 0].Actor
            : allHeroActors.FirstOrDefault();
        return hero != null;
    }

    protected override void OnUpdate()
    {
        Vector3 villain = CacklorAnchoring.GetPosition("base");
        foreach (Fighter fighter in fighters)
        {
            fighter.TurnTo(villain);
        }
    }

    private void SetUpHeroes()
    {
        Get<IActorSource>()!.WhileGiven(this, hero =>
        {
            allHeroActors.Add(hero);
            return Disposable.Combine(
                Disposable.Create(() => allHeroActors.Remove(hero)),
                hero.Clicks().Where(_ => isCacklorFightable.Value).Subscribe(pointer => HeroTapped(hero, pointer)));
        });
        isCacklorFightable.Select(isOn => isOn ? cameraController.CurrentCameraTarget : Observable.Empty<Cameras.CameraTarget?>()).Switch()
            .Where(static seen => seen != null).Subscribe(seen => Regroup(seen!.ReferencePoint.X)).AddTo(this);

        isCacklorFightable.Where(static isOn => isOn).Subscribe(_ => allHeroActors.ForEach(hero => Array.ForEach(InHandsOf(hero), TakeAway))).AddTo(this);
        isCacklorFightable.While(static () => After.Frames(2)).Subscribe(_ => HandleUncastedHeroes()).AddTo(this);
        isCacklorFightable.While(static () => Every.Seconds(SecondsBetweenLooks))
            .Subscribe(_ =>
            {
                // Whoever sits on a bench or rides in something stays there until a tap calls everybody.
                if (allHeroActors.Exists(hero => hero.Has(Traits.Idle) && CanJoin(hero)))
                {
                    HandleUncastedHeroes();
                }
            }).AddTo(this);
        isCacklorFightable.While(static () => Every.Seconds(SecondsBetweenSteps)).Subscribe(_ => fighters.ForEach(Navigate)).AddTo(this);
    }

    private bool CanJoin(IActor hero) => !hero.HasAny(NotReady) && !fighters.Exists(fighter => fighter.Actor == hero);

    private void HandleUncastedHeroes()
    {
        foreach (IActor hero in allHeroActors.Where(CanJoin).ToArray())
        {
            // Who joins drops it all.
            IActor[] things = InHandsOf(hero);
            if (Borrow(hero, UrgencyLevel.High) is { } stay)
            {
                Array.ForEach(things, TakeAway);
                Enlist(new Fighter(stay) { Spot = GetNextTactialGroundPosition() });
            }
            else if (hero.Has(Traits.Floating))
            {
                // Nobody gets him down from up there. Without his balloons he joins when he has landed.
                Array.ForEach(things, TakeAway);
            }
        }
    }

    private IActor[] InHandsOf(IActor hero) =>
        [.. hero.Held().Where(held => ((Component)held).GetInParents<MonoSnapPeg>()?.GetPegType is { } type && blockPegs.Contains(type))];

    /// <summary>
    /// Hands are needed, and a second pizza on the lawn would only confuse. Balloons rise, animals are set down, and what has a place of its
    /// own is back there. What a musician plays isn't his: it stays with the band.
    /// </summary>
    private void TakeAway(IActor thing)
    {
        if (cameraStands.Exists(stand => stand.TakeBack(thing)) || Borrow(thing, UrgencyLevel.High) is not { } stay)
        {
            return;
        }

        if (thing.Has(balloonPropType))
        {
            stay.Activate(FloatAway);
        }
        else if (thing.Has(Traits.Animal))
        {
            stay.Free();
        }
        else
        {
            thing.DestroyIt();
        }
    }

    private void Enlist(Fighter fighter)
    {
        (Stay stay, IActor hero) = (fighter.Stay, fighter.Actor);
        fighters.Add(fighter);
        IUltimateLookingController? eyes = hero.GetActorComponent<IUltimateLookingController>();
        eyes?.SetObjectOfInterestIndefinitely(cacklor!.Transform);
        stay.Undo(() =>
        {
            fighters.Remove(fighter);
            fighter.Stand();
            HoldWithWeb.Run<IHoldOnLineBehaviour>(hero).Behaviour?.Stop();
            eyes?.LookAround();
            lostActor.OnNext(hero);
        });
        stay.Mark(Traits.Waiting);
        stay.Activate(WalkWithoutFacing);

        // When the fight is over or somebody is missing, nobody feels like it any more.
        Every.Seconds(Rng.Range(ShortestPatience, LongestPatience))
            .Until(lostActor.AsUnitObservable().Merge(isCacklorFightable.Where(static isOn => !isOn).AsUnitObservable()))
            .Where(_ => fighter.Stands)
            .Select(_ => Rng.Pick(fighter.Webs > 0 ? CallsWithLine : CallsWithoutLine).Play(hero)).Switch()
            .Subscribe().AddTo(stay);
        casted.OnNext(hero);
    }

    /// <summary>The fight goes on where the child looks: all run into the middle first.</summary>
    private void Regroup(float x)
    {
        BattleCenter = battleCenters.MinBy(center => MathF.Abs(center.Position.X - x))!.Position;
        fighters.ForEach(fighter => fighter.Gather(BattleCenter, RadiusOfCenter, RotateTacticalPositions));
    }

    private void RotateTacticalPositions()
    {
        posIndex++;
        foreach (Fighter fighter in fighters)
        {
            fighter.Spot = GetNextTactialGroundPosition();
        }
    }

    /// <summary>Left of the middle, before it, right of it, in turn.</summary>
    private Vector3 GetNextTactialGroundPosition()
    {
        float turn = posIndex++ % Math.Max(1, allHeroActors.Count) * 90;
        return Vector3.Transform(-Vector3.UnitX, Rotations.About(-Vector3.UnitY, turn)) * RadiusOfRing;
    }

    private void Navigate(Fighter fighter)
    {
        if (!isCelebratingHit && !fighter.IsGathering)
        {
            fighter.GoTo(EvaluateDynamicPosition(BattleCenter + fighter.Spot, CacklorAnchoring.GetPosition("base")));
        }
    }

    /// <summary>Steps aside as far as the villain stands beside the line from the spot to the middle.</summary>
    private Vector3 EvaluateDynamicPosition(Vector3 spot, Vector3 villain)
    {
        Vector3 toVillain = (villain - spot) with { Y = 0 };
        Vector3 toCenter = (BattleCenter - spot) with { Y = 0 };
        Vector3 aside = new Vector3(-toVillain.Z, 0, toVillain.X).Normalized();
        return spot + aside * (toVillain.X * toCenter.Z - toVillain.Z * toCenter.X) * ShareOfSidestep;
    }

    private int WebsOf(IActor hero) => fighters.Find(fighter => fighter.Actor == hero)?.Webs ?? 0;

    /// <summary>A hero in the fight.</summary>
    private sealed class Fighter(Stay stay)
    {
        private readonly SerialDisposable walk = new();

        /// <summary>At the last step.</summary>
        private Vector3 place;

        public Stay Stay => stay;

        public IActor Actor => stay.Actor;

        /// <summary>From the middle of the fight.</summary>
        public Vector3 Spot { get; set; }

        public bool IsGathering { get; private set; }

        public bool Stands { get; private set; } = true;

        /// <summary>How many of his lines hold the villain.</summary>
        public int Webs { get; set; }

        public void GoTo(Vector3 goal)
        {
            (IsGathering, Stands) = (false, place == Actor.Place());
            place = Actor.Place();
            walk.Disposable = Can.GoTo.GoTo(Actor, goal, 0).Subscribe();
        }

        public void Gather(Vector3 center, float radius, Action arrived)
        {
            (IsGathering, Stands) = (true, false);
            walk.Disposable = Can.GoTo.GoTo(Actor, center, radius).WhenEnded().Subscribe(_ =>
            {
                IsGathering = false;
                arrived();
            });
        }

        public void Stand()
        {
            walk.Disposable = Disposable.Empty;
            (IsGathering, Stands) = (false, true);
        }

        public void TurnTo(Vector3 place) =>
            Actor.GetActorComponent<IAnchoringComponent>()!.Face((place - Actor.Place()) with { Y = 0 });
    }
}
