/*
 * Compares how far a wheel moves along its parent's forward with how far it turns about its own X
 * axis. Look renews the list of wheels on the ground, so nothing is watched before the first look.
 * Watch runs at the end of each frame and hands every wheel to its Roller, which keeps the sums
 * and returns a verdict or null. Verdicts gather in a set that Faults returns.
 */
using System.Runtime.CompilerServices;

namespace Bravonauts.Places.Tests;

/// <summary>A wheel turns as far as it comes, and forwards when it goes forwards.</summary>
internal sealed class WheelsRoll : IEye, IDisposable
{
    private readonly Scene scene;
    private readonly IDisposable watching;
    /// <summary>
    /// Kept by wheel and apart from the list, so the sums outlast each renewal of the list.
    /// </summary>
    private readonly ConditionalWeakTable<Transform, Roller> rollers = [];
    private readonly HashSet<string> faults = [];
    private Transform[] wheels = [];

    public WheelsRoll(Scene scene)
    {
        this.scene = scene;

        // In half a second a wheel may turn right round.
        watching = scene.Stage.On(FramePhase.EndOfFrame, Watch);
    }

    public IEnumerable<string> Faults => faults;

    public void Look() => wheels =
        [.. scene.FindAll<MeshRenderer>().Select(static look => look.Transform).Where(static it => it.SceneObject.Name == "Wheel" && StandsOnGround(it))];

    public void Dispose() => watching.Dispose();

    /// <summary>Other wheels turn in the air: those of windmills, for example.</summary>
    private static bool StandsOnGround(Transform wheel) =>
        wheel.Parent != null && wheel.SceneObject.Get<MeshRenderer>()!.mesh is { } mesh && MathF.Abs(mesh.Bounds.Size.Y / 2 - wheel.LocalPosition.Y) < 0.1f;

    private void Watch()
    {
        foreach (Transform wheel in wheels)
        {
            // The list may be older than this frame, and a wheel in it destroyed meanwhile.
            if (wheel.Exists() && rollers.GetOrCreateValue(wheel).Look(wheel) is { } fault)
            {
                faults.Add($"A wheel of {wheel.Parent!.SceneObject.Name} {fault}");
            }
        }
    }

    private sealed class Roller
    {
        /// <summary>
        /// In degrees per frame. What moves or turns less than this counts as still.
        /// </summary>
        private const float Still = 0.2f;

        private (Vector3 Place, Quaternion Turn)? last;
        /// <summary>
        /// These four sums are in degrees and are not set back while the Roller lives.
        /// </summary>
        private float rolled;
        private float slid;
        private float rolledBack;
        private float spun;

        public string? Look(Transform wheel)
        {
            (Vector3 place, Quaternion turn) = (wheel.Position, wheel.LocalRotation);
            // The first frame has nothing to compare with. A leap of half a unit or more in one
            // frame is no rolling and is left out.
            if (last is { } before && Vector3.Distance(place, before.Place) < 0.5f)
            {
                // Way divided by radius is the angle a rolling wheel should turn. The height of
                // its middle serves as radius, as StandsOnGround has compared the two: 0.1
                // forwards at a height of 0.5 makes 0.2 radians, about 11.5 degrees.
                float way = float.RadiansToDegrees(Vector3.Dot(place - before.Place, wheel.Parent!.Forward) / wheel.LocalPosition.Y);
                Quaternion change = Quaternion.Inverse(before.Turn) * turn;
                // Twice the arctangent of X and W is the turn about X, which may come out the long
                // way round; DeltaAngle takes the short one, so 350 becomes -10.
                float turned = Rotations.DeltaAngle(0, float.RadiansToDegrees(2 * MathF.Atan2(change.X, change.W)));
                if (MathF.Abs(way) < Still)
                {
                    spun += MathF.Abs(turned);
                }
                else if (MathF.Abs(turned) < Still)
                {
                    slid += MathF.Abs(way);
                }
                else if (turned * way > 0)
                {
                    rolled += MathF.Abs(way);
                }
                else
                {
                    rolledBack += MathF.Abs(way);
                }
            }

            last = (place, turn);
            // What was rolled rightly makes up for as much of the rest. After 100 good degrees it
            // takes more than 190 backwards, 460 slid or 1100 spun to make a fault.
            return rolledBack > 90 + rolled ? "rolls the wrong way" : slid > 360 + rolled ? "doesn't roll" : spun > 1000 + rolled ? "spins on the spot" : null;
        }
    }
}
