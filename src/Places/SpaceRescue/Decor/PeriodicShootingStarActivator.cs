/*
 * Sends the listed stars across the sky in turn. Enabling hides them and starts ComeAndGo, which
 * waits a random time, moves this object to the hero's place at the given depth and starts Cross
 * for the next star. The stars move in local space, so they have to be children of this object to
 * pass around the hero.
 */
using System.Collections;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>Now and then a shooting star crosses the sky, each time the next one.</summary>
internal sealed class PeriodicShootingStarActivator : Component
{
    private const float Duration = 6;

    public List<Transform> shootingStars = [];
    public float minTimePeriod = 30;
    public float maxTimePeriod = 60;

    /// <summary>Behind all that is played with.</summary>
    public float depth = 24;

    private static readonly Curve Swerves = Curve.Through((0, 0), (0.2f, 5), (0.34f, -3), (0.5f, 4), (0.62f, -5), (0.8f, 3), (1, 0));

    private int pointer;

    protected override void OnEnable()
    {
        shootingStars.ForEach(static star => star.SceneObject.SetActive(false));
        StartRoutine(ComeAndGo());
    }

    private IEnumerator ComeAndGo()
    {
        while (true)
        {
            yield return Wait.Seconds(Rng.Range(minTimePeriod, maxTimePeriod));
            if (Voltan.Instance is { } hero)
            {
                Transform.Position = hero.Transform.Position with { Z = depth };
                // Counted up before use, so with two stars the first pass takes index 1 and the
                // second index 0.
                StartRoutine(Cross(shootingStars[++pointer % shootingStars.Count]));
            }
        }
    }

    private IEnumerator Cross(Transform star)
    {
        Transform.Fire("ShootingStar_pass");
        for (float elapsed = 0; elapsed < Duration; elapsed += Time.Delta)
        {
            float share = elapsed / Duration;
            star.LocalPosition = new Vector3((share - 0.5f) * 84, 7 + Swerves.Evaluate(share), 0);
            star.LocalRotation = Rotations.About(Vector3.UnitZ, share * 2400);
            // Shown only once it is placed, at X -42 on the first frame, so that no trail is drawn
            // from where the last pass ended.
            star.SceneObject.SetActive(true);
            yield return null;
        }

        star.SceneObject.SetActive(false);
    }
}
