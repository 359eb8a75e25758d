using System.Numerics;
using Bravonauts.Celebrations;
using Bravonauts.Effects;
using Bravonauts.Sounds;
using Bravonauts.Stories;
using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>
/// A giant table for one thing to eat or drink. A finger puts it there, or a tap on the table calls somebody who has something.
/// On the table it grows, tap by tap, until it bursts.
/// </summary>
public sealed partial class BigFoodActivity : Activity, IStory
{
    /// <summary>How far from the table's middle a guest is sent.</summary>
    private const float BesideTable = 2;
    private const float ThrobSize = 1.5f;

    [Required] public ConfettiOnSceneEventSpawner? confettiSpawner;

    /// <summary>Begins whenever somebody has brought something. Others end it.</summary>
    [Required] public SceneEvent? activeSceneEvent;

    /// <summary>On the table from the start.</summary>
    [Required] public MonoActor? hotdog;

    /// <summary>Lasts while somebody holds what the table would like. Then it sparkles and throbs, too.</summary>
    [Required] public SceneEvent? pulseSceneEvent;
    [Required] public ParticleSystem? sparkles;
    [Required] public SceneObject? pulseObj;

    /// <summary>Carries the <see cref="IConfigurableSplatterCanvas"/>.</summary>
    [Required] public SceneObject? splatterCanvas;

    /// <summary>Carry the sources of those who hold food, and of those who hold a drink.</summary>
    [Required] public SceneObject? foodActorSourceObj;
    [Required] public SceneObject? drinkActorSourceObj;

    /// <summary>Carries the filter for those who celebrate and laugh.</summary>
    [Required] public SceneObject? actorFilterObj;
    public Trait? draggedTrait = Traits.Dragged;
    public Trait? foodTrait = Traits.Food;
    public Trait? drinkTrait = Traits.Drink;
    [Required] public SceneObject? touchInputObject;
    [Required] public Transform? tablePosition;
    [Required] public MonoSnapPeg? tablePeg;
    public BehaviourDescriptor goToBehaviourDescriptor = Can.GoTo;
    public SimpleBehavioursActivactor walkSimpleBehaviour = new();

    /// <summary>How near to its place a guest has to come.</summary>
    public float arrivalRadius = 3;

    /// <summary>By this anchor dragged things are put on the table, and by the other one they are measured.</summary>
    public string anchorName = "base";
    public string positionCheckAnchor = "base";

    private readonly ObservableList<IActor> actorsHoldingValidActors = new();

    /// <summary>Who is here, and for what. Nobody does two things at once.</summary>
    private readonly Dictionary<IActor, Stay> occupied = [];

    [Inject("dragZPlane")]
    private readonly IDragZPlaneProvider zPlane = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    private ReadOnlyObservableValue<bool> TableIsFull => field ??= tablePeg!.PeggedActors.Select(static food => food != null).ToValue(this);

    object? IStory.Progress => tablePeg!.PeggedActors.Value is Component food ? MathF.Round(food.Transform.LocalScale.X, 1) : null;

    IEnumerable<object?>? IStory.Toys => [touchInputObject, tablePeg!.PeggedActors.Value];

    protected override bool MayTakeUp(IActor actor, IHoldActorBehaviour? holdBehaviour) => true;

