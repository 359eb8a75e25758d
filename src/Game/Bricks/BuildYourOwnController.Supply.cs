using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.BrickBuilding;

/// <summary>How bricks come and go.</summary>
public partial class BuildYourOwnController
{
    private int runningHoovers;

    /// <summary>Bricks answer a touch, but no finger gets hold of one.</summary>
    private bool isSweeping;
    private long lastFrameHeard;

    /// <summary>Makes a brick with its middle at this point of the screen. It falls if nobody takes it.</summary>
    public BuildYourOwnBrick SpawnBrick(SceneObject template, Vector2 screenPoint)
    {
        PreventInviteToPlay();
        return MakeBrick(template, screenPoint);
    }

    /// <summary>Makes one that belongs to the place: the child has not begun to build with it.</summary>
    public BuildYourOwnBrick MakeBrick(SceneObject template, Vector2 screenPoint)
    {
        Vector3 place = BYO_GridLogic.ScreenToPlanePosition(mainCamera, screenPoint, unpeggedParent.Position.Z);
        Cell cell = BYO_GridLogic.WorldPositionToGridCoords(place, gridScale);
        BuildYourOwnBrick brick = template.Spawn(place, unpeggedParent.Rotation, unpeggedParent).Get<BuildYourOwnBrick>()!;
        brick.Setup(this);
        brick.OccupiedCells_Update(cell);
        brick.TubeCells_Update(cell);
        brick.PegCells_Update(cell);
        brick.SetPosition(place - HalfSize(brick));
        spawnedBricks.Add(brick);
        aBrickWasSpawned.OnNext(Unit.Default);
        return brick;
    }

    /// <summary>Makes a brick and puts it into the hand of this finger.</summary>
    public BuildYourOwnBrick SpawnAndEmit(SceneObject template, PointerData pointer)
    {
        BuildYourOwnBrick brick = SpawnBrick(template, pointer.Position);
        onDispenserSpawnedBrick.OnNext((brick, pointer));
        return brick;
    }

    /// <summary>
    /// Puts a new brick above those that are still in its place, and above whoever stands on them, and lets it fall as fast: two in one place
    /// would burst apart.
    /// </summary>
    public void PutAboveOthers(BuildYourOwnBrick brick)
    {
        const float gap = 0.02f;
        PhysicsWorld physics = Stage.Get<PhysicsWorld>();
        while (FindPart() is { } part)
        {
            BuildYourOwnBrick other = BrickOf(part)!;
            float top = MathF.Max(TopOf(other), part.Bounds.Max.Y);
            brick.SetPosition(brick.Transform.Position + new Vector3(0, top + gap - brick.CalculateBounds().Min.Y, 0));
            if (other.brickRigidbody is { isKinematic: false } body)
            {
                brick.brickRigidbody!.Velocity = body.Velocity;
            }
        }

        Collider? FindPart()
        {
            Bounds bounds = brick.CalculateBounds();
            return physics.Overlapping(Solid.Box(bounds.Center, bounds.Size / 2))
                .FirstOrDefault(part => BrickOf(part) is { } other && other != brick);
        }

        static BuildYourOwnBrick? BrickOf(Collider part) => part.SceneObject.GetInParents<ByoParent>()?.ParentBrick;
    }

    /// <summary>Makes a brick that belongs to the scene one of the wall's. It would fall until it clicks in, so it is held there.</summary>
    /// <param name="place">Of its cell in the world.</param>
    public void Adopt(BuildYourOwnBrick brick, Cell cell, Vector3 place)
    {
        brick.Setup(this);
        brick.OccupiedCells_Update(cell);
        brick.TubeCells_Update(cell);
        brick.PegCells_Update(cell);
        brick.SetRbPosition(place);
        brick.SetKinematic(true);
        spawnedBricks.Add(brick);
    }

    /// <summary>Clicks a new brick in, without a finger.</summary>
    public void Build(BuildYourOwnBrick brick, Cell cell)
    {
        brick.SetCurrentlyHeld(true);
        BYO_GridLogic.PegBrickIfValid(brick, this, (VolumeState.CanPeg, cell));
    }

    /// <summary>Ends a brick with all that rests on it.</summary>
    public void DestroyBrick(BuildYourOwnBrick? brick)
    {
        if (!brick.Exists())
        {
            return;
        }

        int count = Forget(brick);
        brick.SceneObject.Destroy();
        for (int i = 0; i < count; i++)
        {
            aBrickWasDestroyed.OnNext(Unit.Default);
        }
    }

    /// <summary>A stack counts as one.</summary>
    public int BrickCount() => unpeggedParent.Children.Count + peggedParent.Children.Count;

    /// <param name="toy">What calls, if it isn't the whole wall.</param>
    public void PlayPromptSound(Transform? toy = null) => audioService.PlayPrompt(toy ?? Transform);

