using System.Numerics;
using R3;

namespace Bravonauts.Menus;

/// <summary>A star on a disc that says "new", and twitches now and then so that a child sees it.</summary>
public abstract class TwitchingStar : Component
{
    public UIRect? circle;
    public UIRect? star;
    public bool enableShake = true;

    /// <summary>How far it turns, in degrees about each axis.</summary>
    public Vector3 shakeForce = new(0, 0, 24);
    public float shakeDuration = 0.8f;
    public int vibrato = 10;
    public Ease shakeEasing = Ease.Linear;

    private IDisposable? shaking;

    public void SetActive(bool isActive)
    {
        circle?.SceneObject.SetActive(isActive);
        star?.SceneObject.SetActive(isActive);
        shaking?.Dispose();
        shaking = isActive ? Every.Seconds(SecondsBetweenShakes).Subscribe(_ => Shake()) : null;
    }

    protected abstract float SecondsBetweenShakes { get; }

    protected virtual void OnShaking()
    {
    }

    protected override void OnDestroy() => shaking?.Dispose();

    private void Shake()
    {
        if (enableShake && star.Exists())
        {
            OnShaking();
            star.Transform.PunchRotation(shakeForce, shakeDuration, vibrato, elasticity: 1).Ease(shakeEasing);
        }
    }
}
