using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Weather;

/// <summary>Lets those of a source leave a trail in the snow. It fades by itself.</summary>
public sealed class FootstepController : Component
{
    private const float SecondsOfHerosTrail = 10;

    /// <summary>A template that carries a <see cref="FootstepTrail"/> too.</summary>
    [Required] public TrailRenderer? footprintTrail;

    /// <summary>Carries the <see cref="IActorSource"/>.</summary>
    [Required] public SceneObject? actorSourceObject;

    private readonly ObservableList<ActorTrailMapping> actorsWithTrails = new();

    [Inject]
    private readonly IActorActivityTracker actorActivityTracker = null!;

    /// <summary>Those that have one already first.</summary>
    public Observable<(IActor Actor, TrailRenderer Trail)> AddedActorTrailsStream => actorsWithTrails.Each.Select(static it => (it.Actor, it.Trail));

    public Observable<(IActor Actor, TrailRenderer Trail)> RemovedActorTrailsStream =>
        actorsWithTrails.Removed.Select(static it => (it.Actor, it.Trail));

    protected override void OnStart()
    {
        IActorSource source = actorSourceObject!.Get<IActorSource>()!;
        source.Actors.Subscribe(Follow).AddTo(this);
        source.LostActor.Subscribe(actor => TrailOf(actor)?.DettachTrail()).AddTo(this);
    }

    private ActorTrailMapping? TrailOf(IActor actor) => actorsWithTrails.FirstOrDefault(known => known.Actor.Equals(actor));

    private void Follow(IActor actor)
    {
        if (TrailOf(actor) is { } known)
        {
            known.Trail.isEmitting = true;
            return;
        }

        IAnchoringComponent anchoring = actor.GetActorComponent<IAnchoringComponent>()!;
        TrailRenderer trail = footprintTrail!.Spawn(anchoring.GetPosition("base"), FootstepTrail.Flat(anchoring));
        trail.isEmitting = true;
        var made = new ActorTrailMapping(actor, trail);
        made.AttachTrail();
        if (actorActivityTracker.LastActiveHero.Value?.Actor.Equals(actor) == true)
        {
            made.SetTrailLength(SecondsOfHerosTrail);
        }

        actorsWithTrails.Add(made);
        actor.OnDestroyed.Take(1).Subscribe(_ =>
        {
            // Nobody leaves new points behind, so the last one fades and takes the trail along.
            (trail.isEmitting, trail.destroysItself) = (false, true);
            actorsWithTrails.Remove(made);
        }).AddTo(this);
    }

    public sealed class ActorTrailMapping(IActor actor, TrailRenderer trail)
    {
        private readonly FootstepTrail? footsteps = trail.Get<FootstepTrail>();

        public IActor Actor => actor;

        public TrailRenderer Trail => trail;

        public void AttachTrail() => footsteps?.SetAnchoringComponent(actor.GetActorComponent<IAnchoringComponent>());

        public void DettachTrail() => trail.isEmitting = false;

        /// <param name="value">Seconds that each print stays.</param>
        public void SetTrailLength(float value) => trail.lifetime = value;
    }
}

/// <summary>Lies flat under somebody's feet and turns with them, one frame behind.</summary>
public sealed class FootstepTrail : Component
{
    /// <summary>So that the ground doesn't swallow it.</summary>
    private static readonly Vector3 AboveGround = new(0, 0.03f, 0);

    private readonly ObservableValue<IAnchoringComponent?> anchoringComponent = new();

    /// <param name="value">None to stay where it is.</param>
    public void SetAnchoringComponent(IAnchoringComponent? value) => anchoringComponent.Value = value;

    internal static Quaternion Flat(IAnchoringComponent anchoring) =>
        Rotations.FromEuler(Rotations.ToEuler(anchoring.GetRotation("base")) with { X = -90 });

    protected override void OnStart() => anchoringComponent
        .Select(static followed =>
            followed?.GetPostionStream("base").Select(place => (place, Flat(followed))).DelayFrame(1, GameTime.Frames)
                ?? Observable.Empty<(Vector3, Quaternion)>())
        .Switch()
        .Subscribe(pose => Transform.SetPositionAndRotation(pose.Item1 + AboveGround, pose.Item2)).AddTo(this);
}
