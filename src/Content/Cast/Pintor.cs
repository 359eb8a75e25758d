/*
 * Puts together the hero Pintor from the shared head, hair and limbs and the parts of
 * PaintTubeCostume. His traits name none of the special cases in Powers.Equip, so he shows off
 * with the backflip.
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
    /// Has to stand above Pintor in the same file: static fields are set in textual order, and he
    /// would otherwise be built with an unset colour.
    /// </summary>
    private static readonly Color PaintRed = Color.FromHex("E8262B");

    /// <summary>Can be squeezed quite small, and is himself again with a splash.</summary>
    public static readonly Figure Pintor = new(
        nameof(Pintor),
        Heads.Egg,
        Hairs.Tufts(Bright.Ink),
        PaintTubeCostume.ScrewCap(PaintRed, Bright.White),
        PaintTubeCostume.Tube(Bright.White, PaintRed),
        Limbs.Arms(Bright.White, PaintRed, PaintRed),
        Limbs.Legs(PaintRed, Bright.White),
        PaintTubeCostume.Brush(PaintRed, PaintRed))
    {
        Skin = Skins.Honey,
        Manner = Manner.Squeezed,
        Face = FaceStyle.Person with { Name = "Pintor", Iris = Color.FromHex("55330F"), Brow = Bright.Ink, Blush = PaintRed.WithAlpha(0.4f) },
        Traits = [Traits.Hero, Traits.Humanoid, Traits.Pintor],
        Voice = Voices.Hero("pintor"),
    };
}
