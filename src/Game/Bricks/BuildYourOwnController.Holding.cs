using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.BrickBuilding;

/// <summary>How fingers hold bricks. Each has one of its own.</summary>
public partial class BuildYourOwnController
{
    /// <summary>How much of the way to another depth a held brick goes in a frame.</summary>
    private const float DepthShare = 0.3f;

    private readonly List<HeldBrick> heldBricks = [];

    /// <summary>For each finger, from the pressed brick's own place to the point that was pressed.</summary>
    private readonly Dictionary<int, Vector3> grips = [];

    /// <summary>Where the brick is that a finger took last; none if no finger has one.</summary>
    public Vector3? HeldPlace => heldBricks.Count > 0 && !heldBricks[^1].Brick.IsDestroyed ? heldBricks[^1].Brick.CentralPosition : null;

    public void OnBrickHeldDetach(BuildYourOwnBrick brick, Vector3 touchPoint)
    {
        brick.SetConnectedToOtherBrick(null, unpeggedParent);
        if (!Byo_Settings.SmoothPickupRotation)
        {
            brick.ResetRotationToDefault(touchPoint);
        }

        ReleaseFloatingBricks();
    }

    public void OnBrickHeldBegin(PointerData pointer, BuildYourOwnBrick brick, Cell cell, Vector3 touchPoint, Vector3 offset)
    {
        const float turnSeconds = 0.15f;
        brick.ActorComponent?.OnHeldBegin(pointer);
        brick.PickedUp(null, unpeggedParent, cell, touchPoint);
        BYO_GridLogic.SetPeggedGridCells(this, brick, BYO_BrickDragState.Begin);
        brickDragPositionStream.OnNext(brick.Transform.Position);
        if (!Byo_Settings.SmoothPickupRotation)
        {
            brick.ResetRotationToDefault(touchPoint);
            return;
        }

        float depth = Byo_Settings.hasZOffsetWhenUnpegged ? unpeggedParent.Position.Z - Byo_Settings.zOffsetWhenUnpegged : brick.Transform.Position.Z;
        brick.SetPosition((touchPoint - offset) with { Z = depth }, turnSeconds);
        brick.Transform.RotateLocalTo(Vector3.Zero, turnSeconds);
    }

    public void OnBrickHeldUpdate(PointerData pointer, BuildYourOwnBrick brick, Cell cell, Vector3 offset)
    {
        brick.ActorComponent?.OnHeld(pointer);
        (VolumeState state, Cell target) = BYO_GridLogic.GetBrickVolumeStateWithinHeightRadius(brick, cell, this);
        if (state == VolumeState.CanPeg)
        {
            Cell current = BYO_GridLogic.WorldPositionToGridCoords(brick.Transform.Position, gridScale);
            if (Byo_Settings.AffectUnpeggedBlocksBelow && target != current with { Y = Math.Max(0, current.Y) })
            {
                LeapOver(brick, target);
            }

            DoSnapMovement(brick, target);
        }
        else
        {
            Vector3 aim = Byo_Settings.SnapToGrid
                ? BYO_GridLogic.GridSpaceToWorld(target, gridScale)
                : PointOnLoosePlane(pointer) - offset;
            DoFreeMovement(brick, aim, state == VolumeState.Blocked, Byo_Settings.BlockedBrickForwardDistance, offset);
        }

        brickDragPositionStream.OnNext(brick.Transform.Position);
    }

    public void OnBrickHeldEnd(PointerData pointer, BuildYourOwnBrick brick, Cell cell)
    {
        brick.Transform.KillTweens();
        brick.ActorComponent?.OnHeldEnd(pointer);
        PegOrDrop(brick, BYO_GridLogic.GetBrickVolumeStateWithinHeightRadius(brick, cell, this));
        brickDragPositionStream.OnNext(brick.Transform.Position);
    }

    /// <summary>Takes a brick out of the hand that has it, if any: it is loose then.</summary>
    public void TakeFromHand(BuildYourOwnBrick brick)
    {
        if (heldBricks.Find(held => held.Brick == brick) is { } held)
        {
            heldBricks.Remove(held);
            brick.ActorComponent?.OnHeldEnd(held.Pointer);
            BYO_GridLogic.PegBrickIfValid(brick, this, (VolumeState.CannotPeg, default));
        }
    }

