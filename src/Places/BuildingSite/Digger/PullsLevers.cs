using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>Whoever sits in the cabin has his hands on the levers, and moves them as long as the bucket moves.</summary>
public sealed class PullsLevers : Component
{
    private static readonly AnimatorName IsPulling = "isDrivingBulldozer";

    [Required] public DiggingActivity? digging;

    private IActor? driver;

    protected override void OnStart()
    {
        digging!.diggerDriverSnapPeg!.PeggedActors.Subscribe(next =>
        {
            Pull(false);
            driver = next;
        }).AddTo(this);
        digging.BucketMoving.Subscribe(Pull).AddTo(this);
    }

    private void Pull(bool isOn)
    {
        if (driver.Exists())
        {
            driver!.GetActorComponent<IAnimatorComponent>()?.Animator.SetBool(IsPulling, isOn);
        }
    }
}
