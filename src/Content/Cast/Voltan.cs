/*
 * Puts together the hero Voltan from the shared head, hair and limbs and the parts of
 * KettleCostume. Traits.Flyer makes Powers.Equip hand him to Flyers.Equip; Traits.Voltan changes
 * nothing there, so he shows off with the backflip.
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
    /// This and Apricot are read while Voltan is built, so both have to stay above him in this
    /// file.
    /// </summary>
    private static readonly Color InkBlue = Color.FromHex("2A3C8F");
    private static readonly Color Apricot = Color.FromHex("FFB36B");

    /// <summary>Whistles like a kettle when he is amazed, and goes up on the steam of his boots.</summary>
    public static readonly Figure Voltan = new(
        nameof(Voltan),
        Heads.Block,
        Hairs.Tufts(Bright.Honey),
        KettleCostume.Lid(InkBlue, Apricot),
        KettleCostume.Body(InkBlue, Apricot),
        Limbs.Arms(InkBlue, Apricot, Apricot),
        Limbs.Legs(Apricot, InkBlue),
        KettleCostume.SteamBoots(InkBlue, Apricot))
    {
        Shoulders = 0.03f,
        Manner = Manner.Steaming,
        Skin = Skins.Porcelain,
        Face = FaceStyle.Person with { Name = "Voltan", Iris = Color.FromHex("2F6FC4"), Brow = Color.FromHex("A8692C"), EyeSize = new(0.22f, 0.25f) },
        Traits = [Traits.Hero, Traits.Humanoid, Traits.Flyer, Traits.Voltan],
        Voice = Voices.Hero("voltan"),
    };
}
