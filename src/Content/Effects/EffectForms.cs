using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Effects;

/// <summary>The small solid things that effects are made of, one unit wide and white; their colour comes from the particle.</summary>
public static class EffectForms
{
    /// <summary>For dust, smoke and foam in clumps.</summary>
    public static readonly Mesh Puff = Shapes.Ball(0.5f, 14);

    public static readonly Mesh Drop = Shapes.Ball(0.5f, 10);

    /// <summary>A flat brick with its peg.</summary>
    public static readonly Mesh Chip = Join(
        "Chip",
        (Shapes.Box(new Vector3(1, 0.36f, 1), 0.1f, 1), default),
        (Shapes.Cylinder(0.3f, 0.2f, 0.05f, 8), new Vector3(0, 0.26f, 0)));

    public static readonly Mesh Crumb = Shapes.Box(new Vector3(1, 0.8f, 0.9f), 0.22f, 1);

    public static readonly Mesh Feather = Shapes.Cutout(Outlines.Ellipse(0.5f, 0.17f, 14), 0.06f, 0.02f, 1);

    public static readonly Mesh Star = Shapes.Cutout(Outlines.Star(0.55f, 5, 0.52f), 0.3f, 0.1f, 1);

    public static readonly Mesh Heart = Shapes.Cutout(Outlines.Heart(1), 0.34f, 0.13f, 2);

    /// <summary>Two notes under one beam.</summary>
    public static readonly Mesh Notes = Join(
        "Notes",
        (Shapes.Ball(0.17f, 12), new Vector3(-0.28f, -0.32f, 0)),
        (Shapes.Ball(0.17f, 12), new Vector3(0.24f, -0.24f, 0)),
        (Shapes.Box(new Vector3(0.09f, 0.7f, 0.12f), 0.03f, 1), new Vector3(-0.15f, 0.02f, 0)),
        (Shapes.Box(new Vector3(0.09f, 0.7f, 0.12f), 0.03f, 1), new Vector3(0.37f, 0.1f, 0)),
        (Shapes.Cutout([new(-0.195f, 0.26f), new(0.415f, 0.34f), new(0.415f, 0.52f), new(-0.195f, 0.44f)], 0.12f, 0.03f, 1), default));

    private static Mesh Join(string name, params ReadOnlySpan<(Mesh Form, Vector3 At)> parts)
    {
        var whole = new MeshBuilder();
        foreach ((Mesh form, Vector3 at) in parts)
        {
            whole.Add(form, at);
        }

        return whole.Build(name);
    }
}