    /// <summary>Lets a brick click in if it can, else it falls: before the others if they are in its way. Answers whether it clicked in.</summary>
    public bool PegOrDrop(BuildYourOwnBrick brick, (VolumeState State, Cell Cell) target)
    {
        const float low = 1;
        if (BYO_GridLogic.PegBrickIfValid(brick, this, target))
        {
            return true;
        }

        // Between the two depths it would be stuck in the others.
        bool isBefore = target.State == VolumeState.Blocked || brick.Transform.Position.Y < low;
        brick.Transform.Position =
            brick.Transform.Position with { Z = unpeggedParent.Position.Z - (isBefore ? Byo_Settings.BlockedBrickForwardDistance : 0) };
        return false;
    }

    /// <summary>Moves a held brick where it can't click in. What is blocked, or under the ground, passes before the others.</summary>
    /// <param name="offset">From the brick's own place to the finger.</param>
    public void DoFreeMovement(BuildYourOwnBrick brick, Vector3 aim, bool blocked, float forward, Vector3 offset = default)
    {
        brick.UnPeg(doSound: true);
        float plane = unpeggedParent.Position.Z;
        float depth = Byo_Settings.hasZOffsetWhenUnpegged ? plane - Byo_Settings.zOffsetWhenUnpegged
            : aim.Y < 0 || blocked ? plane - forward
            : aim.Z;
        depth = float.Lerp(brick.Transform.Position.Z, depth, DepthShare);
        Vector3 place = MoveAlongSight(aim + offset, depth) - offset;
        brick.StopSmoothMovement();
        brick.SetPosition(new Vector3(place.X, MathF.Max(place.Y, 0), depth), Byo_Settings.PositionSmoothing, Byo_Settings.PositionStepDistance);
    }

    /// <summary>Lets a held brick jump into a place where it could click in.</summary>
    public void DoSnapMovement(BuildYourOwnBrick brick, Cell target)
    {
        const float turnSeconds = 0.2f;
        if (!brick.CurrentlyPegging)
        {
            brick.Peg();
        }

        Vector3 place = BYO_GridLogic.GridCoordsToWorldPosition(target, gridScale);
        if (brick.Transform.Position == place)
        {
            return;
        }

        if (Byo_Settings.SmoothPegSnapping)
        {
            brick.Transform.SetParent(peggedParent);
            brick.Transform.RotateLocalTo(Vector3.Zero, turnSeconds);
            brick.SetPosition(place, Byo_Settings.PegSnappingDuration);
        }
        else
        {
            brick.ResetRotation();
            brick.SetPosition(place);
        }
    }

    /// <summary>Drops what rests on nothing.</summary>
    public void ReleaseFloatingBricks()
    {
        if (!Byo_Settings.RemoveFloatingBlocks)
        {
            return;
        }

        // What falls may have held up another.
        for (int most = peggedParent.Children.Count; most > 0 && BricksBelow(peggedParent).Find(Floats) is { } brick; most--)
        {
            BYO_GridLogic.PegBrickIfValid(brick, this, (VolumeState.CannotPeg, default));
        }

        bool Floats(BuildYourOwnBrick root) =>
            root is { IsDestroyed: false, IsLeaving: false, CurrentlyHeld: false }
            && root.Transform.LocalPosition.Y > Byo_Settings.GridYUnit
            && !BYO_GridLogic.HangsOnOthers(root, this);
    }

    protected override void OnLateUpdate()
    {
        for (int i = heldBricks.Count - 1; i >= 0; i--)
        {
            if (i < heldBricks.Count)
            {
                Follow(heldBricks[i]);
            }
        }
    }

    private static BuildYourOwnBrick? BrickUnder(PointerHit hit) =>
        hit.Object?.GetInParents<ByoParent>()?.ParentBrick is { IsLeaving: false } brick ? brick : null;

    private void ListenToFingers()
    {
        touchInputComponent.OnPointerDown.Subscribe(Touch).AddTo(this);
        touchInputComponent.OnDragBegin.Subscribe(BeginDrag).AddTo(this);
        touchInputComponent.OnDragUpdate.Subscribe(pointer => Find(pointer)?.Move()).AddTo(this);
        touchInputComponent.OnPointerUp.Merge(touchInputComponent.OnDragEnd).Subscribe(pointer =>
        {
            if (Find(pointer) is { } held)
            {
                LetGo(held);
            }
        }).AddTo(this);
        onDispenserSpawnedBrick.Subscribe(taken =>
        {
            // From now on the child builds, whatever is still being swept.
            isSweeping = false;
            touchInputComponent.ForceBeginDrag(taken.Pointer);
            Hold(taken.Pointer, taken.Brick, PointOnLoosePlane(taken.Pointer));
        }).AddTo(this);
    }

