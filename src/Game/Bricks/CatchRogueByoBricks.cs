using System.Numerics;
using R3;

namespace Bravonauts.BrickBuilding;

/// <summary>An invisible wall that stands at the picture's edge, so that loose bricks stay where a finger can take them.</summary>
public sealed class CatchRogueByoBricks : Component
{
    private const float SecondsBetweenLooks = 1;

    [Required] public Camera? mainCamera;

    /// <summary>A solid box whose width is its scale.</summary>
    [Required] public Transform? wall;

    /// <summary>It stands at the left edge, else at the right one.</summary>
    public bool isLeft;

    /// <summary>In a window that shows only a part of what is built on, it stands here instead, beside all of that.</summary>
    public float innermost;

    /// <param name="safeArea">In pixels, from the bottom left.</param>
    public void UpdateWallPositionBasedOnScreenSafeArea(Rect safeArea)
    {
        float depth = Transform.Position.Z - mainCamera!.Transform.Position.Z;
        float edge = mainCamera.ScreenToWorld(new Vector3(isLeft ? safeArea.Min : safeArea.Max, depth)).X;
        float half = wall!.LocalScale.X / 2;
        wall.Position = wall.Position with { X = isLeft ? MathF.Min(edge, innermost) - half : MathF.Max(edge, innermost) + half };
    }

    /// <summary>The window may have changed, and the view with it.</summary>
    protected override void OnStart() => Every.Seconds(SecondsBetweenLooks, first: 0)
        .Subscribe(_ => UpdateWallPositionBasedOnScreenSafeArea(Stage.Get<Screen>().SafeArea))
        .AddTo(this);
}
