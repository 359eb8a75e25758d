namespace Bravonauts.Casting;

/// <summary>An actor that a scene keeps on a peg and lets go later.</summary>
[Authored]
public sealed class PeggedMonoActorVo
{
    public string Name = "Untitled";
    public string Anchor = "base";

    /// <summary>Carries the <see cref="IOfferableActivity"/> that gets the actor when it is released.</summary>
    public SceneObject? OfferToActivity;
    public Transform? ReleaseLocation;
    public MonoSnapPeg? MonoSnapPeg;
    public MonoActor? MonoActor;
    public SimpleBehavioursActivactor Behaviours = new();

    public IActor? Actor { get; set; }
}
