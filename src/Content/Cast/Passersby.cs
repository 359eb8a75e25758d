/*
 * Makes up figures for a crowd by chance, repeatable by seed. Next() decides between grown-up and
 * child and leaves the rest to Next(bool), which draws build, colours, head, extra and skin and
 * puts the parts together. All draws come from one RandomSource, so their number and order decide
 * who comes: one more draw anywhere changes everybody after it. Each kind of choice has a Turn
 * that remembers its last pick, so keep one instance for a crowd, because a new one starts afresh.
 */
using Bravonauts.Content.Figures;
using Bravonauts.Content.Figures.Faces;
using Bravonauts.Content.Figures.Parts;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Cast;

/// <summary>
/// As many people as a place needs, whom nobody knows by name. No two who come after each other have the same build, clothes,
/// hair or hat: <c>new Passersby(seed).Next()</c>. The same number always brings the same people.
/// </summary>
public sealed class Passersby(long seed)
{
    /// <summary>
    /// Smaller people have relatively bigger heads, from 1.02 at size 1.1 to 1.28 at 0.86.
    /// Bodies.Jumper goes through a lambda because it also takes a third colour, while Body has
    /// only two.
    /// </summary>
    private static readonly Build[] Adults =
    [
        new(Bodies.Slim, Size: 1.1f, HeadSize: 1.02f, Shoulders: -0.04f, Girth: 0.155f, ArmWidth: 0.078f, LegWidth: 0.088f),
        new(Bodies.Belly, Size: 0.96f, HeadSize: 1.16f, Shoulders: 0.055f, Girth: 0.32f, ArmWidth: 0.092f, LegWidth: 0.112f),
        new(Bodies.Broad, Size: 1.06f, HeadSize: 1.02f, Shoulders: 0.1f, Girth: 0.21f, ArmWidth: 0.108f, LegWidth: 0.108f),
        new((jumper, trousers) => Bodies.Jumper(jumper, trousers),
            Size: 0.86f, HeadSize: 1.28f, Shoulders: 0, Girth: 0.185f, ArmWidth: 0.088f, LegWidth: 0.105f),
    ];

    private static readonly Build[] Children =
    [
        new(Bodies.Slim, Size: 0.82f, HeadSize: 1.2f, Shoulders: -0.04f, Girth: 0.155f, ArmWidth: 0.08f, LegWidth: 0.092f),
        new(Bodies.Belly, Size: 0.7f, HeadSize: 1.32f, Shoulders: 0.05f, Girth: 0.32f, ArmWidth: 0.092f, LegWidth: 0.112f),
        new((jumper, trousers) => Bodies.Jumper(jumper, trousers, Bright.White),
            Size: 0.74f, HeadSize: 1.3f, Shoulders: 0, Girth: 0.185f, ArmWidth: 0.088f, LegWidth: 0.105f),

        // The smallest are nearly all head.
        new(Bodies.Belly, Size: 0.56f, HeadSize: 1.56f, Shoulders: 0.05f, Girth: 0.32f, ArmWidth: 0.1f, LegWidth: 0.12f),
    ];

    /// <summary>
    /// The order matters: the accent is the colour three places further on.
    /// </summary>
    private static readonly Color[] Jumpers =
        [Bright.Cherry, Bright.Sky, Bright.Sun, Bright.Grape, Bright.Leaf, Bright.Tangerine, Bright.Cream,
            Bright.Teal, Bright.Pink, Bright.Blue];
    /// <summary>
    /// Blue, Teal and Grape are jumper colours too, so Next takes the jumper's colour out of this
    /// list before it chooses.
    /// </summary>
    private static readonly Color[] Trousers = [Bright.Ink, Bright.Toffee, Bright.Blue, Bright.Chocolate, Bright.Teal, Bright.Grape];
    private static readonly Color[] SkinTones = [Skins.Peach, Skins.Cocoa, Skins.Porcelain, Skins.Caramel, Skins.Umber, Skins.Honey];
    private static readonly Color[] HairColors = [Bright.Ink, Bright.Toffee, Bright.Chocolate, Bright.Honey, Bright.Tangerine];

    private readonly RandomSource dice = new(seed);
    private readonly Turn builds = new(), jumpers = new(), trousers = new(), skins = new(), hairs = new(), heads = new(), extras = new();
    /// <summary>
    /// Numbers the names from Passerby1, so they are unique within one instance but not between
    /// two.
    /// </summary>
    private int count;

    /// <summary>
    /// Enum.GetValues lists these by value, so their order is what the Turn counts in. None is a
    /// choice like the others.
    /// </summary>
    private enum Extra
    {
        Glasses,
        ShoulderBag,
        Beard,
        Rucksack,
        Stripe,
        Scarf,
        None,
    }

    /// <summary>Two grown-ups for each child.</summary>
    public Figure Next() => Next(dice.Range(0, 3) == 0);

