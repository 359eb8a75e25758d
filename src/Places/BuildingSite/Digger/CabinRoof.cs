using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>The lid of the cabin. It opens for whoever jumps in, and stands open for whomever the child carries.</summary>
public sealed class CabinRoof : Component
{
    private const float WideOpen = -81;
    private const float HeldOpen = -71;

    [Inject]
    private readonly IAudioService audioService = null!;

    private Tween? motion;
    private float goal;

    /// <summary>Until it is closed.</summary>
    public void Open(float seconds) => Turn(HeldOpen, seconds, Ease.Linear);

    public void Close(float seconds) => Turn(0, seconds, Ease.Linear);

    public void OpenAndClose(float seconds)
    {
        Turn(WideOpen, seconds, Ease.InOutSine);
        motion?.OnComplete(() => Turn(0, seconds, Ease.InOutSine));
    }

    private void Turn(float degrees, float seconds, Ease ease)
    {
        if (degrees == goal)
        {
            return;
        }

        goal = degrees;
        motion?.Kill();
        motion = Transform.RotateLocalTo(new Vector3(degrees, 0, 0), seconds).Ease(ease);
        audioService.TriggerCustomEvent(degrees < 0 ? "digger_lid_open" : "digger_lid_close", Transform);
    }
}

/// <summary>As long as the child carries somebody who could drive, the cabin stands open.</summary>
public sealed class OpenDiggerOnActorDragged : Component
{
    [Required] public TraitBasedActorSource? actorSource;
    [Required] public CabinRoof? diggerCabRoof;

    private readonly ObservableValue<int> activeActors = new();

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    /// <summary>Nobody hears it from the other end of the site.</summary>
    private bool IsSeen => mainCamera.WorldToViewport(Transform.Position).X is > 0 and < 1;

    protected override void OnStart()
    {
        actorSource!.Actors.Subscribe(_ => activeActors.Value++).AddTo(this);
        actorSource.LostActor.Subscribe(_ => activeActors.Value--).AddTo(this);
        activeActors.Skip(1).Select(static count => count > 0).DistinctUntilChanged().Where(isOpen => !isOpen || IsSeen).Subscribe(isOpen =>
        {
            if (isOpen)
            {
                diggerCabRoof!.Open(0.25f);
            }
            else
            {
                diggerCabRoof!.Close(0.3f);
            }
        }).AddTo(this);
    }
}
