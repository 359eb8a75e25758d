using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>A state made of traits, sounds and particles, with variants of one animation that take turns.</summary>
public sealed class ComposableBlendTreeAnimationBehaviourSo
    : BehaviourSo<ComposableBlendTreeAnimationBehaviour, ComposableBlendTreeAnimationBehaviourSo>
{
    /// <summary>The number of the animator that chooses the variant, from 0 to the highest.</summary>
    public string blendTreeParameter = "";
    public int maxParameterValue;
    public List<Trait> traits = [];
    public List<string> soundGroups = [];
    public List<ComposableSimpleBehaviour.ParticleAnchorMapping> particles = [];

    protected override void Register(IActor actor, ComposableBlendTreeAnimationBehaviour behaviour)
    {
        actor.AddBehaviour<ITargetedBehaviour<float, bool>>(behaviour);
        actor.AddBehaviour<ITunedBehaviour>(behaviour);
        actor.AddBehaviour<ISimpleBehaviour>(behaviour);
    }
}

public sealed class ComposableBlendTreeAnimationBehaviour(IActor actor, ComposableBlendTreeAnimationBehaviourSo settings)
    : SwitchedBehaviour<ComposableBlendTreeAnimationBehaviourSo>(actor, settings), ISimpleBehaviour, ITargetedBehaviour<float, bool>, ITunedBehaviour
{
    private const float NoChanges = -1;
    private const float UsualSeconds = 5;
    private const float SecondsOfChange = 1.5f;

    [Inject]
    private readonly IAudioService audioService = null!;

    private ComposedState state = null!;
    private IAnimatorComponent animator = null!;
    private float timeBetweenAnimations = NoChanges;
    private float currentAnimation;
    private Tween? change;

    /// <summary>Begins with the first variant and changes every five seconds.</summary>
    public bool Activate() => Activate((0, UsualSeconds));

    /// <summary>Begins with this variant. It changes as often as it did before, at first never.</summary>
    public bool Activate(float target)
    {
        change?.Kill();
        currentAnimation = target;
        animator.SetFloat(Settings.blendTreeParameter, target);
        return SwitchOn();
    }

    /// <summary>Begins with this variant and changes after so many seconds.</summary>
    public bool Activate((float, float) target)
    {
        timeBetweenAnimations = target.Item2;
        return Activate(target.Item1);
    }

    protected internal override void Begin()
    {
        animator = Need<IAnimatorComponent>();
        state = new ComposedState(Actor, audioService, Settings.traits, Settings.soundGroups, Settings.particles);
    }

    protected override void OnActive(CompositeDisposable work)
    {
        if (timeBetweenAnimations >= 0)
        {
            Every.Seconds(timeBetweenAnimations).Subscribe(_ => Change()).AddTo(work);
        }

        state.Begin(work);
    }

    private void Change()
    {
        int next = Rng.Range(0, Settings.maxParameterValue + 1);
        string parameter = Settings.blendTreeParameter;
        change = animator.Animator.Tween(it => it.GetFloat(parameter), (it, value) => it.SetFloat(parameter, value), next, SecondsOfChange)
            .From(currentAnimation);
        currentAnimation = next;
    }
}
