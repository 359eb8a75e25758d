/*
 * Sends an object across the picture at random times. OnStart works out both ends, hides the
 * object and has RollForReveal called at a fixed interval; a lucky roll calls RevealCrosser, which
 * picks the ends, shows the object and starts MoveAcrossScreen. That routine hides the object when
 * it is done, and rolls count again only from then on. Subclasses may raise SpeedMultiplier during
 * a crossing.
 */
using System.Collections;
using System.Numerics;

namespace Bravonauts.Menus;

public enum Direction
{
    LEFT,
    RIGHT,
    RANDOM,
}

/// <summary>Crosses the picture now and then. The longer it stayed away, the likelier it comes.</summary>
public class ScreenCrosser : Component
{
    private const float ChancePerRoll = 0.1f;
    private const float baseSpeedMultiplier = 1;
    private const float CalmsPerSecond = 2.5f;

    public Direction direction;

    /// <summary>Where the way across begins and ends.</summary>
    public Vector2 xMinMax = new(-75, 75);
    public float chanceToAppear = 0.5f;
    public float timeBetweenAppearances = 10;

    /// <summary>How many seconds a crossing takes.</summary>
    public float crossingSpeed = 2;

    private Vector3 startPosition;
    private Vector3 endPosition;
    private Vector3 leftPosition;
    private Vector3 rightPosition;
    private float originalChanceToAppear;

    public Direction CurrentDirection { get; private set; }

    /// <summary>Above 1 it hurries, and calms down by itself.</summary>
    protected float SpeedMultiplier { get; set; } = baseSpeedMultiplier;

    public void RollForReveal()
    {
        if (SceneObject.ActiveSelf)
        {
            return;
        }

        if (Rng.Value >= chanceToAppear)
        {
            // Starting from 0.5, one miss makes it 0.6 and a second 0.7; a hit puts it back to
            // 0.5.
            chanceToAppear += ChancePerRoll;
            return;
        }

        chanceToAppear = originalChanceToAppear;
        RevealCrosser();
    }

    public virtual void RevealCrosser()
    {
        CurrentDirection = direction != Direction.RANDOM ? direction : Rng.Value < 0.5f ? Direction.LEFT : Direction.RIGHT;
        bool goesRight = CurrentDirection == Direction.RIGHT;
        (startPosition, endPosition) = goesRight ? (leftPosition, rightPosition) : (rightPosition, leftPosition);
        Transform.EulerAngles = new Vector3(0, goesRight ? 90 : -90, 0);
        SceneObject.SetActive(true);
        StartRoutine(MoveAcrossScreen());
    }

    public virtual void HideScreenCrosser() => SceneObject.SetActive(false);

    protected override void OnStart()
    {
        Vector3 basePosition = Transform.Position;
        leftPosition = basePosition with { X = xMinMax.X };
        rightPosition = basePosition with { X = xMinMax.Y };
        // Saved before the first roll can raise it.
        originalChanceToAppear = chanceToAppear;
        CallRepeatedly(nameof(RollForReveal), timeBetweenAppearances, timeBetweenAppearances, RollForReveal);
        SceneObject.SetActive(false);
    }

    protected virtual IEnumerator MoveAcrossScreen()
    {
        // A rush left over from the last crossing must not carry on into this one.
        SpeedMultiplier = baseSpeedMultiplier;
        // The clock is sped up, not the path: at a multiplier of 3 each frame counts three times.
        // Since crossingSpeed divides the time, it must be above zero.
        for (float time = 0; time <= crossingSpeed; time += Time.Delta * SpeedMultiplier)
        {
            Transform.Position = Vector3.Lerp(startPosition, endPosition, Math.Clamp(time / crossingSpeed, 0, 1));
            yield return null;
            // At 2.5 a second, a multiplier of 3 is back at 1 after 0.8 seconds.
            SpeedMultiplier = MathF.Max(baseSpeedMultiplier, SpeedMultiplier - CalmsPerSecond * Time.Delta);
        }

        HideScreenCrosser();
    }
}
