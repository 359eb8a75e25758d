using Bravonauts.Areas;
using Bravonauts.Effects;
using Bulka;
using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>What splashes when a kind of food or drink bursts.</summary>
[Authored]
public sealed class TraitColorMapping
{
    [Required] public Trait? actorTrait;
    public Color splatterColor;

    /// <summary>A template.</summary>
    [Required] public ParticleSystem? particles;

    public ITrait ActorTrait => actorTrait!;

    public Color SplatterColor => splatterColor;

    public ParticleSystem Particles => particles!;
}

/// <summary>How food on the table grows, what everybody says to that, and how it ends.</summary>
public sealed partial class BigFoodActivity
{
    private const int GrowthsToBurst = 3;
    private const float LongestHesitation = 0.5f;

    /// <summary>So much wider than the food is the place round which one walks.</summary>
    private const float RoomAround = 0.5f;
    private const int FewestSplatters = 8;
    private const int MostSplatters = 10;

    /// <summary>The first one that fits counts.</summary>
    public List<TraitColorMapping> traitColorMappings = [];

    /// <summary>Carries the <see cref="IArea"/> from which one marvels.</summary>
    [Required] public SceneObject? wowAreaObj;
    [Required] public SceneObject? wowFilterObj;

    /// <summary>Carries the source of those who have time when they come into the area.</summary>
    [Required] public SceneObject? enteredWowAreaActorSourceObject;

    /// <summary>Added to the food's size by each growth.</summary>
    public float foodGrowthAmount = 2;
    public float growDuration = 2;
    [Required] public SceneObject? foodGrowNavObstacle;

    /// <summary>How it shakes as it grows: degrees, and how often and softly.</summary>
    public Vector3 vector;
    public int vibrato = 10;
    public float elasticity = 1;
    public Ease ease = Ease.OutSine;
    public string celebrationSG = "";
    public string cheerSG = "";
    public string growFoodSG = "";
    public string foodExplosionSG = "";
    public BehaviourDescriptor celebrationBehaviourDescriptor = Can.Cheer;
    public BehaviourDescriptor laughBehaviourDescriptor = Can.Laugh;
    public BehaviourDescriptor wowBehaviourDescriptor = Can.Do(Emotions.Amazed);
    public BehaviourDescriptor turnToBehaviourDescriptor = Can.TurnTo;

    private IActorFilter crowdFilter = null!;
    private IActorFilter wowFilter = null!;
    private IArea wowArea = null!;
    private Vector3 initialSize;
    private bool hasGrownBefore;

    /// <summary>Those who come while there is something to see marvel, too.</summary>
    private void WatchGuests()
    {
        (crowdFilter, wowFilter) = (actorFilterObj!.Get<IActorFilter>()!, wowFilterObj!.Get<IActorFilter>()!);
        wowArea = wowAreaObj!.Get<IArea>()!;
        initialSize = foodGrowNavObstacle!.Transform.LocalScale;
        IActorSource ready = enteredWowAreaActorSourceObject!.Get<IActorSource>()!;
        TableIsFull.While(() => wowArea.ActorEntrances()
            .SelectMany(guest => ready.Actors.Where(actor => actor == guest).Take(1)
                .Until(wowArea.ActorExits().Where(actor => actor == guest))))
            .Subscribe(guest => React([guest], Marvel))
            .AddTo(this);
    }

    /// <param name="growth">The first one begins by itself, each further one with a tap.</param>
    private void Grow(Stay food, int growth)
    {
        React(wowArea.ContainedActors.Where(wowFilter.IsAllowed), Marvel);
        Grow(food.Actor, foodGrowthAmount * growth).Subscribe(_ =>
        {
            bool isReady = growth == GrowthsToBurst;
            if (hasGrownBefore)
            {
                Celebrate(isReady ? LaughAndCheer : celebrationBehaviourDescriptor.Play);
            }

            hasGrownBefore = true;
            if (isReady)
            {
                Burst(food);
                return;
            }

            food.Actor.Clicks().Take(1).Subscribe(_ => Grow(food, growth + 1)).AddTo(food);
        }).AddTo(food);
    }

    private Observable<Unit> Grow(IActor food, float size)
    {
        audioService.PlaySoundGroup(growFoodSG, food.Place("default"));
        Transform body = food.GetActorComponent<Transform>()!;
        foodGrowNavObstacle!.Transform.ScaleTo(new Vector3(size + RoomAround, 1, size + RoomAround), growDuration).Ease(ease);
        return Join.AllEnded<Tween>(
        [
            body.PunchRotation(vector, growDuration, vibrato, elasticity).Ease(ease).ToObservable(),
            body.ScaleTo(size, growDuration).Ease(ease).ToObservable(),
        ]);
    }

    private void Celebrate(Func<IActor, Observable<Unit>> joy)
    {
        confettiSpawner!.TriggerConfetti();
        audioService.PlaySoundGroup(celebrationSG, Transform.Position);
        audioService.PlaySoundGroup(cheerSG, Transform.Position);
        React(CastingService.AllActors.Where(crowdFilter.IsAllowed), joy);
    }

    private Observable<Unit> LaughAndCheer(IActor guest) =>
        laughBehaviourDescriptor.Play(guest).SelectMany(_ => celebrationBehaviourDescriptor.Play(guest));

    private Observable<Unit> Marvel(IActor guest) =>
        turnToBehaviourDescriptor.Turn(guest, tablePosition!.Position).SelectMany(_ => wowBehaviourDescriptor.Play(guest));

    /// <summary>Each a moment later than the other.</summary>
    private void React(IEnumerable<IActor> guests, Func<IActor, Observable<Unit>> reaction)
    {
        foreach (IActor guest in guests.ToArray())
        {
            Engage(guest, BorrowEmptyHanded(guest))?.FreeAfter(After.Seconds(Rng.Range(0, LongestHesitation)).SelectMany(_ => reaction(guest)));
        }
    }

    private void Burst(Stay food)
    {
        IActor burst = food.Actor;
        Vector3 place = burst.Place("default");
        TraitColorMapping? kind = traitColorMappings.Find(mapping => burst.Has(mapping.ActorTrait));
        audioService.PlaySoundGroup(foodExplosionSG, Transform.Position);
        tablePeg!.UnpegActor();
        burst.DestroyIt();
        foodGrowNavObstacle!.Transform.KillTweens();
        foodGrowNavObstacle.Transform.LocalScale = initialSize;
        kind?.Particles.Spawn(place, Quaternion.Identity).Play();
        var splatters = splatterCanvas!.Get<IConfigurableSplatterCanvas>()!;
        (kind == null ? splatters.ShowSplatter(FewestSplatters, MostSplatters) : splatters.ShowSplatter(FewestSplatters, MostSplatters,
            kind.SplatterColor)).Subscribe().AddTo(this);
    }
}
