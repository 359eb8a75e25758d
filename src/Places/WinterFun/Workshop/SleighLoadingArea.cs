/*
 * Keeps track of which pegs on the sleigh hold presents, which are open and which presents may be
 * dragged. Attaching a present lets a tall one claim the pegs it reaches into, moves the sleigh's
 * body, and then refreshes first the pegs and then the inputs; removing one frees its pegs and
 * refreshes the same way. Stacking is read from the hierarchy: a peg whose parent is a peg stands
 * on it. One tall present can therefore be the attached object of several pegs, which counting,
 * locking and removing all allow for.
 */
using System.Diagnostics.CodeAnalysis;
using quillory.prototyping_V2;

namespace Bravonauts.Places.WinterFun;

/// <summary>Where presents are stacked on the sleigh. A place on top of another one is there only once something firm lies below.</summary>
internal sealed class SleighLoadingArea : Component
{
    /// <summary>
    /// In degrees from upright. A peg that leans further than this needs no support below.
    /// </summary>
    private const float LeastTilt = 45;
    private const float SupportReach = 0.15f;

    /// <summary>A tall present takes the places that it reaches into, so near to its axis.</summary>
    private const float CoverWidth = 0.7f;
    /// <summary>
    /// A share of the present's height: one that is 2 high covers pegs less than 0.96 above its
    /// origin.
    /// </summary>
    private const float CoverHeight = 0.48f;

    /// <summary>The next layer's pegs are below those on whose place they stand.</summary>
    public SnapPeg[] snapPegs = [];

    /// <summary>Takes what finds no place. Whatever lands there is taken away.</summary>
    [Required] public SnapPeg? backupPeg;
    public int physicalLayerMask = Layers.Everything;
    public Transform[] bounceOffRefs = [];
    [Required] public Animator? sleighBodyAnimator;

    public IReadOnlyList<SnapPeg> SnapPegs => snapPegs;

    public SnapPeg BackupPeg => backupPeg!;

    public IReadOnlyList<Transform> BounceOffRefs => bounceOffRefs;

    public Animator SleighBodyAnimator => sleighBodyAnimator!;

    /// <summary>
    /// Squared distances are enough, as they are only compared. At equal distance the earlier peg
    /// wins; if no peg is both active and empty, the result is false and null.
    /// </summary>
    public bool TryGetClosestAvailablePeg(Vector3 fromPos, [NotNullWhen(true)] out SnapPeg? closest)
    {
        closest = null;
        float least = float.PositiveInfinity;
        foreach (SnapPeg peg in snapPegs)
        {
            float distance = Vector3.DistanceSquared(peg.Transform.Position, fromPos);
            if (peg.IsActive && !peg.AttachedObject.Exists() && distance < least)
            {
                (closest, least) = (peg, distance);
            }
        }

        return closest != null;
    }

    public bool IsLoadingAreaPeg(SnapPeg? peg) => Array.IndexOf(snapPegs, peg) >= 0;

    /// <summary>
    /// A tall present is attached to several pegs but names only one as its own, so it counts once.
    /// </summary>
    public int GetPresentsCount() => snapPegs.Count(static peg => peg.AttachedObject.OrNull()?.Get<Present>()?.Peg == peg);

    /// <summary>Once for each layer, so that what changes at the foot of a stack reaches its top.</summary>
    public void UpdatePegs()
    {
        for (int pass = 0; pass < snapPegs.Length; pass++)
        {
            foreach (SnapPeg peg in snapPegs)
            {
                // A peg that stands on no other is always open. One that does needs an occupied
                // peg below it and something firm under it.
                peg.IsActive = Below(peg) is not { } below || (below.AttachedObject.Exists() && IsSupported(peg));
            }
        }
    }

    /// <summary>Only what lies on top can be taken.</summary>
    public void UpdatePresentsInputs()
    {
        // Everything is freed before anything is locked. In a single loop, a tall present met
        // again at a later peg could be freed after it had been locked.
        foreach (SnapPeg peg in snapPegs)
        {
            SetDraggable(peg.AttachedObject.OrNull(), true);
        }

        foreach (SnapPeg peg in snapPegs)
        {
            // A tall present can fill both the lower and the upper peg; without the last test it
            // would lock itself.
            if (peg.AttachedObject.Exists() && Below(peg)?.AttachedObject.OrNull() is { } lower && lower != peg.AttachedObject)
            {
                SetDraggable(lower, false);
            }
        }
    }

