using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Shows in one parameter of the animator how fast something moves the actor over the ground.</summary>
public sealed class SimpleSpeedBasedAnimationBehaviourSo : BehaviourSo<SimpleSpeedBasedAnimationBehaviour, SimpleSpeedBasedAnimationBehaviourSo>
{
    public string floatAnimParam = "Unassigned";

    /// <summary>The speed that counts as 1. It is the parameter's highest value too.</summary>
    public float maxSpeed = 4;

    /// <summary>The actor carries it while it moves.</summary>
    public Trait? trait;

    protected override void Register(IActor actor, SimpleSpeedBasedAnimationBehaviour behaviour) => actor.AddBehaviour<ISimpleBehaviour>(behaviour);
}

public sealed class SimpleSpeedBasedAnimationBehaviour(IActor actor, SimpleSpeedBasedAnimationBehaviourSo settings)
    : SimpleBehaviour<SimpleSpeedBasedAnimationBehaviourSo>(actor, settings)
{
    private const float SlowestMovement = 0.1f;

    private IAnimatorComponent animator = null!;
    private FadingSpeed speed;

    protected internal override void Begin()
    {
        animator = Need<IAnimatorComponent>();
        Show();
    }

    protected override void OnActive(CompositeDisposable work)
    {
        GroundedDeltaStreamGetter.CreateDeltaStream(Need<IAnchoringComponent>().GetPostionStream("base")).Subscribe(way =>
        {
            speed.Add(way);
            Show();
        }).AddTo(work);
        work.Add(Disposable.Create(() =>
        {
            speed.Stop();
            Show();
        }));
    }

    private void Show()
    {
        if (Actor.Exists())
        {
            Actor.Set(Settings.trait, speed.Value >= SlowestMovement);
            animator.SetFloat(Settings.floatAnimParam, Math.Clamp(speed.Value / Settings.maxSpeed, 0, Settings.maxSpeed));
        }
    }
}
