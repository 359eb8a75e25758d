/*
 * Moves objects between layers in two steps that a developer starts from the debug window.
 * CacheObjects collects the objects that are on one layer now, and Swap gives those objects the
 * other layer. The list is kept after a swap, so another Swap with a different newLayer moves the
 * same objects again.
 */
using Quillory.DebugWindow;

namespace Bravonauts.DeveloperTools;

/// <summary>Puts all objects of one layer onto another, to see what a layer does.</summary>
public sealed class SwapLayers : Component
{
    private readonly List<SceneObject> cachedLayerObjects = [];

    [ShowInDebugWindow]
    public string cacheLayer { get; set; } = "Default";

    [ShowInDebugWindow]
    public string newLayer { get; set; } = "Default";

    /// <summary>Adds them to those that it knows already.</summary>
    [ShowInDebugWindow]
    public void CacheObjects()
    {
        int layer = Layers.Named(cacheLayer);
        // The active scene may be the persistent one; Distinct then keeps its objects from being
        // collected twice.
        cachedLayerObjects.AddRange(new[] { Stage.Scenes.Active, Stage.Scenes.Persistent }.Distinct()
            .SelectMany(static scene => scene.FindAll<Transform>())
            .Select(static found => found.SceneObject)
            .Where(found => found.Layer == layer));
        Log.Info($"Cached {cachedLayerObjects.Count} {cacheLayer}.");
    }

    [ShowInDebugWindow]
    public void Swap()
    {
        if (cachedLayerObjects.Count == 0)
        {
            Log.Error("No objects cached. Please cache first.");
            return;
        }

        int layer = Layers.Named(newLayer);
        // Objects may have been destroyed since they were cached, and must go before their layer
        // is set.
        cachedLayerObjects.RemoveAll(static gone => !gone.Exists());
        cachedLayerObjects.ForEach(known => known.Layer = layer);
        Log.Info($"Changed {cachedLayerObjects.Count} {cacheLayer} to {newLayer}.");
    }
}
