/*
 * Fills in the steps that SpawnerActivityAction calls in its loop: one fixed template to spawn, a
 * sound and a widening hole before the brick rises, and a closing hole once its way up has ended.
 */
using Bravonauts.Sounds;

namespace Bravonauts.Places.SpaceStation;

/// <summary>The same brick rises out of a hole in the floor again and again.</summary>
public sealed class BABSPropertyBrickSpawnActivityAction : SpawnerActivityAction
{
    private static readonly Vector3 ToChild = new(0, 180, 0);

    [Required] public MonoActor? brickPrefab;
    public SoundData? onSpawn;
    [Required] public Transform? holeFloor;
    public float holeSize = 1;
    public float openHoleDuration = 0.3f;
    public float closeHoleDuration = 0.3f;

    protected override MonoActor MakeNext() => Spawn(brickPrefab!, ToChild);

    protected override void Open()
    {
        Play(onSpawn);
        holeFloor!.WidenHole(holeSize, openHoleDuration);
    }

    /// <summary>
    /// Scales the floor's X to 0 and leaves its other axes alone.
    /// </summary>
    protected override void Shut() => holeFloor!.WidenHole(0, closeHoleDuration);
}
