using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>Sends something that flies to and fro far behind, with its own noise.</summary>
public sealed class PHPTFlyingObjectSpawner : Component
{
    private const float SecondsBefore = 2.5f;
    private const int Lowest = -30;
    private const int Highest = 30;

    [Required] public List<ObjectAndSoundMapping> objects = [];

    /// <summary>
    /// From one side to the other. The heights lie between the same two numbers; from right to left all fly at <see cref="initialPos"/>.
    /// </summary>
    public float initialPos;
    public float finalPos;
    public float zPos;

    /// <summary>Units a second.</summary>
    public float speed = 1;

    /// <summary>How much higher or lower each way may end.</summary>
    public float yOffset;
    public Ease ease = Ease.Linear;

    /// <summary>Seconds between two of <see cref="SendRepeatedly"/>.</summary>
    public float timer;

    [Inject]
    private readonly IAudioService audioService = null!;

    /// <summary>Sends one after the other across, in place of one that stays.</summary>
    public void SendRepeatedly() => Every.Seconds(timer, first: 0).Subscribe(_ =>
    {
        (Transform flyer, string soundGroup) = Make();
        flyer.MoveTo(flyer.Position with { X = finalPos }, speed).SpeedBased().Ease(Ease.Linear).OnComplete(() =>
        {
            audioService.StopSoundGroup(soundGroup, flyer);
            flyer.SceneObject.Destroy();
        });
    }).AddTo(this);

    protected override void OnStart()
    {
        Transform flyer = Make().Flyer;
        After.Seconds(SecondsBefore)
            .SelectMany(_ => Leg(flyer, isOut: true).Concat(Cold.Defer(() => Leg(flyer, isOut: false))).Repeat()).Subscribe().AddTo(this);
    }

    private (Transform Flyer, string SoundGroup) Make()
    {
        ObjectAndSoundMapping chosen = Rng.Pick(objects);
        Transform flyer = chosen.obj!.Spawn(new Vector3(initialPos, Rng.Range(Lowest, Highest), zPos), Quaternion.Identity).Transform;
        audioService.PlaySoundGroup(chosen.soundGroup, flyer, follow: true);
        return (flyer, chosen.soundGroup);
    }

    private Observable<Unit> Leg(Transform flyer, bool isOut) => Cold.Defer(() =>
    {
        float height = MathF.Max(initialPos, MathF.Min(flyer.Position.Y + Rng.Range(-yOffset, yOffset), finalPos));
        var target = new Vector3(isOut ? finalPos : initialPos, height, zPos);
        flyer.EulerAngles = new Vector3(0, isOut ? 90 : -90, 0);
        return flyer.MoveTo(target, speed).SpeedBased().Ease(ease).ToObservable(emitOnKill: true).AsUnitObservable();
    });

    [Authored]
    public sealed class ObjectAndSoundMapping
    {
        /// <summary>A template.</summary>
        [Required] public SceneObject? obj;
        public string soundGroup = "";
    }
}
