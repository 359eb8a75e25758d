/*
 * Places, pegs, turns and animates one object by its named anchors. AnchorOf turns a name into a
 * transform, and placing by an anchor shifts the whole object until that anchor is on the target.
 * Calls such as SetPosition act at once, while animated moves come back as streams over tweens.
 * Pegging and unpegging go through SetActorParent, which keeps the object's size from one carrier
 * to the next. Ground and position streams are cached by anchor, and StartGlide hands the object
 * to a SpiralGlide routine that calls back into this component.
 */
using System.Numerics;
using R3;

namespace Bravonauts.Casting;

/// <summary>A named point of an actor or prop, and the kinds of peg it can be attached to.</summary>
[Authored]
public sealed class PegProperties
{
    public Transform? pegTransform;
    public List<PegType> attachToPegTypes = [];
}

public sealed class AnchoringComponent : Component, IAnchoringComponent
{
    /// <summary>The name that always means the object itself, like every name that is not authored.</summary>
    public const string OwnAnchor = "default";

    private const float LookAheadOfPaths = 0.1f;

    /// <summary>The cosine of the steepest slope on which a thing stands, 45 degrees.</summary>
    private const float SteepestStand = 0.7071068f;

    public Dictionary<string, PegProperties> positions = [];

    /// <summary>How far the ground may be for the thing to stand on it.</summary>
    public float minimumGroundDistance = 0.3f;
    public int groundLayers = Layers.DefaultMask;

    /// <summary>
    /// The transform behind a name is looked up when its stream is first asked for. A later change
    /// in positions does not reach a cached stream.
    /// </summary>
    private readonly Dictionary<string, Observable<Vector3>> positionStreamCache = [];
    private readonly Dictionary<(string, float), GroundProbe> groundedStreamCache = [];
    private string[]? anchorNames;
    private Routine? glide;
    /// <summary>
    /// Set by PegRelativeTo and cleared by Unpeg. SetActorParent alone leaves it as it is, so
    /// having a parent does not mean being pegged.
    /// </summary>
    private bool isPegged;

    /// <summary>Who carries it, its size without him, and what that was on him at first.</summary>
    private (Transform? Carrier, Vector3 Own, Vector3 OnCarrier) size;
    /// <summary>
    /// Read only by Fall, at the moment somebody subscribes. Switching it off does not stop a fall
    /// that is under way.
    /// </summary>
    private bool mayFall = true;

    /// <summary>
    /// Gathered once, on first use; names added to positions afterwards do not show up here.
    /// </summary>
    public string[] Anchors => anchorNames ??= [.. positions.Keys];

    public ISnapPeg? parentSnapPeg { get; private set; }

    /// <summary>Whoever carries it may be squeezed just when it comes or goes. That must not stay with it.</summary>
    private Vector3 OwnSize => size.Carrier != null && size.Carrier == Transform.Parent
        ? size.Own * Vectors.Divide(Transform.LocalScale, size.OnCarrier)
        : Transform.LocalScale * (Transform.Parent?.WorldScaleAtRest ?? Vector3.One);

    /// <summary>
    /// True for authored names only. Other names still work elsewhere, where they mean the object
    /// itself.
    /// </summary>
    public bool ContainsKey(string name) => positions.ContainsKey(name);

    public Transform? GetActorParent() => Transform.Parent;

    /// <summary>
    /// Keeps the size in the world across the change. A thing of size 1 on a carrier of rest scale
    /// 2 gets local scale 0.5; if it grows there to 0.75, it leaves with 1 × 0.75 / 0.5 = 1.5.
    /// </summary>
    public void SetActorParent(Transform? parent)
    {
        // Has to be read before the parent changes, because it is worked out from the old carrier.
        Vector3 ownSize = OwnSize;
        Transform.SetParent(parent);
        Transform.LocalScale = Transform.Parent is { } carrier ? Vectors.Divide(ownSize, carrier.WorldScaleAtRest) : ownSize;
        size = (parent, ownSize, Transform.LocalScale);
    }

    public void SetActorRotation(Quaternion rotation) => Transform.Rotation = rotation;

    public void SetRotation(Quaternion rotation) => Transform.Rotation = rotation;

    /// <summary>Whoever is there already has nowhere to look and stays as it is.</summary>
    public void SetActorForwardDirection(Vector3 direction)
    {
        if (direction != Vector3.Zero)
        {
            Transform.Rotation = Rotations.Look(direction);
        }
    }

    public void SetActorUpDirection(Vector3 direction) => Transform.Rotation = Rotations.FromTo(Transform.Up, direction) * Transform.Rotation;

    public Vector3 GetPosition(string anchor) => AnchorOf(anchor)?.Position ?? Vector3.Zero;

