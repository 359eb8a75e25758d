using System.Numerics;
using Bravonauts.Casting;

namespace Bravonauts.BrickBuilding;

/// <summary>What a drawer offers. What is new sparkles until the child has tried it.</summary>
[Authored]
public abstract class CollectionItem
{
    /// <summary>On its button.</summary>
    public Sprite? sprite;
    public bool isNew;

    /// <summary>Under which it is remembered that it was tried. Copies in other colours share it.</summary>
    public abstract string Id { get; }
}

/// <summary>A brick in one colour, or in two.</summary>
[Authored]
public sealed class BrickCollectionItemVo : CollectionItem
{
    /// <summary>A template with a <see cref="BuildYourOwnBrick"/>.</summary>
    [Required] public SceneObject? prefab;
    public Color primaryColor = Color.White;
    public Color? secondaryColor;

    public override string Id => prefab!.Name;
}

/// <summary>A character or a thing.</summary>
[Authored]
public sealed class ActorCollectionItemVo : CollectionItem
{
    [Required] public MonoActor? actor;

    /// <summary>From where a thing falls when it was tapped, as seen in the picture: half a picture above it.</summary>
    public Vector2 viewSpaceSpawnPoint = new(0.5f, 1.5f);

    public override string Id => actor!.Id;
}
