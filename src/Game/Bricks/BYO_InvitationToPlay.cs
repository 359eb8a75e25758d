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
    public void SetupInvitationToPlay(BuildYourOwnController byoController, Transform origin, SceneObject brickPrefab,
        Action<SceneObject, BuildYourOwnBrick> cycleBrickAction) =>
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
            .FirstOrDefault(stud => stud != null
                && !IsBlockedHorizontal(BYO_GridLogic.WorldPositionToGridCoords(stud.Position, controller.gridScale), controller, 1));
    }

    /// <summary>Whether there is anything but free studs around this cell.</summary>
    private static bool IsBlockedHorizontal(Cell gridPos, BuildYourOwnController controller, int around)
    {
        BYO_Grid grid = controller.ByoGrid;
        var row = new BYO_Row(gridPos.Y, Math.Max(gridPos.X - around, 0), Math.Min(gridPos.X + around, grid.GridSize.X));
        return grid.ContainsAny(row, CellState.OccupiedCell) || grid.ContainsAny(row, CellState.ActorCell);
    }

    private void InviteToPlay(Transform origin, SceneObject template, BuildYourOwnController controller,
        Action<SceneObject, BuildYourOwnBrick> cycleBrick)
    {
        if (GetInviteToPlayPeg(controller) is not { } stud)
        {
            invitationToPlayStream.OnNext(false);
            return;
        }

        invitationToPlayStream.OnNext(true);
        Cell goal = BYO_GridLogic.WorldPositionToGridCoords(stud.Position, controller.gridScale);
        Vector3 target = BYO_GridLogic.GridCoordsToWorldPosition(goal, controller.gridScale) with { Z = controller.peggedParent.Position.Z };
        BuildYourOwnBrick brick = controller.SpawnBrick(template, ScreenPlaces.Of(origin.SceneObject).Center);
        brick.GrowIn();
        cycleBrick(template, brick);
        brick.PickedUp(null, controller.unpeggedParent,
            BYO_GridLogic.WorldPositionToGridCoords(brick.Transform.Position, controller.gridScale), brick.Transform.Position);
        brick.SetKinematic(true);
        brick.SetPosition(AboveGround(brick.Transform.Position));
        controller.PlayPromptSound(brick.Transform);

        Observable<Arrival> blocked = controller.gridChanged.StartWith((brick, BYO_BrickDragState.End))
            .Where(_ => IsBlockedHorizontal(goal, controller, 1))
            .Select(static _ => Arrival.Blocked);
        Observable<Arrival> taken = controller.OnBrickPointerDown.Where(other => other == brick).Select(static _ => Arrival.Taken);
        Observable<Arrival> gone = brick.SceneObject.WhenDestroyed.Select(static _ => Arrival.Gone);
        Observable<Arrival> arrived =
            Cold.Defer(() => brick.Transform.MoveTo(target, SecondsOfWay).Ease(Ease.InOutCubic).Delay(SecondsBefore).ToObservable()
                .Select(static _ => Arrival.Here));
        TweenSequence hop = Hop(brick.TweenParent);
        Observable.Merge(blocked, taken, gone, arrived).Take(1).Subscribe(arrival =>
        {
            hop.Kill();
            End(brick, controller, goal, arrival);
            invitationToPlayStream.OnNext(false);
        }).AddTo(controller);
    }

    private void End(BuildYourOwnBrick brick, BuildYourOwnController controller, Cell goal, Arrival arrival)
    {
        if (arrival == Arrival.Taken)
        {
            GiveToChild(brick, controller.unpeggedParent.Position.Z);
            return;
        }

        if (arrival == Arrival.Gone)
        {
            return;
        }

        if (arrival == Arrival.Here)
        {
            controller.LeapOver(brick, goal);
            brick.Peg();
        }

        BYO_GridLogic.PegBrickIfValid(brick, controller, (arrival == Arrival.Here ? VolumeState.CanPeg : VolumeState.CannotPeg, goal));
        controller.OnInvitationBrickPegged();
    }

    /// <summary>It is a loose brick from now on, where the child sees it and at the depth where fingers hold bricks.</summary>
    private void GiveToChild(BuildYourOwnBrick brick, float depth)
    {
        Vector2 seen = mainCamera.WorldToScreen(brick.TweenParent.Position).XY();
        brick.ReleasedUnpegged();
        brick.SetPosition(BYO_GridLogic.ScreenToPlanePosition(mainCamera, seen, depth));
        brick.Drop();
    }

    /// <summary>Over the heads of those who stand before the wall, and down onto the studs.</summary>
    private static TweenSequence Hop(Transform part)
    {
        const float height = 2.2f;
        float ground = part.LocalPosition.Y;
        TweenSequence hop = new();
        hop.Append(part.MoveLocalYTo(ground + height, SecondsBefore + SecondsOfWay * 0.45f).Ease(Ease.OutSine));
        hop.Append(part.MoveLocalYTo(ground, SecondsOfWay * 0.55f).Ease(Ease.InSine));
        return hop;
    }

    /// <summary>A button along the lower edge lies before ground that would hide the brick. So it comes from nearer by.</summary>
    private Vector3 AboveGround(Vector3 place)
    {
        const float lowest = 0.1f;
        Vector3 eye = mainCamera.Transform.Position;
        return place.Y >= lowest || eye.Y <= lowest ? place : Vector3.Lerp(eye, place, (eye.Y - lowest) / (eye.Y - place.Y));
    }

    private enum Arrival
    {
        Here,
        Blocked,
        Taken,
        Gone,
    }
}
