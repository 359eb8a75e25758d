using System.Numerics;
using R3;

namespace Bravonauts.Casting;

/// <summary>
/// Places and moves an actor or a prop by its named anchors. A name it does not have means its own position.
/// Streams of moves give one value at their end and stop the move when they are unsubscribed.
/// </summary>
public interface IAnchoringComponent : IActorComponent, IPropComponent
{
    string[] Anchors { get; }

    /// <summary>The peg it hangs on, or none.</summary>
    ISnapPeg? parentSnapPeg { get; }

    Transform? GetActorParent();

    void SetActorParent(Transform? parent);

    void SetActorRotation(Quaternion rotation);

    Vector3 GetPosition(string anchor);

    void SetChild(Transform child, string anchor);

    /// <summary>Where the anchor's own axis points in the world, whatever <paramref name="localSpace"/> says.</summary>
    Vector3 GetDirectionForward(string anchor, bool localSpace = false);

    /// <inheritdoc cref="GetDirectionForward"/>
    Vector3 GetDirectionRight(string anchor, bool localSpace = false);

    /// <inheritdoc cref="GetDirectionForward"/>
    Vector3 GetDirectionUp(string anchor, bool localSpace = false);

    Quaternion GetRotation(string anchor);

    Quaternion GetLocalRotation(string anchor);

    void SetActorForwardDirection(Vector3 direction);

    void SetActorUpDirection(Vector3 direction);

    List<PegType> GetAllowedPegTypes(string anchor);

    void SetPosition(Vector3 position, string anchor);

    void PegRelativeTo(Transform parent, ISnapPeg? snapPeg, Vector3 offset, bool matchRotation, string anchor);

    void SetRotation(Quaternion rotation);

    void SetRotationRelativeTo(Quaternion rotation, string anchor);

    void PegPropTo(Transform prop, Vector3 offset, bool matchRotation, string anchor);

    void RotateAround(Vector3 axis, float angle, string anchor);

    Observable<(bool IsGrounded, Hit Ground)> GetGroundedStream(string anchor, float rayDistance);

    /// <summary>What <see cref="GetGroundedStream"/> tells, for this moment alone.</summary>
    (bool IsGrounded, Hit Ground) ProbeGround(string anchor, float rayDistance);

    Observable<Vector3> GetPostionStream(string anchor);

    Observable<Unit> Fall(Vector3 position, float speed, string anchor, bool linear);

    Observable<Unit> RotateToTarget(Quaternion rotation, float duration, Ease ease);

    Observable<Unit> RotateToTarget(Vector3 eulerAngles, float duration, Ease ease, RotateMode rotateMode);

    Observable<Unit> RotateLocalByDegrees(Vector3 eulerDegrees, float duration, Ease ease);

    /// <summary>Ends only when it is stopped.</summary>
    Observable<Unit> RotateInfinitely(Vector3 eulerAngles, float duration, Ease ease, bool speedBased);

    Observable<Unit> RotateToTargetRelativeTo(Vector3 eulerAngles, float duration, Ease ease, RotateMode rotateMode, string anchor);

    Observable<Unit> JumpToTarget(Vector3 position, float jumpPower, float duration, Ease ease);

    Observable<Unit> JumpToTarget(Vector3 position, float jumpPower, float duration, Curve ease);

    Observable<Unit> ShakeRotation(Vector3 strength, float duration, int vibrato, float randomness, Ease ease);

    Observable<Unit> ScaleActor(float duration, Vector3 targetScale, Ease ease);

    /// <summary>A paused move of an anchor, whose end is still to be set.</summary>
    Tween<Vector3> CreateTween(float duration, string anchor);

    Observable<Unit> MoveAnchorTo(Vector3 target, float duration, Ease ease, bool speedBased, string anchor, PathType pathType, bool lookAhead);

    Observable<Unit> MoveAnchorOnPath(Vector3[] waypoints, float duration, Ease ease, bool speedBased, string anchor,
        PathType pathType, bool lookAhead);

    Observable<Unit> MoveAnchorOnPath(Vector3[] waypoints, float duration, Curve ease, bool speedBased, string anchor,
        PathType pathType, bool lookAhead);

    Observable<Unit> MoveAnchorOnPathLocal(Vector3[] waypoints, float duration, Ease ease, bool speedBased, string anchor,
        PathType pathType, bool lookAhead, float lookAheadAmount, bool stableZLookAhead);

    Observable<Unit> MoveAnchorOnPathHeadFirst(Vector3[] waypoints, float duration, Ease ease, bool speedBased, string anchor,
        PathType pathType, float lookAheadAmount);

    void StartGlide(GlideData data);

    void StopGlide();

    void PauseTweens();

    void ResumeTweens();

    void Unpeg();

    bool IsPegged();

    void Face(Vector3 direction);

    void LookAt(Vector3 point);

    void Disable();

    void Enable();
}
