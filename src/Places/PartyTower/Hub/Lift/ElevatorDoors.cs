/*
 * Opens and closes the lift by scaling its leaves in X between two widths that OnWake works out,
 * so OnWake must have run before either public call. Both share Move, whose result emits when the
 * last leaf has arrived; ElevatorFlow waits for that before it changes the door state.
 */
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>Doors whose leaves become narrow when they open.</summary>
public sealed class ElevatorDoors : Component, IMoveableDoors
{
    /// <summary>By how much of its width a leaf changes in a second.</summary>
    public float doorSpeed = 0.3f;
    public Ease doorEase = Ease.OutSine;

    /// <summary>How wide an open leaf is.</summary>
    public float doorOpenScale;
    [Required] public List<Transform> doorTransforms = [];
    public string doorStateChangeSound = "";
    public string doorMovingSound = "";

    [Inject]
    private readonly IAudioService audioService = null!;

    private Vector3 closedScale;
    private Vector3 openScale;

    public Observable<Unit> OpenDoors() => Move(openScale);

    public Observable<Unit> CloseDoors() => Move(closedScale);

    protected override void OnWake()
    {
        // The first leaf speaks for all: they need the same scale, must be shut at this moment,
        // and an empty list throws.
        closedScale = doorTransforms[0].LocalScale;
        openScale = closedScale with { X = doorOpenScale };
    }

    /// <summary>
    /// The sounds start with the call, not with the subscription. Time depends on what is left to
    /// change: from 1 to 0 at speed 0.3 takes about 3.3 seconds, from 0.5 half of that.
    /// </summary>
    private Observable<Unit> Move(Vector3 scale)
    {
        Vector3 place = Transform.Position;
        audioService.PlaySoundGroup(doorStateChangeSound, place);
        audioService.PlaySoundGroup(doorMovingSound, place);
        return Join.AllEnded(doorTransforms.Select(leaf => leaf.ScaleTo(scale, doorSpeed).SpeedBased().Ease(doorEase).ToObservable())).Do(_ =>
        {
            audioService.StopSoundGroup(doorMovingSound);
            audioService.PlaySoundGroup(doorStateChangeSound, place);
        });
    }
}
