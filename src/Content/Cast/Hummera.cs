/*
 * Adds the flying hero Hummera to Heroes, with a hummingbird costume, and wings that are given as
 * Gear and not as a part of the body. The face is a copy made by "with", so FaceStyle.Heroine
 * stays unchanged for others who use it.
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
    /// Both colours must stay above Hummera: static fields are filled in the order of the text, and
    /// C# leaves the order between the files of a partial class open.
    /// </summary>
    private static readonly Color HummingCyan = Color.FromHex("19C3E6");
    private static readonly Color HummingPink = Color.FromHex("FF6FB5");

    /// <summary>Never still: where she stands, her wings are already off.</summary>
    public static readonly Figure Hummera = new(
        nameof(Hummera),
        Heads.Egg,
        HummingbirdCostume.Hood(HummingCyan, HummingPink, Bright.Sun),
        HummingbirdCostume.Body(HummingCyan, HummingPink),
        Limbs.Arms(HummingCyan, HummingPink, width: 0.068f),
        Limbs.Legs(HummingPink, HummingCyan, width: 0.075f),
        HummingbirdCostume.TailFeathers(HummingPink, HummingCyan))
    {
        Size = 0.9f,
        Shoulders = -0.03f,
        Manner = Manner.Fluttering,
        Face = FaceStyle.Heroine with { Name = "Hummera", Iris = Color.FromHex("B83C8C"), EyeSize = new(0.21f, 0.26f) },
        Mood = Expressions.Giggling,
        Gear = [Wings.Of(HummingPink, HummingCyan)],
        Traits = [Traits.Hero, Traits.Humanoid, Traits.Flyer, Traits.Hummera],
        Voice = Voices.Hero("hummera"),
    };
}
