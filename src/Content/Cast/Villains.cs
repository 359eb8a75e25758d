/*
 * Puts together the villain Cacklor from shared parts, with the plain villain's face and a voice
 * made by Voices.Villain.
 */
using Bravonauts.Content.Animation;
using Bravonauts.Content.Figures;
using Bravonauts.Content.Figures.Faces;
using Bravonauts.Content.Figures.Parts;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Cast;

public static partial class Villains
{
    /// <summary>Giggles, teases and runs off.</summary>
    public static readonly Figure Cacklor = new(
        nameof(Cacklor),
        Heads.Egg,
        Hats.GooseHood(Bright.White, Bright.Tangerine),
        Bodies.Tent(Raspberry, Bright.White),
        Limbs.Arms(Raspberry, Bright.White, Bright.White),
        Limbs.Legs(Bright.White, Bright.Tangerine),
        Extras.Ruff(Bright.White))
    {
        Skin = Skins.Porcelain,
        Face = FaceStyle.Villain,
        Mood = Expressions.Scheming,
        Manner = Manner.Tumbling,
        Traits = [Traits.Villain, Traits.Humanoid, Traits.Cacklor],
        Voice = Voices.Villain("cacklor"),
    };

    /// <summary>
    /// Worked out at each reading, so it may stand below Cacklor. As a static field in this place
    /// it would still be unset while he is built.
    /// </summary>
    private static Color Raspberry => Color.FromHex("D6266B");
}
