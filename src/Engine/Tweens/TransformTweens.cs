/*
 * Builds the tweens of a Transform. Plain moves and sizes hand a getter and a setter to the
 * general Tween, while paths, jumps, turns and swings have classes of their own. Punches and
 * shakes differ in their wave alone: they meet in SwingPosition, SwingScale or TurnSwing.
 * WorldScaleAtRest takes such swings of scale out again, and the methods that kill, complete,
 * pause or resume pass the Transform on to Tweens as the key.
 */
using System.Numerics;

namespace Engine;

/// <summary>Moves, turns and sizes of an object over time. "Local" means relative to its parent.</summary>
public static class TransformTweens
{
    /// <summary>
    /// Serves as a key as well as a getter: VectorSwing.Swings compares delegates, and another
    /// lambda with the same body wouldn't be equal. SwingScale and WorldScaleAtRest must both use
    /// this field, or a swing of scale would not be recognised.
    /// </summary>
    private static readonly Func<Transform, Vector3> Scale = static t => t.LocalScale;

    extension(Transform transform)
    {
        /// <summary>The <see cref="Transform.WorldScale"/> that it has when it, and all that carries it, no longer springs or shakes.</summary>
        public Vector3 WorldScaleAtRest
        {
            get
            {
                // What remains is the scale without the swing's present offset: shown at 1.2 while
                // a punch holds it 0.2 away, it counts as 1.
                Vector3 own = transform.LocalScale - transform.SceneObject.Stage.Get<Tweener>().SwingOf(transform, Scale);
                // Climbs to the root, taking the swing out at each level, and multiplies axis by
                // axis: 2 below a parent at rest of 3 gives 6.
                return transform.Parent == null ? own : own * transform.Parent.WorldScaleAtRest;
            }
        }

        // Writes all three axes at each step, so a tween of a single axis can't run beside it
        // undisturbed.
        public Tween<Vector3> MoveTo(Vector3 point, float seconds) =>
            transform.Tween(static t => t.Position, static (t, value) => t.Position = value, point, seconds);

        public Tween<Vector3> MoveLocalTo(Vector3 point, float seconds) =>
            transform.Tween(static t => t.LocalPosition, static (t, value) => t.LocalPosition = value, point, seconds);

        /// <summary>Changes x alone: others may move y and z meanwhile.</summary>
        public Tween<float> MoveXTo(float x, float seconds) =>
            transform.Tween(static t => t.Position.X, static (t, value) => t.Position = t.Position with { X = value }, x, seconds);

        public Tween<float> MoveYTo(float y, float seconds) =>
            transform.Tween(static t => t.Position.Y, static (t, value) => t.Position = t.Position with { Y = value }, y, seconds);

        public Tween<float> MoveZTo(float z, float seconds) =>
            transform.Tween(static t => t.Position.Z, static (t, value) => t.Position = t.Position with { Z = value }, z, seconds);

        // The axis is the parent's, not the world's: under a turned parent this moves the object
        // along the parent's x.
        public Tween<float> MoveLocalXTo(float x, float seconds) =>
            transform.Tween(static t => t.LocalPosition.X, static (t, value) => t.LocalPosition = t.LocalPosition with { X = value }, x, seconds);

        public Tween<float> MoveLocalYTo(float y, float seconds) =>
            transform.Tween(static t => t.LocalPosition.Y, static (t, value) => t.LocalPosition = t.LocalPosition with { Y = value }, y, seconds);

        public Tween<float> MoveLocalZTo(float z, float seconds) =>
            transform.Tween(static t => t.LocalPosition.Z, static (t, value) => t.LocalPosition = t.LocalPosition with { Z = value }, z, seconds);

        public Tween<Vector3> ScaleTo(Vector3 scale, float seconds) =>
            transform.Tween(static t => t.LocalScale, static (t, value) => t.LocalScale = value, scale, seconds);

        // One number for all axes, so an object of uneven scale ends up even: (1, 2, 1) scaled to
        // 2 becomes (2, 2, 2).
        public Tween<Vector3> ScaleTo(float scale, float seconds) => transform.ScaleTo(new Vector3(scale), seconds);

        // The setter reads the scale afresh at each write and replaces x alone, so tweens of y and
        // z can run at the same time.
        public Tween<float> ScaleXTo(float x, float seconds) =>
            transform.Tween(static t => t.LocalScale.X, static (t, value) => t.LocalScale = t.LocalScale with { X = value }, x, seconds);

        public Tween<float> ScaleYTo(float y, float seconds) =>
            transform.Tween(static t => t.LocalScale.Y, static (t, value) => t.LocalScale = t.LocalScale with { Y = value }, y, seconds);

        public Tween<float> ScaleZTo(float z, float seconds) =>
            transform.Tween(static t => t.LocalScale.Z, static (t, value) => t.LocalScale = t.LocalScale with { Z = value }, z, seconds);

        /// <summary>From where the object then is through the given points, at an even speed but for the ease.</summary>
        public PathTween MoveAlong(ReadOnlySpan<Vector3> points, float seconds, PathType type = PathType.Linear) =>
            new(transform, isLocal: false, points, type, seconds);

