/*
 * Puts together the villain Sparkjaw from the shared head and limbs and the parts of ClipCostume,
 * in grape and copper. Traits.Sparkjaw is what makes Powers.Equip give him his electricity; what
 * he shows when asked is still the backflip.
 */
using Bravonauts.Content.Figures;
using Bravonauts.Content.Figures.Faces;
using Bravonauts.Content.Figures.Parts;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Cast;

public static partial class Villains
{
    /// <summary>
    /// Has to stay above Sparkjaw in the same file, since static fields are set in textual order
    /// and his parts take the colour while he is built.
    /// </summary>
    private static readonly Color Copper = Color.FromHex("D9793A");

    /// <summary>Lives on electricity, wherever he finds it, and throws with what is left over.</summary>
    public static readonly Figure Sparkjaw = new(
        nameof(Sparkjaw),
        Heads.Block,
        ClipCostume.Jaws(Bright.Grape, Copper),
        ClipCostume.Spool(Bright.Grape, Copper),
        Limbs.Arms(Bright.Grape, Copper, Copper, width: 0.08f),
        Limbs.Legs(Copper, Bright.Grape, width: 0.095f),
        ClipCostume.CableTail(Bright.Grape, Copper))
    {
        Shoulders = 0.06f,
        Skin = Skins.Porcelain,
        Face = FaceStyle.Villain with
        {
            Name = nameof(Sparkjaw),
            Iris = Color.FromHex("E0641E"),
            Brow = Color.FromHex("4A2A86"),
            Blush = Bright.Grape.WithAlpha(0.35f)
        },
        Mood = Expressions.Scheming,
        Traits = [Traits.Villain, Traits.Humanoid, Traits.Sparkjaw],
        Voice = Voices.Villain("sparkjaw"),
    };
}
