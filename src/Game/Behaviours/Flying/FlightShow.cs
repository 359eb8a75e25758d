/*
 * Drives animation, sounds and particles by the speed of an actor while the behaviour is switched
 * on. Both behaviours build one VelocityEffects in Begin and use it again each time they are
 * switched on. The dragged one hands it to a SpeedShow with the actor's anchoring and a top speed;
 * the other reads NormalizedVelocity from the actor's flight and passes it on frame by frame. What
 * they start is tied to the disposables given to OnActive.
 */
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Shows and sounds how fast a child pulls somebody through the air.</summary>
public sealed class FlyingDragBehaviourSo : BehaviourSo<FlyingDragBehaviour, FlyingDragBehaviourSo>
{
    /// <summary>Units a second that count as full speed.</summary>
    public float maxSpeed = 70;
    public List<VelocityDrivenVfx> vfxToSpawn = [];
    public List<VelocityDrivenBlendTreeDependencies> velocityBlendTrees = [];
    public List<VelocityDrivenOneShotSoundDependencies> oneShotSounds = [];
    public List<VelocityDrivenLoopingSoundDependencies> loopingSounds = [];

    /// <summary>Leaves the body as it is.</summary>
    public bool ignoreAnimation;

    protected override void Register(IActor actor, FlyingDragBehaviour behaviour) => actor.AddBehaviour<ISimpleBehaviour>(behaviour);
}

public sealed class FlyingDragBehaviour(IActor actor, FlyingDragBehaviourSo settings) : SimpleBehaviour<FlyingDragBehaviourSo>(actor, settings)
{
    private SpeedShow speed = null!;

    protected internal override void Begin()
    {
        // Read once, in Begin: switching ignoreAnimation later changes nothing. It leaves out only
        // the blend trees; sounds and particles stay.
        var effects = new VelocityEffects(Actor, Settings.ignoreAnimation ? [] : Settings.velocityBlendTrees, Settings.loopingSounds,
            Settings.oneShotSounds, Settings.vfxToSpawn);
        speed = new SpeedShow(Need<IAnchoringComponent>(), effects, Settings.maxSpeed);
    }

    /// <summary>
    /// Takes the disposables along, so that what it starts can end with this activation.
    /// </summary>
    protected override void OnActive(CompositeDisposable work) => speed.Begin(work);
}

/// <summary>The same for those who fly by themselves.</summary>
public sealed class SimpleFlyingFXBehaviourSo : BehaviourSo<SimpleFlyingFXBehaviour, SimpleFlyingFXBehaviourSo>
{
    public List<VelocityDrivenVfx> vfxToSpawn = [];
    public List<VelocityDrivenBlendTreeDependencies> velocityBlendTrees = [];
    public List<VelocityDrivenOneShotSoundDependencies> oneShotSounds = [];
    public List<VelocityDrivenLoopingSoundDependencies> loopingSounds = [];

    protected override void Register(IActor actor, SimpleFlyingFXBehaviour behaviour) => actor.AddBehaviour<ISimpleBehaviour>(behaviour);
}

public sealed class SimpleFlyingFXBehaviour(IActor actor, SimpleFlyingFXBehaviourSo settings)
    : SimpleBehaviour<SimpleFlyingFXBehaviourSo>(actor, settings)
{
    private VelocityEffects effects = null!;

    protected internal override void Begin()
    {
        effects = new VelocityEffects(Actor, Settings.velocityBlendTrees, Settings.loopingSounds, Settings.oneShotSounds, Settings.vfxToSpawn);
        // Quiet from the beginning: only OnActive enables the effects.
        effects.Disable();
    }

    protected override void OnActive(CompositeDisposable work)
    {
        // Needs a flight on the actor by the time it is switched on, not yet in Begin.
        IFlyComponent flight = Need<IFlyComponent>();
        effects.Enable();
        // Noted right after enabling, so that disposing of the work disables the effects again,
        // however the behaviour ends.
        work.Add(Disposable.Create(effects.Disable));
        // The value is already a smoothed share of full speed, so no top speed is set here, unlike
        // for the dragged one.
        Every.Frame.Subscribe(_ => effects.Update(flight.NormalizedVelocity)).AddTo(work);
    }
}