    /// <summary>Sweeps the bricks away, out of all hands too. Until it is over, fingers get only what comes new out of a menu.</summary>
    public void ButtonClicked_Hoover(float duration)
    {
        audioService.TriggerCustomEvent("byo_ui_button_on", Transform);
        while (heldBricks.Count > 0)
        {
            LetGo(heldBricks[^1]);
        }

        runningHoovers++;
        isSweeping = true;
        if (hooverOnlyVisible)
        {
            DropVisibleBricks();
        }

        foreach (BuildYourOwnBrick loose in BricksBelow(unpeggedParent))
        {
            if (!hooverOnlyVisible || IsVisibleForHoovering(loose))
            {
                loose.HooverUp(duration);
            }
        }

        if (!hooverOnlyVisible)
        {
            foreach (BuildYourOwnBrick root in BricksBelow(peggedParent))
            {
                root.SetCollidersLayer(Byo_Settings.UnpeggedLayerName);
                root.SetUseGravity(true);
                root.SetKinematic(false);
                root.HooverUp(duration);
            }
        }

        BYO_GridLogic.SetPeggedGridCells(this, null, BYO_BrickDragState.None);
        HooverSequence_End(duration, () =>
        {
            BYO_GridLogic.SetPeggedGridCells(this, null, BYO_BrickDragState.None);
            actorController.CalculateWhetherMonoSnapPegsCanSnap();
        });
    }

    /// <summary>Whether any of it is on the screen, or below it.</summary>
    public bool IsVisibleForHoovering(BuildYourOwnBrick? brick)
    {
        if (!brick.Exists())
        {
            return false;
        }

        if (IsInside(mainCamera.WorldToViewport(brick.Transform.Position)))
        {
            return true;
        }

        Bounds bounds = brick.shellRenderer!.Bounds;
        Vector3 upper = mainCamera.WorldToViewport(bounds.Max);
        Vector3 lower = mainCamera.WorldToViewport(bounds.Min);
        return upper.Y <= 0 || lower.Y <= 0 || IsInside(upper) || IsInside(lower);
    }

    public void HooverSequence_End(float delay, Action then) => After.RealSeconds(delay).Subscribe(_ =>
    {
        runningHoovers--;
        if (runningHoovers == 0)
        {
            isSweeping = false;
            BYO_GridLogic.HooverSequence_End(audioService, Transform, touchInputComponent);
        }

        then();
    }).AddTo(this);

    public void SetupInvitationToPlay(Transform origin, SceneObject brickTemplate, Action<SceneObject, BuildYourOwnBrick> cycleBrick) =>
        InvitationToPlay?.SetupInvitationToPlay(this, origin, brickTemplate, cycleBrick);

    public void PreventInviteToPlay()
    {
        if (InvitationToPlay != null)
        {
            InvitationToPlay.InviteToPlayEnabled.Value = false;
        }
    }

    public void OnInvitationBrickPegged() => actorController.CalculateWhetherMonoSnapPegsCanSnap();

    /// <summary>When hundreds come down at once, one in a frame speaks for all.</summary>
    internal bool MayBeHeardNow()
    {
        bool isFirst = lastFrameHeard != Time.Frame;
        lastFrameHeard = Time.Frame;
        return isFirst;
    }

    private static bool IsInside(Vector3 viewport) => viewport is { X: > 0 and <= 1, Y: > 0 and <= 1 };

    private static List<BuildYourOwnBrick> BricksBelow(Transform parent)
    {
        List<BuildYourOwnBrick> bricks = [];
        foreach (Transform child in parent.Children)
        {
            if (child.SceneObject.Get<BuildYourOwnBrick>() is { } brick)
            {
                bricks.Add(brick);
            }
        }

        return bricks;
    }

    /// <summary>From its own place to its middle. A brick without tubes counts as one column wide.</summary>
    private Vector3 HalfSize(BuildYourOwnBrick brick)
    {
        int tubes = brick.TubeCells.Count;
        int columns = Math.Max(1, tubes);
        float rows = (float)brick.OccupiedCells.Count / columns + Math.Min(1, brick.PegCells.Count) + Math.Min(1, tubes);
        return new Vector3((columns - 1) * 0.5f * Byo_Settings.GridXUnit, (rows + 1) * 0.5f * Byo_Settings.GridYUnit, 0);
    }

    /// <summary>Takes it off the list with all that rests on it, and answers how many these are.</summary>
    private int Forget(BuildYourOwnBrick brick)
    {
        spawnedBricks.Remove(brick);
        return 1 + brick.ChildrenBricks.Sum(Forget);
    }

    /// <summary>Of a tower whose foot is out of sight only the upper bricks go.</summary>
    private void DropVisibleBricks()
    {
        foreach (BuildYourOwnBrick root in BricksBelow(peggedParent))
        {
            Drop(root);
        }

        void Drop(BuildYourOwnBrick brick)
        {
            if (!IsVisibleForHoovering(brick))
            {
                foreach (BuildYourOwnBrick onTop in brick.ChildrenBricks.ToArray())
                {
                    Drop(onTop);
                }

                return;
            }

            brick.SetConnectedToOtherBrick(null, unpeggedParent);
            brick.HeldBrickReleased(isPegged: false, playSfx: true);
            BYO_GridLogic.UnpegBrick(brick, unpeggedParent);
        }
    }
}
