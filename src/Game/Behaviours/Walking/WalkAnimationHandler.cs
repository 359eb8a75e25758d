using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Lets the legs go as fast as the actor really comes forward.</summary>
public sealed class WalkAnimationHandler(IActor actor, IAnimatorComponent animator, Trait? walkingTrait, string walkSpeedParam)
{
    private FadingSpeed speed;
    private float shownSpeed;

    /// <summary>Short legs take more steps.</summary>
    public float Size { get; init; } = 1;

    /// <summary>Units a second: whoever is faster slides a little.</summary>
    public float Fastest { get; init; } = FadingSpeed.OfWalk;

    /// <summary>Until the work ends; then the legs stand still.</summary>
    public void Follow(GroundedDeltaStreamGetter ground, CompositeDisposable work)
    {
        speed.Stop();

        // Whatever the legs were doing.
        shownSpeed = float.NaN;
        ground.GroundedDeltaStream.Subscribe(Step).AddTo(work);
        ground.IsGrounded.Where(static isGrounded => !isGrounded).Subscribe(_ => Stand()).AddTo(work);
        work.Add(Disposable.Create(Stand));
    }

    /// <summary>To be told in each frame how far the feet have come.</summary>
    public void Step(Vector3 way)
    {
        speed.Add(way, Fastest);
        Show();
    }

    public void Stand()
    {
        speed.Stop();
        if (actor.Exists())
        {
            Show();
        }
    }

    private void Show()
    {
        if (shownSpeed == 0 && speed.Value == 0)
        {
            return;
        }

        // Only changes, so that somebody else may let it run on the spot.
        if (speed.Value != shownSpeed)
        {
            shownSpeed = speed.Value;
            animator.SetFloat(walkSpeedParam, shownSpeed / Size);
        }

        actor.Set(walkingTrait, speed.Value > 0);
    }
}
