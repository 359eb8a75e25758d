/*
 * Turns the propeller, lets bubbles rise and plays the engine's loop for as long as the submarine
 * really changes its place. Start and stop merely allow this: OnStart compares each place with the
 * one before and passes every change between moving and resting to Show. Show switches bubbles and
 * sound and sets the flag by which OnUpdate spins the blades.
 */
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.Underwater;

/// <summary>While the submarine moves, its propeller turns, leaves bubbles and is heard.</summary>
internal sealed class SubmarinePropellerController : Component
{
    [Required] public Transform? propeller;

    /// <summary>Degrees a second.</summary>
    public float rotationSpeed = 100;
    public List<ParticleSystem> bubbleStreams = [];
    public string submarineMovingSound = "sfx_Zbv_vuw_submarine_moving_loop";

    private readonly ObservableValue<bool> isActive = new();

    [Inject]
    private readonly IAudioService audioService = null!;

    private bool isMoving;

    public void StartPropeller() => isActive.Value = true;

    public void StopPropeller() => isActive.Value = false;

    protected override void OnStart()
    {
        StartPropeller();
        Observable<Vector3> places = Get<IAnchoringComponent>()!.GetPostionStream(AnchoringComponent.OwnAnchor);
        // Switched off, it counts as resting at once. Switched on, it needs two places before it
        // can tell. Without DistinctUntilChanged the sound would start anew with every step.
        isActive.Select(isOn => isOn ? places.Pairwise().Select(static way => way.Previous != way.Current) : Observable.Return(false))
            .Switch().DistinctUntilChanged().Subscribe(Show).AddTo(this);
    }

    protected override void OnUpdate()
    {
        if (isMoving)
        {
            propeller!.LocalRotation *= Rotations.About(Vector3.UnitZ, rotationSpeed * Time.Delta);
        }
    }

    private void Show(bool moves)
    {
        isMoving = moves;
        if (moves)
        {
            bubbleStreams.ForEach(static bubbles => bubbles.Play());
            audioService.PlaySoundGroup(submarineMovingSound, Transform, follow: true);
        }
        else
        {
            bubbleStreams.ForEach(static bubbles => bubbles.Stop());
            // Stopped by name, so the name mustn't change while it plays.
            audioService.StopSoundGroup(submarineMovingSound);
        }
    }
}
