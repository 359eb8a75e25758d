/*
 * Adds the villain Krakoll, dressed as a one-man band, as one shared figure. Costume and limbs
 * come as parts, while face, mood, traits and voice are set in the initializer.
 */
using Bravonauts.Content.Figures;
using Bravonauts.Content.Figures.Faces;
using Bravonauts.Content.Figures.Parts;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Cast;

public static partial class Villains
{
    /// <summary>
    /// Has to be filled before Krakoll, so it stands above. It also colours the iris, so a change
    /// here reaches the eyes as well as the costume.
    /// </summary>
    private static readonly Color Burgundy = Color.FromHex("8E2444");

    /// <summary>Is a whole band by himself, and thinks it a good one.</summary>
    public static readonly Figure Krakoll = new(
        nameof(Krakoll),
        Heads.Egg,
        OneManBandCostume.CymbalHat(Burgundy, Bright.Silver),
        OneManBandCostume.Pear(Burgundy, Bright.Silver),
        OneManBandCostume.DrumOnBack(Burgundy, Bright.Silver),
        Limbs.Arms(Burgundy, Bright.White, Bright.Silver),
        Limbs.Legs(Bright.Ink, Bright.Silver),
        Extras.Moustache(Color.FromHex("3A2433")))
    {
        // Slightly broad: among the builds in Passersby the slim ones have -0.04 and the broad one
        // 0.1.
        Shoulders = 0.03f,
        Skin = Skins.Porcelain,
        Face = FaceStyle.Villain with { Name = nameof(Krakoll), Iris = Burgundy, Brow = Color.FromHex("3A2433") },
        Mood = Expressions.Scheming,
        Traits = [Traits.Villain, Traits.Humanoid, Traits.Krakoll],
        Voice = Voices.Villain("krakoll"),
    };
}
