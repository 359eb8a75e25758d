using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>
/// Only the blanket holds down whoever sleeps in the bunk. Without it the sleeper floats up, and snores on below the ceiling,
/// until a touch wakes him and he comes down.
/// </summary>
internal sealed class SleepsAtCeiling : Component
{
    private const float SecondsToRise = 2.6f;
    private const float Bob = 0.16f;

    /// <summary>Where he floats, seen from the bunk: before it, so that he doesn't come down behind.</summary>
    private static readonly Vector3 Up = new(0.3f, 4.1f, -2);

    [Required] public ComposablePeggedActivity? bunk;

    /// <summary>Takes touches, and is over the knees as long as somebody sleeps below it.</summary>
    [Required] public SceneObject? blanket;

    private readonly ObservableValue<bool> isUp = new();
    private Transform bed = null!;
    private Vector3 restingPlace;
    private Vector3 restingBlanket;

    public ReadOnlyObservableValue<bool> IsUp => isUp;

    protected override void OnWake()
    {
        bed = bunk!.snapPegs[0].Transform;
        (restingPlace, restingBlanket) = (bed.LocalPosition, blanket!.Transform.Position);
    }

    protected override void OnStart()
    {
        blanket!.Get<ITouchInputComponent>()!.OnPointerClick.Subscribe(_ => PullOff()).AddTo(this);
        bunk!.Actors.Subscribe(sleeper =>
            sleeper.Clicks().Where(_ => isUp.Value).Until(bunk.LostActor).Subscribe(_ => bunk.OfferToFree(sleeper)).AddTo(this))
            .AddTo(this);
        bunk.LostActor.Subscribe(_ => Tidy()).AddTo(this);
    }

    private void PullOff()
    {
        Transform cloth = blanket!.Transform;
        cloth.CompleteTweens();
        if (isUp.Value || bunk!.snapPegs[0].IsEmpty())
        {
            cloth.PunchScale(new Vector3(0.08f, 0.25f, 0.08f), 0.5f, vibrato: 5);
            return;
        }

        isUp.Value = true;
        Transform.PlaySound("sfx_Zbv_swish_small");

        // It slides to the floor, beside the bunk.
        cloth.JumpTo(restingBlanket + new Vector3(1.5f, -0.55f, -0.5f), 0.7f, 0.6f);
        bed.MoveLocalTo(restingPlace + Up, SecondsToRise).Ease(Ease.InOutSine).OnComplete(() =>
            bed.MoveLocalTo(restingPlace + Up + new Vector3(0, Bob, 0), 1.6f).Ease(Ease.InOutSine).LoopForever(TweenLoop.Yoyo));
        bed.RotateLocalTo(bed.LocalEulerAngles + new Vector3(0, 0, 24), SecondsToRise).Ease(Ease.InOutSine);
    }

    private void Tidy()
    {
        bed.KillTweens();
        bed.LocalPosition = restingPlace;
        bed.LocalEulerAngles = new Vector3(0, 180, 0);
        isUp.Value = false;
        blanket!.Transform.KillTweens();
        blanket.Transform.JumpTo(restingBlanket, 0.8f, 0.7f);
    }
}