    public void HandleItemAttached(SceneObject? itemGO, SnapPeg snapPeg)
    {
        // A present still under the finger is passed over. The end of its drag calls this handler
        // again.
        if (itemGO?.Get<Present>() is not { InputHandler.IsDragged: false } present)
        {
            return;
        }

        if (snapPeg == BackupPeg)
        {
            SleighBodyAnimator.SetTrigger("PunchLeft");
            SleighBodyAnimator.SetTrigger("PunchDown");
            return;
        }

        if (present.Height > 1)
        {
            Cover(present);
        }

        Vector3 side = snapPeg.Transform.Position - Transform.Position;
        Vector3 ahead = Transform.Forward;
        // The sign tells on which side of the area's forward direction the peg lies. Forward (0,
        // 0, 1) and side (0.3, 0, 0) give 0.3, so the punch goes right; exactly 0 goes left.
        SleighBodyAnimator.SetTrigger(ahead.Z * side.X - ahead.X * side.Z > 0 ? "PunchRight" : "PunchLeft");
        if (present.Weight > 1.5f)
        {
            SleighBodyAnimator.SetTrigger("PunchDown");
        }

        UpdatePegs();
        UpdatePresentsInputs();
    }

    public void HanldeItemRemoved(SceneObject? itemGO, SnapPeg snapPeg)
    {
        // Clears the pegs that the present covered too, which have no removal of their own to
        // report.
        foreach (SnapPeg peg in snapPegs)
        {
            if (itemGO != null && peg.AttachedObject == itemGO)
            {
                peg.AttachedObject = null;
            }
        }

        SetDraggable(itemGO, true);
        UpdatePegs();
        UpdatePresentsInputs();
    }

    protected override void OnWake()
    {
        foreach (SnapPeg peg in snapPegs)
        {
            peg.OnItemAttach.Listen(HandleItemAttached);
            peg.OnAttachedItemDragEnd.Listen(HandleItemAttached);
            peg.OnItemRemove.Listen(HanldeItemRemoved);
        }

        BackupPeg.OnItemAttach.Listen(HandleItemAttached);
        UpdatePegs();
    }

    private static void SetDraggable(SceneObject? item, bool canBeDragged)
    {
        if (item?.Get<Present>() is { InputHandler: { IsDragged: false } input })
        {
            input.canDragTransform = canBeDragged;
        }
    }

    /// <summary>
    /// Looks only one step up, so pegs standing directly on the sleigh give null.
    /// </summary>
    private static SnapPeg? Below(SnapPeg peg) => peg.Transform.Parent?.SceneObject.Get<SnapPeg>();

    private bool IsSupported(SnapPeg peg) => Vectors.Angle(Vector3.UnitY, peg.Transform.Up) > LeastTilt
        || Stage.Get<PhysicsWorld>().Raycast(new Ray(peg.Transform.Position, -Vector3.UnitY), out _, SupportReach, physicalLayerMask);

    private void Cover(Present present)
    {
        Transform place = present.Transform;
        var axis = new Ray(place.Position, place.Up);
        foreach (SnapPeg peg in snapPegs)
        {
            Vector3 point = peg.Transform.Position;
            if (Utils.DistanceToRay(axis, point) < CoverWidth)
            {
                float height = Vector3.Dot(point - place.Position, place.Up);
                // Height is measured along the present's own up. For a present 2 high, a peg at
                // 0.9 is covered and one at 1 is not; a peg level with its origin is left out. The
                // directions may differ by about 25 degrees at most.
                if (height > 0.01f && Vector3.Dot(place.Up, peg.Transform.Up) > 0.9f && height < present.Height * CoverHeight)
                {
                    peg.AttachedObject = present.SceneObject;
                }
            }
        }
    }
}
