using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Sounds;

namespace Bravonauts.Behaviours;

[Authored]
public sealed class VelocityDrivenLoopingSoundDependencies
{
    [Required] public SoundMapSo? sound;

    /// <summary>It is silent further left than the first and further right than the second.</summary>
    public Vector2 stopOutsideBoundsLeftRight = new(-10000, 10000);

    /// <summary>It is silent above the first and below the second.</summary>
    public Vector2 stopOutsideBoundsUpDown = new(10000, -10000);

    /// <summary>It is heard above this share of the highest speed.</summary>
    public float playThreshold = 0.2f;
    public Curve? volume;
    public Curve? pitch;
}

/// <summary>A sound whose loudness and pitch go with a speed.</summary>
public sealed class VelocityDrivenLoopingSound(ISoundComponent soundComponent, IAnchoringComponent anchoringComponent,
    VelocityDrivenLoopingSoundDependencies dependencies)
{
    private IPlaySoundResult? playing;
    private bool disabled;

    public void Enable() => disabled = false;

    public void Disable()
    {
        disabled = true;
        Stop();
    }

    public void Update(float normalizedVelocity)
    {
        if (disabled)
        {
            return;
        }

        if (normalizedVelocity <= dependencies.playThreshold || OutOfBounds())
        {
            Stop();
            return;
        }

        Play();
        playing?.UpdateVolumeAndPitch(dependencies.volume?.Evaluate(normalizedVelocity) ?? 1, dependencies.pitch?.Evaluate(normalizedVelocity) ?? 1);
    }

    public void Play() => playing ??= dependencies.sound is { } sound ? soundComponent.AdjustableLoopingSoundGroup(sound.SoundGroup) : null;

    public void Stop()
    {
        if (playing != null)
        {
            playing = null;
            soundComponent.StopSoundGroup(dependencies.sound!.SoundGroup);
        }
    }

    public bool OutOfBounds()
    {
        Vector3 place = anchoringComponent.GetPosition("default");
        (Vector2 sides, Vector2 heights) = (dependencies.stopOutsideBoundsLeftRight, dependencies.stopOutsideBoundsUpDown);
        return place.X < sides.X || place.X > sides.Y || place.Y > heights.X || place.Y < heights.Y;
    }
}
