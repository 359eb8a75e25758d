using System.Collections;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>Now and then two shooting stars play tag across the sky. Each time the other one is "it".</summary>
internal sealed class PeriodicShootingStarActivator : Component
{
    private const float Duration = 6;

    public List<Transform> shootingStars = [];
    public float minTimePeriod = 30;
    public float maxTimePeriod = 60;

    /// <summary>Behind all that is played with.</summary>
    public float depth = 24;

    /// <summary>The runner swerves, and the chaser cuts the corners.</summary>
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
                yield return StartRoutine(PlayTag(hero.Transform.Position with { Z = depth }));
            }
        }
    }

    private IEnumerator PlayTag(Vector3 middle)
    {
        pointer++;
        int side = pointer % 2 == 0 ? 1 : -1;
        Transform.Position = middle;
        Transform runner = shootingStars[pointer % shootingStars.Count];
        Transform chaser = shootingStars[(pointer + 1) % shootingStars.Count];
        Transform.Fire("ShootingStar_pass");
        for (float elapsed = 0; elapsed < Duration; elapsed += Time.Delta)
        {
            float share = elapsed / Duration;
            Place(runner, share, 1, side);
            Place(chaser, share - 0.05f + 0.035f * MathF.Sin(share * 14), 0.6f, side);
            yield return null;
        }

        runner.SceneObject.SetActive(false);
        chaser.SceneObject.SetActive(false);
    }

    private static void Place(Transform star, float share, float swerving, int side)
    {
        star.LocalPosition = new Vector3(side * (share - 0.5f) * 84, 7 + Swerves.Evaluate(Math.Clamp(share, 0, 1)) * swerving, 0);
        star.LocalRotation = Rotations.About(Vector3.UnitZ, share * 2400);
        star.SceneObject.SetActive(true);
    }
}
