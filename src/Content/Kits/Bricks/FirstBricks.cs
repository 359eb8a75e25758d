using System.Numerics;
using Bravonauts.BrickBuilding;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Content.Kits;

/// <summary>Bricks that are there from the start: some built already, others lying ready one beside the other.</summary>
public sealed class FirstBricks : Component
{
    [Required] public BuildYourOwnController? wall;

    /// <summary>From the lowest row up.</summary>
    public List<(BrickKind Kind, Color Color, Cell Cell)> built = [];
    public List<(BrickKind Kind, Color Color)> loose = [];

    /// <summary>Where the first loose one begins; the others lie to the right.</summary>
    public Vector3 first;

    /// <summary>Gets them when they are there, for who has something in mind with them.</summary>
    public List<BuildYourOwnBrick> made = [];

    [Inject]
    private readonly ICastingService castingService = null!;

    protected override void OnStart() => After.Frames().Subscribe(_ =>
    {
        foreach ((BrickKind kind, Color color, Cell cell) in built)
        {
            wall!.Build(Make(kind, color), cell);
        }

        LayOut();
        wall!.OnInvitationBrickPegged();
    }).AddTo(this);

    private void LayOut()
    {
        float x = first.X;
        foreach ((BrickKind kind, Color color) in loose)
        {
            BuildYourOwnBrick brick = Make(kind, color);
            brick.SetPosition(first with { X = x });
            brick.Drop();
            x += (kind.Columns + 0.5f) * wall!.Byo_Settings.GridXUnit;
        }
    }

    private BuildYourOwnBrick Make(BrickKind kind, Color color)
    {
        BuildYourOwnBrick brick = wall!.MakeBrick(kind.Template, default);
        brick.SetBrickColor(color);
        brick.Get<ByoActorComponent>()!.Setup(castingService);
        made.Add(brick);
        return brick;
    }
}
