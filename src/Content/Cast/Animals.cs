/*
 * Describes the four-legged animals as figures: body plan, size, colours, face, traits, voice and
 * the list of shapes to build. Cat is spelled out in full, while the others come from OnPaws or
 * OnHoofs, which fill in what their kind shares, and then replace single values through a with
 * expression. All are made once, when the type initialises, and each bears Traits.Animal, through
 * which it gets its behaviours.
 */
using Bravonauts.Casting;
using Bravonauts.Content.Figures;
using Bravonauts.Content.Figures.Faces;
using Bravonauts.Content.Figures.Parts;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Cast;

public static class Animals
{
    /// <summary>Hides where nobody looks.</summary>
    public static readonly Figure Cat = new(
        nameof(Cat),
        Heads.Block,
        Beasts.CatEars(Bright.Honey, Bright.Rose),
        Beasts.Tabby(Bright.Honey),
        Beasts.Trunk(Bright.Honey, Bright.Cream),
        Beasts.Paws(Bright.Honey, Bright.Cream),
        Beasts.Tail(Bright.Honey, Bright.Cream))
    {
        Body = AnimalBodies.Pawed,
        Size = 0.6f,
        HeadSize = 1.42f,
        Skin = Bright.Honey,
        Face = FaceStyle.Cat,
        Traits = [Traits.Animal, Traits.Cat],
        Voice = Voices.Cat,
    };

    public static readonly Figure Dog =
        OnPaws(nameof(Dog), Traits.Dog, Bright.Toffee, Bright.Cream, 0.66f, FaceStyle.Dog, Beasts.FloppyEars(Bright.Chocolate),
            Beasts.Tail(Bright.Toffee, Bright.Cream)) with
        { Voice = Voices.Dog };

    public static readonly Figure Rabbit =
        OnPaws(nameof(Rabbit), Traits.Rabbit, Bright.White, Bright.White, 0.44f, FaceStyle.Rabbit,
            Beasts.LongEars(Bright.White, Bright.Rose), Beasts.Bobtail(Bright.White)) with
        { Voice = Voices.Nibbler };

    public static readonly Figure Lion =
        OnPaws(nameof(Lion), Traits.Lion, Bright.Sun, Bright.Cream, 0.82f, FaceStyle.Lion, Beasts.Mane(Bright.Tangerine),
            Beasts.RoundEars(Bright.Sun, Bright.Rose, 0.1f), Beasts.Tail(Bright.Sun, Bright.Tangerine, 0.045f));

    public static readonly Figure Bear =
        OnPaws(nameof(Bear), Traits.Bear, Bright.Chocolate, Bright.Honey, 0.92f, FaceStyle.Dog,
            Beasts.RoundEars(Bright.Chocolate, Bright.Honey), Beasts.Bobtail(Bright.Chocolate));

    public static readonly Figure Elephant =
        OnHoofs(nameof(Elephant), Traits.Elephant, Slate, Slate, 0.95f, 0.115f, Beasts.EarsAndTrunk(Slate, Bright.Rose),
            Beasts.Trunk(Slate, Bright.Silver, 1.2f), Beasts.Bobtail(Slate, 0.06f)) with
        { Face = FaceStyle.Elephant };

    public static readonly Figure Reindeer =
        OnHoofs(nameof(Reindeer), Traits.Reindeer, Bright.Toffee, Bright.Chocolate, 0.8f, 0.07f, Beasts.Antlers(Bright.Cream),
            Beasts.RoundEars(Bright.Toffee, Bright.Cream, 0.08f), Beasts.Trunk(Bright.Toffee, Bright.Cream),
            Beasts.Bobtail(Bright.Cream)) with
        { Voice = Voices.Nibbler };

    /// <summary>
    /// The longer neck takes both a part, KnobsAndNeck, and another body plan, so the two belong
    /// together. The head is 1.2 here instead of the 1.3 of other hoofed animals.
    /// </summary>
    public static readonly Figure Giraffe =
        OnHoofs(nameof(Giraffe), Traits.Giraffe, Bright.Sun, Bright.Toffee, 0.85f, 0.07f, Beasts.KnobsAndNeck(Bright.Sun, Bright.Toffee),
            Beasts.Patches(Bright.Toffee), Beasts.RoundEars(Bright.Sun, Bright.Cream, 0.08f), Beasts.Trunk(Bright.Sun, Bright.Cream),
            Beasts.Tail(Bright.Sun, Bright.Toffee, 0.03f)) with
        { Body = AnimalBodies.LongNecked, HeadSize = 1.2f, Voice = Voices.Nibbler };

    /// <summary>
    /// A property and not a field, because static fields are filled in the order of the text:
    /// Elephant, further up, would read a field here before it was set.
    /// </summary>
    private static Color Slate => Color.FromHex("9FB0CC");

    /// <summary>
    /// Head, trunk and paws come first, then the caller's parts in their order. Callers therefore
    /// bring only ears, tail and the like. The voice is Giant unless replaced, as Lion and Bear
    /// leave it.
    /// </summary>
    private static Figure OnPaws(string name, Trait kind, Color fur, Color light, float size, FaceStyle face, params ReadOnlySpan<Action<FigureBuilder>> parts) => new(
        name, [Heads.Block, Beasts.Trunk(fur, light), Beasts.Paws(fur, light), .. parts])
    {
        Body = AnimalBodies.Pawed,
        Size = size,
        HeadSize = 1.42f,
        Skin = fur,
        Face = face,
        Traits = [Traits.Animal, kind],
        Voice = Voices.Giant,
    };

    /// <summary>
    /// Unlike OnPaws it adds no trunk, so callers bring their own, as Elephant does with a width of
    /// 1.2. The dog's face and the Giant voice stay unless a with expression replaces them.
    /// </summary>
    private static Figure OnHoofs(string name, Trait kind, Color fur, Color hoofs, float size, float legs, params ReadOnlySpan<Action<FigureBuilder>> parts) => new(
        name, [Heads.Block, Beasts.Paws(fur, hoofs, legs), .. parts])
    {
        Body = AnimalBodies.Hoofed,
        Size = size,
        HeadSize = 1.3f,
        Skin = fur,
        Face = FaceStyle.Dog,
        Traits = [Traits.Animal, kind],
        Voice = Voices.Giant,
    };
}