    public void SetChild(Transform child, string anchor) => child.SetParent(AnchorOf(anchor) ?? Transform);

    public Vector3 GetDirectionForward(string anchor, bool localSpace = false) => Direction(anchor, Vector3.UnitZ);

    public Vector3 GetDirectionRight(string anchor, bool localSpace = false) => Direction(anchor, Vector3.UnitX);

    public Vector3 GetDirectionUp(string anchor, bool localSpace = false) => Direction(anchor, Vector3.UnitY);

    public Quaternion GetRotation(string anchor) => (AnchorOf(anchor) ?? Transform).Rotation;

    public Quaternion GetLocalRotation(string anchor) => (AnchorOf(anchor) ?? Transform).LocalRotation;

    /// <summary>
    /// For an authored name this is the component's own list, so changing it changes the anchor.
    /// Other names get a new empty list.
    /// </summary>
    public List<PegType> GetAllowedPegTypes(string anchor) => positions.TryGetValue(anchor, out PegProperties? entry) ? entry.attachToPegTypes : [];

    public Vector3 GetClosestPointOnCollider(Vector3 target) => Get<Collider>()?.ClosestPoint(target) ?? Transform.Position;

    /// <summary>
    /// Moves the object by the gap between the anchor and the target. With the object at height 3,
    /// its anchor at 1 and a target of 0, the object goes to 2.
    /// </summary>
    public void SetPosition(Vector3 position, string anchor) => Transform.Position += position - GetPosition(anchor);

    public void PegRelativeTo(Transform parent, ISnapPeg? snapPeg, Vector3 offset, bool matchRotation, string anchor)
    {
        // Turning comes before placing: a turn swings the anchor round the object's origin and
        // would carry it off the spot again.
        if (matchRotation)
        {
            SetRotationRelativeTo(parent.Rotation, anchor);
        }

        SetPosition(parent.Position + offset, anchor);
        SetActorParent(parent);
        // Holds even when snapPeg is null: a plain transform can serve as a peg too.
        isPegged = true;
        parentSnapPeg = snapPeg;
    }

    public void SetRotationRelativeTo(Quaternion rotation, string anchor) => Transform.Rotation = rotation * GetLocalRotationOfPart(anchor);

    public void PegPropTo(Transform prop, Vector3 offset, bool matchRotation, string anchor)
    {
        prop.Position = GetPosition(anchor) + offset;
        SetChild(prop, anchor);
        // Has to follow SetChild, since a local rotation counts against the new parent. The prop
        // ends up turned just like the anchor.
        prop.LocalRotation = Quaternion.Identity;
    }

    /// <summary>
    /// The anchor is the pivot and stays where it is. With the pivot at the origin and the object
    /// at x = 1, half a turn about the vertical axis puts the object at x = -1, turned by the same
    /// half.
    /// </summary>
    public void RotateAround(Vector3 axis, float angle, string anchor)
    {
        Vector3 pivot = GetPosition(anchor);
        Quaternion turn = Rotations.About(axis, angle);
        Transform.SetPositionAndRotation(pivot + Vector3.Transform(Transform.Position - pivot, turn), turn * Transform.Rotation);
    }

    /// <summary>
    /// One probe serves each pair of anchor and distance, because a probe counts its own frames at
    /// rest and all its listeners share that count.
    /// </summary>
    public Observable<(bool IsGrounded, Hit Ground)> GetGroundedStream(string anchor, float rayDistance)
    {
        if (!groundedStreamCache.TryGetValue((anchor, rayDistance), out GroundProbe? probe))
        {
            groundedStreamCache.Add((anchor, rayDistance), probe = new GroundProbe(this, anchor, AnchorOf(anchor) ?? Transform, rayDistance));
        }

        return probe.Reports;
    }

    public Observable<Vector3> GetPostionStream(string anchor)
    {
        if (!positionStreamCache.TryGetValue(anchor, out Observable<Vector3>? stream))
        {
            Transform place = AnchorOf(anchor) ?? Transform;
            // Share runs one frame loop for all listeners. The opening value comes when that loop
            // starts; who joins while it runs hears first at the next late frame.
            stream = Every.LateFrame.StartWith(Unit.Default).Select(_ => place.Position).Until(place.SceneObject.WhenDestroyed).Share();
            positionStreamCache.Add(anchor, stream);
        }

        return stream;
    }