        // The points are in the parent's space, and PathTween then reads and writes the local
        // position, and the local rotation if it faces along the path. The object thus follows its
        // parent while it runs.
        public PathTween MoveLocalAlong(ReadOnlySpan<Vector3> points, float seconds, PathType type = PathType.Linear) =>
            new(transform, isLocal: true, points, type, seconds);

        /// <summary>One hop to a point, or on the spot. A height below zero dips.</summary>
        public Tween JumpTo(Vector3 point, float height, float seconds) => new JumpTween(transform, point, height, seconds);

        // The mode decides which kind of turn TurnTween.By makes; angles can tell a long way round
        // from a short one.
        public Tween RotateTo(Vector3 eulerAngles, float seconds, RotateMode mode = RotateMode.Shortest) =>
            TurnTween.By(mode, transform, isLocal: false, eulerAngles, seconds);

        public Tween RotateLocalTo(Vector3 eulerAngles, float seconds, RotateMode mode = RotateMode.Shortest) =>
            TurnTween.By(mode, transform, isLocal: true, eulerAngles, seconds);

        // A quaternion holds an orientation and no number of full turns, so there is no mode to
        // choose here.
        public Tween RotateTo(Quaternion rotation, float seconds) => new ShortestTurn(transform, isLocal: false, rotation, seconds);

        public Tween RotateLocalTo(Quaternion rotation, float seconds) => new ShortestTurn(transform, isLocal: true, rotation, seconds);

        /// <summary>Turns until the object looks at the point, as seen from where it is when the turn begins.</summary>
        public Tween RotateToLookAt(Vector3 point, float seconds, Vector3? up = null) => new LookTurn(transform, point, up ?? Vector3.UnitY, seconds);

        /// <inheritdoc cref="Tweens.Punch"/>
        public SwingTween PunchPosition(Vector3 punch, float seconds, int vibrato = 10, float elasticity = 1) =>
            transform.SwingPosition(new PunchWave(punch, seconds, vibrato, elasticity), seconds);

        /// <summary>As <see cref="PunchPosition"/>, in degrees about the object's own axes.</summary>
        public SwingTween PunchRotation(Vector3 punch, float seconds, int vibrato = 10, float elasticity = 1) =>
            new TurnSwing(transform, new PunchWave(punch, seconds, vibrato, elasticity), seconds);

        // Swings the local scale through SwingScale, so WorldScaleAtRest can leave it out. A
        // second punch or shake of the scale first completes the one under way, unless both are
        // blended; otherwise it would take a swung value for the rest.
        public SwingTween PunchScale(Vector3 punch, float seconds, int vibrato = 10, float elasticity = 1) =>
            transform.SwingScale(new PunchWave(punch, seconds, vibrato, elasticity), seconds);

        /// <inheritdoc cref="Tweens.Shake"/>
        public SwingTween ShakePosition(Vector3 strength, float seconds, int vibrato = 10, float randomness = 90,
            bool fadeOut = true, bool snapping = false) =>
            transform.SwingPosition(new ShakeWave(strength, seconds, vibrato, randomness, fadeOut, snapping), seconds);

        /// <summary>As <see cref="ShakePosition"/>, in degrees about the object's own axes.</summary>
        public SwingTween ShakeRotation(Vector3 strength, float seconds, int vibrato = 10, float randomness = 90, bool fadeOut = true) =>
            new TurnSwing(transform, new ShakeWave(strength, seconds, vibrato, randomness, fadeOut, snapping: false), seconds);

        // Shares the value with PunchScale, so the two give way to each other. Snapping is offered
        // for positions only and stays off here.
        public SwingTween ShakeScale(Vector3 strength, float seconds, int vibrato = 10, float randomness = 90, bool fadeOut = true) =>
            transform.SwingScale(new ShakeWave(strength, seconds, vibrato, randomness, fadeOut, snapping: false), seconds);

        /// <inheritdoc cref="Tweens.Kill"/>
        public void KillTweens() => Tweens.Kill(transform);

        /// <inheritdoc cref="Tweens.Complete"/>
        public void CompleteTweens(bool callbacks = true) => Tweens.Complete(transform, callbacks);

        public void PauseTweens() => Tweens.Pause(transform);

        public void ResumeTweens() => Tweens.Resume(transform);

        // Punches and shakes of the position both come through here and so get an equal getter, by
        // which VectorSwing knows that they swing the same value. A lambda of its own in each
        // caller would let them run over each other. The swing is local, so a moving parent
        // doesn't disturb it.
        private SwingTween SwingPosition(Wave wave, float seconds) =>
            new VectorSwing<Transform>(transform, static t => t.LocalPosition, static (t, value) => t.LocalPosition = value, wave, seconds);

        // The getter has to be the shared field, not a new lambda, for the lookup in
        // WorldScaleAtRest to match.
        private SwingTween SwingScale(Wave wave, float seconds) =>
            new VectorSwing<Transform>(transform, Scale, static (t, value) => t.LocalScale = value, wave, seconds);
    }
}
