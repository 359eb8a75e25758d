using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Older;

/// <summary>
/// Tells of each tap, and of good moments to invite the child: now and then, as long as something is in the picture.
/// For a steady rhythm take <see cref="TapToys.GenericInvitationToPlay"/>.
/// </summary>
public sealed class InvitationToPlayHelper : Component
{
    [Required] public TouchInputComponent? touchInputComponent;

    /// <summary>What has to be seen.</summary>
    [Required] public Renderer? visibilityRenderer;

    /// <summary>The shortest and the longest wait, in seconds.</summary>
    public Vector2 intervalRange = new(4, 8);
    public DesignerEvent ClickEmittedEvent = new();
    public DesignerEvent IntervalEmittedEvent = new();

    protected override void OnStart()
    {
        touchInputComponent!.OnPointerClick.Subscribe(_ => ClickEmittedEvent.Raise()).AddTo(this);
        visibilityRenderer!.SeenChanged.StartWith(visibilityRenderer.IsSeen)
            .While(() => Every.FewSeconds(intervalRange.X, intervalRange.Y))
            .Subscribe(_ => IntervalEmittedEvent.Raise())
            .AddTo(this);
    }
}