    /// <summary>What lies on the table stays there until it bursts.</summary>
    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) => !IsForTable(actor);

    protected override void OnStart()
    {
        Invite();
        FollowHolders(foodActorSourceObj!.Get<IActorSource>()!);
        FollowHolders(drinkActorSourceObj!.Get<IActorSource>()!);
        touchInputObject!.Get<ITouchInputComponent>()!.OnPointerClick.Where(_ => !TableIsFull.Value).Subscribe(_ => CallHolder()).AddTo(this);
        CastingService.ActorsStream().Where(IsForTable)
            .SelectMany(food => food.PegsMeant([tablePeg!], Snapping.InPassing, draggedTrait, mainCamera, zPlane, positionCheckAnchor)
                .Select(_ => food))
            .Where(food => !Has(food))
            .Subscribe(food => PutOnTable(Borrow(food), anchorName))
            .AddTo(this);
        WatchGuests();
        PutOnTable(TakeIn(hotdog!), "base");
    }

    private bool IsForTable(IActor actor) => actor.Has(foodTrait!) || actor.Has(drinkTrait!);

    private IActor? Delicacy(IActor holder) => holder.Held().FirstOrDefault(IsForTable);

    private void Invite()
    {
        Tween? throb = null;
        actorsHoldingValidActors.ObservedCount.Select(static count => count > 0).DistinctUntilChanged().Subscribe(isHeld =>
        {
            if (isHeld)
            {
                sparkles!.Play();
                sceneEventsController.StartEvent(pulseSceneEvent!);
                throb = pulseObj!.Transform.ScaleTo(ThrobSize, 1).Ease(Ease.InOutSine).LoopForever(TweenLoop.Yoyo);
                return;
            }

            sparkles!.Stop();
            sceneEventsController.EndEvent(pulseSceneEvent!);
            throb?.Kill();
            pulseObj!.Transform.LocalScale = Vector3.One;
        }).AddTo(this);
    }

    private void FollowHolders(IActorSource source)
    {
        source.Actors.Where(holder => !actorsHoldingValidActors.Contains(holder)).Subscribe(holder =>
        {
            actorsHoldingValidActors.Add(holder);
            holder.OnDestroyed.Until(actorsHoldingValidActors.Removed.Where(other => other == holder))
                .Subscribe(gone => actorsHoldingValidActors.Remove(gone)).AddTo(this);
        }).AddTo(this);

        // It may have something for the table in its other hand.
        source.LostActor.Where(holder => Delicacy(holder) == null).Subscribe(holder => actorsHoldingValidActors.Remove(holder)).AddTo(this);
    }

    private void CallHolder()
    {
        // Also one who still marvels or cheers.
        if (actorsHoldingValidActors.ToArray().Select(holder => Engage(holder, Borrow(holder)))
            .FirstOrDefault(static stay => stay != null) is not { } stay)
        {
            return;
        }

        stay.Activate(walkSimpleBehaviour);
        Vector3 place = stay.Actor.Place("default");
        Vector3 way = place - tablePosition!.Position;
        Vector3 target = way.Length() > BesideTable ? tablePosition.Position + way.Normalized() * BesideTable : place;
        Observable<bool> isLate = TableIsFull.Where(static isFull => isFull).Select(static _ => false);

        // Whoever can't get any nearer hands it over from where he is.
        goToBehaviourDescriptor.Arrive(stay.Actor, target, arrivalRadius).Select(static _ => true).Merge(isLate).Take(1).Subscribe(hasArrived =>
        {
            if (hasArrived)
            {
                TakeFrom(stay.Actor);
            }

            stay.Free();
        }).AddTo(stay);
    }

    /// <summary>Whoever is here already turns from what it did to the next thing.</summary>
    /// <param name="borrowed">None if it was refused, or is here.</param>
    private Stay? Engage(IActor actor, Stay? borrowed)
    {
        if (borrowed == null && occupied.TryGetValue(actor, out Stay? earlier))
        {
            earlier.Dispose();
            borrowed = CastingService.BeginStay(actor, this);
        }

        if (borrowed != null)
        {
            occupied[actor] = borrowed;
            borrowed.Undo(() => occupied.Remove(actor));
        }

        return borrowed;
    }

    private void TakeFrom(IActor holder)
    {
        if (Delicacy(holder) is { } food
            && holder.GetActorComponent<INewInventoryComponent>()!.RemoveActor(food, this, free: false)
            && PutOnTable(Borrow(food, UrgencyLevel.High), "base"))
        {
            sceneEventsController.StartEvent(activeSceneEvent!);
        }
    }

    private bool PutOnTable(Stay? food, string anchor)
    {
        if (food == null)
        {
            return false;
        }

        if (!tablePeg!.PegActor(food.Actor, anchor, matchRotation: true))
        {
            food.Free();
            return false;
        }

        food.Undo(tablePeg.UnpegActor);
        Grow(food, growth: 1);
        return true;
    }
}
