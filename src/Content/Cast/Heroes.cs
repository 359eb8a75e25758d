/*
 * Declares Kippo, Twirlo and Driftwing as shared, read-only figures: the constructor takes a name
 * and then the parts, and the initializer adds face, mood, traits and voice. The traits connect
 * them to abilities, since behaviour groups such as those in HeroicFalls name a trait and not a
 * figure. The figures are static fields, so they are built once, in the order in which they are
 * written, when the class is initialized. Whatever one leaves out, as Kippo does with Skin and
 * Yarn, stays as Figure sets it.
 */
using Bravonauts.Content.Animation;
using Bravonauts.Content.Figures;
using Bravonauts.Content.Figures.Faces;
using Bravonauts.Content.Figures.Parts;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Cast;

public static partial class Heroes
{
    /// <summary>Merry and round under a cap that is far too large.</summary>
    public static readonly Figure Kippo = new(
        nameof(Kippo),
        Heads.Block,
        Hairs.Tufts(Bright.Toffee),
        Hats.BobbleCap(Bright.Teal, Bright.Tangerine, Bright.Tangerine),
        Bodies.Ball(Bright.Teal, Bright.Tangerine),
        Limbs.Arms(Bright.Teal, Bright.Tangerine),
        Limbs.Legs(Bright.Teal, Bright.Tangerine),
        Extras.YarnReel(Bright.Tangerine))
    {
        Manner = Manner.Merry,
        Face = FaceStyle.Hero,
        Mood = Expressions.Happy,
        Traits = [Traits.Hero, Traits.Humanoid, Traits.LineSlinger, Traits.Kippo],
        Voice = Voices.Hero("kippo"),
    };

    /// <summary>Spins, and is gone.</summary>
    public static readonly Figure Twirlo = new(
        nameof(Twirlo),
        Heads.Egg,
        Hairs.Tufts(Bright.Ink),
        Hats.TopHandle(Plum, Mint),
        Bodies.SpinningTop(Mint, Plum),
        Limbs.Arms(Mint, Plum, width: 0.07f),
        Limbs.Legs(Plum, Mint, width: 0.08f),
        Extras.Scarf(Mint, Plum))
    {
        Skin = Skins.Cocoa,
        Manner = Manner.Whirling,
        Face = FaceStyle.Dreamer,
        Mood = Expressions.Cheeky,
        Traits = [Traits.Hero, Traits.Humanoid, Traits.LineSlinger, Traits.Twirlo],
        Yarn = Mint,
        Voice = Voices.Hero("twirlo"),
    };

    /// <summary>Sails down from the sky.</summary>
    public static readonly Figure Driftwing = new(
        nameof(Driftwing),
        Heads.Block,
        Hairs.Bob(Bright.Chocolate),
        Hats.FlyingCap(Bright.Sky, Lemon),
        Bodies.Jumper(Lemon, Bright.Sky, Bright.Sky),
        Limbs.Arms(Lemon, Bright.Sky),
        Limbs.Legs(Bright.Sky, Lemon),
        Extras.KiteCloak(Bright.Sky, Lemon),
        Extras.RibbonTail(Lemon, Bright.Sky))
    {
        Skin = Skins.Honey,
        Manner = Manner.Sailing,
        Face = FaceStyle.Heroine,
        Mood = Expressions.Curious,
        Traits = [Traits.Hero, Traits.Humanoid, Traits.LineSlinger, Traits.Driftwing],
        Yarn = Bright.Sky,
        Voice = Voices.Hero("driftwing"),
    };

    /// <summary>
    /// A property and not a field, because Twirlo above reads it while the static fields are still
    /// being filled in the order of the text. A static field down here would still hold its default
    /// value at that moment.
    /// </summary>
    private static Color Mint => Color.FromHex("7FE3BD");

    private static Color Plum => Color.FromHex("7A3B82");

    private static Color Lemon => Color.FromHex("FFE23F");
}
