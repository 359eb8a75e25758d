using System.Runtime.CompilerServices;
using Bravonauts.Casting;

namespace Bravonauts.Behaviours;

/// <summary>What a figure shows of itself, with a second set of materials through which one can see.</summary>
internal sealed class SeeThroughBody
{
    /// <summary>The material for which each copy stands: a figure may already be see-through in another way when it is looked at.</summary>
    private static readonly ConditionalWeakTable<Material, Material> Originals = [];

    private readonly List<Piece> pieces = [];

    /// <param name="seeThrough">Is copied for each material, and gets its picture and colour.</param>
    public SeeThroughBody(PrefabReferences figure, Material seeThrough)
    {
        foreach (Renderer part in figure.Animator!.SceneObject.GetAllInChildren<Renderer>())
        {
            if (part is not SpriteRenderer && part.SharedMaterials.Count > 0)
            {
                Material[] own = [.. part.SharedMaterials.Select(static worn =>
                    Originals.TryGetValue(worn, out Material? original) ? original : worn)];
                pieces.Add(new Piece(part, own, [.. own.Select(material => Copy(seeThrough, material))]));
            }
        }
    }

    public void WearOwn() => pieces.ForEach(static piece => piece.Part.SharedMaterials = piece.Own);

    public void WearSeeThrough() => pieces.ForEach(static piece => piece.Part.SharedMaterials = piece.SeeThrough);

    public void Show(float opacity, ShaderProperty? property = null, float value = 0)
    {
        foreach (Piece piece in pieces)
        {
            foreach (Material material in piece.SeeThrough)
            {
                material.Color = material.Color.WithAlpha(opacity);
                if (property is { } further)
                {
                    material.Values.SetFloat(further, value);
                }
            }
        }
    }

    public void CastShadow(bool isCast) => pieces.ForEach(piece => piece.Part.castsShadow = isCast && piece.CastsShadow);

    private static Material Copy(Material seeThrough, Material own)
    {
        Material copy = seeThrough.Copy();
        (copy.MainTexture, copy.Color) = (own.MainTexture, own.Color);
        Originals.Add(copy, own);
        return copy;
    }

    private sealed record Piece(Renderer Part, IReadOnlyList<Material> Own, IReadOnlyList<Material> SeeThrough)
    {
        public bool CastsShadow { get; } = Part.castsShadow;
    }
}
