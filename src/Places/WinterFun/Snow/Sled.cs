/*
 * Passes what happens to the sled and its seats on to the snow activity, and keeps the sled's
 * navigation obstacle in step. On waking it fetches its components and subscribes to pointer, peg
 * and seat events; from then on those events drive it. The obstacle goes off for a drag or a hop,
 * and whether it comes back depends on the peg where the sled ends up.
 */
using System.Diagnostics.CodeAnalysis;
using quillory.prototyping_V2;

namespace Bravonauts.Places.WinterFun;

/// <summary>One sled for all. It tells the snow fun whatever happens to it.</summary>
internal sealed class Sled : Component
{
    /// <summary>From the front.</summary>
    public SnapPeg[] snapPegs = [];
    [Required] public SnowFunActivityController? snowFunActivity;

    private NavObstacle navMeshObstacle = null!;

    public IReadOnlyList<SnapPeg> SnapPegs => snapPegs;

    public InputHandler InputHandler { get; private set; } = null!;

    public ConnectivityAgent ConnectivityAgent { get; private set; } = null!;

    /// <summary>On which it stands, not only on its way there.</summary>
    public SnapPeg? Peg => ConnectivityAgent.HasClicked ? ConnectivityAgent.AttachedPeg.OrNull() : null;

    private SnowFunActivityController Activity => snowFunActivity!;

    /// <summary>
    /// Only active, empty seats count. With none left MinBy gives null, so the result is false.
    /// Squared distances keep the same order without a root.
    /// </summary>
    public bool TryGetClosestAvailablePeg(Vector3 fromPos, [NotNullWhen(true)] out SnapPeg? peg)
    {
        peg = snapPegs.Where(static seat => seat.IsActive && seat.SceneObject.ActiveInHierarchy && !seat.AttachedObject.Exists())
            .MinBy(seat => Vector3.DistanceSquared(seat.Transform.Position, fromPos));
        return peg != null;
    }

    public bool IsSledPeg(SnapPeg? peg) => Array.IndexOf(snapPegs, peg) >= 0;

    public int GetAttachedCharactersCount() => GetAttachedCharacters().Length;

    /// <summary>
    /// Keeps the order of the seats, so the front rider comes first. Empty seats and things that
    /// are no Character drop out.
    /// </summary>
    public Character[] GetAttachedCharacters() =>
        [.. snapPegs.Select(static seat => seat.AttachedObject.OrNull()?.Get<Character>()).OfType<Character>()];

    /// <summary>
    /// The obstacle stays off during the hop; the attach listener in OnWake decides whether it
    /// comes back.
    /// </summary>
    public void JumpOnPeg(SnapPeg targetPeg, float jumpHeightMultiplier)
    {
        navMeshObstacle.Enabled = false;
        StartRoutine(ConnectivityAgent.HopOnPeg(targetPeg, jumpHeightMultiplier));
    }

    protected override void OnWake()
    {
        (InputHandler, ConnectivityAgent, navMeshObstacle) = (Get<InputHandler>()!, Get<ConnectivityAgent>()!, Get<NavObstacle>()!);
        InputHandler.onPointerClick.Listen(_ => Activity.HandleSledTap());
        InputHandler.onPointerDown.Listen(_ => Activity.HandleSledPointerDown());
        InputHandler.onDragBegin.Listen(_ => navMeshObstacle.Enabled = false);
        InputHandler.onDragEnd.Listen(_ =>
        {
            // The activity goes first because it may change the peg, which the next line reads. No
            // peg at all also turns the obstacle on.
            Activity.HandleSledDragEnd();
            navMeshObstacle.Enabled = Peg is not { IsHoldPeg: true };
        });
        ConnectivityAgent.onAttachedToPeg.Listen(peg => navMeshObstacle.Enabled = !peg.IsHoldPeg && !InputHandler.IsDragged);
        ConnectivityAgent.onRemovedFromPeg.Listen(_ => HanldeRemovedFromPeg());
        // Seats must be in snapPegs before this runs, or nobody listens to them.
        foreach (SnapPeg seat in snapPegs)
        {
            seat.OnItemAttach.Listen(HandleItemAttachToSled);
            seat.OnAttachedItemDragEnd.Listen(HandleItemAttachToSled);
            seat.OnItemRemove.Listen(HandleItemRemovedFromSled);
        }
    }

    private void HandleItemAttachToSled(SceneObject? item, SnapPeg snapPeg)
    {
        if (item?.Get<Character>() is { } character)
        {
            character.Animator.SetBool("isSitting", true);
            Activity.HandleCharacterAttachedToSled(character);
        }
    }

    private void HandleItemRemovedFromSled(SceneObject? item, SnapPeg snapPeg) => item?.Get<Character>()?.Animator.SetBool("isSitting", false);

    private void HanldeRemovedFromPeg()
    {
        if (!InputHandler.IsDragged)
        {
            // A sled that hops leaves one peg before it reaches the next, so the check waits a
            // frame. Only if it then has no peg, isn't dragged and still takes input is it treated
            // as let go.
            StartRoutine(Utils.DoNextFrame(() =>
            {
                if (!InputHandler.IsDragged && !ConnectivityAgent.AttachedPeg.Exists() && InputHandler.Enabled)
                {
                    Activity.HandleSledDragEnd();
                }
            }));
        }
    }
}
