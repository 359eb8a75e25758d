/*
 * Describes the birds as figures, all through Make, which sets the head, the body and the values
 * they share. Singer narrows it further to small birds that differ only in name and two colours.
 * The traits decide what a bird can do later: Bird brings the song and Flyer the flights to a
 * place.
 */
using Bravonauts.Content.Figures;
using Bravonauts.Content.Figures.Faces;
using Bravonauts.Content.Figures.Parts;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Cast;

public static class Birds
{
    public static readonly Figure Seagull = Make(nameof(Seagull), AnimalBodies.Soaring, Bright.White, Bright.White, 0.6f,
        Plumage.Wings(Bright.Silver, Bright.Ink), Plumage.Tail(Bright.White), Plumage.Beak(Bright.Sun, 0.14f), Plumage.Claws(Bright.Tangerine));

    public static readonly Figure Pigeon = Make(nameof(Pigeon), AnimalBodies.Fluttering, Color.FromHex("8FA3C4"), Color.FromHex("B9C6DC"), 0.48f,
        Plumage.Collar(Bright.Teal), Plumage.Wings(Color.FromHex("A9B9D4"), Bright.Ink), Plumage.Tail(Bright.Ink),
        Plumage.Beak(Bright.Ink, 0.09f, 0.05f), Plumage.Claws(Bright.Rose));

    /// <summary>Follows whoever goes ahead.</summary>
    public static readonly Figure Duckling = Make(nameof(Duckling), AnimalBodies.Fluttering, Bright.Sun, Color.FromHex("FFE07A"), 0.42f,
        Plumage.Crest(Bright.Sun), Plumage.Wings(Bright.Sun, Color.FromHex("FFE07A"), 0.8f), Plumage.Beak(Bright.Tangerine, 0.12f, 0.085f),
        Plumage.Claws(Bright.Tangerine))
        with
    { Traits = [Traits.Animal, Traits.Bird, Traits.Duckling] };

    /// <summary>Of each colour one, for a choir.</summary>
    public static readonly IReadOnlyList<Figure> Singers =
    [
        Singer("Robin", Bright.Toffee, Bright.Tangerine), Singer("Bluetit", Bright.Blue, Bright.Sun),
        Singer("Finch", Bright.Cherry, Bright.Cream), Singer("Canary", Bright.Sun, Bright.Cream),
        Singer("Siskin", Bright.Leaf, Bright.Lime), Singer("Starling", Bright.Grape, Bright.Rose),
        Singer("Bunting", Bright.Teal, Bright.White), Singer("Rosefinch", Bright.Pink, Bright.Cream),
    ];

    /// <summary>
    /// The wings are the feathers' colour moved 12 percent towards ink, so that they stand out from
    /// the body: a channel of 200 against an ink of 50 would become 182.
    /// </summary>
    private static Figure Singer(string name, Color feathers, Color breast) => Make(name, AnimalBodies.Fluttering, feathers, breast, 0.36f,
        Plumage.Crest(feathers), Plumage.Wings(Color.Lerp(feathers, Bright.Ink, 0.12f), breast, 1.1f), Plumage.Tail(feathers, 0.15f),
        Plumage.Beak(Bright.Honey, 0.08f, 0.055f), Plumage.Claws(Bright.Honey));

    /// <summary>
    /// Gives the traits of a bird that flies. Replacing them through a with expression replaces the
    /// whole list, so Duckling has to repeat Animal and Bird, and by leaving out Flyer it goes
    /// without that group's behaviours.
    /// </summary>
    private static Figure Make(string name, BodyPlan body, Color feathers, Color breast, float size, params ReadOnlySpan<Action<FigureBuilder>> parts) => new(
        name, [Heads.Egg, Plumage.Body(feathers, breast), .. parts])
    {
        Body = body,
        Size = size,
        HeadSize = 1.22f,
        Skin = feathers,
        Face = FaceStyle.Bird,
        Traits = [Traits.Animal, Traits.Bird, Traits.Flyer],
        Voice = Voices.Nibbler,
    };
}
