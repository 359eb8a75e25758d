using Bravonauts.App;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.BrickBuilding;

/// <summary>Bricks of the scene that stand one on the other when it opens, in the middle of a wide wall.</summary>
public sealed class BapFirstStructure : Component
{
    private const int Column = 53;
    private const float SecondsUntilConnected = 0.5f;

    /// <summary>Each in the row of its number, but for the fourth: it hangs high over the others.</summary>
    private const int HighBrick = 4;
    private const int HighRow = 9;

    /// <summary>Of loose bricks.</summary>
    [Required] public Transform? unpeggedParent;
    [Required] public Transform? gridScale;
    [Required] public BuildYourOwnController? byoController;

    /// <summary>From the bottom up.</summary>
    public List<BuildYourOwnBrick> bricks = [];

    [Inject]
    private readonly ICastingService castingService = null!;

    protected override void OnStart()
    {
        for (int i = 0; i < bricks.Count; i++)
        {
            InitBrick(bricks[i], new Cell(Column, i + 1 == HighBrick ? HighRow : i + 1));
        }

        After.Seconds(SecondsUntilConnected).Subscribe(_ => ReleaseAndPeg()).AddTo(this);
    }

    /// <summary>For developers, who look for a brick that isn't where it should be.</summary>
    protected override void OnUpdate()
    {
        if (Stage.Get<DeveloperMode>().IsOn && Stage.Get<Keyboard>().WentDown(Key.A))
        {
            bricks.ForEach(LogPlace);
        }
    }

    private static void LogPlace(BuildYourOwnBrick brick) => Log.Info($"{brick}: {brick.Transform.Position}");

    private void InitBrick(BuildYourOwnBrick brick, Cell cell)
    {
        brick.Join(castingService);
        byoController!.Adopt(brick, cell, BYO_GridLogic.GridCoordsToWorldPosition(cell, gridScale!));
        brick.ResetRotation();
        LogPlace(brick);
    }

    private void ReleaseAndPeg()
    {
        BuildYourOwnBrick? below = null;
        foreach (BuildYourOwnBrick brick in bricks)
        {
            brick.SetConnectedToOtherBrick(below, unpeggedParent!);
            brick.ReleasedPegged();
            if (below == null)
            {
                brick.Transform.SetParent(byoController!.peggedParent);
            }

            BYO_GridLogic.SetPeggedGridCells(byoController!, null, BYO_BrickDragState.None);
            byoController!.OnInvitationBrickPegged();
            below = brick;
        }
    }
}
