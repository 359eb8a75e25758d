using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Effects;
using Bravonauts.Navigation;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.TapToys;

/// <summary>Shows and sounds something right where a surface was tapped.</summary>
public sealed class OnTouchEffectsTriggerer : Component
{
    public List<TouchInputComponent> touchComponents = [];

    /// <summary>The surfaces on which the tapped point is looked for, in this order. Without one it is the world's origin.</summary>
    public List<Collider> colliders = [];
    public List<ParticleSystem> particles = [];
    public List<string> soundGroups = [];
    public Vector3 touchPositionOffset;

    /// <summary>Taps that follow sooner are passed over.</summary>
    public float throttleSeconds;

    [Inject]
    private readonly IAudioService audioService = null!;

    protected override void OnStart()
    {
        Observable<PointerData> clicks = Observable.Merge(touchComponents.Select(touch => touch.OnPointerClick));
        (throttleSeconds > 0 ? clicks.ThrottleFirst(throttleSeconds) : clicks).Subscribe(Answer).AddTo(this);
    }

    private void Answer(PointerData touch)
    {
        Vector3 place = touch.PlaceOn(colliders) + touchPositionOffset;
        foreach (ParticleSystem template in particles)
        {
            template.Burst(place, Quaternion.Identity);
        }

        foreach (string soundGroup in soundGroups)
        {
            audioService.PlaySoundGroup(soundGroup, place);
        }
    }
}
