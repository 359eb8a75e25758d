using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Flights;
using R3;

namespace Bravonauts.Older;

/// <summary>
/// Whoever has balloons in all of certain hands is carried up, bobs below the upper edge of the picture, wonders and laughs. Only a finger
/// gets him down; civilians let go after a while. With <see cref="quillory.bulkavalorix.castingSystem.NewFloatWithPropsActivity"/> friends
/// also bump into each other up there, and come whenever they are wanted.
/// </summary>
public sealed class FloatWithPropsActivity : Activity
{
    private const float BodyRadius = 0.5f;

    /// <summary>How high they float, as a share of the height that is left above them.</summary>
    private const float ShareOfHeight = 0.9f;

    public BehaviourDescriptor floatToBehaviourDescriptor = Can.FloatTo;
    public BehaviourDescriptor bobbingFloatBehaviourDescriptor = Can.Bob;
    public BehaviourDescriptor laughBehaviourDescriptor = Can.Laugh;

    /// <summary>What somebody does when it takes off.</summary>
    public BehaviourDescriptor valorixBehaviourDescriptor = Can.Do("Amazed");

    /// <summary>What a balloon does of which somebody has let go.</summary>
    public BehaviourDescriptor driftBehaviourDescriptor = Can.Do("FloatAway");
    public List<Trait> traitsToAdd = [Traits.Floating, Traits.HandUp];

    /// <summary>The hands that must all hold something that carries.</summary>
    public List<Trait> actorPegsToWatch = [Traits.RightHand];
    public List<Trait> propTypesToWatch = [Traits.Balloon];

    /// <summary>Whoever has balloons and comes to have one of these floats up again: when a finger has let him go, for instance.</summary>
    public List<Trait> traitsToWatch = [Traits.Idle];

    /// <summary>What nobody floats through.</summary>
    public int layerMask = 1 << Layers.Default;
    public Trait? draggedTrait = Traits.Dragged;
    public Trait? civilianTrait = Traits.Civilian;

    /// <summary>In seconds.</summary>
    public RandomValueDefinition randomCivilianDropTime = new() { value = 7, plus = 3, minus = 3 };

    /// <summary>Carries an <see cref="IActorSource"/> of those who float, if it isn't hands that decide.</summary>
    public SceneObject? actorSourceComponent;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    protected override PropMoves AllowedPropMoves => PropMoves.ActorHold | PropMoves.ActorRelease;

    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) => urgency == UrgencyLevel.Normal;

    protected override bool MaySuggest(IActor actor, IActorBehaviour behaviour) => true;

    protected override bool MayTakeUp(IActor actor, IHoldActorBehaviour? holdBehaviour) => true;

    protected override void OnStart()
    {
        if (actorSourceComponent?.Get<IActorSource>() is { } source)
        {
            source.Actors.Subscribe(actor => Take(actor, momentum: 0)).AddTo(this);
            source.LostActor.Subscribe(Free).AddTo(this);
            return;
        }

        CastingService.ActorsStream().Subscribe(WatchHands).AddTo(this);
    }

    private bool IsCarriedBy(IActor? thing) => thing.Exists() && thing!.HasAny(propTypesToWatch);

    private void WatchHands(IActor actor)
    {
        IReadOnlyDictionary<ITrait, ReadOnlyObservableValue<IActor?>>? held = actor.GetActorComponent<INewInventoryComponent>()?.HeldActorCollection;
        ReadOnlyObservableValue<IActor?>[] hands = [.. actorPegsToWatch.Where(hand => held?.ContainsKey(hand) == true).Select(hand => held![hand])];
        if (hands.Length == 0)
        {
            return;
        }

        float momentum = 0;
        actor.PushedSideways(draggedTrait!).Subscribe(push => momentum = push).AddTo(this);
        Observable<Unit> taken = Observable.Merge(hands.Select(static hand => hand.AsUnitObservable()));

        // At the end of the frame: whoever hands it over has something to do until then.
        taken.Merge(Observable.Merge(traitsToWatch.Select(trait => actor.GetTrait(trait).Where(static has => has).AsUnitObservable())))
            .SelectMany(static _ => After.FrameEnd)
            .Where(_ => Array.TrueForAll(hands, hand => IsCarriedBy(hand.Value)))
            .Until(actor.OnDestroyed)
            .Subscribe(_ => Take(actor, momentum)).AddTo(this);
        taken.Where(_ => Has(actor) && Array.Exists(hands, hand => !IsCarriedBy(hand.Value))).Until(actor.OnDestroyed)
            .Subscribe(_ => Free(actor)).AddTo(this);
    }

    private void Take(IActor actor, float momentum)
    {
        if (Borrow(actor, UrgencyLevel.High) is not { } stay)
        {
            return;
        }

        actor.SwitchWalkingOff();
        traitsToAdd.ForEach(stay.Mark);
        if (actor.Has(civilianTrait))
        {
            After.Seconds(randomCivilianDropTime.GetRandomValue()).Subscribe(_ => LetGo(actor)).AddTo(stay);
        }

        ISimpleBehaviour? bobbing = bobbingFloatBehaviourDescriptor.Run<ISimpleBehaviour>(actor).Behaviour;
        stay.Undo(() => bobbing?.Stop());
        floatToBehaviourDescriptor.Run<ITargetedEphemeralBehaviour<(Vector3, float), bool>>(actor).Behaviour?
            .Activate((GetFloatToTarget(actor), momentum))
            .Where(static hasArrived => hasArrived)
            .Subscribe(_ => bobbing?.Activate()).AddTo(stay);
        valorixBehaviourDescriptor.Play(actor).SelectMany(_ => laughBehaviourDescriptor.Play(actor)).Subscribe().AddTo(stay);
    }

    private void LetGo(IActor actor)
    {
        foreach (IActor carrier in actor.Held().Where(IsCarriedBy).ToArray())
        {
            Borrow(carrier, UrgencyLevel.High)?.Activate(driftBehaviourDescriptor);
        }
    }

    /// <summary>Straight above, or lower where something is in the way.</summary>
    private Vector3 GetFloatToTarget(IActor actor)
    {
        IAnchoringComponent anchoring = actor.GetActorComponent<IAnchoringComponent>()!;
        Vector3 head = anchoring.GetPosition("drag");
        Vector3 feet = anchoring.GetPosition("base");
        float height = head.Y - feet.Y;
        float top = mainCamera.ScreenToWorld(new Vector3(0, Screen.Height, feet.Z - mainCamera.Transform.Position.Z)).Y;
        Vector3 goal = feet with { Y = ShareOfHeight * (top - height) };
        Vector3 way = goal - head;
        return Stage.Get<PhysicsWorld>().Cast(Solid.Sphere(head, BodyRadius), way.Normalized(), out Hit roof, way.Length(), layerMask)
            ? goal with { Y = roof.Point.Y - height }
            : goal;
    }
}
