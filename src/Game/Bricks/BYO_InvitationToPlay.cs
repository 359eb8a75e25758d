using System.Numerics;
using quillory.reactiveExtensions;
using R3;

namespace Bravonauts.BrickBuilding;

/// <summary>Shows once how building works: a brick comes out of its button by itself, glides to a free place and clicks in.</summary>
public sealed class BYO_InvitationToPlay : Component
{
    private const float SecondsBefore = 0.3f;
    private const float SecondsOfWay = 1.5f;

    [Required] public Camera mainCamera = null!;

    private readonly Subject<bool> invitationToPlayStream = new();

    /// <summary>False for good once the child has begun to build.</summary>
    public ObservableValue<bool> InviteToPlayEnabled { get; } = new(true);

    /// <summary>True when a brick sets out, false when it has arrived or found no place.</summary>
    public Observable<bool> InvitationToPlayStream => invitationToPlayStream;

    /// <summary>Gets it ready. It happens when the building area has been in view for a while and the child has not begun.</summary>
    /// <param name="origin">Where the brick comes from.</param>
    /// <param name="cycleBrickAction">Gives the new brick its colour.</param>
    public void SetupInvitationToPlay(BuildYourOwnController byoController, Transform origin, SceneObject brickPrefab, Action<SceneObject, BuildYourOwnBrick> cycleBrickAction) =>
        byoController.BecameVisibleStream
            .Select(_ => After.Seconds(byoController.Byo_Settings.InvitationToPlayStartDelay).Until(byoController.BecameNotVisibleStream))
            .Switch()
            .Take(1)
            .Until(InviteToPlayEnabled.WhereFalse())
            .Subscribe(_ => InviteToPlay(origin, brickPrefab, byoController, cycleBrickAction))
            .AddTo(byoController);

    private static Transform? GetInviteToPlayPeg(BuildYourOwnController controller)
    {
        int count = controller.basePlates.Count;
        int middle = count / 2;
        if (count < 2)
        {
            return null;
        }

        IEnumerable<int> others = Enumerable.Range(1, middle).SelectMany(step => (int[])[middle - step, middle + step]);
        return others.Prepend(middle)
            .Where(i => i > 0 && i < count)
            .Select(i => controller.basePlates[i].PegCells.FirstOrDefault())
            .FirstOrDefault(stud => stud != null && !IsBlockedHorizontal(BYO_GridLogic.WorldPositionToGridCoords(stud.Position, controller.gridScale), controller, 1));
    }

    /// <summary>Whether there is anything but free studs around this cell.</summary>
    private static bool IsBlockedHorizontal(Cell gridPos, BuildYourOwnController controller, int around)
    {
        BYO_Grid grid = controller.ByoGrid;
        var row = new BYO_Row(gridPos.Y, Math.Max(gridPos.X - around, 0), Math.Min(gridPos.X + around, grid.GridSize.X));
        return grid.ContainsAny(row, CellState.OccupiedCell) || grid.ContainsAny(row, CellState.ActorCell);
    }

    private void InviteToPlay(Transform origin, SceneObject template, BuildYourOwnController controller, Action<SceneObject, BuildYourOwnBrick> cycleBrick)
    {
        if (GetInviteToPlayPeg(controller) is not { } stud)
        {
            invitationToPlayStream.OnNext(false);
            return;
        }

        invitationToPlayStream.OnNext(true);
        Cell goal = BYO_GridLogic.WorldPositionToGridCoords(stud.Position, controller.gridScale);
        Vector3 target = BYO_GridLogic.GridCoordsToWorldPosition(goal, controller.gridScale) with { Z = controller.peggedParent.Position.Z };
        BuildYourOwnBrick brick = controller.SpawnBrick(template, mainCamera.WorldToScreen(origin.Position).XY());
        cycleBrick(template, brick);
        brick.PickedUp(null, controller.unpeggedParent, BYO_GridLogic.WorldPositionToGridCoords(brick.Transform.Position, controller.gridScale), origin.Position);
        brick.SetKinematic(true);

        Observable<bool> blocked = controller.gridChanged.StartWith((brick, BYO_BrickDragState.End))
            .Where(_ => IsBlockedHorizontal(goal, controller, 1))
            .Select(static _ => false);
        Observable<bool> arrived = Cold.Defer(() => brick.Transform.MoveTo(target, SecondsOfWay).Ease(Ease.InOutCubic).Delay(SecondsBefore).ToObservable().Select(static _ => true));
        blocked.Merge(arrived).Take(1).Subscribe(hasArrived =>
        {
            BYO_GridLogic.PegBrickIfValid(brick, controller, (hasArrived ? VolumeState.CanPeg : VolumeState.CannotPeg, goal));
            controller.OnInvitationBrickPegged();
            invitationToPlayStream.OnNext(false);
        }).AddTo(controller);
    }
}
