using System.Numerics;

namespace Bravonauts.Effects;

/// <summary>How something was seen as it came or went.</summary>
/// <param name="Size">Half its height, in parts of that of half the picture.</param>
/// <param name="Place">Of the picture, from 0 to 1.</param>
internal sealed record SeenPart(Renderer Renderer, Bounds Room, Vector2 Place, float Size)
{
    /// <summary>What is smaller may blink, unless it is part of something larger.</summary>
    private const float Noticeable = 0.04f;

    public SceneObject? Image { get; init; }

    /// <summary>The share that is drawn of it: it may still grow.</summary>
    public float Share { get; } = Renderer.ShownSize;

    public bool IsNoticeable => Size > Noticeable;

    public bool Replaces(SeenPart past) => IsLimbLike(past)
        || (IsNoticeable && Vector2.Distance(Place, past.Place) < Size * 0.4f && Size / past.Size is > 0.6f and < 1.7f);

    /// <summary>Whoever stretches an arm shows another one.</summary>
    private bool IsLimbLike(SeenPart past) => Renderer is SkinnedMeshRenderer && past.Renderer is SkinnedMeshRenderer
        && Renderer.Transform.Parent is { } body && body == past.Renderer.Transform.Parent;
}
