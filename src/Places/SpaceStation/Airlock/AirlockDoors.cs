/*
 * Slides door leaves between two positions that are measured once on waking, when the leaves must
 * stand shut. OpenDoors and CloseDoors both go through Slide, which moves all leaves together and
 * reports when the last has arrived. The moving sound starts with the call itself, not with the
 * subscription.
 */
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.SpaceStation;

public enum DoorDirection
{
    Left = 0,
    Right = 1,
}

/// <summary>Door leaves that slide aside.</summary>
public sealed class AirlockDoors : Component, IMoveableDoors
{
    /// <summary>Units per second.</summary>
    public float openSpeed = 0.3f;
    public float closeSpeed = 1;
    public Ease openEase = Ease.Linear;
    public Ease closeEase = Ease.OutSine;
    /// <summary>
    /// How far each leaf travels. It is read only in OnWake, so a later change has no effect.
    /// </summary>
    public float doorOpenDistance;
    [Required] public List<DoorDirectionMapping> doorMappings = [];
    public SoundData onDoorOpenSoundData = new("sfx_Zbv_babs_airlock_door_opens");
    public SoundData onDoorCloseSoundData = new("sfx_Zbv_babs_airlock_door_closes");
    public SoundData doorMovingLoopSoundData = new("sfx_Zbv_phpt_elevator_doors_moving_loop");

    [Inject]
    private readonly IAudioService audioService = null!;

    public Observable<Unit> OpenDoors()
    {
        audioService.PlaySoundData(onDoorOpenSoundData);
        return Slide(static leaf => leaf.OpenPosition, openSpeed, openEase);
    }

    public Observable<Unit> CloseDoors() =>
        Slide(static leaf => leaf.ClosedPosition, closeSpeed, closeEase).Do(_ => audioService.PlaySoundData(onDoorCloseSoundData));

    protected override void OnWake() => doorMappings.ForEach(leaf => leaf.Measure(doorOpenDistance));

    private Observable<Unit> Slide(Func<DoorDirectionMapping, Vector3> goal, float speed, Ease ease)
    {
        audioService.PlaySoundData(doorMovingLoopSoundData);
        // Speed-based, so the time follows from the distance. A move that is killed reports too;
        // otherwise the join would wait for it and the moving loop would play on.
        return Join.AllEnded(doorMappings.Select(leaf => leaf.door!.MoveTo(goal(leaf), speed).SpeedBased().Ease(ease).ToObservable(emitOnKill: true)))
            .Do(_ => audioService.StopSoundGroup(doorMovingLoopSoundData.SoundGroup));
    }

    [Authored]
    public sealed class DoorDirectionMapping
    {
        public Transform? door;
        public DoorDirection direction;

        public Vector3 OpenPosition { get; private set; }

        public Vector3 ClosedPosition { get; private set; }

        /// <summary>It is shut now.</summary>
        internal void Measure(float distance)
        {
            ClosedPosition = door!.Position;
            // From a closed x of 10 and a distance of 1.59, the left leaf opens to 8.41 and the
            // right one to 11.59.
            OpenPosition = ClosedPosition + new Vector3(direction == DoorDirection.Left ? -distance : distance, 0, 0);
        }
    }
}
