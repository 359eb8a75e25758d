/*
 * Turns three nested kinds of pivot per element and keeps billboards facing the camera. On start
 * each element gets its endless turns and its rocking once; from then on the tweens run by
 * themselves, and changed speeds are not read again. Only the billboards are worked on each frame.
 */
using System.Numerics;
using R3;

namespace Bravonauts.Effects;

/// <summary>Lets stars or birds circle round a dazed head.</summary>
public sealed class DizzyParticleController : Component
{
    public List<DizzyElement> dizzyElements = [];

    /// <summary>They always show the child their front.</summary>
    public List<Transform> billboardElements = [];

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    protected override void OnStart() => dizzyElements.ForEach(Begin);

    protected override void OnLateUpdate()
    {
        foreach (Transform element in billboardElements)
        {
            element.Rotation = Rotations.Look(element.Position - mainCamera.Transform.Position);
        }
    }

    private void Begin(DizzyElement element)
    {
        // Only the roll takes a random direction; the yaw turns the same way for each element.
        int way = Rng.Value < 0.5f ? 1 : -1;
        Spin(element.yawRotator, new Vector3(0, 360, 0), element.yawSpeed);
        Spin(element.rollRotator, new Vector3(0, 0, 360 * way), element.RollSpeed);
        if (element.pitchRotator != null && element.pitchSpeed > 0)
        {
            Rock(element, element.pitchAmount);
        }
    }

    private void Spin(Transform? pivot, Vector3 turn, float speed)
    {
        if (pivot != null && speed > 0)
        {
            // Speed becomes the seconds of one full turn: 90 degrees per second gives 360 / 90 =
            // 4. The test above keeps 0 out of the division.
            pivot.RotateLocalTo(turn, 360 / speed, RotateMode.AddLocalAxes).Ease(Ease.Linear).LoopForever(TweenLoop.Incremental);
        }
    }

    /// <summary>
    /// Each swing starts the next with the sign turned, so 10 goes to -10 and back. SpeedBased
    /// makes pitchSpeed degrees per second instead of a duration.
    /// </summary>
    private void Rock(DizzyElement element, float angle) => element.pitchRotator!
        .RotateLocalTo(new Vector3(0, 0, angle), element.pitchSpeed).SpeedBased().Ease(Ease.InOutSine)
        .ToObservable(emitOnKill: true)
        .Subscribe(_ => Rock(element, -angle)).AddTo(this);

    [Authored]
    public sealed class DizzyElement
    {
        /// <summary>Round the head.</summary>
        public Transform? yawRotator;

        /// <summary>Up and down.</summary>
        public Transform? pitchRotator;

        /// <summary>About itself.</summary>
        public Transform? rollRotator;
        public float pitchAmount = 10;

        /// <summary>Degrees per second, as all of these.</summary>
        public float yawSpeed;
        public float pitchSpeed;
        public float minRollSpeed;
        public float maxRollSpeed;

        /// <summary>
        /// Drawn anew at each reading, so it is read once per element.
        /// </summary>
        public float RollSpeed => Rng.Range(minRollSpeed, maxRollSpeed);
    }
}
