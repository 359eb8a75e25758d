using R3;

namespace Bravonauts.TapToys;

/// <summary>Invites the child as soon as it comes into the picture, and again and again while it is there.</summary>
public sealed class GenericInvitationToPlay : Component
{
    private const float SecondsBetweenLooks = 2;

    public DesignerEvent onInvitationToPlayStart = new();

    /// <summary>Seconds of quiet when the scene has begun.</summary>
    public float delayToStart;

    /// <summary>Seconds between two invitations.</summary>
    public float invitationToPlayTimeout = 12;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    protected override void OnStart() => After.Seconds(delayToStart)
        .SelectMany(_ => Every.Seconds(SecondsBetweenLooks))
        .Select(_ => mainCamera.Sees(Transform.Position))
        .DistinctUntilChanged()
        .While(() => Every.Seconds(invitationToPlayTimeout).StartWith(Unit.Default)).Subscribe(_ => onInvitationToPlayStart.Raise()).AddTo(this);
}
