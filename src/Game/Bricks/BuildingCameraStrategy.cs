using System.Numerics;
using Bravonauts.Cameras;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.BrickBuilding;

/// <summary>
/// How the older camera looks at a long building wall. It rests while the child builds, moves on when whoever was used last or a held brick
/// comes to the picture's edge, and climbs with a tower. When nobody has touched anything for a while, it comes down again.
/// </summary>
public sealed class BuildingCameraStrategy : Component, ICameraControllerStrategy
{
    /// <summary>Where the edges of the picture begin, as shares of it.</summary>
    private const float SideEdge = 0.12f;
    private const float UpperEdge = 0.22f;
    private const float LowerEdge = 0.24f;
    private const float EdgeForActors = 0.07f;
    private const float Speed = 5.5f;
    private const float SpeedToSubject = 8;
    private const float SecondsUntilDown = 5;

    [Required] public BuildYourOwnController? wall;

    /// <summary>The ends of what there is to see.</summary>
    public float left;
    public float right;

    /// <summary>So that the picture ends with the wall.</summary>
    public float highest = 8.7f;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private Vector3? place;

    /// <summary>Where along the wall it is going.</summary>
    private float? goal;
    private Vector3 lastSubject;
    private bool hasHeld;
    private float idleSeconds;

    public (Vector3 Position, Vector3 Rotation) CurrentCameraValues(CameraTarget closest, CameraTarget secondClosest, int index, Vector3 subjectPos)
    {
        CameraTarget.CameraSettings view = closest.SettingsGroups[index].CameraSettings;
        Vector3 next = place ?? view.position;
        if (wall!.HeldPlace is { } brick)
        {
            next += WayWith(brick);
            goal = null;
        }
        else
        {
            next.X = Approach(next.X, goal ?? next.X);
            next.Y = idleSeconds > SecondsUntilDown ? Approach(next.Y, view.position.Y) : next.Y;

            // Who stands still outside doesn't call it back, nor does a brick that was just let go.
            goal = subjectPos != lastSubject && !hasHeld && IsAtEdge(subjectPos) ? subjectPos.X : goal;
        }

        (lastSubject, hasHeld) = (subjectPos, wall.HeldPlace != null);
        float halfPicture = MathF.Min(mainCamera.HalfSizeAt(wall.Transform.Position.Z - next.Z).X, (right - left) / 2);
        place = new Vector3(Math.Clamp(next.X, left + halfPicture, right - halfPicture), Math.Clamp(next.Y, view.position.Y, highest), next.Z);
        return (place.Value, view.rotation);
    }

    protected override void OnUpdate() => idleSeconds = Stage.Get<Pointers>().Main.IsHeld ? 0 : idleSeconds + Time.Delta;

    private static float Approach(float from, float to) => from + Math.Clamp(to - from, -SpeedToSubject * Time.Delta, SpeedToSubject * Time.Delta);

    private static float Push(float beyond, float edge) => Math.Clamp(beyond / edge, 0, 1);

    private bool IsAtEdge(Vector3 subject) => mainCamera.WorldToViewport(subject).X is < EdgeForActors or > 1 - EdgeForActors;

    /// <summary>The farther out, the faster.</summary>
    private Vector3 WayWith(Vector3 brick)
    {
        Vector3 seen = mainCamera.WorldToViewport(brick);
        return new Vector3(
            Push(seen.X - (1 - SideEdge), SideEdge) - Push(SideEdge - seen.X, SideEdge),
            Push(seen.Y - (1 - UpperEdge), UpperEdge) - Push(LowerEdge - seen.Y, LowerEdge),
            0) * Speed * Time.Delta;
    }
}
