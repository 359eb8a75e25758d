using System.Numerics;
using R3;

namespace Bravonauts.Cameras;

/// <summary>Shakes the picture: for bumps, landings and explosions.</summary>
public interface ICameraShaker
{
    /// <param name="strength">In units of the world.</param>
    void ShakeCamera(float duration, float strength, bool fadeOut, Ease ease);

    void ShakeCameraDirectional(float duration, Vector3 strength, bool fadeOut, Ease ease);

    /// <param name="strength">In degrees.</param>
    void ShakeRotation(float duration, float strength, int vibrato, float randomness, bool fadeout, Ease ease);

    /// <summary>Shakes from the subscription on and answers once, when the picture is at rest again.</summary>
    Observable<Unit> ShakeCameraStream(float duration, float strength, bool fadeOut, Ease ease);
}

/// <summary>
/// Stands on an object between the camera's rig and the camera. A new shake ends the one before;
/// only those that are streams go on beside others.
/// </summary>
public sealed class CameraShaker : Component, ICameraShaker, IInstaller
{
    /// <summary>
    /// From one side to the other, in parts of the picture's width. Farther, it isn't shaken but thrown about, and nobody sees what goes on
    /// in it.
    /// </summary>
    private const float LongestThrow = 0.05f;

    private const float SecondsToRest = 0.1f;

    private Tween? shake;

    /// <summary>What a shake that was cut short has left of its turn.</summary>
    private Quaternion askew = Quaternion.Identity;

    public void Install(Container container) => container.Bind<ICameraShaker>(this);

    public void ShakeCamera(float duration, float strength, bool fadeOut, Ease ease) =>
        ShakeCameraDirectional(duration, new Vector3(strength), fadeOut, ease);

    public void ShakeCameraDirectional(float duration, Vector3 strength, bool fadeOut, Ease ease)
    {
        GiveWay();
        shake = PositionShake(duration, strength, fadeOut, ease);
    }

    public void ShakeRotation(float duration, float strength, int vibrato, float randomness, bool fadeout, Ease ease)
    {
        GiveWay();
        float most = float.RadiansToDegrees(MathF.Atan(LongestWayAt(static _ => 1)));
        shake = Transform.ShakeRotation(Limited(new Vector3(strength), most), duration, vibrato, randomness, fadeout).Blended().Ease(ease);
    }

    public Observable<Unit> ShakeCameraStream(float duration, float strength, bool fadeOut, Ease ease)
    {
        GiveWay();
        return Cold.Create<Unit>(observer =>
        {
            Tween own = PositionShake(duration, new Vector3(strength), fadeOut, ease).OnKill(() =>
            {
                observer.OnNext(Unit.Default);
                observer.OnCompleted();
            });

            // To the end, not just to a stop: the picture must not stay askew.
            return Disposable.Create(() => EndGently(() =>
            {
                own.Complete();
                CompleteOldShake();
            }));
        });
    }

    /// <summary>Brings the picture to rest.</summary>
    public void CompleteOldShake() => shake?.Complete();

    private void GiveWay() => EndGently(CompleteOldShake);

    /// <summary>A shake that ends before its time leaves the picture aside, from where it comes to rest by itself.</summary>
    private void EndGently(Action end)
    {
        (Vector3 shaken, Quaternion turned) = (Transform.LocalPosition, Transform.LocalRotation);
        end();
        if (IsDestroyed)
        {
            return;
        }

        Vector3 left = shaken - Transform.LocalPosition;
        if (left != Vector3.Zero)
        {
            Transform.LocalPosition = shaken;
            Transform.MoveLocalTo(-left, SecondsToRest).Relative().Blended();
        }

        if (turned != Transform.LocalRotation)
        {
            Straighten(turned * Quaternion.Inverse(Transform.LocalRotation) * askew);
        }
    }

    /// <summary>Beside the next shake, which turns the picture meanwhile.</summary>
    private void Straighten(Quaternion from)
    {
        float share = 0;
        Tweens.Kill(this);
        Lean(from);
        Tweens.Value(() => share, now => Lean(Quaternion.Slerp(from, Quaternion.Identity, share = now)), 1, SecondsToRest).Target(this);
    }

    private void Lean(Quaternion now)
    {
        Transform.LocalRotation = now * Quaternion.Inverse(askew) * Transform.LocalRotation;
        askew = now;
    }

    /// <summary>Blended, so that several at once don't take each other's swing for the place to return to.</summary>
    private SwingTween PositionShake(float duration, Vector3 strength, bool fadeOut, Ease ease) =>
        Transform.ShakePosition(Limited(strength, LongestWayAt(CastDistance.DistanceToCast)), duration, fadeOut: fadeOut).Blended().Ease(ease);

    /// <summary>The whole swing gets smaller, so that it stays as soft as it was.</summary>
    private static Vector3 Limited(Vector3 strength, float most)
    {
        Vector3 ways = Vector3.Abs(strength);
        float farthest = MathF.Max(ways.X, MathF.Max(ways.Y, ways.Z));
        return farthest > most ? strength * (most / farthest) : strength;
    }

    /// <summary>The same way in the world is a long one in the picture if the camera is near.</summary>
    private float LongestWayAt(Func<Camera, float> distance) =>
        GetInChildren<Camera>() is { } camera ? camera.HalfSizeAt(distance(camera)).X * LongestThrow : float.PositiveInfinity;
}

/// <summary>A shake for the scene to call.</summary>
public sealed class ComposableCameraShake : Component
{
    public float duration;
    public float strength;
    public bool fadeout;
    public Ease ease;

    [Inject]
    private readonly ICameraShaker cameraShaker = null!;

    public void Shake() => cameraShaker.ShakeCamera(duration, strength, fadeout, ease);
}