    /// <summary>
    /// Works out the fall on subscription, from where the object is then. While falling is switched
    /// off, it answers at once and moves nothing, so a sequence waiting for the landing goes on.
    /// </summary>
    public Observable<Unit> Fall(Vector3 position, float speed, string anchor, bool linear) => Cold.Defer(() =>
    {
        if (!mayFall)
        {
            return Observable.Return(Unit.Default);
        }

        Vector3 target = position + Transform.Position - GetPosition(anchor);
        // Measured over the whole distance, though only the height is moved: 3 aside and 4 down at
        // speed 2 take 5 / 2 = 2.5 seconds. A speed of zero or less gives no duration.
        float seconds = speed > 0 ? Vector3.Distance(Transform.Position, target) / speed : 0;
        return AsStream(Transform.MoveYTo(target.Y, seconds).Ease(linear ? Ease.Linear : Ease.InCubic), emitOnKill: false);
    });

    public Observable<Unit> RotateToTarget(Quaternion rotation, float duration, Ease ease) =>
        Deferred(() => Transform.RotateTo(rotation, duration).Ease(ease));

    public Observable<Unit> RotateToTarget(Vector3 eulerAngles, float duration, Ease ease, RotateMode rotateMode) =>
        Deferred(() => Transform.RotateTo(eulerAngles, duration, rotateMode).Ease(ease));

    public Observable<Unit> RotateLocalByDegrees(Vector3 eulerDegrees, float duration, Ease ease) =>
        Deferred(() => Transform.RotateLocalTo(eulerDegrees, duration, RotateMode.Beyond360).Relative().Ease(ease));

    /// <summary>
    /// Relative and incremental: each round goes on from where the last one ended, so 90 degrees
    /// leads to 90, 180, 270 and so on.
    /// </summary>
    public Observable<Unit> RotateInfinitely(Vector3 eulerAngles, float duration, Ease ease, bool speedBased) =>
        Deferred(() => Transform.RotateTo(eulerAngles, duration, RotateMode.Beyond360).Relative().SpeedBased(speedBased).Ease(ease)
            .LoopForever(TweenLoop.Incremental));

    public Observable<Unit> RotateToTargetRelativeTo(Vector3 eulerAngles, float duration, Ease ease, RotateMode rotateMode, string anchor) =>
        Deferred(() => Transform.RotateTo(GetLocalRotationOfPart(anchor) * Rotations.FromEuler(eulerAngles), duration).Ease(ease));

    public Observable<Unit> JumpToTarget(Vector3 position, float jumpPower, float duration, Ease ease) =>
        Deferred(() => Transform.JumpTo(position, jumpPower, duration).Ease(ease));

    public Observable<Unit> JumpToTarget(Vector3 position, float jumpPower, float duration, Curve ease) =>
        Deferred(() => Transform.JumpTo(position, jumpPower, duration).Ease(ease));

    public Observable<Unit> ShakeRotation(Vector3 strength, float duration, int vibrato, float randomness, Ease ease) =>
        Deferred(() => Transform.ShakeRotation(strength, duration, vibrato, randomness).Ease(ease));

    public Observable<Unit> ScaleActor(float duration, Vector3 targetScale, Ease ease) =>
        Deferred(() => Transform.ScaleTo(targetScale, duration).Ease(ease));

    /// <summary>
    /// Moves the anchor's own transform, not the whole object. The end is its present place until
    /// the caller sets another, and the tween is registered under the object's transform.
    /// </summary>
    public Tween<Vector3> CreateTween(float duration, string anchor)
    {
        Transform place = AnchorOf(anchor) ?? Transform;
        Tween<Vector3> tween = place.MoveTo(place.Position, duration).Target(Transform);
        tween.Pause();
        return tween;
    }

    public Observable<Unit> MoveAnchorTo(Vector3 target, float duration, Ease ease, bool speedBased, string anchor,
        PathType pathType, bool lookAhead) =>
        MoveAnchorOnPath([target], duration, ease, speedBased, anchor, pathType, lookAhead);

    /// <summary>
    /// Unlike the moves made through Deferred, the tween is built when this is called, not on
    /// subscription. The anchor's offset is therefore the one at the time of the call.
    /// </summary>
    public Observable<Unit> MoveAnchorOnPath(Vector3[] waypoints, float duration, Ease ease, bool speedBased, string anchor,
        PathType pathType, bool lookAhead) =>
        AsStream(FacingAlong(Path(waypoints, duration, speedBased, anchor, pathType), lookAhead, LookAheadOfPaths).Ease(ease), emitOnKill: false);

    public Observable<Unit> MoveAnchorOnPath(Vector3[] waypoints, float duration, Curve ease, bool speedBased, string anchor,
        PathType pathType, bool lookAhead) =>
        AsStream(FacingAlong(Path(waypoints, duration, speedBased, anchor, pathType), lookAhead, LookAheadOfPaths).Ease(ease), emitOnKill: true);

