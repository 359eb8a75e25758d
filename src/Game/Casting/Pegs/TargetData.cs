/*
 * Holds what an author sets up for two kinds of target, a ledge and a brick with a peg, and gives
 * callers typed access to it. The properties read the fields anew at each call, so nothing has to
 * be refreshed after a change, except the supports, which need `OnSupportsChanged`.
 */
using System.Numerics;

namespace Bravonauts.Casting;

/// <summary>A ledge of a certain width with its supports.</summary>
[Authored]
public sealed class LedgeTargetData
{
    public int width;
    [Required] public Transform? root;
    public SceneObject? viewParent;
    public SceneObject? supportsRoot;
    public bool showSupports;
    public Component? ledgeSensor;
    public Component? walkSensor;
    public List<Collider> walkColliders = [];
    public List<Transform> ledgePositions = [];

    public int Width => width;

    public Transform Root => root!;

    public List<Collider> WalkColliders => walkColliders;

    /// <summary>
    /// Null when the component is missing or takes no touch input.
    /// </summary>
    public ITouchInputComponent? WalkSensor => walkSensor as ITouchInputComponent;

    public ITouchInputComponent? LedgeSensor => ledgeSensor as ITouchInputComponent;

    /// <summary>
    /// Read while the caller enumerates, so a ledge that has moved gives its new places.
    /// </summary>
    public IEnumerable<Vector3> LedgePositions => ledgePositions.Select(place => place.Position);

    public string GroupName => $"Width: {width}";

    public void ToggleView(bool isVisible) => viewParent?.SetActive(isVisible);

    public void SetShowSupports(bool visible)
    {
        showSupports = visible;
        OnSupportsChanged();
    }

    /// <summary>
    /// To be called after `showSupports` is set directly, as the field alone changes nothing in the
    /// scene.
    /// </summary>
    public void OnSupportsChanged() => supportsRoot?.SetActive(showSupports);
}

/// <summary>A brick that one taps to send somebody onto its peg.</summary>
[Authored]
public sealed class SnapPegTargetData
{
    public SceneObject? brick;
    [Required] public Transform? pegTransform;

    public ITouchInputComponent? Tappable => brick?.Get<ITouchInputComponent>();

    /// <summary>
    /// Needs the transform, whereas a missing brick just makes the other two properties null.
    /// </summary>
    public Vector3 PegPosition => pegTransform!.Position;

    public IOfferableActivity? PegActivity => brick?.Get<IOfferableActivity>();
}
