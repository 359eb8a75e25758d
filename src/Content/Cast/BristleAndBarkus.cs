/*
 * Describes two of the heroes, Bristle and Barkus, as figures put together from a head, costume
 * parts and limbs in colours kept here. Each face is a copy of a shared style with its own name,
 * iris and brow, so changing it leaves the style as it was. Their traits join Hero and Humanoid,
 * which bring behaviours, with one that is theirs alone.
 */
using Bravonauts.Content.Animation;
using Bravonauts.Content.Figures;
using Bravonauts.Content.Figures.Faces;
using Bravonauts.Content.Figures.Parts;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Cast;

public static partial class Heroes
{
    /// <summary>
    /// These colours have to stay above the figures: static fields are filled in the order of the
    /// text, and a figure takes its colours while it is being made. Fields in another part of this
    /// class have no such guaranteed order, so don't fetch colours from there.
    /// </summary>
    private static readonly Color BristleLilac = Color.FromHex("B48BE8");
    private static readonly Color Straw = Color.FromHex("F2CE6B");
    private static readonly Color TugNavy = Color.FromHex("27417E");
    private static readonly Color Marigold = Color.FromHex("FFA81F");
    private static readonly Color Rope = Color.FromHex("E0BD84");

    /// <summary>Keeps everything spotless, as long as he is awake.</summary>
    public static readonly Figure Bristle = new(
        nameof(Bristle),
        Heads.Egg,
        BrushCostume.BristleHair(BristleLilac, Straw),
        BrushCostume.Body(BristleLilac, Straw),
        Limbs.Arms(BristleLilac, Straw, width: 0.074f),
        Limbs.Legs(BristleLilac, Straw, width: 0.085f),
        BrushCostume.SudsPail(Bright.Sky, Bright.Silver))
    {
        HeadSize = 1.04f,
        Skin = Skins.Honey,
        Manner = Manner.Squeezed,
        Face = FaceStyle.Dreamer with { Name = "Bristle", Iris = Color.FromHex("6E4FB8"), Brow = Color.FromHex("C99A3A") },
        Mood = Expressions.Sleepy,
        Traits = [Traits.Hero, Traits.Humanoid, Traits.Bristle],
        Voice = Voices.Hero("bristle"),
    };

    /// <summary>Tows whatever is adrift, and is glad about all of it.</summary>
    public static readonly Figure Barkus = new(
        nameof(Barkus),
        Heads.Block,
        TugboatCostume.Funnel(Marigold, TugNavy),
        TugboatCostume.Hull(TugNavy, Marigold, Rope),
        Limbs.Arms(TugNavy, Marigold, width: 0.108f),
        Limbs.Legs(TugNavy, Marigold, width: 0.12f))
    {
        Size = 1.08f,
        HeadSize = 0.98f,
        Shoulders = 0.12f,
        Skin = Skins.Peach,
        Manner = Manner.Heavy,
        Face = FaceStyle.Hero with { Name = "Barkus", Iris = Color.FromHex("3C6E9E"), Brow = Color.FromHex("8A4B22"), BrowWidth = 0.13f },
        Mood = Expressions.Happy,
        Traits = [Traits.Hero, Traits.Humanoid, Traits.Barkus],
        Voice = Voices.Hero("barkus"),
    };
}