    public Observable<Unit> MoveAnchorOnPathLocal(Vector3[] waypoints, float duration, Ease ease, bool speedBased, string anchor,
        PathType pathType, bool lookAhead, float lookAheadAmount, bool stableZLookAhead)
    {
        PathTween path = Transform.MoveLocalAlong(ForAnchor(waypoints, anchor), duration, pathType).SpeedBased(speedBased);
        return AsStream(FacingAlong(path, lookAhead, lookAheadAmount).Ease(ease), emitOnKill: false);
    }

    public Observable<Unit> MoveAnchorOnPathHeadFirst(Vector3[] waypoints, float duration, Ease ease, bool speedBased, string anchor,
        PathType pathType, float lookAheadAmount) =>
        AsStream(Path(waypoints, duration, speedBased, anchor, pathType).FaceAlong(lookAheadAmount, -Vector3.UnitY, -Transform.Forward)
            .Ease(ease), emitOnKill: true);

    public void StartGlide(GlideData data)
    {
        // Two routines would both set the position in every frame, so the old one goes first. A
        // glide stopped midway does not reach its endedCallback.
        StopGlide();
        glide = this.StartRoutine(SpiralGlide.Run(this, data));
    }

    public void StopGlide()
    {
        glide?.Stop();
        glide = null;
    }

    public void PauseTweens() => Transform.PauseTweens();

    public void ResumeTweens() => Transform.ResumeTweens();

    public void Unpeg()
    {
        SetActorParent(null);
        isPegged = false;
        parentSnapPeg = null;
    }

    public bool IsPegged() => isPegged;

    public void Face(Vector3 direction) => SetActorForwardDirection(direction);

    public void LookAt(Vector3 point) => Face(point - Transform.Position);

    public void Disable() => mayFall = false;

    public void Enable() => mayFall = true;

    /// <summary>
    /// Reports the hit as far as rayDistance reaches, but standing needs more: the ground within
    /// minimumGroundDistance and not too steep. Ground 2 below with a ray of 50 gives a hit, yet
    /// not grounded.
    /// </summary>
    public (bool IsGrounded, Hit Ground) ProbeGround(string anchor, float rayDistance)
    {
        // Starts slightly above the anchor, so that one lying exactly on the surface still meets
        // it. That 0.01 counts in the hit's distance: a limit of 0.3 allows a real gap of 0.29.
        var down = new Ray(GetPosition(anchor) + new Vector3(0, 0.01f, 0), -Vector3.UnitY);
        bool isThere = Stage.Get<PhysicsWorld>().Raycast(down, out Hit hit, rayDistance, groundLayers);
        // The normal's height is the cosine of the slope: 30 degrees gives 0.87 and stands, 60
        // degrees gives 0.5 and does not.
        bool isGrounded = isThere && hit.Distance <= minimumGroundDistance && hit.Normal.Y >= SteepestStand;
        return (isGrounded, hit);
    }

    private static Observable<Unit> AsStream(Tween tween, bool emitOnKill) => tween.ToObservable(emitOnKill).AsUnitObservable();

    /// <summary>
    /// Makes a new tween for each subscription, so it starts from the state at that moment, and a
    /// stream nobody subscribes to moves nothing.
    /// </summary>
    private Observable<Unit> Deferred(Func<Tween> make) => Cold.Defer(() => AsStream(make(), emitOnKill: true));

    private static PathTween FacingAlong(PathTween path, bool lookAhead, float amount) => lookAhead ? path.FaceAlong(amount) : path;

    private PathTween Path(Vector3[] waypoints, float duration, bool speedBased, string anchor, PathType pathType) =>
        Transform.MoveAlong(ForAnchor(waypoints, anchor), duration, pathType).SpeedBased(speedBased);

    /// <summary>Shifts the way so that the anchor follows it, and not the object's own origin.</summary>
    private Vector3[] ForAnchor(Vector3[] waypoints, string anchor)
    {
        // With the anchor 1 below the object's origin, the points are raised by 1. The result is a
        // new array; the caller's waypoints stay untouched.
        Vector3 shift = Transform.Position - GetPosition(anchor);
        return Array.ConvertAll(waypoints, point => point + shift);
    }

    private Vector3 Direction(string anchor, Vector3 axis) => Vector3.Transform(axis, GetRotation(anchor));

    /// <summary>How a part is turned against the object; the object itself is not turned against itself.</summary>
    private Quaternion GetLocalRotationOfPart(string anchor) =>
        AnchorOf(anchor) is { } part && part != Transform ? part.LocalRotation : Quaternion.Identity;

    /// <summary>
    /// Null only for an authored name without a usable transform. Most callers then fall back to
    /// the object, but GetPosition gives zero.
    /// </summary>
    private Transform? AnchorOf(string name) =>
        name != OwnAnchor && positions.TryGetValue(name, out PegProperties? entry) ? entry.pegTransform.OrNull() : Transform;
}
