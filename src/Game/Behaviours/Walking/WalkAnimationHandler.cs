using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Lets the legs go as fast as the actor really comes forward.</summary>
public sealed class WalkAnimationHandler(IActor actor, IAnimatorComponent animator, Trait? walkingTrait, string walkSpeedParam)
{
    private FadingSpeed speed;

    /// <summary>Until the work ends; then the legs stand still.</summary>
    public void Follow(GroundedDeltaStreamGetter ground, CompositeDisposable work)
    {
        speed.Stop();
        ground.GroundedDeltaStream.Subscribe(Step).AddTo(work);
        ground.IsGrounded.Where(static isGrounded => !isGrounded).Subscribe(_ => Stand()).AddTo(work);
        work.Add(Disposable.Create(Stand));
    }

    private void Step(Vector3 way)
    {
        speed.Add(way);
        Show();
    }

    private void Stand()
    {
        speed.Stop();
        if (actor.Exists())
        {
            Show();
        }
    }

    private void Show()
    {
        animator.SetFloat(walkSpeedParam, speed.Value);
        actor.Set(walkingTrait, speed.Value > 0);
    }
}
