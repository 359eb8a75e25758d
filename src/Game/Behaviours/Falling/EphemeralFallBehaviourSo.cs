using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Effects;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Falls to the ground below and lands there. Who stands on the ground already is done at once.</summary>
public sealed class EphemeralFallBehaviourSo : BehaviourSo<EphemeralFallBehaviour, EphemeralFallBehaviourSo>
{
    /// <summary>Units a second, on average.</summary>
    public float fallSpeed = 10;
    public Trait? fallingTrait = Traits.Falling;
    public Trait? inAirTrait = Traits.InAir;

    /// <summary>At an even speed. Otherwise it begins slowly.</summary>
    public bool isLinear;

    /// <summary>With an animation.</summary>
    public bool doLand = true;

    /// <summary>The landing begins this far above the ground, and the actor settles down during it.</summary>
    public float landHeightOffset;
    public AnimationTriggerVo landAnimation = new();
    public FacialExpressionSequencePresetSo? landFacialExpressionSequence;
    public SoundId? landSoundId = SoundIds.Thump;

    /// <summary>The actor's own word on its landing.</summary>
    public SoundId? oofSoundId = SoundIds.Land;
    public List<SoundId> optionalFallSoundIds = [];
    public List<ParticleSystem> optionalParticleSystems = [];

    protected override void Register(IActor actor, EphemeralFallBehaviour behaviour) => actor.AddBehaviour<IPlayOnceBehaviour>(behaviour);
}

public sealed class EphemeralFallBehaviour(IActor actor, EphemeralFallBehaviourSo settings)
    : RunningBehaviour<EphemeralFallBehaviourSo>(actor, settings), IPlayOnceBehaviour
{
    private const string Feet = "base";
    private const float SmallestDrop = 0.01f;

    private IAnchoringComponent anchoring = null!;
    private ISoundComponent sounds = null!;
    private IAnimatorComponent animator = null!;

    public Observable<Unit> Activate() => Run(cleanUp => anchoring.Ground().Take(1)
        .SelectMany(now => now.IsGrounded ? Observable.Return(Unit.Default) : Fall(PlaceOn(now.Ground), cleanUp)));

    protected internal override void Begin()
    {
        anchoring = Need<IAnchoringComponent>();
        sounds = Need<ISoundComponent>();
        animator = Need<IAnimatorComponent>();
    }

    private Observable<Unit> Fall(Vector3 ground, CompositeDisposable cleanUp)
    {
        var inTheAir = new CompositeDisposable();
        cleanUp.Add(inTheAir);
        Actor.Mark(Settings.inAirTrait, inTheAir);
        Actor.Mark(Settings.fallingTrait, inTheAir);
        Settings.optionalFallSoundIds.ForEach(sounds.PlayOwn);

        // Something may have come between.
        Observable<Vector3> caught = anchoring.Ground().Where(report => report.IsGrounded).Select(report => PlaceOn(report.Ground));
        return FallTo(ground).Merge(caught).Take(1).SelectMany(place =>
        {
            inTheAir.Dispose();
            return Land(place);
        });
    }

    /// <summary>Answers with the place when there is still ground. If it was taken away meanwhile, the fall goes on.</summary>
    private Observable<Vector3> FallTo(Vector3 ground) => anchoring
        .Fall(ground + new Vector3(0, Settings.landHeightOffset, 0), Settings.fallSpeed, Feet, Settings.isLinear)
        .SelectMany(_ => anchoring.Ground().Take(1))
        .Select(now => PlaceOn(now.Ground))
        .SelectMany(below => ground.Y - below.Y > SmallestDrop ? FallTo(below) : Observable.Return(ground));

    private Observable<Unit> Land(Vector3 ground)
    {
        sounds.PlayOwn(Settings.landSoundId);
        foreach (ParticleSystem particles in Settings.optionalParticleSystems)
        {
            particles.Burst(anchoring.GetPosition("default"), Quaternion.Identity);
        }

        return Join.AllEnded([Settle(ground), Settings.doLand ? PlayLanding() : Observable.Empty<Unit>()]);
    }

    /// <summary>The feet count as on the ground a little above it.</summary>
    private Observable<Unit> Settle(Vector3 ground) => MathF.Abs(anchoring.GetPosition(Feet).Y - ground.Y) < 0.001f
        ? Observable.Empty<Unit>()
        : anchoring.Fall(ground, Settings.landHeightOffset > 0 ? Settings.fallSpeed / 2 : Settings.fallSpeed, Feet, linear: Settings.isLinear || Settings.landHeightOffset == 0);

    private Observable<Unit> PlayLanding() => animator.TriggerAnimation(Settings.landAnimation).DoAt(0.25f, () =>
    {
        sounds.PlayOwn(Settings.oofSoundId);
        if (Settings.landFacialExpressionSequence is { } face)
        {
            Actor.GetActorComponent<IFacialExpressionsComponent>()?.StartExpressionSequence(face.Vo);
        }
    }).WhenOver();

    /// <summary>Without any ground below there is still the world's floor.</summary>
    private Vector3 PlaceOn(Hit ground) => ground.Collider != null ? ground.Point : anchoring.GetPosition(Feet) with { Y = 0 };
}
