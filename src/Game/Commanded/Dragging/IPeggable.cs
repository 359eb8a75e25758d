using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Bravonauts.Commanded;

/// <summary>
/// Something that pegs and hands can hold. It has what content sets and what subclasses change; <see cref="PegLink"/> does the rest.
/// What can be done with it stands in <see cref="Peggables"/>.
/// </summary>
public interface IPeggable
{
    SceneObject SceneObject { get; }

    Transform Transform { get; }

    /// <summary>Nobody takes it while it is off.</summary>
    bool Enabled { get; }

    /// <summary>A finger has it.</summary>
    bool IsDragged { get; }

    /// <summary>The point that sits on an ordinary peg.</summary>
    Transform SnapHoleTransform { get; }

    /// <summary>The point that sits in a hand.</summary>
    Transform HoldingRefTransform { get; }

    /// <summary>The peg that it is on, or on its way to.</summary>
    SnapPeg? AttachedPeg { get; set; }

    /// <summary>It sits on <see cref="AttachedPeg"/>; before, it only hovers there.</summary>
    bool HasClicked { get; }

    /// <summary>The pegs onto which it may snap. Of two as near, the earlier one gets it.</summary>
    List<SnapPeg> PotentionalSnapPegs { get; }

    PegLink Link { get; }

    /// <summary>In its own size, whatever holds it.</summary>
    void MoveTo(Transform? parent);

    bool FindNearestSnapPeg(Vector2 screenPosition, [NotNullWhen(true)] out SnapPeg? peg);

    void HandleAttachedToPeg(SnapPeg peg);

    void HandleRemovedFromPeg(SnapPeg peg);
}

/// <summary>What can be done with anything that pegs hold.</summary>
public static class Peggables
{
    /// <summary>Snaps it onto the peg at once, off any other.</summary>
    public static void AttachToPeg(this IPeggable item, SnapPeg peg, bool invokeHandlers = true) => item.Link.Attach(peg, invokeHandlers);

    /// <summary>Takes it off its peg at once.</summary>
    public static void RemoveFromPeg(this IPeggable item, bool invokeHandlers = true) => item.Link.Remove(invokeHandlers);

    /// <summary>Where it would be on that peg: its hole, or the point by which it is held, comes to lie exactly there.</summary>
    public static void EvaluateAttachedPositionAndRotation(this IPeggable item, SnapPeg peg, out Vector3 position, out Quaternion rotation) =>
        (position, rotation) = item.Link.SeatOn(peg);

    public static void AddNewPotentionalSnapPeg(this IPeggable item, SnapPeg peg)
    {
        if (!item.PotentionalSnapPegs.Contains(peg))
        {
            item.PotentionalSnapPegs.Add(peg);
        }
    }

    public static void RemovePotentionalSnapPeg(this IPeggable item, SnapPeg peg) => item.PotentionalSnapPegs.Remove(peg);

    public static void OverrideHasClicked(this IPeggable item, bool hasClicked) => item.Link.HasClicked = hasClicked;

    public static void OverridePrevSnapPeg(this IPeggable item, SnapPeg? peg) => item.Link.Previous = peg;
}
