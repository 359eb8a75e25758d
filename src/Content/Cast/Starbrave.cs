/*
 * Puts together the hero Starbrave from the shared head, hair and limbs and the parts of
 * LighthouseCostume, with a voice made by Voices.Hero.
 */
using Bravonauts.Content.Figures;
using Bravonauts.Content.Figures.Faces;
using Bravonauts.Content.Figures.Parts;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Cast;

public static partial class Heroes
{
    /// <summary>
    /// Colours his eyes as well as his clothes, so a change shows in both. It has to be set before
    /// Starbrave, hence above him.
    /// </summary>
    private static readonly Color Forest = Color.FromHex("2F9E5B");

    /// <summary>Shows others the way, and hums while he works.</summary>
    public static readonly Figure Starbrave = new(
        nameof(Starbrave),
        Heads.Block,
        Hairs.Short(Bright.Chocolate),
        LighthouseCostume.LampHat(Forest, Bright.Cream, Bright.Sun),
        LighthouseCostume.Tower(Bright.Cream, Forest),
        Limbs.Arms(Forest, Bright.Cream),
        Limbs.Legs(Forest, Bright.Cream))
    {
        Skin = Skins.Honey,
        Face = FaceStyle.Person with { Name = "Starbrave", Iris = Forest, Brow = Bright.Chocolate },
        Mood = Expressions.Heroic,
        Traits = [Traits.Hero, Traits.Humanoid, Traits.Starbrave],
        Voice = Voices.Hero("starbrave"),
    };
}
