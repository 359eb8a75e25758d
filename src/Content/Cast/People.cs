/*
 * Dresses the unnamed townspeople from two templates, one for grown-ups and one for children. Each
 * figure hands its template a name, hair, two colours and one extra; a with expression then copies
 * the result and replaces only what differs, such as face, skin or voice. The templates read no
 * field of this class, so the order of the figures doesn't matter.
 */
using Bravonauts.Content.Figures;
using Bravonauts.Content.Figures.Faces;
using Bravonauts.Content.Figures.Parts;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Cast;

/// <summary>Everybody without a name. Change one with <c>with</c>, or make more from the two templates.</summary>
public static class People
{
    /// <summary>
    /// Takes the template as it comes, so face, skin and voice stay what Figure starts with.
    /// </summary>
    public static readonly Figure Baker = Adult(nameof(Baker), Hairs.Short(Bright.Chocolate), Bright.Sky, Bright.Blue, Extras.Apron(Bright.White));
    public static readonly Figure Gardener =
        Adult(nameof(Gardener), Hairs.Bob(Bright.Tangerine), Bright.Leaf, Bright.Toffee,
            Extras.Apron(Bright.Sun)) with
        { Face = FaceStyle.Lady, Skin = Skins.Porcelain, Voice = Voices.Woman };
    public static readonly Figure Neighbour =
        Adult(nameof(Neighbour), Hairs.Curls(Bright.Ink), Bright.Sun, Bright.Grape,
            Extras.Stripe(Bright.Grape)) with
        { Face = FaceStyle.Lady, Skin = Skins.Cocoa, Voice = Voices.Woman };

    /// <summary>Has a whistle, a moustache, and never enough sleep.</summary>
    public static readonly Figure ZooKeeper =
        Adult(nameof(ZooKeeper), Hats.Peaked(Color.FromHex("1F7A5C"), Bright.Sun), Color.FromHex("3E8E62"), Color.FromHex("C98F55"),
            Extras.Moustache(Bright.Silver)) with
        { Skin = Skins.Honey };

    /// <summary>
    /// Needs no voice of its own, because Child already gives Voices.Boy; Tilla and Momo have to
    /// replace that one.
    /// </summary>
    public static readonly Figure Pip =
        Child(nameof(Pip), Hairs.Short(Bright.Tangerine), Bright.Cherry, Bright.Blue,
            Extras.Badge(Outlines.Star(0.13f), Bright.Sun)) with
        { Skin = Skins.Porcelain };
    public static readonly Figure Tilla =
        Child(nameof(Tilla), Hairs.Buns(Bright.Ink, Bright.Pink), Bright.Grape, Bright.Lime,
            Extras.Stripe(Bright.Lime)) with
        { Face = FaceStyle.Lady, Skin = Skins.Caramel, Voice = Voices.Girl };
    public static readonly Figure Momo =
        Child(nameof(Momo), Hairs.Ponytail(Bright.Honey, Bright.Teal), Bright.Pink, Bright.Teal,
            Extras.Badge(Outlines.Heart(0.22f), Bright.White)) with
        { Face = FaceStyle.Lady, Voice = Voices.Girl };

    /// <summary>
    /// The jumper colour goes to body and arms alike, so the sleeves match. No voice is set, so a
    /// woman has to bring Voices.Woman. A with that sets Traits replaces the whole list, Civilian
    /// and Humanoid included.
    /// </summary>
    public static Figure Adult(string name, Action<FigureBuilder> hair, Color jumper, Color trousers, Action<FigureBuilder> extra) => new(
        name,
        Heads.Egg,
        Heads.Ears,
        hair,
        Bodies.Jumper(jumper, trousers),
        Limbs.Arms(jumper),
        Limbs.Legs(trousers, Bright.Ink),
        extra)
    {
        Traits = [Traits.Civilian, Traits.Humanoid],
    };

    /// <summary>
    /// Gets no Heads.Ears, unlike Adult, and the jumper colour comes back as the second colour of
    /// the legs.
    /// </summary>
    public static Figure Child(string name, Action<FigureBuilder> hair, Color jumper, Color trousers, Action<FigureBuilder> extra) => new(
        name,
        Heads.Block,
        hair,
        Bodies.Jumper(jumper, trousers, Bright.White),
        Limbs.Arms(jumper, cuffs: Bright.White),
        Limbs.Legs(trousers, jumper),
        extra)
    {
        Size = 0.74f,
        HeadSize = 1.3f,
        Voice = Voices.Boy,
        Traits = [Traits.Civilian, Traits.Child, Traits.Humanoid],
    };
}
