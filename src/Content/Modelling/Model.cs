using System.Numerics;

namespace Bravonauts.Content.Modelling;

/// <summary>
/// A thing that is modelled when it is first needed, and can then stand anywhere, any number of times.
/// Its objects have a look and, where asked for, colliders; give them components to make them do something.
/// </summary>
public sealed class Model(string name, Action<ModelBuilder> build)
{
    private readonly KeptForScenes<ModelPart> whole = new(() => Build(name, build));

    public string Name => name;

    /// <summary>How much room it takes, without its movable parts.</summary>
    public Bounds Bounds => whole.Value.Mesh.Bounds;

    /// <summary>On what it stands, be it a movable part.</summary>
    public float Bottom => whole.Value.Bottom;

    /// <summary>With all movable parts.</summary>
    public int TriangleCount => whole.Value.TriangleCount;

    /// <summary>Where a hand takes hold of it: low at its edge, and at the front so that one sees the hand.</summary>
    /// <param name="side">1 for the edge on the child's right, −1 for the left.</param>
    public Vector3 EdgeOn(int side)
    {
        const float share = 0.28f;
        var outward = new Vector3(side, 0, -0.8f);
        Mesh mesh = whole.Value.Mesh;
        float height = Bounds.Min.Y + Bounds.Size.Y * share;
        Vector3 edge = Bounds.Center with { Y = height };
        for (int i = 0; i < mesh.Triangles.Length; i++)
        {
            Vector3 from = mesh.Positions[mesh.Triangles[i]];
            Vector3 to = mesh.Positions[mesh.Triangles[i % 3 == 2 ? i - 2 : i + 1]];
            if (from.Y > height == to.Y > height)
            {
                continue;
            }

            Vector3 cut = Vector3.Lerp(from, to, (height - from.Y) / (to.Y - from.Y));
            if (Vector3.Dot(cut - edge, outward) > 0)
            {
                edge = cut;
            }
        }

        return edge;
    }

    /// <summary>Several of a kind that differ by chance, always in the same way.</summary>
    public static Model[] Variants(string name, int count, Action<ModelBuilder, RandomSource> build) =>
        [.. Enumerable.Range(1, count).Select(number => new Model(name, make => build(make, new RandomSource(number * 7919))))];

    /// <summary>Makes a template, or a part of another one.</summary>
    public SceneObject Make(Transform? parent = null, Vector3 at = default, float turn = 0, float scale = 1)
    {
        var made = new SceneObject(name, parent, at);
        made.Transform.LocalEulerAngles = new Vector3(0, turn, 0);
        made.Transform.LocalScale = new Vector3(scale);
        whole.Value.Dress(made);
        return made;
    }

    /// <summary>A model that can't be built is logged by name, and a striped box stands in for it.</summary>
    private static ModelPart Build(string name, Action<ModelBuilder> build)
    {
        var builder = new ModelBuilder();
        try
        {
            build(builder);
        }
        catch (Exception exception)
        {
            Log.Exception(exception, name);
            builder = new ModelBuilder();
            builder.Block(new Vector3(0.8f), new Vector3(0, 0.4f, 0), Bright.Sun);
            builder.Block(new Vector3(0.84f, 0.84f, 0.2f), new Vector3(0, 0.42f, 0), Bright.Tangerine);
        }

        return builder.Build(name);
    }

    public SceneObject AddTo(Scene scene, Standing place) => AddTo(scene, place.At, place.Turn, place.Size);

    public SceneObject AddTo(Scene scene, Vector3 at, float turn = 0, float scale = 1)
    {
        SceneObject made = Make(null, at, turn, scale);
        scene.Add(made);
        return made;
    }
}
