using System.Numerics;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.BrickBuilding;

/// <summary>How the bricks of a structure come to their places, or leave them.</summary>
public abstract class BapStructureBrickAnimation : Component
{
    /// <summary>Emits once when it is over. Nothing happens before somebody listens.</summary>
    public abstract Observable<Unit> AnimationSequence(IReadOnlyList<BrickCoordMapping> structure);
}

/// <summary>All are there at once, or gone.</summary>
public sealed class BapStructureNoBuildAnimation : BapStructureBrickAnimation
{
    private const float Seconds = 0.1f;

    public override Observable<Unit> AnimationSequence(IReadOnlyList<BrickCoordMapping> structure) =>
        After.Seconds(Seconds).Until(SceneObject.WhenDestroyed);
}

/// <summary>One brick after the other flies from an offset to an offset, and no finger gets hold of it on its way.</summary>
public sealed class BapStructureMoveAnimation : BapStructureBrickAnimation
{
    /// <summary>All bricks of a wall are turned to the child.</summary>
    private static readonly Vector3 ToChild = new(0, 180, 0);

    [Required] public Transform? gridScale;

    /// <summary>Both offsets count from the brick's place in the structure, and not from where it is.</summary>
    public bool fromPeggedPosition;
    public Vector3 initialOffset;
    public Vector3 finalOffset;
    public Ease ease;

    /// <summary>Of one brick, in seconds.</summary>
    public float duration;
    public float delayBetweenBricks;

    /// <summary>When a brick has arrived.</summary>
    public bool playSound;
    public SoundData? soundData;

    [Inject]
    private readonly IAudioService audioService = null!;

    public override Observable<Unit> AnimationSequence(IReadOnlyList<BrickCoordMapping> structure) => Cold.Defer(() =>
    {
        List<BuildYourOwnBrick> bricks = [.. structure.Where(static mapping => !mapping.IsNull).Select(Prepare)];
        return bricks.Count == 0
            ? After.Frames() : Join.AllEnded([.. bricks.Select((brick, i) =>
                After.Seconds(delayBetweenBricks * (i + 1)).SelectMany(_ => Move(brick)))]);
    });

    private BuildYourOwnBrick Prepare(BrickCoordMapping mapping)
    {
        BuildYourOwnBrick brick = mapping.Brick!;
        foreach (Collider collider in brick.Colliders)
        {
            collider.Enabled = false;
        }

        brick.Stop();
        brick.Transform.EulerAngles = ToChild;
        Vector3 place = fromPeggedPosition ? BYO_GridLogic.GridCoordsToWorldPosition(mapping.Coords, gridScale!) : brick.Transform.Position;
        brick.SetPosition(place + initialOffset);
        return brick;
    }

    private Observable<Unit> Move(BuildYourOwnBrick brick) => !brick.Exists() ? Observable.Return(Unit.Default)
        : brick.Transform.MoveTo(brick.Transform.Position - initialOffset + finalOffset, duration).Ease(ease)
        .ToObservable(emitOnKill: true).AsUnitObservable().Do(_ =>
        {
            if (playSound && soundData != null)
            {
                audioService.PlaySoundData(soundData);
            }
        });
}
