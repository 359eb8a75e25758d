using System.Collections;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>A polite planet: it wears its ring like the brim of a hat, lifts it, and bows. Whoever sits on the brim goes for a ride.</summary>
internal sealed class RaisesHat : Component
{
    private const float SecondsOfBow = 1.7f;

    /// <summary>Over times from 0 to 1.</summary>
    private static readonly Curve Lift = Curve.Through((0, 0), (0.08f, -0.12f), (0.3f, 1.1f), (0.45f, 1), (0.7f, 1), (0.88f, -0.08f), (1, 0));
    private static readonly Curve Nod = Curve.Through((0, 0), (0.25f, 0), (0.45f, 1), (0.68f, 1), (0.85f, -0.15f), (1, 0));

    /// <summary>The ring with all that is on it.</summary>
    [Required] public Transform? hat;

    /// <summary>Hat and planet.</summary>
    [Required] public Transform? body;
    public float lift = 2.4f;

    private Vector3 rest;
    private Quaternion upright;
    private Routine? bowing;

    public void Bow()
    {
        bowing?.Stop();
        bowing = StartRoutine(BowAndRise());
    }

    protected override void OnWake() => (rest, upright) = (hat!.LocalPosition, body!.LocalRotation);

    protected override void OnEnable() => Show(0);

    private IEnumerator BowAndRise()
    {
        for (float elapsed = 0; elapsed < SecondsOfBow; elapsed += Time.Delta)
        {
            Show(elapsed / SecondsOfBow);
            yield return null;
        }

        Show(0);
    }

    private void Show(float share)
    {
        hat!.LocalPosition = rest + new Vector3(0, lift * Lift.Evaluate(share), 0);
        body!.LocalRotation = upright * Rotations.FromEuler(-32 * Nod.Evaluate(share), 0, 0);
    }
}
