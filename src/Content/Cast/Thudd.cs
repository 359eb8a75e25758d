using Bravonauts.Content.Animation;
using Bravonauts.Content.Figures;
using Bravonauts.Content.Figures.Faces;
using Bravonauts.Content.Figures.Parts;

namespace Bravonauts.Content.Cast;

public static partial class Heroes
{
    private static readonly Color Mustard = Color.FromHex("E3A81C");
    private static readonly Color CocoaBrown = Color.FromHex("6E4127");

    /// <summary>
    /// Booms where others speak, and can't jump without shaking the ground: see <see cref="OlderAbilities"/> for his smash, <see cref="HeroicLeaps"/>
    /// and <see cref="HeroicFalls"/> for his way up and down, and <see cref="Smashing"/> for how all that looks.
    /// </summary>
    public static readonly Figure Thudd = new(
        nameof(Thudd),
        Heads.Block,
        Hairs.Short(CocoaBrown),
        DrumCostume.Earmuffs(Mustard, Mustard),
        DrumCostume.Body(CocoaBrown, Mustard),
        Limbs.Arms(Mustard, CocoaBrown, width: 0.115f),
        DrumCostume.Fists(CocoaBrown, Mustard),
        Limbs.Legs(CocoaBrown, Mustard, width: 0.125f),
        DrumCostume.WideBoots(Mustard, CocoaBrown))
    {
        Size = 1.14f,
        HeadSize = 0.98f,
        Shoulders = 0.13f,
        Skin = Skins.Caramel,
        Manner = Manner.Heavy,
        Face = FaceStyle.Person with { Name = "Thudd", Iris = Color.FromHex("3B6FA0"), Brow = CocoaBrown, BrowWidth = 0.15f },
        Mood = Expressions.Shy,
        Traits = [Traits.Hero, Traits.Humanoid, Traits.Thudd],
        Voice = Voices.Hero("thudd"),
    };
}
