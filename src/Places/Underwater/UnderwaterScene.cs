using Bravonauts.Cameras;
using Bravonauts.DeveloperTools;

namespace Bravonauts.Places.Underwater;

/// <summary>A warm sea full of things to poke. Voltan swims wherever a finger leads, and now and then somebody needs him.</summary>
public static class UnderwaterScene
{
    /// <summary>From the plane in which everybody swims.</summary>
    public const float Distance = 15;

    /// <summary>Whoever is carried stays as deep as all who swim.</summary>
    public const float SwimmingDepth = 0;

    /// <summary>So low that the sand lies at the lower edge of the picture.</summary>
    public const float LowestEye = 4.4f;

    /// <summary>There the surface is in the middle of the picture's upper half.</summary>
    public const float HighestEye = SeaSurface.Height - 1.7f;

    /// <summary>From the middle of the picture to its side, in a window of the usual shape.</summary>
    private const float HalfPicture = 7.6f;

    private static readonly Vector3 Start = new(-1.6f, 2.7f, 0);

    /// <summary>Who looks from farther away sees more: there the same sand, sky and ends of the reef are at the picture's edges.</summary>
    public static Vector3 KeepInSea(Vector3 eye)
    {
        float size = -eye.Z / Distance;
        float side = MathF.Max(0, SeaLook.HalfWidth + HalfPicture * (1 - size));
        float lowest = LowestEye * size;
        return new Vector3(Math.Clamp(eye.X, -side, side),
            Math.Clamp(eye.Y, lowest, MathF.Max(lowest, SeaSurface.Height + (HighestEye - SeaSurface.Height) * size)), eye.Z);
    }

    public static void Build(Scene scene)
    {
        SceneObject services = PlaySetServices.AddTo(scene, SwimmingDepth);
        SeaMoves.Teach(services);
        SeaLook.AddTo(scene);
        MonoActor voltan = scene.AddFigure(Heroes.Voltan, Start.X, Start.Z);
        voltan.Transform.Position = Start;
        SeaMoves.Equip(voltan);
        FollowFlyingActorCameraTarget view = AddCamera(scene, voltan);
        SeaWater.AddTo(scene);
        services.Add<BumpsIntoToys>();
        services.Add<NewDragActivity>(drag =>
        {
            drag.zPlane = SwimmingDepth;
            drag.simpleBehaviourDescriptors.AddRange(Flyers.WhileDragged);
        });
        services.Add<TouchSounds>();
        SeaMoves.AddGreetings(services);
        SeaMoves.AddStunts(scene);

        Shoal.AddTo(scene);
        SeaToys.AddTo(scene);
        OpenWater.AddTo(scene);
        BlasterKit.AddTo(scene, voltan);
        SeaSurface.AddTo(scene, voltan);
        ChestKit.AddTo(scene, new Standing(new Vector3(3.1f, 0, 1.7f), Turn: -14, Size: 1));
        ChestKit.AddTo(scene, new Standing(new Vector3(-14.5f, 0, 2), Turn: 12, Size: 1.1f));
        ChestKit.AddTo(scene, new Standing(new Vector3(13.6f, 0, 1.2f), Turn: -8, Size: 0.9f));

        // Whoever dares into the dark finds a treasure.
        ChestKit.AddTo(scene, new Standing(new Vector3(-24.3f, 0, 1.2f), Turn: 10, Size: 1.1f));
        ChestKit.AddTo(scene, new Standing(new Vector3(24.3f, 0, 1.2f), Turn: -10, Size: 1.1f));
        ArrivalKit.AddTo(scene, voltan, view);
        Caves caves = CaveKit.AddCaves(scene, voltan);
        MissionKit.AddTo(scene, SubmarineKit.AddTo(scene, voltan, caves), WhaleKit.AddTo(scene, voltan, caves), CaveKit.AddTo(scene, voltan, caves));
        scene.PlayMusic("play_underwater_music");
        scene.Create("Developers' options").Add<SrSceneOptions>(it => it.sceneOptions = new VuwSrOptionsSo { Name = "Sea" });
    }

    private static FollowFlyingActorCameraTarget AddCamera(Scene scene, MonoActor voltan)
    {
        FollowFlyingActorCameraTarget view = scene.Create("View").Add<FollowFlyingActorCameraTarget>(it =>
        {
            it.actor = voltan;
            it.camZPos = -Distance;
            it.zoomWeight = 0;
            it.lookAheadWeight = 0;
        });
        SceneObject rig = PlaySetCamera.AddTo(scene, new Vector3(Start.X, LowestEye, -Distance), pitch: 0, view);
        CameraTargetPriorityDirector director = rig.Get<CameraTargetPriorityDirector>()!;
        director.useOptionalPosClamp = true;
        (director.optionalMinYPos, director.optionalMaxYPos) = (LowestEye, HighestEye);
        (director.optionalMinXPos, director.optionalMaxXPos) = (-SeaLook.HalfWidth, SeaLook.HalfWidth);
        KeepsWidth.Of(rig.GetInChildren<Camera>()!);
        return view;
    }
}
