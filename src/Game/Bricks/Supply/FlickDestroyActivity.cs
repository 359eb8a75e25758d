using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Effects;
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
    private static readonly Vector3 Spin = new(0, 0, 720);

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

    /// <summary>Who flies has something to say about it.</summary>
    public SoundId? soundId = SoundIds.Whee;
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
        actor.SwitchWalkingOff();
        actor.GetActorComponent<ISoundComponent>()?.PlayOwn(soundId);
        Transform body = ((Component)actor).Transform;

        // Who stands on it stays here, and no finger gets hold of it again.
        body.SceneObject.Get<BuildYourOwnBrick>()?.DestroyThis(flickDuration);
        Hold(stay, body);
        body.PlaySound(soundGroup);
        dustVfx!.Burst(body.Position, Quaternion.Identity);
        SceneObject trail = trailVfx!.SceneObject.Spawn(body.Position, body.Rotation, body);
        Quaternion upright = body.LocalRotation;
        stay.Undo(() =>
        {
            trail.Destroy();
            body.LocalRotation = upright;
        });
        body.RotateLocalTo(direction.X > 0 ? -Spin : Spin, flickDuration, RotateMode.AddWorldAxes).Ease(Ease.OutQuad);
        body.MoveTo(body.Position + direction * flickDistance, flickDuration).Ease(Ease.OutQuad).ToObservable().WhenEnded()
            .Subscribe(_ => DestroyActor(stay)).AddTo(stay);
    }

    /// <summary>Physics would pull it down.</summary>
    private static void Hold(Stay stay, Transform body)
    {
        if (body.SceneObject.Get<Body>() is { isKinematic: false } physical)
        {
            physical.isKinematic = true;
            stay.Undo(() => physical.isKinematic = false);
        }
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
