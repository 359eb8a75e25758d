/*
 * Counts the looks at which a figure stands still inside a box-shaped obstacle in view of the main
 * camera. Look compares each figure's place with the one kept from the look before and asks IsIn
 * about the boxes. Faults names the pairs of figure and thing that were counted six times, in a
 * row or not.
 */
using System.Runtime.CompilerServices;

namespace Bravonauts.Places.Tests;

/// <summary>Nobody stands in the middle of a house, a car or a table.</summary>
internal sealed class NobodyInThings(Scene scene) : IEye
{
    private const int Often = 6;

    /// <summary>Who leans against something is a little inside.</summary>
    private const float Leaning = 0.25f;

    private readonly Dictionary<string, int> stuck = [];
    private readonly ConditionalWeakTable<Component, StrongBox<Vector3>> places = [];

    public IEnumerable<string> Faults => stuck.Where(static it => it.Value >= Often).Select(static it => it.Key);

    public void Look()
    {
        // Obstacles that belong to an actor or a puppet are left out, or a figure could be found
        // standing in its own.
        NavObstacle[] things = [.. scene.FindAll<NavObstacle>().Where(static it => it.shape == NavObstacleShape.Box
            && it.GetInParents<MonoActor>() == null && it.GetInParents<Puppet>() == null)];
        Camera eye = scene.Container.Require<Camera>("main");
        foreach (Component somebody in scene.FindAll<MonoActor>().Where(static it => it.Has(Traits.Humanoid) && it.Has(Traits.Idle))
            .Concat<Component>(scene.FindAll<Puppet>().Where(static it => !it.IsInAir && !it.IsDragged)))
        {
            Vector3 place = somebody.Transform.Position;
            // At the first look there is no earlier place, so nobody counts as standing yet.
            bool stands = places.TryGetValue(somebody, out StrongBox<Vector3>? before) && Vector3.Distance(before.Value, place) < 0.05f;
            places.AddOrUpdate(somebody, new(place));
            if (stands && somebody.Transform.Parent == null && eye.Sees(place) && Array.Find(things, thing => IsIn(thing, place)) is { } thing)
            {
                string fault = $"{somebody.SceneObject.Name} stands in {thing.SceneObject.Name}";
                stuck[fault] = stuck.GetValueOrDefault(fault) + 1;
            }
        }
    }

    private static bool IsIn(NavObstacle thing, Vector3 place)
    {
        // Half the size less the distance from the middle is the depth inside, negative outside.
        // In a box 2 wide, a point 0.6 off the middle is 0.4 deep. The point is taken 0.1 above
        // the feet, so who stands level with the bottom of the box is found.
        Vector3 inside = thing.size / 2 - Vector3.Abs(thing.Transform.ToLocalPoint(place + new Vector3(0, 0.1f, 0)) - thing.center);
        // The depth is in the thing's own units; its scale makes it comparable with Leaning, which
        // is in those of the world.
        Vector3 scale = Vector3.Abs(thing.Transform.WorldScale);
        return inside.X * scale.X > Leaning && inside.Z * scale.Z > Leaning && inside.Y > 0;
    }
}
