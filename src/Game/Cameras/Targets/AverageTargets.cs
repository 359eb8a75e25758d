/*
 * Works out camera places from several moving positions. The general class goes from the main
 * position toward the average of all, but no farther than a limit, and then shifts the depth; the
 * two-position class only passes its pair on to it, with the first as the main one. The last class
 * keeps the main one's x and limits the height alone. Rotation is passed through as given.
 */
using System.Numerics;
using R3;

namespace Bravonauts.Cameras;

/// <summary>Keeps several moving things in the picture, but never strays too far from the main one.</summary>
public class ClampedAverageBetweenMultiplePositionsCameraTarget(
    int priority, IEnumerable<Observable<Vector3>> positionStreams, int primaryIndex, float maxDistance, float zOffset,
    Observable<Quaternion> rotationStream) : ICameraTarget
{
    private readonly Observable<Vector3>[] sources = [.. positionStreams];

    public Observable<Quaternion> TargetRotationStream => rotationStream;

    public Observable<Vector3> TargetPositionStream => field ??= Cold.Create<Vector3>(observer =>
    {
        var latest = new Vector3?[sources.Length];
        var subscriptions = new CompositeDisposable();
        for (int i = 0; i < sources.Length; i++)
        {
            // A copy for each pass: the lambda would otherwise share i, which is past the end once
            // the loop is over.
            int own = i;
            sources[i].Subscribe(place =>
            {
                latest[own] = place;
                if (Average(latest) is { } average)
                {
                    observer.OnNext(Frame(latest[primaryIndex]!.Value, average));
                }
            }).AddTo(subscriptions);
        }

        return subscriptions;
    });

    public int Priority => priority;

    /// <summary>None before all are known.</summary>
    private static Vector3? Average(Vector3?[] places)
    {
        // Nullable on purpose: adding one null place makes the sum null for good, and so the
        // result.
        Vector3? sum = Vector3.Zero;
        foreach (Vector3? place in places)
        {
            sum += place;
        }

        return sum / places.Length;
    }

    /// <summary>
    /// The depth offset is added after the limit, so it doesn't count toward maxDistance.
    /// </summary>
    private Vector3 Frame(Vector3 primary, Vector3 average) => Vectors.MoveToward(primary, average, maxDistance) + new Vector3(0, 0, zOffset);
}

/// <inheritdoc cref="ClampedAverageBetweenMultiplePositionsCameraTarget"/>
public sealed class ClampedAverageBetweenTwoPositionsCameraTarget(
    int priority, Observable<Vector3> primaryPosStream, Observable<Vector3> secondaryPosStream, float maxDistance, float zOffset,
    Observable<Quaternion> rotationStream)
    : ClampedAverageBetweenMultiplePositionsCameraTarget(priority, [primaryPosStream, secondaryPosStream], 0, maxDistance, zOffset, rotationStream);

/// <summary>Stays in line with the main one of two and goes only so far up or down toward the other.</summary>
public sealed class HorizontallyConstrainedClampedAverageBetweenTwoPositionsCameraTarget(
    int priority, Observable<Vector3> primaryPosStream, Observable<Vector3> secondaryPosStream, float maxYDist, float zOffset,
    Observable<Quaternion> rotationStream) : ICameraTarget
{
    public Observable<Quaternion> TargetRotationStream => rotationStream;

    public Observable<Vector3> TargetPositionStream { get; } = primaryPosStream.CombineLatest(secondaryPosStream, (primary, secondary) =>
    {
        Vector3 middle = (primary + secondary) / 2;
        // With heights 0 and 10 and maxYDist 3, the middle 5 becomes 3. The depth is the middle's,
        // without a limit. A negative maxYDist would make Clamp throw.
        return new Vector3(primary.X, Math.Clamp(middle.Y, primary.Y - maxYDist, primary.Y + maxYDist), middle.Z + zOffset);
    });

    public int Priority => priority;
}
