using System.Numerics;
using R3;

namespace Bravonauts.Menus;

/// <summary>Lets the button beside it give way under the finger.</summary>
public sealed class UIButtonAnimation : Component
{
    private Tween? press;

    protected override void OnStart() => Get<Button>()!.Clicked.Subscribe(_ =>
    {
        press?.Kill();
        Transform.LocalScale = Vector3.One;
        press = Transform.PunchScale(new Vector3(-0.1f), 0.3f, vibrato: 1, elasticity: 0.1f);
    }).AddTo(this);
}
