using Bravonauts.Areas;
using R3;

namespace Bravonauts.Casting;

/// <summary>Offers for a moment whom another source withdraws while they are in an area: who was dragged there and let go, for instance.</summary>
public sealed class LeftInAreaActorSource : LiveActorSource
{
    /// <summary>Carries an <see cref="IActorSource"/>.</summary>
    [Required] public SceneObject? actorSourceObject;
    [Required] public MonoArea? area;

    protected override void OnStart() => actorSourceObject!.Get<IActorSource>()!.LostActor
        .Where(actor => actor.Exists() && area!.ContainedActors.Contains(actor))
        .Subscribe(Pulse)
        .AddTo(this);
}
