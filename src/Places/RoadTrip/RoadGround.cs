using Bravonauts.Navigation;

namespace Bravonauts.Places.RoadTrip;

/// <summary>The ground that stays while the picture of it goes by: where one can ride and walk, and what a finger can do there.</summary>
internal static class RoadGround
{
    /// <summary>Far beyond both sides of the picture: from there they come, and there they go.</summary>
    private const float Reach = 130;

    /// <summary>The stops lie between the road and this.</summary>
    private const float StopBack = 14.6f;

    /// <summary>Before the mountains: what a touch strikes there is seen.</summary>
    public const float Back = 25;
    private const float Front = -6;

    /// <summary>How far before the camera somebody hangs from a finger.</summary>
    public const float DragDistance = 11.6f;

    /// <summary>How deep somebody hangs from a finger at a stop.</summary>
    public static readonly float DragPlane = RoadViews.Stop.Z + DragDistance;

    public static void AddTo(Scene scene, SceneObject services)
    {
        SceneObject ground = scene.Create("Ground");
        ground.Add<BoxCollider>(box => (box.Center, box.Size) = (new Vector3(0, -1, (Front + Back) / 2), new Vector3(Reach, 2, Back - Front)));
        AddPaths(scene);
        PlaySetHandling.AddTo(services, front: (new Vector3(0, -0.5f, RoadPieces.RoadBack + 0.9f), new Vector3(16, 1, 1)));
        PlaySetHandling.AddWalks(services, ground);
        Adapt(services.Get<NewDragActivity>()!, ground);
        services.Get<IdleActivity>()!.blockFaceCameraTraits.Add(Traits.Vehicle);
        services.Get<IdleActivity>()!.persistentBehavioursHelper = RoadAbilities.GoesOn();
        services.Get<FallActivity>()!.persistentBehavioursHelper = RoadAbilities.GoesOn();
        services.Get<DraggedActorPeggingOfferer>()!.holdableActorCannotHaveTraits.Add(Traits.Vehicle);
    }

    private static void AddPaths(Scene scene)
    {
        const float strip = 1;
        SceneObject paths = PlaySetPaths.AddTo(scene, isWide: true);
        Close(paths, -Reach, Reach, -20, RoadPieces.RoadFront + 0.3f);
        Close(paths, -Reach, Reach, StopBack, 40);

        // At a stop nobody leaves the picture, or walks into the trees of the next piece. At the left motorbikes park up to there.
        for (float z = RoadPieces.RoadBack + 0.4f; z < StopBack; z += strip)
        {
            float half = (z - RoadViews.Stop.Z) * MathF.Tan(float.DegreesToRadians(RoadViews.FieldOfView / 2)) * 16 / 9 - 0.7f;
            Close(paths, -Reach, -half, z, z + strip);
            Close(paths, MathF.Min(half, RoadPieces.Width / 2), Reach, z, z + strip);
        }
    }

    /// <summary>Whoever stands a little above it counts, whoever is lifted doesn't.</summary>
    public static bool Carries(IActor actor, int groundLayers)
    {
        const float highestStand = 0.3f;
        var down = new Ray(actor.Place("default") + new Vector3(0, 0.01f, 0), -Vector3.UnitY);
        return Stage.Current.Get<PhysicsWorld>().Raycast(down, out _, highestStand, groundLayers);
    }

    private static void Close(SceneObject paths, float left, float right, float front, float back) =>
        paths.Close(new Vector3((left + right) / 2, 0, (front + back) / 2), new Vector3(right - left, 2, back - front));

    /// <summary>A finger lifts people, and pushes vehicles over the road.</summary>
    private static void Adapt(NewDragActivity drag, SceneObject ground)
    {
        drag.traitsToDragGroundOnly.Add(Traits.Vehicle);
        drag.groundOnlyFloorColliders.Add(ground.Get<Collider>()!);
        drag.persistentBehavioursHelper = RoadAbilities.GoesOnInHand();
        drag.activityTraits.traits.AddRange([RoadTraits.Dismount, RoadTraits.TakesVehicles]);
    }
}

/// <summary>What a finger holds hangs at the same distance from the camera wherever that is.</summary>
internal sealed class BeforeCamera : Component, IDragZPlaneProvider
{
    [Inject("main")]
    private readonly Camera mainCamera = null!;

    public float GetZPlane(Vector3 actorPos) => mainCamera.Transform.Position.Z + RoadGround.DragDistance;
}
