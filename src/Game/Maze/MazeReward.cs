/*
 * Plays the star's farewell at the end of a maze as one timed routine. OnStart remembers where the
 * star stands in the scene and hides it, so it must have run before Fly is started. Fly then works
 * through three movements with pauses between them and ends in Hide. Disabling the component also
 * hides the star, whatever stage the flight has reached.
 */
using System.Collections;
using System.Numerics;

namespace quillory.prototyping.starbrave.maze;

/// <summary>The star at the end of a maze: it leaps from the target into the middle, grows, turns once and is gone.</summary>
public sealed class MazeReward : Component
{
    private const float celebrationPause = 0.6f;
    private const float FullSize = 6;

    /// <summary>Hidden in the middle of the picture.</summary>
    [Required] public Transform? star;
    [Required] public ParticleSystem? smokeParticles;
    public List<ParticleSystem> confettiParticles = [];

    /// <summary>How high it leaps, over a time from 0 to 1.</summary>
    public Curve rewardStarCurve = Curve.Through((0, 0), (0.5f, 1), (1, 0));
    public float leap = 180;

    private Vector3 middle;

    public IEnumerator Fly(Vector3 from)
    {
        smokeParticles!.Play();
        confettiParticles.ForEach(static confetti => confetti.Play());
        star!.LocalEulerAngles = default;
        star.LocalScale = Vector3.One;
        star.SceneObject.SetActive(true);
        Transform.PlaySound(MazeSounds.Transition);
        // The curve is 0 at both ends, so the star leaves exactly from the target and lands
        // exactly in the middle. At time 0.5 it is three quarters of the way along and a full leap
        // of 180 higher.
        yield return quillory.Utils.DoActionForDuration(0.75f, time =>
            star.Position = Vector3.Lerp(from, middle, Easing.Quadratic.Out(time)) + new Vector3(0, rewardStarCurve.Evaluate(time) * leap, 0));
        yield return Wait.Seconds(celebrationPause);
        Transform.PlaySound(MazeSounds.StarAppear);
        yield return quillory.Utils.DoActionForDuration(1.5f, time =>
        {
            // Back easing runs past 1 before it settles. The turn swings beyond the full circle
            // and returns, while the clamp keeps the size from exceeding FullSize.
            float share = Easing.Back.Out(time);
            star.LocalScale = new Vector3(1 + (FullSize - 1) * Math.Clamp(share, 0, 1));
            star.LocalEulerAngles = new Vector3(0, 0, -360 * share);
        });
        yield return Wait.Seconds(celebrationPause);
        Transform.PlaySound(MazeSounds.Transition);
        yield return quillory.Utils.DoActionForDuration(1, time => star.LocalScale = new Vector3(FullSize * (1 - Easing.Back.In(time, 5.75f))));
        Hide();
    }

    public void Hide()
    {
        star!.SceneObject.SetActive(false);
        smokeParticles!.Stop();
    }

    protected override void OnStart()
    {
        // Must be read before the first flight, because Fly moves the star itself.
        middle = star!.Position;
        Hide();
    }

    protected override void OnDisable() => Hide();
}
