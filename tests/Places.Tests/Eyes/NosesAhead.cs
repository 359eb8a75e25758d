using System.Runtime.CompilerServices;
using Bravonauts.Behaviours;

namespace Bravonauts.Places.Tests;

/// <summary>
/// Whoever has a nose has it ahead, and so has what drives or flies. Now and then somebody steps back, or a lorry reverses; and who is carried
/// looks where he likes.
/// </summary>
internal sealed class NosesAhead(Scene scene) : IEye
{
    private const float LeastWay = 0.5f;

    /// <summary>What is farther away now was put there.</summary>
    private const float MostWay = 8;
    private const int Often = 6;
    private const int Mostly = 4;

    /// <summary>What has one of these drives, swims or flies.</summary>
    private static readonly string[] Organs = ["Wheel", "Propeller", "Wings", "Left wing", "Near wing", "Blades", "Tail"];
    private const string WithoutAny = "Paper plane";

    /// <summary>
    /// Modelled with their faces to the child, they have their noses behind. Cars seem to drive back when one overtakes them, Zuvia's
    /// audience sits in carts, and the digger's truck backs in.
    /// </summary>
    private static readonly string[] LookBack = ["Sparrow", "Pigeon", "Swallow", "Body in POAB_Main", "in VA_ZuviaWall", "Dump truck"];

    private readonly ConditionalWeakTable<Transform, StrongBox<Vector3>> places = [];
    private readonly Dictionary<string, (int Ahead, int Back)> ways = [];

    public IEnumerable<string> Faults => ways
        .Where(static way => way.Value.Back >= Often && way.Value.Back > Mostly * way.Value.Ahead && !Array.Exists(LookBack, way.Key.Contains))
        .Select(static way => $"{way.Key} goes backwards");

    public void Look()
    {
        Camera eye = scene.Container.Require<Camera>("main");
        foreach (Transform mover in Movers().Distinct())
        {
            Vector3 place = mover.Position;
            Vector3 way = places.TryGetValue(mover, out StrongBox<Vector3>? before) ? (place - before.Value) with { Y = 0 } : default;
            places.AddOrUpdate(mover, new(place));
            if (way.Length() is > LeastWay and < MostWay && eye.Sees(place))
            {
                string name = $"{mover.SceneObject.Name.Replace("(Clone)", "")} in {scene.Name}";
                (int ahead, int back) = ways.GetValueOrDefault(name);
                float nose = Vector3.Dot(way.Normalized(), mover.Forward);
                ways[name] = (ahead + (nose > 0.8f ? 1 : 0), back + (nose < -0.8f ? 1 : 0));
            }
        }
    }

    private IEnumerable<Transform> Movers() =>
    [
        .. scene.FindAll<SoftBody>().Where(static body => !body.Transform.Parent.Exists() && (body.Get<Puppet>() != null || body.Get<MonoActor>() is { } actor
            && (actor.Has(Traits.Humanoid) || actor.Has(Traits.Animal)))).Select(static body => body.Transform),
        .. scene.FindAll<MeshRenderer>().Where(static part => part.GetInParents<MonoActor>() == null).Select(static part => part.Transform)
            .Select(static part => Organs.Contains(part.SceneObject.Name) ? part.Parent : part.SceneObject.Name.StartsWith(WithoutAny, StringComparison.Ordinal) ? part : null)
            .OfType<Transform>(),
    ];
}
