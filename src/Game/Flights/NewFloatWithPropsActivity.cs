using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Flights;
using Bravonauts.Sounds;
using R3;

namespace quillory.bulkavalorix.castingSystem;

/// <summary>
/// Lets those float whom something carries up, such as a balloon: up to the top of the picture, where they bob about and bump into
/// each other. They go on in the direction in which a finger has pushed them.
/// </summary>
public sealed class NewFloatWithPropsActivity : Activity, IComposableActivity
{
    /// <summary>How much farther away than the finger's plane they float.</summary>
    private const float BehindFinger = 1;
    private const float BodyRadius = 0.5f;

    /// <summary>How far two move apart that bump into each other, as a share of the room that each has.</summary>
    private const float Sidestep = 0.65f;

    public BehaviourDescriptor floatToBehaviourDescriptor = Can.FloatTo;
    public BehaviourDescriptor bobbingFloatBehaviourDescriptor = Can.Bob;
    public BehaviourDescriptor laughBehaviourDescriptor = Can.Laugh;

    /// <summary>What somebody does when it takes off.</summary>
    public BehaviourDescriptor valorixBehaviourDescriptor = Can.Do("Amazed");
    public List<Trait> traitsToAdd = [Traits.Floating];

    /// <summary>What nobody floats through.</summary>
    public int layerMask = 1 << Layers.Default;
    public Trait? draggedTrait = Traits.Dragged;
    public Trait? idleTrait = Traits.Idle;

    /// <summary>The <see cref="IActorSource"/> of those who float.</summary>
    [Required] public Component? actorSourceComponent;

    /// <summary>The template of the room that each needs, a trigger. Only colliders with its tag count.</summary>
    [Required] public CapsuleCollider? protectiveCagePrefab;

    /// <summary>How high they float, as a share of the picture's height.</summary>
    public float maxY = 0.9f;

    /// <summary>Only how far it reaches to the sides counts.</summary>
    public Bounds boundaryArea = Bounds.FromCenter(default, new Vector3(12, 10, 10));

