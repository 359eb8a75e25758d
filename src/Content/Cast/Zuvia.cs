/*
 * Puts together the heroine Zuvia, whose two arms come from different places: the left is an
 * ordinary part, and the right is a StretchyArm in her gear. Both get the same three colours in
 * the same order, so change them together.
 */
using Bravonauts.Content.Animation;
using Bravonauts.Content.Figures;
using Bravonauts.Content.Figures.Faces;
using Bravonauts.Content.Figures.Parts;

namespace Bravonauts.Content.Cast;

public static partial class Heroes
{
    /// <summary>
    /// Goes to the figure and to the StretchyArm, so that both use the same shoulders.
    /// </summary>
    private const float ZuviasShoulders = -0.045f;

    /// <summary>
    /// Has to be set before Zuvia, as does Coral, hence above her.
    /// </summary>
    private static readonly Color FreshLime = Color.FromHex("A9DC2E");
    private static readonly Color Coral = Color.FromHex("FF6B5C");

    /// <summary>Reaches everything, and waves to everybody, with her right arm.</summary>
    public static readonly Figure Zuvia = new(
        nameof(Zuvia),
        Heads.Egg,
        AccordionCostume.SpringHair(Coral, FreshLime),
        AccordionCostume.Dress(FreshLime, Coral),
        make => make.OnLeft(Limbs.Arms(FreshLime, Coral, Coral, width: 0.066f)),
        Limbs.Legs(Coral, FreshLime, width: 0.075f))
    {
        Size = 1.14f,
        HeadSize = 0.94f,
        Shoulders = ZuviasShoulders,
        Skin = Skins.Cocoa,
        Manner = Manner.Lanky,
        Face = FaceStyle.Lady with { Name = "Zuvia", Iris = Color.FromHex("4C8A1E"), Lashes = 0.13f, Lips = Color.FromHex("E0525A") },
        Mood = Expressions.Talking,
        Gear = [StretchyArm.Of(FreshLime, Coral, Coral, ZuviasShoulders)],
        Traits = [Traits.Hero, Traits.Humanoid, Traits.Zuvia],
        Voice = Voices.Hero("zuvia"),
    };
}
