using System.Numerics;
using Bravonauts.Effects;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Older;

/// <summary>Something that happens once each time that it is asked for, see <see cref="TappedTriggerableEffectTrigger"/>.</summary>
public interface ITriggerableEffect
{
    void TriggerEffect();
}

public sealed class PlayCustomEventSoundTimeout : Component, ITriggerableEffect
{
    public string customEventSound = "";

    [Inject]
    private readonly IAudioService audioService = null!;

    public void TriggerEffect() => audioService.TriggerCustomEvent(customEventSound, Transform);
}

/// <summary>Shows something for a while: since it was last asked for.</summary>
public sealed class ShowThenHideElement : Component, ITriggerableEffect
{
    [Required] public SceneObject? element;
    public float waitSecondsToHide = 2;

    private readonly SerialDisposable hiding = new();

    public void TriggerEffect()
    {
        element!.SetActive(true);
        hiding.Disposable = After.Seconds(waitSecondsToHide).Subscribe(_ => element!.SetActive(false));
    }

    protected override void OnDestroy() => hiding.Dispose();
}

public sealed class SpawnParticleAtPositionTimeout : Component, ITriggerableEffect
{
    [Required] public ParticleSystem? particle;
    [Required] public Transform? spawnLocation;

    public void TriggerEffect() => particle!.Burst(spawnLocation!.Position, Quaternion.Identity);
}

/// <summary>Rocks to and fro, and stands as before.</summary>
public sealed class WobbleRotationTriggerableEffect : Component, ITriggerableEffect
{
    private const float Duration = 0.8f;
    private const float Degrees = -13;

    /// <summary>How far it leans, over the time from 0 to 1.</summary>
    public Curve wobbleCurve = Curve.Constant(0);

    private Quaternion baseLocalRotation;

    public void TriggerEffect()
    {
        float start = Time.Now;
        Every.Frame.Select(_ => (Time.Now - start) / Duration).TakeWhile(static share => share < 1)
            .Subscribe(share => Lean(Degrees * wobbleCurve.Evaluate(share)), _ => Lean(0)).AddTo(this);
    }

    protected override void OnWake() => baseLocalRotation = Transform.LocalRotation;

    private void Lean(float degrees) => Transform.LocalRotation = baseLocalRotation * Rotations.About(Vector3.UnitZ, degrees);
}
