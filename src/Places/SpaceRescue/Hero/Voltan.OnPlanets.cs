/*
 * Keeps Voltan upright on a round planet and his flight goals out of it. His heading is held as if
 * the ground were level, and AlignWithSurfaceNormal tilts it onto the slope, so steering can work
 * in the flat XZ plane. RememberPlanet, called when his activity changes, sets the planet that the
 * rest depends on. Navigation turns him in OnLateUpdate, a drag on the ground snaps him to the
 * radius, and TurnPlanet moves the planet instead of him.
 */
using System.Collections;
using Bravonauts.Behaviours;
using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

/// <content>On a planet he stands along its radius, wherever he is.</content>
internal sealed partial class Voltan
{
    /// <summary>Flying he keeps so far above the ground.</summary>
    private const float LowestFlight = 1;
    /// <summary>
    /// In degrees: half a turn takes a third of a second.
    /// </summary>
    private const float TurnPerSecond = 540;

    /// <summary>Along the ground, nearer than this he is there.</summary>
    private const float AtHisFeet = 0.5f;

    /// <summary>
    /// Null unless his activity is a planet's; then OnLateUpdate doesn't turn him and a drag
    /// doesn't snap him to the ground.
    /// </summary>
    private PlanetExploreActivity? currentPlanet;
    /// <summary>
    /// Outlasts the visit, so StayAbovePlanet still works once he has gone back to free flight.
    /// </summary>
    private PlanetExploreActivity? lastPlanet;

    /// <summary>Which way he is to look, as if the ground were level.</summary>
    private Vector3 steeringDirection = -Vector3.UnitZ;
    private Quaternion heading = FreeFlight.ToViewer;

    /// <summary>At once.</summary>
    public void SetSteeringDirection(Vector3 newSteeringDir)
    {
        steeringDirection = newSteeringDir with { Y = 0 };
        heading = Rotations.Look(steeringDirection);
    }

    /// <summary>
    /// The heading applies first, the tilt after it. Swapped, the heading would swing the tilted
    /// body about the world's Y axis, and his up would leave the normal.
    /// </summary>
    public void AlignWithSurfaceNormal(Vector3 surfaceNormal) => Transform.Rotation = Rotations.FromTo(Vector3.UnitY, surfaceNormal) * heading;

    /// <summary>He walks on the spot, and the planet turns under him until the point is at his feet.</summary>
    public void WalkToPosOnPlanetSurface(Transform planetCenter, Vector3 surfWorldPos, Action? callback = null) =>
        StartRoutine(TurnPlanet(planetCenter, surfWorldPos, callback));

    public override void HandleOnDragUpdate(Vector3 position, Quaternion rotation, PointerData data)
    {
        base.HandleOnDragUpdate(position, rotation, data);
        if (!IsInAir && currentPlanet is { } planet)
        {
            SetSteeringDirection(Transform.Forward);
            Vector3 up = planet.UpAt(Transform.Position);
            Transform.Position = planet.PlanetCenter.Position + up * planet.PlanetRadius;
            AlignWithSurfaceNormal(up);
        }
    }

    public override void HandleOnDragEnd(PointerData data)
    {
        // On a planet the base is passed over, so the drag's state is cleared here, before
        // VoltanDragEnd hears of it.
        if (CurrentActivity is not PlanetExploreActivity planet)
        {
            base.HandleOnDragEnd(data);
            return;
        }

        IsDragged = false;
        CurrentWalkSpeed = 0;
        Animator.SetBool("isHanging", false);
        if (IsInAir)
        {
            ActivateFlightMode();
        }

        planet.VoltanDragEnd();
    }

    protected override void Face(Quaternion rotation)
    {
        base.Face(rotation);
        // Without this the next OnLateUpdate would turn him back to the old direction.
        SetSteeringDirection(Transform.Forward);
    }

    protected override void OnLateUpdate()
    {
        base.OnLateUpdate();
        if (currentPlanet is not { } planet || NavMeshAgent is not { IsOn: true } agent)
        {
            return;
        }

        Vector3 way = (agent.NextCorner - Transform.Position) with { Y = 0 };
        // A corner within 0.1 units gives no reliable direction, so he keeps the last one.
        if (!agent.IsStopped && CurrentWalkSpeed > 0.1f && way.LengthSquared() > 0.01f)
        {
            steeringDirection = way;
        }

        heading = Rotations.TurnToward(heading, Rotations.Look(steeringDirection), TurnPerSecond * Time.Delta);
        AlignWithSurfaceNormal(planet.UpAt(Transform.Position));
    }

    private IEnumerator TurnPlanet(Transform planet, Vector3 goal, Action? callback)
    {
        Order order = BeginOrder();
        Vector3 toGoal = (goal - planet.Position) with { Z = 0 };
        Vector3 toHero = (Transform.Position - planet.Position) with { Z = 0 };
        // Arc length per degree at the goal's distance: 10 units from the centre give about 0.17,
        // so 90 degrees are some 15.7 units of walking.
        float unitsPerDegree = MathF.Tau * toGoal.Length() / 360;
        float angle = Vectors.SignedAngle(toHero, toGoal, -Vector3.UnitZ);
        float duration = MathF.Abs(angle) * unitsPerDegree / maxWalkSpeed;
        Quaternion start = planet.Rotation;
        Quaternion target = start * Rotations.About(Vector3.UnitZ, angle);
        // Stops once the arc left is no longer than AtHisFeet. With an angle of 0 the duration is
        // 0 too, 0 / 0 is NaN, the comparison fails, and the callback comes at once.
        for (float elapsed = 0; order.IsCurrent && MathF.Abs(angle) * (1 - elapsed / duration) * unitsPerDegree > AtHisFeet; elapsed += Time.Delta)
        {
            planet.Rotation = Quaternion.Slerp(start, target, elapsed / duration);
            SetSteeringDirection(angle >= 0 ? Vector3.UnitX : -Vector3.UnitX);
            Transform.Rotation = heading;
            CurrentWalkSpeed = maxWalkSpeed;
            yield return null;
        }

        CurrentWalkSpeed = 0;
        // A newer order ends the walk without its callback.
        if (order.IsCurrent)
        {
            callback?.Invoke();
        }
    }

    private void RememberPlanet(ActivityController? activity)
    {
        currentPlanet = activity as PlanetExploreActivity;
        lastPlanet = currentPlanet ?? lastPlanet;
    }

    /// <summary>Nearer to the ground he would fly into it.</summary>
    private Vector3 StayAbovePlanet(Vector3 goal)
    {
        if (lastPlanet is not { } planet || !planet.Exists() || !planet.SceneObject.ActiveInHierarchy)
        {
            lastPlanet = null;
            return goal;
        }

        // Only hidden: the planet stays remembered, but doesn't hold him off for now.
        if (!planet.IsPlanetActiveInHierarchy)
        {
            return goal;
        }

        Vector3 center = planet.PlanetCenter.Position;
        float nearest = planet.PlanetRadius + LowestFlight;
        if (Vector3.Distance(goal, center) < nearest)
        {
            goal = center + planet.UpAt(goal) * nearest;
        }

        // Also keeps him from sinking beside the planet: with radius 10 and the centre at height
        // 0, a goal at (11, 0) rises to (11, 8).
        return goal with { Y = MathF.Max(goal.Y, center.Y + planet.PlanetRadius - 2) };
    }
}
