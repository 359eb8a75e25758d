using System.Collections;

namespace Bravonauts.Places.Funfair;

/// <summary>
/// Climbs as far as the blow was strong. After a soft one it yawns up there and slides down asleep; a finger's tap is the softest of all.
/// </summary>
public sealed class SleepyPuck : Component
{
    private const float SecondsOfYawn = 0.45f;
    private const float SecondsOfSleep = 1;
    private const float SecondsOnTop = 0.3f;
    private const float SecondsOfFall = 0.7f;

    private static readonly Vector3 Open = new(1.25f, 3.4f, 1);

    /// <summary>From the bottom up.</summary>
    [Required] public List<Transform> lamps = [];

    /// <summary>Right below the bell.</summary>
    [Required] public Transform? top;
    [Required] public Transform? mouth;

    /// <summary>Seen while it sleeps.</summary>
    [Required] public SceneObject? lids;

    /// <summary>What is struck.</summary>
    [Required] public Transform? plate;
    public float secondsPerLamp = 0.09f;

    private Routine? way;
    private float rest;

    public bool IsAsleep => lids!.ActiveSelf;

    /// <summary>One lamp, and that was hard work. While it is on its way it only wobbles.</summary>
    public void Nudge()
    {
        Press(0.03f);
        if (way is { IsOver: false })
        {
            plate!.PlaySound("sfx_boing_small");
            return;
        }

        Begin(0, isTired: true);
    }

    /// <param name="reached">How many lamps.</param>
    public void Rise(int reached, bool isTired)
    {
        Press(0.07f);
        Begin(reached - 1, isTired);
    }

    protected override void OnWake()
    {
        rest = Transform.LocalPosition.Y;
        lids!.SetActive(false);
    }

    private void Press(float depth)
    {
        plate!.PunchPosition(new Vector3(0, -depth, 0), 0.4f, vibrato: 5);
    }

    private void Begin(int lamp, bool isTired)
    {
        way?.Stop();
        Transform.KillTweens();
        mouth!.KillTweens();
        (mouth!.LocalScale, Transform.LocalEulerAngles) = (Vector3.One, default);
        lids!.SetActive(false);
        Transform goal = lamp >= lamps.Count - 1 ? top! : lamps[lamp];
        way = StartRoutine(Climb(goal.LocalPosition.Y, secondsPerLamp * (lamp + 1), isTired));
    }

    private IEnumerator Climb(float height, float seconds, bool isTired)
    {
        yield return Transform.MoveLocalYTo(height, MathF.Max(seconds, 0.22f)).Ease(Ease.OutQuad);
        if (!isTired)
        {
            yield return Wait.Seconds(SecondsOnTop);
            yield return Transform.MoveLocalYTo(rest, SecondsOfFall).Ease(Ease.OutBounce);
            yield break;
        }

        lids!.SetActive(true);
        Transform.PlaySound("sfx_striker_yawn");
        yield return mouth!.ScaleTo(Open, SecondsOfYawn).Ease(Ease.OutBack);
        yield return Wait.Seconds(SecondsOfYawn);
        yield return mouth!.ScaleTo(1, SecondsOfYawn / 2);
        Transform.RotateLocalTo(new Vector3(0, 0, 24), SecondsOfSleep / 2);
        yield return Transform.MoveLocalYTo(rest, SecondsOfSleep).Ease(Ease.InOutQuad);
        yield return Transform.RotateLocalTo(Vector3.Zero, 0.25f).Ease(Ease.OutBack);
        lids!.SetActive(false);
    }
}
