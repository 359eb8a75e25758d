using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Hands;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.BrickBuilding;

/// <summary>
/// Whoever is flung away by a quick finger, upwards or to the side, flies out of the scene. Characters and things
/// go to the cache, bricks for good.
/// </summary>
public sealed class FlickDestroyActivity : BusyActivity
{
    /// <summary>Lost on the way.</summary>
    public Trait? flickDestroyTrait = Traits.FlickDestroy;
    public Trait? byoBrickTrait = Traits.Brick;
    public Trait? draggedTrait = Traits.Dragged;
    public float flickDuration = 1.5f;

    /// <summary>How quick a finger has to be, in units a second.</summary>
    public float threshold = 25;
    public float flickDistance = 20;
    [Required] public TrailRenderer? trailVfx;
    [Required] public ParticleSystem? dustVfx;
    public string soundGroup = "sfx_whoosh_big";
    public BehaviourDescriptor flickDestroyBehaviour = Can.Do("FlickDestroy");
    public List<Trait> requiredTraits = [Traits.FlickDestroy];
    public List<Trait> forbiddenTraits = [Traits.Pegged];

    [Inject(Optional = true)]
    private readonly IActorCache? actorCache;

    protected override PersistentBehavioursHelper? Keeps => null;

    protected override void OnStart() => CastingService.ActorsWithComponent<IAnchoringComponent>(allNonNull: true)
        .Subscribe(pair => Watch(pair.Actor, pair.Component!))
        .AddTo(this);

    private void Watch(IActor actor, IAnchoringComponent anchoring)
    {
        VelocityBufferVo buffer = new(default);
        ReadOnlyObservableValue<bool> isDragged = actor.GetTrait(draggedTrait!);
        isDragged.Select(isHeld =>
        {
            if (isHeld)
            {
                buffer = new VelocityBufferVo(anchoring.GetPosition("base"));
            }

            return isHeld ? anchoring.GetPostionStream("base") : Observable.Empty<Vector3>();
        }).Switch().Until(actor.OnDestroyed).Subscribe(place => buffer.Sample(place)).AddTo(this);

        // A frame later the finger has let go, and a brick may have clicked in.
        isDragged.Skip(1).Where(static isHeld => !isHeld).SelectMany(static _ => After.Frames()).Until(actor.OnDestroyed)
            .Subscribe(_ => AttemptFlick(buffer.Average(), actor)).AddTo(this);
    }

    private void AttemptFlick(Vector3 velocity, IActor actor)
    {
        if (velocity.Y >= 0 && velocity.Length() > threshold && !actor.Has(draggedTrait)
            && actor.HasAll(requiredTraits) && !actor.HasAny(forbiddenTraits)
            && Borrow(actor, UrgencyLevel.High) is { } stay)
        {
            FlickAway(stay, Vector3.Normalize(velocity));
        }
    }

    private void FlickAway(Stay stay, Vector3 direction)
    {
        IActor actor = stay.Actor;
        actor.Set(flickDestroyTrait, false);
        SceneObject body = ((Component)actor).SceneObject;

        // Who stands on it stays here, and no finger gets hold of it again.
        body.Get<BuildYourOwnBrick>()?.DestroyThis(flickDuration);
        PutRightAfterwards(stay, body);
        body.Transform.PlaySound(soundGroup);
        flickDestroyBehaviour.Run<ITargetedEphemeralBehaviour<(TrailRenderer, ParticleSystem, Vector3, float, float), Unit>>(actor).Behaviour!
            .Activate((trailVfx!, dustVfx!, direction, flickDuration, flickDistance)).WhenEnded()
            .Subscribe(_ => DestroyActor(stay)).AddTo(stay);
    }

    /// <summary>Only what is seen of it flies away, and can't be touched there. Who comes back out of the cache is whole again.</summary>
    private static void PutRightAfterwards(Stay stay, SceneObject body)
    {
        List<Collider> parts = [.. body.GetAllInChildren<Collider>().Where(static part => part.Enabled)];
        Transform view = body.Get<PrefabReferences>()!.View!;
        (Vector3 place, Quaternion turn) = (view.LocalPosition, view.LocalRotation);

        // Physics would pull it down.
        Body? physical = body.Get<Body>() is { isKinematic: false } falling ? falling : null;
        physical?.isKinematic = true;
        stay.Undo(() =>
        {
            parts.ForEach(static part => part.Enabled = true);
            (view.LocalPosition, view.LocalRotation) = (place, turn);
            body.Get<IActorShadowComponent>()?.Enable();
            physical?.isKinematic = false;
        });
    }

    private void DestroyActor(Stay stay)
    {
        IActor actor = stay.Actor;
        if (actor.Has(byoBrickTrait))
        {
            actor.DestroyIt();
            return;
        }

        // The cache can only take what nobody has.
        stay.Free();
        actorCache.PutAway(actor);
    }
}

/// <summary>How quickly something moved in the last three frames, in the plane of the picture.</summary>
public sealed class VelocityBufferVo(Vector3 start)
{
    private readonly Vector3[] samples = new Vector3[3];
    private Vector3 previousPosition = start;
    private int count;

    public void Sample(Vector3 currentPosition)
    {
        samples[count % samples.Length] = (currentPosition - previousPosition) with { Z = 0 } / Time.Delta;
        previousPosition = currentPosition;
        count++;
    }

    /// <summary>Nothing before there are three.</summary>
    public Vector3 Average() => count < samples.Length ? Vector3.Zero : (samples[0] + samples[1] + samples[2]) / samples.Length;
}
