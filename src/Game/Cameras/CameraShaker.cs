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
    private Tween? shake;

    public void Install(Container container) => container.Bind<ICameraShaker>(this);

    public void ShakeCamera(float duration, float strength, bool fadeOut, Ease ease) =>
        ShakeCameraDirectional(duration, new Vector3(strength), fadeOut, ease);

    public void ShakeCameraDirectional(float duration, Vector3 strength, bool fadeOut, Ease ease)
    {
        CompleteOldShake();
        shake = PositionShake(duration, strength, fadeOut, ease);
    }

    public void ShakeRotation(float duration, float strength, int vibrato, float randomness, bool fadeout, Ease ease)
    {
        CompleteOldShake();
        shake = Transform.ShakeRotation(new Vector3(strength), duration, vibrato, randomness, fadeout).Blended().Ease(ease);
    }

    public Observable<Unit> ShakeCameraStream(float duration, float strength, bool fadeOut, Ease ease)
    {
        CompleteOldShake();
        return Cold.Create<Unit>(observer =>
        {
            Tween own = PositionShake(duration, new Vector3(strength), fadeOut, ease).OnKill(() =>
            {
                observer.OnNext(Unit.Default);
                observer.OnCompleted();
            });

            // To the end, not just to a stop: the picture must not stay askew.
            return Disposable.Create(() =>
            {
                own.Complete();
                CompleteOldShake();
            });
        });
    }

    /// <summary>Brings the picture to rest.</summary>
    public void CompleteOldShake() => shake?.Complete();

    /// <summary>Blended, so that several at once don't take each other's swing for the place to return to.</summary>
    private SwingTween PositionShake(float duration, Vector3 strength, bool fadeOut, Ease ease) =>
        Transform.ShakePosition(strength, duration, fadeOut: fadeOut).Blended().Ease(ease);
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
