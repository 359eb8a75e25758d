using R3;

namespace Bravonauts.Places.Funfair;

/// <summary>Offers for a moment whom a finger lets go of where the child sees them before a curtain, wherever the camera stands.</summary>
internal sealed class LeftBeforeCurtain : LiveActorSource
{
    /// <summary>Where a figure is widest.</summary>
    private static readonly Vector3 Middle = new(0, 0.9f, 0);

    /// <summary>Offers who is dragged.</summary>
    [Required] public TraitBasedActorSource dragged = null!;
    [Required] public Collider curtain = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    protected override void OnStart() => dragged.LostActor.Where(IsSeenBeforeIt).Subscribe(Pulse).AddTo(this);

    private bool IsSeenBeforeIt(IActor actor)
    {
        Vector3 eye = mainCamera.Transform.Position;
        return actor.Exists() && curtain.Raycast(new Ray(eye, actor.Place() + Middle - eye), out _);
    }
}
