/*
 * Turns the record a little on each update, at a speed taken from a mixer property's current
 * value, modifiers included. It pauses while the mixer isn't playing and while the turntable is
 * dragged or wiggles, when the view does the turning. OnStart looks up what OnUpdate reads;
 * without the property the record stays still.
 */
using R3;

namespace Bravonauts.Mixing;

/// <summary>Turns the record as fast as the music plays, as long as nobody holds it.</summary>
public sealed class TurntableMixerPropertyBasedRotator : Component
{
    public RotationAxis rotationAxis = RotationAxis.Z;

    /// <summary>In degrees a second, whatever the value.</summary>
    public float baseRotationSpeed = 10;
    public float propertyValueToRotationSpeedMultiplier = 50;
    [Required] public Transform? recordTransform;
    [Required] public MixerPropertyId? propertyId;
    [Required] public SceneObject? turnTableViewObject;
    [Required] public SceneObject? mixerControllerObject;

    private IMixerProperty? property;
    private IMixerController? mixer;
    private ITurntableView? turntable;

    protected override void OnStart()
    {
        property = mixerControllerObject!.FindMixerProperty(propertyId!);
        mixer = mixerControllerObject!.Get<IMixerController>();
        turntable = turnTableViewObject!.Get<ITurntableView>();
    }

    protected override void OnUpdate()
    {
        if (property == null || !mixer!.IsPlaying.Value || turntable!.IsDragging.Value || turntable.IsScratching.Value)
        {
            return;
        }

        float value = property.CurrentValue.Value;
        // The base speed takes the value's sign, so both parts pull the same way: with the
        // defaults, 1 gives 60 degrees a second, 0 gives 10 and -1 gives -60.
        float speed = (value >= 0 ? baseRotationSpeed : -baseRotationSpeed) + propertyValueToRotationSpeedMultiplier * value;
        recordTransform!.Rotate(rotationAxis.Direction() * (speed * Time.Delta));
    }
}
