using System.Numerics;
using Bravonauts.BrickBuilding;
using R3;

namespace Bravonauts.Content.Kits;

/// <summary>Bricks that lie ready from the start, one beside the other.</summary>
public sealed class LooseBricks : Component
{
    [Required] public BuildYourOwnController? wall;
    public List<(BrickKind Kind, Color Color)> bricks = [];

    /// <summary>Where the first one begins; the others lie to the right.</summary>
    public Vector3 first;

    protected override void OnStart() => After.Frames().Subscribe(_ => LayOut()).AddTo(this);

    private void LayOut()
    {
        float x = first.X;
        foreach ((BrickKind kind, Color color) in bricks)
        {
            BuildYourOwnBrick brick = wall!.SpawnBrick(kind.Template, default);
            brick.SetBrickColor(color);
            brick.SetPosition(first with { X = x });
            brick.Drop();
            x += (kind.Columns + 0.5f) * wall.Byo_Settings.GridXUnit;
        }
    }
}
