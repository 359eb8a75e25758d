/*
 * Plays a sound once when a speed or a height crosses a threshold, and not again until it has been
 * back on the other side. Update picks the test for the play mode, and each test passes two
 * conditions to IsTime: one that arms the sound and one that fires it. Play disarms it again. All
 * modes share the one armed flag.
 */
using Bravonauts.Casting;
using Bravonauts.Sounds;

namespace Bravonauts.Behaviours;

[Authored]
public sealed class VelocityDrivenOneShotSoundDependencies
{
    public PlayMode playMode;
    public float wentBelowHeightThreshold = 55;
    public float wentAboveHeightThreshold = 55;

    /// <summary>It is played above this share of the highest speed, once the speed has been below the other.</summary>
    public float playThreshold = 0.8f;
    /// <summary>
    /// The gap up to playThreshold keeps a speed that wavers around one limit from setting off the
    /// sound repeatedly.
    /// </summary>
    public float resetThreshold = 0.2f;
    public float chanceOfPlay = 0.5f;
    public SoundMapSo? sound;

    public enum PlayMode
    {
        BreachThreshold = 0,
        WentBelowHeight = 1,
        WentAboveHeight = 2,
    }
}

/// <summary>A sound for the moment in which something gets fast, or passes a height. It must have been on the other side before.</summary>
public sealed class VelocityDrivenOneShotSound(ISoundComponent soundComponent, IAnchoringComponent anchorComponent,
    VelocityDrivenOneShotSoundDependencies dependencies)
{
    /// <summary>
    /// False at first, so what is already fast or past the height at the start stays silent until
    /// it has been back.
    /// </summary>
    private bool resetSinceLastPlay;
    private bool disabled;

    public void Enable() => disabled = false;

    /// <summary>
    /// While disabled, Update neither arms nor fires, but an armed state is kept for later.
    /// </summary>
    public void Disable() => disabled = true;

    public void Update(float normalizedSpeed)
    {
        if (disabled)
        {
            return;
        }

        bool isTime = dependencies.playMode switch
        {
            VelocityDrivenOneShotSoundDependencies.PlayMode.BreachThreshold => BreachedThreshold(normalizedSpeed),
            VelocityDrivenOneShotSoundDependencies.PlayMode.WentBelowHeight => WentBelowHeight(anchorComponent.GetPosition("default").Y),
            VelocityDrivenOneShotSoundDependencies.PlayMode.WentAboveHeight => WentAboveHeight(anchorComponent.GetPosition("default").Y),
            _ => false,
        };
        if (isTime)
        {
            Play();
        }
    }

    /// <summary>
    /// With 0.2 and 0.8, a speed of 0.1 arms, 0.5 does nothing and 0.9 plays. Going down to 0.6 and
    /// up to 0.9 again stays silent.
    /// </summary>
    public bool BreachedThreshold(float normalizedSpeed) =>
        IsTime(normalizedSpeed < dependencies.resetThreshold, normalizedSpeed > dependencies.playThreshold);

    /// <summary>
    /// The threshold itself counts as below: at 55 it fires, and only a height above 55 arms it.
    /// </summary>
    public bool WentBelowHeight(float height) =>
        IsTime(height > dependencies.wentBelowHeightThreshold, height <= dependencies.wentBelowHeightThreshold);

    public bool WentAboveHeight(float height) =>
        IsTime(height < dependencies.wentAboveHeightThreshold, height >= dependencies.wentAboveHeightThreshold);

    public void Play()
    {
        // Cleared before the draw, so a crossing that loses the draw is used up too, rather than
        // drawn again in each update.
        resetSinceLastPlay = false;
        if (Rng.Range(0f, 1f) < dependencies.chanceOfPlay && dependencies.sound is { } sound)
        {
            soundComponent.PlaySoundOnSelf(sound);
        }
    }

    private bool IsTime(bool resets, bool plays)
    {
        // Arming is remembered across updates, since a value is seldom on both sides in the same
        // one.
        resetSinceLastPlay |= resets;
        return plays && resetSinceLastPlay;
    }
}