    private readonly Subject<IActor> casted = new();
    private readonly Subject<IActor> lost = new();

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject("dragZPlane")]
    private readonly float zPlane;

    private IActorSource actorSource = null!;

    public Observable<IActor> Actors => casted;

    public Observable<IActor> LostActor => lost;

    /// <summary>Where somebody floats at this place in the picture: at the usual height, or below whatever is in the way.</summary>
    public Vector3 GetFloatToTarget(IAnchoringComponent anchoring, float x)
    {
        Vector3 head = anchoring.GetPosition("drag");
        float height = head.Y - anchoring.GetPosition("base").Y;
        float depth = zPlane + BehindFinger;
        float top = mainCamera.ScreenToWorld(new Vector3(0, Screen.Height, depth - mainCamera.Transform.Position.Z)).Y;
        Vector3 goal = new(x, maxY * (top - height), depth);
        Vector3 way = goal - head;
        return Stage.Get<PhysicsWorld>().Cast(Solid.Sphere(head, BodyRadius), way.Normalized(), out Hit roof, way.Length(), layerMask)
            ? goal with { Y = roof.Point.Y - height }
            : goal;
    }

    protected override PropMoves AllowedPropMoves => PropMoves.ActorHold | PropMoves.ActorRelease;

    protected override bool MaySuggest(IActor actor, IActorBehaviour behaviour) => true;

    protected override void OnWake() => actorSource = (IActorSource)actorSourceComponent!;

    protected override void OnStart()
    {
        actorSource.WhileGiven(this, actor =>
        {
            float momentum = 0;
            return Disposable.Combine(
                actor.PushedSideways(draggedTrait!).Subscribe(push => momentum = push),
                actor.GetTrait(idleTrait!).Where(isIdle => isIdle).Subscribe(_ => Take(actor, momentum)));
        });
        actorSource.LostActor.Subscribe(Free).AddTo(this);
    }

    private void Take(IActor actor, float momentum)
    {
        if (Borrow(actor) is not { } stay)
        {
            return;
        }

        actor.SwitchWalkingOff();
        stay.Undo(() => lost.OnNext(actor));
        traitsToAdd.ForEach(stay.Mark);
        casted.OnNext(actor);
        new Floater(this, stay).TakeOff(momentum);
        valorixBehaviourDescriptor.Play(actor).SelectMany(_ => laughBehaviourDescriptor.Play(actor)).Subscribe().AddTo(stay);
    }

    /// <summary>Somebody in the air, with the room that it needs around it.</summary>
    private sealed class Floater
    {
        private readonly NewFloatWithPropsActivity floating;
        private readonly Stay stay;
        private readonly IAnchoringComponent anchoring;
        private readonly CapsuleCollider cage;
        private readonly ISimpleBehaviour? bobbing;
        private readonly IFloatWithinBehaviour? gliding;

        public Floater(NewFloatWithPropsActivity floating, Stay stay)
        {
            (this.floating, this.stay) = (floating, stay);
            anchoring = stay.Actor.GetActorComponent<IAnchoringComponent>()!;
            bobbing = floating.bobbingFloatBehaviourDescriptor.Run<ISimpleBehaviour>(stay.Actor).Behaviour;
            gliding = floating.floatToBehaviourDescriptor.Run<IFloatWithinBehaviour>(stay.Actor).Behaviour;
            cage = floating.protectiveCagePrefab!.Spawn(anchoring.GetPosition(AnchoringComponent.OwnAnchor), Quaternion.Identity);
            stay.Undo(cage.SceneObject.Destroy);
            stay.Undo(Rest);
        }

        public void TakeOff(float momentum)
        {
            anchoring.GetPostionStream(AnchoringComponent.OwnAnchor).DistinctUntilChanged()
                .Subscribe(place => cage.Transform.Position = place).AddTo(stay);

            // A new bump, or the first one, ends the way it is on.
            cage.TriggerEnter.Where(IsCage).Select(Avoid).StartWith(FloatTo(cage.Transform.Position.X, momentum)).Switch()
                .Subscribe(_ => bobbing?.Activate())
                .AddTo(stay);
        }

        private void Rest()
        {
            bobbing?.Stop();
            gliding?.Stop();
        }

        private Observable<bool> FloatTo(float x, float momentum) => Cold.Defer(() =>
        {
            Rest();
            Bounds bounds = floating.boundaryArea;
            return gliding?.Activate((floating.GetFloatToTarget(anchoring, x), momentum, bounds.Min.X, bounds.Max.X))
                .Where(hasArrived => hasArrived) ?? Observable.Empty<bool>();
        });

        /// <summary>Laughs and floats aside until nobody is in the way any more.</summary>
        private Observable<bool> Avoid(Collider other) => Cold.Defer(() =>
        {
            float side = cage.Bounds.Center.X >= other.Bounds.Center.X ? 1 : -1;
            floating.audioService.TriggerCustomEvent("CharactersBump", cage.Transform);
            return floating.laughBehaviourDescriptor.Play(stay.Actor).Select(_ => true).IgnoreElements().Merge(
                FloatTo(cage.Transform.Position.X + side * Sidestep * cage.Radius, momentum: 0)
                    .SelectMany(_ => FindOverlapping() is { } next ? Avoid(next) : Observable.Return(true)));
        });

        private Collider? FindOverlapping()
        {
            Bounds bounds = cage.Bounds;
            Vector3 toEnd = new(0, MathF.Max(0, bounds.Size.Y / 2 - cage.Radius), 0);
            var room = Solid.Capsule(bounds.Center - toEnd, bounds.Center + toEnd, cage.Radius);
            return Stage.Current.Get<PhysicsWorld>().Overlapping(room, 1 << cage.SceneObject.Layer).FirstOrDefault(IsCage);
        }

        private bool IsCage(Collider other) => other != cage && other.SceneObject.Tag == cage.SceneObject.Tag;
    }
}
