using System.Collections;

namespace Bravonauts.Places.Street;

/// <summary>Shows what the maze is for: drives through it to the star, and leaps back to its beginning.</summary>
internal sealed class LittleBike : Component
{
    private const float Speed = 0.75f;
    private const float SecondsOfRest = 2.5f;
    private const float SecondsOfLeap = 0.8f;
    private const float HeightOfLeap = 0.6f;

    /// <summary>Where it turns, from its start to the star.</summary>
    public Vector3[] way = [];
    [Required] public Transform? star;

    protected override void OnStart() => StartRoutine(Drive());

    private IEnumerator Drive()
    {
        while (true)
        {
            yield return Wait.Seconds(SecondsOfRest);
            for (int i = 1; i < way.Length; i++)
            {
                Vector3 ahead = way[i] - way[i - 1];
                Transform.LocalRotation = Facing(ahead);
                float length = ahead.Length();
                for (float gone = 0; gone < length; gone += Speed * Time.Delta)
                {
                    Transform.LocalPosition = way[i - 1] + ahead * (gone / length);
                    yield return null;
                }
            }

            star!.PunchScale(new Vector3(0.5f), 0.8f, vibrato: 4);
            yield return Wait.Seconds(SecondsOfRest);
            for (float share = 0; share < 1; share += Time.Delta / SecondsOfLeap)
            {
                // Towards the child, over the sweets.
                Transform.LocalPosition = Vector3.Lerp(way[^1], way[0], share) - 4 * share * (1 - share) * HeightOfLeap * Vector3.UnitZ;
                Transform.LocalRotation = Rotations.FromEuler(0, 0, 360 * share);
                yield return null;
            }

            (Transform.LocalPosition, Transform.LocalRotation) = (way[0], Quaternion.Identity);
        }
    }

    /// <summary>Its wheels stay below it, also on the way back.</summary>
    private static Quaternion Facing(Vector3 ahead) =>
        ahead.X < 0 ? Rotations.FromEuler(0, 180, 0) : Rotations.FromEuler(0, 0, MathF.Abs(ahead.Y) > 0.01f ? 90 * MathF.Sign(ahead.Y) : 0);
}
