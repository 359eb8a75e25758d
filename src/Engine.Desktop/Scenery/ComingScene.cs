using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>A scene that still sleeps, with what of it can be drawn already.</summary>
internal sealed class ComingScene
{
    private readonly List<Renderer> meshes;
    private int drawn;

    public ComingScene(Scene scene)
    {
        Scene = scene;
        scene.FindAll<IChangesLook>().ForEach(static it => Guard.Run(it.WearOtherLook, it));
        meshes = scene.FindAll<Renderer>().FindAll(static it => it.Enabled && (it is MeshRenderer or SkinnedMeshRenderer));
        meshes.ForEach(static it => it.Drawn = null);
        Camera = scene.FindAll<Camera>().Find(static it => it.target == null);
        Light = LampPicker.TraitsFor(scene.FindAll<Lamp>()) | (scene.FindAll<Light>().MaxBy(static it => it.intensity)?.pattern != null ? MeshTraits.Pattern : 0);
    }

    public Scene Scene { get; }

    /// <summary>Sees what will be in the first picture, near enough.</summary>
    public Camera? Camera { get; }

    /// <summary>What its light will ask of the shaders.</summary>
    public MeshTraits Light { get; }

    /// <summary>One that hasn't been drawn yet, or none.</summary>
    public ReadOnlySpan<Renderer> TakeNext() => drawn < meshes.Count ? CollectionsMarshal.AsSpan(meshes).Slice(drawn++, 1) : [];
}
