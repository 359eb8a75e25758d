/*
 * Makes whales and fish from one recipe. Whale and Banded choose the body plan, the parts and the
 * colours, and Make adds what swimmers have in common: the head size, a face without brows, the
 * Animal trait and a voice that follows from the size.
 */
using Bravonauts.Casting;
using Bravonauts.Content.Figures;
using Bravonauts.Content.Figures.Faces;
using Bravonauts.Content.Figures.Parts;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Cast;

/// <summary>They hover above the place where they stand: no water is needed.</summary>
public static class Swimmers
{
    /// <summary>
    /// Shares its shape with MotherWhale and differs in colour, size and face; the size also gives
    /// it another voice.
    /// </summary>
    public static readonly Figure BabyWhale = Whale(nameof(BabyWhale), Color.FromHex("C3A6F2"), 1.35f, FaceStyle.Person);

    public static readonly Figure MotherWhale = Whale(nameof(MotherWhale), Color.FromHex("8C6BD8"), 3.4f, FaceStyle.Lady);

    /// <summary>Of each kind one, for a shoal.</summary>
    public static readonly IReadOnlyList<Figure> Fish =
    [
        Banded("Clownfish", Bright.Tangerine, Bright.White), Banded("Sunfish", Bright.Sun, Bright.Blue),
        Banded("Berryfish", Bright.Pink, Bright.Grape), Banded("Mintfish", Bright.Teal, Bright.Cream),
    ];

    /// <summary>
    /// The tail fin lies level, while that of Banded doesn't.
    /// </summary>
    private static Figure Whale(string name, Color skin, float size, FaceStyle face) =>
        Make(name, AnimalBodies.Whales, Traits.Whale, skin, size, face,
        Heads.Block, Swimming.Body(skin, Bright.White), Swimming.TailFin(skin, isLevel: true), Swimming.SideFins(skin, 1.25f),
        Swimming.Spout(Color.FromHex("BFE9FF")));

    private static Figure Banded(string name, Color skin, Color bands) => Make(name, AnimalBodies.Fishes, Traits.Fish, skin, 0.42f, FaceStyle.Person,
        Heads.Egg, Swimming.Body(skin, skin), Swimming.Bands(bands), Swimming.TailFin(bands, isLevel: false),
        Swimming.SideFins(bands), Swimming.BackFin(bands));

    /// <summary>
    /// Copies the parts into a collection, because a span can't be kept. The face gets a new name
    /// along with its new brow width, so it isn't mistaken for the one it came from. Above size 2
    /// the voice is Giant: MotherWhale with 3.4 has it, BabyWhale with 1.35 and the fish with 0.42
    /// get Nibbler.
    /// </summary>
    private static Figure Make(string name, BodyPlan body, Trait kind, Color skin, float size, FaceStyle face,
        params ReadOnlySpan<Action<FigureBuilder>> parts) => new(name, [.. parts])
        {
            Body = body,
            Size = size,
            HeadSize = 1.08f,
            Skin = skin,
            Face = face with { Name = $"{face.Name} without brows", BrowWidth = 0 },
            Traits = [Traits.Animal, kind],
            Voice = size > 2 ? Voices.Giant : Voices.Nibbler,
        };
}
