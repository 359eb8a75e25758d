using Bravonauts.Behaviours;
using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

/// <content>On a planet he stands along its radius, wherever he is.</content>
internal sealed partial class Voltan
{
    /// <summary>Flying he keeps so far above the ground.</summary>
    private const float LowestFlight = 1;
    private const float TurnPerSecond = 540;

    private PlanetExploreActivity? currentPlanet;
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

    public void AlignWithSurfaceNormal(Vector3 surfaceNormal) => Transform.Rotation = Rotations.FromTo(Vector3.UnitY, surfaceNormal) * heading;

    public override void TurnTo(Vector3 target, Action? callback = null)
    {
        steeringDirection = (target - Transform.Position) with { Y = 0 };
        base.TurnTo(target, callback);
    }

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

    protected override void OnLateUpdate()
    {
        base.OnLateUpdate();
        if (currentPlanet is not { } planet || NavMeshAgent is not { IsOn: true } agent)
        {
            return;
        }

        Vector3 way = (agent.NextCorner - Transform.Position) with { Y = 0 };
        if (CurrentWalkSpeed > 0.1f && way.LengthSquared() > 0.01f)
        {
            steeringDirection = way;
        }

        heading = Rotations.TurnToward(heading, Rotations.Look(steeringDirection), TurnPerSecond * Time.Delta);
        AlignWithSurfaceNormal(planet.UpAt(Transform.Position));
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

        return goal with { Y = MathF.Max(goal.Y, center.Y + planet.PlanetRadius - 2) };
    }
}
