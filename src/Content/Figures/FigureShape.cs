using System.Runtime.CompilerServices;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Figures;

/// <summary>What one sees of a figure: a body in one piece that bends with its bones, and the skin of the head with the face printed on it.</summary>
public sealed class FigureShape
{
    private static readonly ConditionalWeakTable<Figure, KeptForScenes<FigureShape>> Known = [];

    private FigureShape(Figure figure, float detail = 1)
    {
        var builder = new FigureBuilder(figure) { Detail = detail };
        foreach (Action<FigureBuilder> part in figure.Parts)
        {
            part(builder);
        }

        var joiner = new FigureJoiner(figure);
        foreach ((string bone, ModelBuilder parts) in builder.Bones)
        {
            joiner.Add(bone, parts.Build(bone));
        }

        Face = joiner.BuildFace();
        Hair = builder.HasHair ? builder.Hair.Build("Hair") : null;
        Body = joiner.BuildBody();
        Materials = [.. joiner.Materials];
        Bones = [.. joiner.Bones];
    }

    public Mesh Body { get; }

    public IReadOnlyList<Material> Materials { get; }

    /// <summary>Of the body's mesh, in its order.</summary>
    public IReadOnlyList<string> Bones { get; }

    public Mesh Face { get; }

    /// <summary>A piece of its own, because a mask may take its place.</summary>
    public ModelPart? Hair { get; }

    /// <summary>Modelled when it is first asked for.</summary>
    public static FigureShape Of(Figure figure) =>
        Known.GetValue(figure, static asked => new KeptForScenes<FigureShape>(() => new FigureShape(asked))).Value;

    /// <summary>For who is only seen from afar. Nobody keeps it.</summary>
    public static FigureShape MakeRough(Figure figure) => new(figure, detail: 0.5f);
}
