namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>
/// The recycling truck backs in, Sparkjaw attacks it, its bags burst, and all lies about until it is sorted. Then the truck can come
/// again. A corner as wide as a picture.
/// </summary>
public sealed class RecyclingCorner
{
    /// <summary>Behind the road, from the middle. No tree may stand there.</summary>
    internal static readonly Vector2 GiraffePlace = new(0.9f, 6.4f);

    private readonly Vector3 middle;

    private RecyclingCorner(Scene scene, Vector3 middle)
    {
        (Scene, this.middle) = (scene, middle);
        Whole = Box("Recycling corner", new Vector3(0, 2, 0), new Vector3(16, 6, 12));
        Reach = Box("Sorters stand here", new Vector3(2.3f, 2, 0), new Vector3(20.6f, 6, 12));
        TrashArea = Box("Rubbish lies here", new Vector3(-0.9f, 0.5f, -0.9f), new Vector3(6.8f, 1, 2.8f));
    }

    internal Scene Scene { get; }

    /// <summary>All that belongs to it.</summary>
    internal Collider Whole { get; }

    /// <summary>Also beside the tower to the right, which its picture shows as well.</summary>
    internal Collider Reach { get; }

    /// <summary>Rubbish falls there, and back there when it was wrong.</summary>
    internal Collider TrashArea { get; }

    // One attack, in this order. Each bag's own event comes before the last one.
    internal SceneEvent TruckIsCalled { get; } = Named("The recycling truck is called");
    internal SceneEvent TruckHasCome { get; } = Named("The recycling truck has come");
    internal SceneEvent TruckIsHit { get; } = Named("The recycling truck is hit");
    internal SceneEvent BagsAreGone { get; } = Named("All bags have burst");
    internal SceneEvent AllIsSorted { get; } = Named("All rubbish is sorted");
    internal SceneEvent Party { get; } = Named("A party for tidy people");

    /// <param name="middle">On the ground. The truck comes from the right, along a road behind.</param>
    public static void AddTo(Scene scene, Vector3 middle)
    {
        var corner = new RecyclingCorner(scene, middle);
        SceneObject target = TruckWithBags.AddTo(corner);
        TruckRaid.AddTo(corner, target);
        SortingBins.AddTo(corner);
        TinGiraffe.AddTo(scene, corner.At(GiraffePlace.X, GiraffePlace.Y));
    }

    internal Vector3 At(float x, float z, float y = 0) => middle + new Vector3(x, y, z);

    /// <summary>An empty place.</summary>
    internal Transform Point(string name, Vector3 place) => Scene.Create(name, place).Transform;

    /// <summary>A part of the corner that nothing bumps into and no finger feels.</summary>
    private BoxCollider Box(string name, Vector3 center, Vector3 size)
    {
        SceneObject box = Scene.Create(name);
        (box.Layer, box.Transform.Position) = (Layers.IgnoreRays, middle);
        return box.Add<BoxCollider>(it => (it.Center, it.Size, it.IsTrigger) = (center, size, true));
    }

    private static SceneEvent Named(string name) => new() { Name = name };
}
