using Bravonauts.Sounds;

namespace Bravonauts.Places.SpaceStation;

/// <summary>How a spawner opens and shuts.</summary>
public abstract class GenericActorSpawnerAnimation : Component
{
    /// <summary>Somebody is about to come out.</summary>
    public abstract void OnCastAnimation();

    public abstract void OnEndSpawnAnimation();

    /// <summary>The last one was taken.</summary>
    public abstract void OnReleaseAnimation();
}

/// <summary>A hole in the floor.</summary>
public sealed class GroundHoleSpawnerAnimation : GenericActorSpawnerAnimation
{
    [Required] public Transform? holeFloor;
    public float holeSize = 1;
    public float openHoleDuration = 0.3f;
    public float closeHoleDuration = 0.3f;

    public override void OnCastAnimation() => holeFloor!.WidenHole(holeSize, openHoleDuration);

    public override void OnEndSpawnAnimation() => holeFloor!.WidenHole(0, closeHoleDuration);

    public override void OnReleaseAnimation()
    {
    }
}

internal static class Holes
{
    /// <param name="size">0 for a hole that is shut.</param>
    public static void WidenHole(this Transform floor, float size, float seconds) =>
        floor.ScaleTo(floor.LocalScale with { X = size }, seconds).Ease(Ease.OutQuad);
}

/// <summary>One of several actors comes out each time.</summary>
public sealed class GenericActorSpawnerActivityAction : SpawnerActivityAction
{
    [Required] public List<MonoActor> actors = [];
    public Vector3 spawnRotation = new(0, 180, 0);
    public SoundData? onSpawnSoundData;
    public SoundData? onReleaseSoundData;
    public GenericActorSpawnerAnimation? spawnerAnimation;

    protected override MonoActor MakeNext()
    {
        spawnerAnimation?.OnReleaseAnimation();
        Play(onReleaseSoundData);
        return Spawn(Rng.Pick(actors), spawnRotation);
    }

    protected override void Open()
    {
        spawnerAnimation?.OnCastAnimation();
        Play(onSpawnSoundData);
    }

    protected override void Shut() => spawnerAnimation?.OnEndSpawnAnimation();
}
