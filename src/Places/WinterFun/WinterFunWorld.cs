using quillory.prototyping_V2;

namespace Bravonauts.Places.WinterFun;

/// <summary>What all areas share, for those who build one: see docs/game/winter-fun.md.</summary>
internal sealed class WinterFunWorld
{
    private const float LookDown = 5;
    private const float FieldOfView = 32;

    private readonly List<CameraFocusPoint> views = [];

    public WinterFunWorld(Scene scene)
    {
        Scene = scene;
        Services = PlaySetServices.AddTo(scene);
        Services.Add<TouchSounds>();
        Services.AddSky();
        Ground = AddGround(scene);
        Paths = PlaySetPaths.AddTo(scene);
        Paths.KeepBetween(WinterFunPlan.Whole.Left + 2, WinterFunPlan.Whole.Right - 2, WinterFunPlan.Front);
        float beforeHill = WinterFunPlan.SnowFun.Left - WinterFunPlan.Whole.Left;
        Paths.Close(new Vector3(WinterFunPlan.Whole.Left + beforeHill / 2, 0, WinterFunPlan.Back + 20), new Vector3(beforeHill, 2, 40));
        Camera = AddCamera(scene);
        Floor = Ground.Add<Floor>(floor => (floor.dynamicCamera, floor.walkableLayerMask) = (Camera, 1 << Layers.Default));
        PlaySetHandling.MarkTouches(Services, [Ground]);
        (Starbrave, Voltan, Thudd) = WinterFunPeople.AddHeroes(scene, Floor);
        Floor.ActiveBrickling = Starbrave;
        CommandedEffects.AddTo(scene, Camera);
        AddTransitions(scene);
    }

    public Scene Scene { get; }

    public SceneObject Services { get; }

    /// <summary>The snow on which everybody stands.</summary>
    public SceneObject Ground { get; }

    /// <summary>Where nobody may walk: <c>Paths.Close(…)</c>.</summary>
    public SceneObject Paths { get; }

    public DynamicCamera Camera { get; }

    public Floor Floor { get; }

    public Starbrave Starbrave { get; }

    public Voltan Voltan { get; }

    public Thudd Thudd { get; }

    public List<Character> Heroes => [Starbrave, Voltan, Thudd];

    /// <summary>An area with its own picture. As long as it is to be seen, it says what the heroes do.</summary>
    /// <param name="height">What is in the middle of the picture.</param>
    /// <param name="distance">Of the camera; at 17 one sees 17 units from side to side.</param>
    public T AddArea<T>(string name, WinterRoom room, float height = 2.9f, float distance = 17, Action<T>? author = null)
        where T : ActivityController, new()
    {
        SceneObject area = Scene.Create(name, room.At(0));
        views.Add(AddView(area, new Vector3(0, height, 0), distance));
        Camera.focusPoints = [.. views];
        return area.Add<T>(it => author?.Invoke(it));
    }

    /// <summary>One more picture of an area that is wider than one.</summary>
    public CameraFocusPoint AddView(SceneObject area, Vector3 middle, float distance)
    {
        SceneObject place = new("Focus point", area.Transform, middle);
        place.Transform.LocalEulerAngles = new Vector3(LookDown, 0, 0);

        // A squarer window shows as much from side to side, or the signposts at the edges would be out of reach there.
        return place.Add<CameraFocusPoint>(it => (it.FieldOfView, it.Distance, it.SquareScreenOffset) = (FieldOfView, distance, distance / 3));
    }

    /// <summary>A point on the ground that an area's rules refer to.</summary>
    public Transform Mark(string name, Vector3 place, float turn = 180)
    {
        Transform mark = Scene.Create(name, place).Transform;
        mark.LocalEulerAngles = new Vector3(0, turn, 0);
        return mark;
    }

    private static SceneObject AddGround(Scene scene)
    {
        WinterRoom whole = WinterFunPlan.Whole;
        SceneObject ground = WinterFunLook.Surroundings.AddTo(scene, whole.Width, seed: 11);
        ground.AddTouchBox(new Vector3(0, -0.5f, -14), new Vector3(whole.Width + 12, 1, 12));
        return ground;
    }

    private static DynamicCamera AddCamera(Scene scene)
    {
        SceneObject eye = scene.Create("Camera");
        Camera camera = eye.Add<Camera>();
        eye.Add<Cameras.MainCameraInstaller>(installer => installer.toInstall = camera);
        eye.Add<EventSystem>();
        eye.Add<FillsWindow>(window => window.shapes = PictureShapes.PlaySet);
        return eye.Add<DynamicCamera>();
    }

    private void AddTransitions(Scene scene) => Camera.OnFocusPointChange.Call(
        scene.Create("Transitions").Add<TransitionsHandler>(it => (it.dynamicCamera, it.heroCharacters) = (Camera, Heroes)),
        static (it, point) => it.HandleCameraFocusChange(point));
}
