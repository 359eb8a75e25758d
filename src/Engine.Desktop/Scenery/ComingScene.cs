namespace Engine.Desktop;

/// <summary>A scene that still sleeps, with what of it can be drawn already.</summary>
internal sealed class ComingScene
{
    public ComingScene(Scene scene)
    {
        Scene = scene;
        scene.FindAll<IChangesLook>().ForEach(static it => Guard.Run(it.WearOtherLook, it));
        List<Renderer> meshes = scene.FindAll<Renderer>().FindAll(static it => it.Enabled && (it is MeshRenderer or SkinnedMeshRenderer));
        meshes.ForEach(static it => it.Drawn = null);
        List<Camera> cameras = scene.FindAll<Camera>();
        Eye = cameras.Find(static it => it.target == null);
        if (Eye is { } eye)
        {
            meshes.ForEach(mesh => Meshes.Enqueue((eye, mesh)));
        }

        foreach (Camera camera in cameras.FindAll(static it => it.target != null))
        {
            var planes = new ViewPlanes(camera);
            meshes.FindAll(mesh => planes.Touches(mesh.Bounds)).ForEach(mesh => Meshes.Enqueue((camera, mesh)));
        }

        foreach (Image image in scene.FindAll<Image>())
        {
            // How large the others are shown decides in which size they go over.
            if (image.ShownSprite is { Texture.IsShownWhole: false } sprite)
            {
                Pictures.Enqueue(sprite.Texture);
            }
        }

        Light = LampPicker.TraitsFor(scene.FindAll<Lamp>()) | (scene.FindAll<Light>()
            .MaxBy(static it => it.intensity)?.pattern != null ? MeshTraits.Pattern : 0);
        Others = AuthoredThings.Of<Renderer>(scene).GetEnumerator();
    }

    public Scene Scene { get; }

    /// <summary>What it is seen with, if it can be seen.</summary>
    public Camera? Eye { get; }

    /// <summary>What its light will ask of the shaders.</summary>
    public MeshTraits Light { get; }

    /// <summary>Those that haven't been drawn yet, each with a camera that will see it in the first picture, near enough.</summary>
    public Queue<(Camera Camera, Renderer Mesh)> Meshes { get; } = [];

    /// <summary>
    /// All that it may ever show: also what is switched off, and templates. A look at everything takes a moment, so there is none at most steps.
    /// </summary>
    public IEnumerator<Renderer?> Others { get; }

    /// <summary>Those on buttons and the like that aren't on the graphics card yet.</summary>
    public Queue<Texture> Pictures { get; } = [];
}
