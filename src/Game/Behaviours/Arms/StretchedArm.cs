using System.Numerics;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Lays out the bones of an arm that can be drawn out. Each looks back to the shoulder.</summary>
internal sealed class StretchedArm(IReadOnlyList<Transform> bones)
{
    /// <summary>How the arm bends away from the body, over its first bones.</summary>
    private const int BonesOfBend = 4;
    private const float ShareOfBend = 0.33f;

    /// <summary>Each bone also grows with all before it, so the hand ends twice as large.</summary>
    private const float WiderWithEachBone = 0.03f;

    /// <summary>From the second bone on: places and turns on the one before.</summary>
    private static readonly (Vector3 Place, Quaternion Turn)[] AtRest =
    [
        At(new(0, 0, -0.0886f), new(42.89f, 282.53f, 355.044f)),
        At(new(0, -0.001f, -0.147f), new(10.58f, 2.757f, 2.021f)),
        At(new(0, 0, -0.11f), default),
        At(new(0, 0, 0.013f), default),
        At(new(0, 0, -0.015f), default),
        At(new(0, 0, -0.01f), default),
        At(new(0, 0, -0.067f), new(0, 0, 92.125f)),
    ];

    private Vector3 fromSpine;

    public int Count => bones.Count;

    public Vector3 Shoulder => bones[0].Position;

    public Vector3 Hand => bones[^1].Position;

    /// <summary>Draws all bones into the shoulder, ready to shoot out.</summary>
    public void Gather(Vector3 spine)
    {
        Reset();
        fromSpine = Shoulder - spine;
    }

    public void Reset()
    {
        for (int i = 1; i < bones.Count; i++)
        {
            bones[i].LocalPosition = Vector3.Zero;
            bones[i].LocalScale = Vector3.One;
        }

        bones[0].LocalScale = Vector3.One;
    }

    public Observable<Unit> StretchTo(Vector3 grip, float unitsPerSecond) => Cold.Defer(() =>
    {
        Vector3 way = (grip - Shoulder).Normalized();
        float length = Vector3.Distance(grip, Shoulder);
        float step = length / bones.Count;
        float seconds = Math.Clamp(length / unitsPerSecond, 0.075f, 0.5f);
        float elapsed = 0;
        return Every.LateFrame.Where(_ =>
        {
            elapsed += Time.Delta;
            float share = MathF.Min(1, elapsed / seconds);
            Bend(way, step);
            for (int i = 0; i < bones.Count; i++)
            {
                if (i >= BonesOfBend)
                {
                    Put(i, Vector3.Lerp(bones[i].Position, Shoulder + way * (step * i), share), way);
                }

                bones[i].LocalScale = new Vector3(1 + WiderWithEachBone * i * Ease.OutElastic.At(share));
            }

            return elapsed >= seconds;
        }).Take(1);
    });

    /// <summary>From the shoulder, wherever that is now, to a hand that stays.</summary>
    public void Span(Vector3 hand)
    {
        Vector3 way = (hand - Shoulder).Normalized();
        float step = Vector3.Distance(hand, Shoulder) / (bones.Count - 1);
        Bend(way, step);
        for (int i = BonesOfBend; i < bones.Count; i++)
        {
            Put(i, Shoulder + way * (step * i), way);
        }
    }

    /// <summary>Snaps back: each call gets nearer to the arm as it hangs.</summary>
    public void Release(float secondsSince)
    {
        float share = Math.Clamp(2 * secondsSince, 0, 1);
        for (int i = 1; i < bones.Count; i++)
        {
            (Vector3 place, Quaternion turn) = AtRest[i - 1];
            bones[i].LocalPosition = Vector3.Lerp(bones[i].LocalPosition, place, share);
            bones[i].LocalRotation = Quaternion.Slerp(bones[i].LocalRotation, turn, share);
            bones[i].LocalScale = Vector3.Lerp(bones[i].LocalScale, Vector3.One, share);
        }
    }

    private static (Vector3, Quaternion) At(Vector3 place, Vector3 degrees) => (place, Rotations.FromEuler(degrees));

    private void Bend(Vector3 way, float step)
    {
        Vector3 shoulder = Shoulder;
        for (int i = 0; i < BonesOfBend; i++)
        {
            Vector3 direction = Vector3.Lerp(fromSpine, way, i * 0.25f).Normalized();
            Put(i, shoulder + direction * (step * ShareOfBend * i), direction);
        }
    }

    private void Put(int bone, Vector3 place, Vector3 way) => bones[bone].SetPositionAndRotation(place, Rotations.Look(-way));
}