    public Figure Next(bool isChild)
    {
        // One Turn serves both tables, so a child does not get the same row as the grown-up
        // before.
        Build build = builds.Choose(isChild ? Children : Adults, dice);
        Color jumper = jumpers.Choose(Jumpers, dice);
        Color legs = trousers.Choose(Array.FindAll(Trousers, color => color != jumper), dice);
        // One grown-up in five is grey. Silver goes past the Turn, so it may come twice running,
        // and the Turn keeps its last place.
        Color hair = !isChild && dice.Range(0, 5) == 0 ? Bright.Silver : hairs.Choose(HairColors, dice);
        // For Cherry, at 0, this gives Grape, at 3; for Blue, at 9, it wraps round to Sun, at 2.
        // With ten colours, three steps never lead back to the jumper's own.
        Color accent = Jumpers[(Array.IndexOf(Jumpers, jumper) + 3) % Jumpers.Length];
        bool isFemale = dice.Range(0, 2) == 0;
        // Drawn for everybody, even if PartsOf then finds that it does not suit and gives nothing.
        Extra extra = extras.Choose(Enum.GetValues<Extra>(), dice);
        // Two out of three women and girls, and no draw at all for the others.
        bool wearsSkirt = isFemale && dice.Range(0, 3) > 0;
        // The arguments are worked out before the initializer, so the head is drawn before the
        // skin, which is the last draw.
        return new Figure(
            $"Passerby{++count}",
            [
                build.IsRound || isChild ? Heads.Block : Heads.Egg,
                Heads.Ears,
                .. heads.Choose(isFemale ? WomensHeads(hair, accent) : MensHeads(hair, accent, isChild), dice),
                build.Body(jumper, legs),
                .. wearsSkirt ? [Bodies.Skirt(accent, jumper)] : Array.Empty<Action<FigureBuilder>>(),
                Limbs.Arms(jumper, cuffs: isChild ? accent : null, width: build.ArmWidth),
                Limbs.Legs(wearsSkirt ? Color.Lerp(legs, Bright.White, 0.35f) : legs, isChild ? accent : Bright.Ink, width: build.LegWidth),
                .. PartsOf(extra, build, hair, accent, hasBeard: !isFemale && !isChild),
            ])
        {
            Size = build.Size,
            HeadSize = build.HeadSize,
            Shoulders = build.Shoulders,
            Skin = skins.Choose(SkinTones, dice),
            Face = isFemale ? FaceStyle.Lady : FaceStyle.Person,
            Voice = isChild ? (isFemale ? Voices.Girl : Voices.Boy) : isFemale ? Voices.Woman : Voices.Man,
            Traits = isChild ? [Traits.Civilian, Traits.Child, Traits.Humanoid] : [Traits.Civilian, Traits.Humanoid],
        };
    }

    /// <summary>As a crowd of so many.</summary>
    public IReadOnlyList<Figure> Next(int many) => [.. Enumerable.Range(0, many).Select(_ => Next())];

    /// <summary>
    /// Each row is a whole head, hair with or without a hat. Woolly stands in the fourth row here
    /// and in MensHeads, and as both share a Turn, it does not come twice running.
    /// </summary>
    private static Action<FigureBuilder>[][] WomensHeads(Color hair, Color accent) =>
    [
        [Hairs.Bob(hair)],
        [Hairs.Plaits(hair, accent), Hats.Brimmed(Bright.Cream, accent)],
        [Hairs.Buns(hair, accent)],
        [Hairs.Plaits(hair, accent), Hats.Woolly(accent, Bright.White)],
        [Hairs.Ponytail(hair, accent)],
        [Hairs.Curls(hair), Hats.PartyCone(accent, Bright.White)],
    ];

    private static Action<FigureBuilder>[][] MensHeads(Color hair, Color accent, bool isChild) =>
    [
        [Hairs.Short(hair)],
        [Hairs.Tufts(hair), Hats.Peaked(accent, Bright.White)],
        [Hairs.Curls(hair)],
        [Hairs.Tufts(hair), Hats.Woolly(accent, Bright.Cream)],
        isChild ? [Hairs.Short(hair), Hats.PartyCone(accent, Bright.White)] : [Hairs.Wreath(hair)],
        [Hairs.Tufts(hair), Hats.Brimmed(Bright.Honey, accent)],
    ];

    /// <summary>
    /// An extra whose condition fails falls through to the last arm and yields no parts: a beard
    /// for women or children, a stripe on a round belly. Bags need the girth of the build.
    /// </summary>
    private static Action<FigureBuilder>[] PartsOf(Extra extra, Build build, Color hair, Color accent, bool hasBeard) => extra switch
    {
        Extra.Glasses => [Extras.Glasses(accent)],
        Extra.ShoulderBag => [Extras.ShoulderBag(Bright.Toffee, Bright.Chocolate, build.Girth)],
        Extra.Rucksack => [Extras.Rucksack(accent, Bright.Ink, build.Girth)],
        Extra.Beard when hasBeard => [Extras.Beard(hair), Extras.Moustache(hair)],
        Extra.Stripe when !build.IsRound => [Extras.Stripe(accent)],
        Extra.Scarf => [Extras.Scarf(accent, Bright.White)],
        _ => [],
    };

    /// <param name="Girth">How far the chest reaches to the front.</param>
    private sealed record Build(Func<Color, Color, Action<FigureBuilder>> Body, float Size, float HeadSize, float Shoulders, float Girth,
        float ArmWidth, float LegWidth)
    {
        /// <summary>
        /// Only the builds with Bodies.Belly, at 0.32, pass this; the next widest has 0.21.
        /// </summary>
        public bool IsRound => Girth > 0.3f;
    }

    /// <summary>Chooses by chance, but never the same twice running.</summary>
    private sealed class Turn
    {
        /// <summary>
        /// A place in the list and not a value, so no repeats are certain only while the list stays
        /// the same. It starts at 0, so the first pick is never the first entry.
        /// </summary>
        private int last;

        /// <summary>
        /// Steps on by at least 1 and by less than the whole length, so it cannot land where it
        /// was: in a list of 4, from 3 by 2 gives 5 % 4 = 1. The inner remainder brings back a
        /// place kept from a longer list. The list needs two entries or more.
        /// </summary>
        public T Choose<T>(IReadOnlyList<T> from, RandomSource dice) => from[last = (last % from.Count + dice.Range(1, from.Count)) % from.Count];
    }
}
