using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Content.Kits;

/// <summary>For a part that shows how a thing feels a finger: it gives way, sounds, and springs back.</summary>
public sealed class SpringsBack : Component
{
    private const float Seconds = 0.7f;

    public string soundGroup = "sfx_balloon_rub";

    /// <summary>As a share of its size.</summary>
    public Vector3 squash = new(0.22f, -0.22f, 0.22f);

    private Tween? spring;

    protected override void OnStart() => SceneObject.GetInParents<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ =>
    {
        spring?.Complete();

        // Much already, and figures give way as a whole besides: no more for small ones, or they are flat as a pancake.
        spring = Transform.PunchScale(squash * Transform.LocalScale, Seconds, vibrato: 7);
        Transform.PlaySound(soundGroup);
    }).AddTo(this);
}