    private HeldBrick? Find(PointerData pointer) => heldBricks.Find(held => held.Pointer == pointer);

    private void Touch(PointerData pointer)
    {
        if (BrickUnder(pointer.Hit) is not { } brick)
        {
            return;
        }

        onBrickPointerDown.OnNext(brick);
        Vector3 touchPoint = PointOnLoosePlane(pointer);
        if (Byo_Settings.PickupOnDrag)
        {
            grips[pointer.Id] = touchPoint - brick.Transform.Position;
        }
        else
        {
            PickUp(pointer, brick, touchPoint);
        }
    }

    private void BeginDrag(PointerData pointer)
    {
        if (Byo_Settings.PickupOnDrag && Find(pointer) == null && BrickUnder(pointer.PressHit) is { } brick)
        {
            // Where it was pressed: a quick finger has long gone on.
            PickUp(pointer, brick, brick.Transform.Position + grips.GetValueOrDefault(pointer.Id));
        }
    }

    private void PickUp(PointerData pointer, BuildYourOwnBrick brick, Vector3 touchPoint)
    {
        if (isSweeping)
        {
            return;
        }

        onBrickPickedUp.OnNext(brick);
        OnBrickHeldDetach(brick, touchPoint);
        Hold(pointer, brick, touchPoint);
    }

    private void Hold(PointerData pointer, BuildYourOwnBrick brick, Vector3 touchPoint)
    {
        // The newest finger has it.
        heldBricks.RemoveAll(held => held.Brick == brick);
        Vector3 offset = (touchPoint - brick.Transform.Position) with { Z = 0 };
        Cell cell = BYO_GridLogic.WorldPositionToGridCoords(brick.Transform.Position, gridScale);
        if (Byo_Settings.SmoothPickupRotation)
        {
            float lift = brick.CurrentlyPegging ? Byo_Settings.PeggedPickupHeightOffset : Byo_Settings.UnpeggedPickupHeightOffset;
            offset = new Vector3(MathF.Max(offset.X, 0), MathF.Max(offset.Y, 0) - lift, 0);
        }

        // It may have been taken off one that another finger carries.
        heldBricks.ForEach(held => held.Brick.MeasureAt(BYO_GridLogic.WorldPositionToGridCoords(held.Brick.Transform.Position, gridScale)));
        heldBricks.Add(new HeldBrick(pointer, brick, offset));
        OnBrickHeldBegin(pointer, brick, cell, touchPoint, offset);

        // Only now it holds up nothing any more.
        ReleaseFloatingBricks();
    }

    private void Follow(HeldBrick held)
    {
        if (held.Brick.IsDestroyed)
        {
            heldBricks.Remove(held);
        }
        else if (held.HasMoved)
        {
            OnBrickHeldUpdate(held.Pointer, held.Brick, CellUnder(held), held.Offset);
        }
    }

    private void LetGo(HeldBrick held)
    {
        heldBricks.Remove(held);
        if (!held.Brick.IsDestroyed)
        {
            OnBrickHeldEnd(held.Pointer, held.Brick, CellUnder(held));
        }
    }

    private Cell CellUnder(HeldBrick held) => BYO_GridLogic.WorldPositionToGridCoords(PointOnLoosePlane(held.Pointer) - held.Offset, gridScale);

    private Vector3 PointOnLoosePlane(PointerData pointer) =>
        BYO_GridLogic.ScreenToPlanePosition(mainCamera, pointer.Position, unpeggedParent.Position.Z);

    /// <summary>The point at another depth that the child sees in the same place.</summary>
    private Vector3 MoveAlongSight(Vector3 point, float depth)
    {
        Vector3 eye = mainCamera.Transform.Position;
        return eye + (point - eye) * ((depth - eye.Z) / (point.Z - eye.Z));
    }

    private sealed class HeldBrick(PointerData pointer, BuildYourOwnBrick brick, Vector3 offset)
    {
        public PointerData Pointer => pointer;

        public BuildYourOwnBrick Brick => brick;

        /// <summary>From its own place to the finger.</summary>
        public Vector3 Offset => offset;

        public bool HasMoved { get; private set; }

        public void Move() => HasMoved = true;
    }
}
