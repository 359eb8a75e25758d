using System.Numerics;
using Bravonauts.Areas;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Rides;

/// <summary>
/// Lifts everybody who comes into its stream of air: straight up at first, then on in an arc, and down again. Who lands in it goes up
/// once more. The child can catch them at any moment.
/// </summary>
public sealed class AirBlowerActivity : Activity
{
    private const float ReactionChance = 0.5f;

    [Required]
    public MonoArea? area;

    /// <summary>Carries the <see cref="IActorSource"/> of those who may be caught now.</summary>
    [Required]
    public SceneObject? actorSourceObject;

    /// <summary>Carries the <see cref="IActorFilter"/> of those who can be caught at all.</summary>
    [Required]
    public SceneObject? initialActorFilterObject;

    /// <summary>Its up is the way of the air.</summary>
    [Required]
    public Transform? airStreamBase;

    /// <summary>How far the air blows straight.</summary>
    public float airStreamDistance = 5;

    /// <summary>Units a second.</summary>
    public float speed = 5;

    /// <summary>Seconds of the arc that follows.</summary>
    public float fallTime = 1.5f;

    /// <summary>By seconds of the arc: shares of the speed along the stream, and of the sinking.</summary>
    public Curve speedOverTime = Curve.Through((0, 1), (1.5f, 0));
    public float gravity = 8;
    public Curve gravityOverTime = Curve.Through((0, 0), (1.5f, 1));

    /// <summary>What may be in the way.</summary>
    public int layerMask;

    /// <summary>A floor below the area, so that those in it stand on something.</summary>
    public Transform? falseFloorColliderTransform;
    public List<Trait> traitsToAdd = [];
    public SoundId reactionSoundId = SoundIds.Whee;

    private readonly HashSet<IActor> known = [];
    private readonly HashSet<IActor> inSource = [];

    protected override void OnWake() => SetFalseFloor();

    protected override void OnStart()
    {
        IActorFilter initialActorFilter = initialActorFilterObject!.Get<IActorFilter>()!;
        IActorSource actorSource = actorSourceObject!.Get<IActorSource>()!;
        CastingService.ActorsStream().Where(initialActorFilter.IsAllowed).Subscribe(Watch).AddTo(this);
        actorSource.LostActor.Subscribe(actor => inSource.Remove(actor)).AddTo(this);
        actorSource.Actors.Where(inSource.Add).Merge(area!.ActorEntrances()).Subscribe(CastActorInArea).AddTo(this);
    }

    protected override void OnDestroy()
    {
        known.Clear();
        inSource.Clear();
    }

    private void SetFalseFloor()
    {
        if (!falseFloorColliderTransform.Exists())
        {
            return;
        }

        float width = area!.AreaBoundsSize.X;
        Vector3 start = area.AreaCenter - airStreamBase!.Up * width / 2;
        falseFloorColliderTransform.SetPositionAndRotation(area.AreaCenter with { Y = start.Y - 1 }, Quaternion.Identity);
        falseFloorColliderTransform.LocalScale = new Vector3(MathF.Max(width, 1), 0.5f, 1);
    }

    private void Watch(IActor actor)
    {
        known.Add(actor);
        actor.OnDestroyed.Subscribe(gone =>
        {
            known.Remove(gone);
            inSource.Remove(gone);
        }).AddTo(this);
    }

    private void CastActorInArea(IActor actor)
    {
        if (!known.Contains(actor) || !inSource.Contains(actor) || !area!.ContainedActors.Contains(actor) || Borrow(actor) is not { } stay)
        {
            return;
        }

        traitsToAdd.ForEach(stay.Mark);
        if (Rng.Value < ReactionChance)
        {
            actor.GetActorComponent<ISoundComponent>()?.PlaySoundOnSelf(reactionSoundId);
        }

        // Who comes down in the stream goes up again.
        stay.Ended.SelectMany(_ => After.Frames()).Subscribe(_ => CastActorInArea(actor)).AddTo(this);
        var flight = new AirTravel(this, stay);
        Every.Frame.Subscribe(_ => flight.Move(Time.Delta)).AddTo(stay);
    }
}
