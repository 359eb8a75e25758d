using System.Numerics;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Casting;

/// <summary>A peg in the scene. What comes near it and moves toward it snaps on.</summary>
public sealed class MonoSnapPeg : Component, ISnapPeg
{
    /// <summary>As a share of the screen's height, from the middle to a side, and a little beside.</summary>
    private const float HalfABody = 0.08f;

    /// <summary>How near counts, as a share of the screen's height.</summary>
    public float normalizedSnapDistance = 0.085f;

    /// <summary>Further points from which the distance is measured.</summary>
    public List<Transform> snapMagnets = [];

    /// <summary>
    /// For a peg that takes only what is let go there (<see cref="Snapping.WhenLetGo"/>): that may be anywhere before these parts, or right beside.
    /// </summary>
    public List<Renderer> furniture = [];
    public Transform? overrideApproachPos;
    public PegType? pegType = PegTypes.Seat;

    /// <summary>The anchor by which it takes whatever has it. All else hangs on the anchor that was asked for.</summary>
    public string? grip;

    /// <summary>Whatever sits on the peg carries it.</summary>
    public Trait? peggedTrait;
    public bool allowsActors = true;
    public bool allowsProps = true;
    public Transform? unpegLocationForActors;

    private readonly ObservableValue<IActor?> peggedActors = new();
    private readonly ObservableValue<IProp?> peggedProps = new();

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject(Optional = true)]
    private readonly ICastingService? castingService;

    private readonly SerialDisposable sitterGone = new();
    private bool canSnapOverride = true;

    public event Action<IActor>? OnActorPegged;

    public event Action<IActor>? OnActorUnpegged;

    public ReadOnlyObservableValue<IActor?> PeggedActors => peggedActors;

    public ReadOnlyObservableValue<IProp?> PeggedProps => peggedProps;

    public Observable<Unit> OnDestroyed => SceneObject.WhenDestroyed;

    public Vector3 UnpegLocationForActors => (unpegLocationForActors.OrNull() ?? Transform).Position;

    public PegType? GetPegType => pegType;

    public bool AllowsActors() => allowsActors;

    public bool AllowsProps() => allowsProps;

    public Vector3 ApproachPosition() => (overrideApproachPos.OrNull() ?? Transform).Position;

    public void SetCanSnapOverride(bool canSnap) => canSnapOverride = canSnap;

    public bool CanSnap(Vector3 pos, Vector3 movementDirection)
    {
        if (!canSnapOverride)
        {
            return false;
        }

        if (IsNearAndComing(Transform, pos, movementDirection))
        {
            return true;
        }

        foreach (Transform magnet in snapMagnets)
        {
            if (IsNearAndComing(magnet, pos, movementDirection))
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>Whether it would take anything now.</summary>
    public bool IsOpen => canSnapOverride && this.IsEmpty();

    /// <summary>Whether the child lets somebody go right before it.</summary>
    public bool IsCoveredBy(HeldBody body) => canSnapOverride
        && (Misses(body) <= 0 || furniture.Exists(part => body.IsOver(part.Bounds, mainCamera)));

    /// <summary>
    /// In pixels. All before its furniture is meant for it, and whoever covers the place; of several such places the nearest decides, and that
    /// at whose furniture the finger points.
    /// </summary>
    public float MissedBy(HeldBody body)
    {
        const float decides = 0.01f;
        float least = MathF.Max(0, Misses(body));
        float fromFinger = furniture.Count == 0 ? 0 : float.PositiveInfinity;
        foreach (Renderer part in furniture)
        {
            Rect seen = ScreenPlaces.Of(part.Bounds, mainCamera);
            least = MathF.Min(least, body.DistanceTo(seen));
            fromFinger = MathF.Min(fromFinger, body.DistanceFromFinger(seen));
        }

        return least + (fromFinger + body.Misses(Transform.Position, mainCamera)) * decides;
    }

    public bool CanUnsnap(Vector3 pos, Vector3 movementDirection)
    {
        if (!IsFarAndLeaving(Transform, pos, movementDirection))
        {
            return false;
        }

        foreach (Transform magnet in snapMagnets)
        {
            if (!IsFarAndLeaving(magnet, pos, movementDirection))
            {
                return false;
            }
        }

        return true;
    }

    public bool PegActor(IActor actor, string anchor, bool matchRotation)
    {
        if (!this.IsEmpty() || actor.GetActorComponent<IAnchoringComponent>() is not { } anchoring)
        {
            return false;
        }

        actor.SwitchWalkingOff();
        anchoring.PegRelativeTo(Transform, this, Vector3.Zero, matchRotation, GripOf(anchoring) ?? anchor);

        // A seat whose sitter has gone is free again.
        sitterGone.Disposable = actor.OnDestroyed.Subscribe(peggedActors, static (_, pegged) => pegged.Value = null);
        peggedActors.Value = actor;
        audioService.TriggerCustomEvent("ActorClick", Transform);
        actor.Set(peggedTrait, true);

        OnActorPegged?.Invoke(actor);
        return true;
    }

    public bool PegProp(IProp prop, string anchor, bool matchRotation)
    {
        if (!this.IsEmpty() || prop.GetPropComponent<IAnchoringComponent>() is not { } anchoring)
        {
            return false;
        }

        anchoring.PegRelativeTo(Transform, this, Vector3.Zero, matchRotation, GripOf(anchoring) ?? anchor);
        prop.Set(peggedTrait, true);

        peggedProps.Value = prop;
        return true;
    }

    public void UnpegActor()
    {
        if (peggedActors.Value is not { } actor)
        {
            return;
        }

        // A hand may have taken it from here before this peg is told.
        if (actor.GetActorComponent<IAnchoringComponent>() is { } anchoring
            && (anchoring.parentSnapPeg == null || anchoring.parentSnapPeg == (ISnapPeg)this))
        {
            anchoring.Unpeg();
        }

        sitterGone.Disposable = null;
        peggedActors.Value = null;
        actor.Set(peggedTrait, false);
        if (!actor.Exists())
        {
            // Who vanishes from its seat doesn't get up.
            return;
        }

        audioService.TriggerCustomEvent("ActorUnClick", Transform);
        OnActorUnpegged?.Invoke(actor);
    }

    public void UnpegProp()
    {
        if (peggedProps.Value is not { } prop)
        {
            return;
        }

        prop.GetPropComponent<IAnchoringComponent>()?.Unpeg();
        peggedProps.Value = null;
        prop.Set(peggedTrait, false);
    }

    /// <summary>A seat that ends lets go of its sitter first, and whoever had put him there gives him back. What a hand holds ends with it.</summary>
    protected override void OnDisable()
    {
        if (IsDestroyed && pegType != PegTypes.Hand && !SceneObject.Scene!.IsEnding && peggedActors.Value is MonoActor sitter)
        {
            sitter.Transform.SetParent(null);
            UnpegActor();
            castingService?.Free(sitter, castingService.GetActorOwnerStream(sitter).Value);
        }
    }

    /// <summary>In pixels. The body covers the place, or the finger points at it.</summary>
    private float Misses(HeldBody body)
    {
        Vector2 seen = mainCamera.WorldToScreen(Transform.Position).XY();
        return MathF.Min(body.DistanceTo(seen) - MathF.Min(HalfABody, normalizedSnapDistance) * Screen.Height,
            body.DistanceFromFinger(seen) - HeldBody.Beside * Screen.Height);
    }

    private bool IsNearAndComing(Transform place, Vector3 pos, Vector3 movementDirection)
    {
        (float distance, float angle) = SeenFrom(place, pos, movementDirection);
        return distance <= normalizedSnapDistance * Screen.Height && angle > 90;
    }

    private bool IsFarAndLeaving(Transform place, Vector3 pos, Vector3 movementDirection)
    {
        (float distance, float angle) = SeenFrom(place, pos, movementDirection);
        return distance > normalizedSnapDistance * Screen.Height && angle < 90;
    }

    private string? GripOf(IAnchoringComponent anchoring) => anchoring.Anchors.Contains(grip) ? grip : null;

    /// <summary>On the screen: how far the item is from the place, and the angle between its movement and the way from there to it.</summary>
    private (float Distance, float Angle) SeenFrom(Transform place, Vector3 pos, Vector3 movementDirection)
    {
        Vector2 offset = (mainCamera.WorldToScreen(pos) - mainCamera.WorldToScreen(place.Position)).XY();
        return (offset.Length(), Vectors.Angle(new Vector3(offset, 0), new Vector3(movementDirection.XY().Normalized(), 0)));
    }
}
