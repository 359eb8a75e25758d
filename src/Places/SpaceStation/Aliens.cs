using Bravonauts.Content.Figures.Faces;
using Bravonauts.Content.Figures.Parts;

namespace Bravonauts.Places.SpaceStation;

/// <summary>Little people who stray past the station, and are glad to be asked in.</summary>
internal static class Aliens
{
    public static readonly Figure Blip = Make("Blip", Color.FromHex("8FE3A0"), StationLook.Coral);
    public static readonly Figure Blop = Make("Blop", Color.FromHex("8CD4F6"), StationLook.Sunshine);

    /// <summary>Has been hiding for so long that nobody is looking any more.</summary>
    public static readonly Figure Boo = Make("Boo", Color.FromHex("C9A8F0"), StationLook.Leaf);

    /// <summary>Wants to go home, and dares not fly: no airlock moves him.</summary>
    public static readonly Figure Dither = Make("Dither", Color.FromHex("FFB3A6"), Color.FromHex("4C9BE0"));

    /// <summary>Works in the lab, and is too busy to go where a finger points. Pale, but not for long.</summary>
    public static readonly Figure Taster = Make("Slurk", Color.FromHex("F4F4F4"), Color.FromHex("DADAE4"), StationTraits.Taster);

    public static IReadOnlyList<Figure> All { get; } = [Blip, Blop];

    private static Figure Make(string name, Color skin, Color suit, Trait? kind = null) => new(
        name,
        Heads.Egg,
        make =>
        {
            make.Topping.Rod(new(-0.06f, 0, 0), new(-0.17f, 0.26f, 0), 0.024f, skin);
            make.Topping.Rod(new(0.06f, 0, 0), new(0.17f, 0.26f, 0), 0.024f, skin);
            make.Topping.Ball(0.062f, new Vector3(-0.18f, 0.29f, 0), suit);
            make.Topping.Ball(0.062f, new Vector3(0.18f, 0.29f, 0), suit);
        },
        Bodies.Belly(suit, suit),
        Limbs.Arms(suit, skin, StationLook.Cream),
        Limbs.Legs(suit, StationLook.Cream),
        Extras.Badge(Outlines.Star(0.12f), StationLook.Cream))
    {
        Size = 0.66f,
        HeadSize = 1.42f,
        Skin = skin,
        Face = FaceStyle.Person with { Name = name, Iris = Color.FromHex("5A3B9E"), EyeSize = new(0.25f, 0.3f) },
        Traits = [Traits.Civilian, Traits.Child, StationTraits.Alien, kind ?? Traits.Humanoid],
        Voice = Voices.Boy,
    };
}
