using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.TapToys;
using R3;

namespace Bravonauts.Handling;

/// <summary>
/// Lets a piece of scenery answer as soon as a finger touches it: it springs, sounds, and something may fly off it.
/// </summary>
public sealed class AnswersTouch : Component
{
    private const float Seconds = 0.5f;

    public string soundGroup = "sfx_boing_small";

    /// <summary>A template that ends by itself, and where on the object it comes out.</summary>
    public SceneObject? effect;
    public Vector3 effectPlace;

    /// <summary>How far it is squeezed and stretched, as a share of its size.</summary>
    public Vector3 squash = new(0.04f, -0.08f, 0.04f);

    /// <summary>In degrees. What hangs or stands on a post swings.</summary>
    public Vector3 swing;

    protected override void OnStart() => Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ => Answer()).AddTo(this);

    /// <summary>Also for others who make it move.</summary>
    public void Answer()
    {
        Transform.PlaySound(soundGroup);
        effect?.Spawn(Vector3.Transform(effectPlace, Transform.WorldMatrix), Quaternion.Identity);
        Transform.Spring(squash, Seconds);
        if (swing != Vector3.Zero)
        {
            Transform.PunchRotation(swing * SceneObject.TimesToBeSeen(squash, swing), Seconds * 1.6f, vibrato: 5);
        }
    }
}
