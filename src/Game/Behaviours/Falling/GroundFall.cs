using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>A fall to the ground below and the landing there.</summary>
public abstract class GroundFallSo<TBehaviour, TSelf> : BehaviourSo<TBehaviour, TSelf>
    where TBehaviour : GroundFallBehaviour<TBehaviour, TSelf>
    where TSelf : GroundFallSo<TBehaviour, TSelf>
{
    /// <summary>Units a second, on average.</summary>
    public float fallSpeed = 10;
    public Trait? fallingTrait = Traits.Falling;
    public Trait? inAirTrait = Traits.InAir;
    public Trait? landingTrait = Traits.Landing;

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

    protected sealed override void Register(IActor actor, TBehaviour behaviour) => actor.AddBehaviour<IPlayOnceBehaviour>(behaviour);
}

public abstract class GroundFallBehaviour<TSelf, TSettings>(IActor actor, TSettings settings)
    : RunningBehaviour<TSettings>(actor, settings), IPlayOnceBehaviour
    where TSelf : GroundFallBehaviour<TSelf, TSettings>
    where TSettings : GroundFallSo<TSelf, TSettings>
{
    private const string Feet = "base";
    private const float SmallestDrop = 0.01f;

    private ISoundComponent sounds = null!;
    private IAnimatorComponent animator = null!;

    protected IAnchoringComponent Anchoring { get; private set; } = null!;

    /// <summary>How far down it looks for ground.</summary>
    protected abstract float FarthestGround { get; }

    private Observable<(bool IsGrounded, Hit Ground)> Ground => Anchoring.GetGroundedStream(Feet, FarthestGround);

    public Observable<Unit> Activate() => Run(cleanUp => Begins(Ground).Take(1)
        .SelectMany(now => now.IsGrounded ? Observable.Return(Unit.Default) : Fall(PlaceOn(now.Ground), cleanUp)));

    protected internal override void Begin()
    {
        Anchoring = Need<IAnchoringComponent>();
        sounds = Need<ISoundComponent>();
        animator = Need<IAnimatorComponent>();
    }

    /// <summary>Its first report begins the fall. Who is on the ground then is done.</summary>
    protected virtual Observable<(bool IsGrounded, Hit Ground)> Begins(Observable<(bool IsGrounded, Hit Ground)> reports) => reports;

    /// <summary>When it touches the ground, before it has come to rest.</summary>
    protected virtual void OnTouchDown() { }

    private Observable<Unit> Fall(Vector3 ground, CompositeDisposable cleanUp)
    {
        var inTheAir = new CompositeDisposable();
        cleanUp.Add(inTheAir);
        Actor.Mark(Settings.inAirTrait, inTheAir);
        Actor.Mark(Settings.fallingTrait, inTheAir);
        Settings.optionalFallSoundIds.ForEach(sounds.PlayOwn);

        // Something may have come between.
        Observable<Vector3> caught = Ground.Where(report => report.IsGrounded).Select(report => PlaceOn(report.Ground));
        return FallTo(ground).Merge(caught).Take(1).SelectMany(place =>
        {
            inTheAir.Dispose();
            OnTouchDown();
            sounds.PlayOwn(Settings.landSoundId);
            if (Settings.doLand)
            {
                Actor.Mark(Settings.landingTrait, cleanUp);
            }

            return Join.AllEnded([Settle(place), Settings.doLand ? PlayLanding() : Observable.Empty<Unit>()]);
        });
    }

    /// <summary>Answers with the place when there is still ground. If it was taken away meanwhile, the fall goes on.</summary>
    private Observable<Vector3> FallTo(Vector3 ground) => Anchoring
        .Fall(ground + new Vector3(0, Settings.landHeightOffset, 0), Settings.fallSpeed, Feet, Settings.isLinear)
        .SelectMany(_ => Ground.Take(1))
        .Select(now => PlaceOn(now.Ground))
        .SelectMany(below => ground.Y - below.Y > SmallestDrop ? FallTo(below) : Observable.Return(ground));

    /// <summary>The feet count as on the ground a little above it.</summary>
    private Observable<Unit> Settle(Vector3 ground) => MathF.Abs(Anchoring.GetPosition(Feet).Y - ground.Y) < 0.001f
        ? Observable.Empty<Unit>()
        : Anchoring.Fall(ground, Settings.landHeightOffset > 0 ? Settings.fallSpeed / 2 : Settings.fallSpeed, Feet,
            linear: Settings.isLinear || Settings.landHeightOffset == 0);

    private Observable<Unit> PlayLanding() => animator.TriggerAnimation(Settings.landAnimation).DoAt(0.25f, () =>
    {
        sounds.PlayOwn(Settings.oofSoundId);
        if (Settings.landFacialExpressionSequence is { } face)
        {
            Actor.GetActorComponent<IFacialExpressionsComponent>()?.StartExpressionSequence(face.Vo);
        }
    }).WhenOver();

    private Vector3 PlaceOn(Hit ground) => ground.Or(Anchoring.GetPosition(Feet));
}

internal static class WorldsFloor
{
    /// <summary>Without any ground below there is still the world's floor.</summary>
    public static Vector3 Or(this Hit ground, Vector3 feet) => ground.Collider != null ? ground.Point : feet with { Y = 0 };
}
