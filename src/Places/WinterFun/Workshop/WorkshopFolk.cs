/*
 * Builds the figures of Santa and four elves from shared heads, hairs, bodies and limbs plus a few
 * shapes of its own. Each figure is a list of builder actions: Coat and PointedEars are such
 * actions themselves, while Nightcap and PointedCap take a colour and return one. Elf gives the
 * elves one common build, so that only name, cloth, hair and skin differ.
 */
using Bravonauts.Content.Figures.Faces;
using Bravonauts.Content.Figures.Parts;

namespace Bravonauts.Places.WinterFun;

/// <summary>Santa and his elves, as they look.</summary>
internal static class WorkshopFolk
{
    /// <summary>
    /// Stays above Santa and Elves: static fields are set in the order they are written, and both
    /// read this colour while they are being set.
    /// </summary>
    private static readonly Color Fur = Color.FromHex("FFF9F2");

    public static readonly Figure Santa = new(
        "Santa",
        Heads.Egg,
        Heads.Ears,
        Nightcap(WinterFunLook.Cherry),
        Extras.Beard(Fur),
        Extras.Moustache(Fur),
        Coat,
        Limbs.Arms(WinterFunLook.Cherry, WinterFunLook.Pine, Fur, width: 0.1f),
        Limbs.Legs(WinterFunLook.Cherry, Bright.Ink))
    {
        Size = 1.06f,
        Shoulders = 0.05f,
        Mood = Expressions.Happy,
        Traits = [Traits.Civilian, Traits.Humanoid],
        Voice = Voices.Person("santa"),
    };

    public static readonly Figure[] Elves =
    [
        Elf("Tinker", WinterFunLook.Pine, Bright.Tangerine, Skins.Porcelain),
        Elf("Tock", Bright.Sky, Bright.Chocolate, Skins.Cocoa),
        Elf("Trim", WinterFunLook.Gold, Bright.Ink, Skins.Caramel),
        Elf("Tassel", Bright.Pink, Bright.Honey, Skins.Honey),
    ];

    private static Figure Elf(string name, Color cloth, Color hair, Color skin) => new(
        name,
        Heads.Block,
        Hairs.Short(hair),
        PointedEars,
        PointedCap(cloth),
        Bodies.Jumper(cloth, WinterFunLook.Cherry, Fur),
        Limbs.Arms(cloth, cuffs: Fur),
        Limbs.Legs(WinterFunLook.Cherry, cloth))
    {
        Size = 0.6f,
        HeadSize = 1.3f,
        Skin = skin,
        Mood = Expressions.Happy,
        Voice = Voices.Girl,
    };

    /// <summary>A belly under fur and a belt.</summary>
    private static void Coat(FigureBuilder make)
    {
        Bodies.Belly(WinterFunLook.Cherry, WinterFunLook.Cherry)(make);
        make.Chest.Tube(Rings.Level(0.285f, -0.08f, 16), 0.06f, Fur, steps: 2);
        make.Chest.Tube(Rings.Level(0.335f, 0.06f, 16), 0.036f, Bright.Ink, steps: 2);
        // The buckle sits on the belt. A block is placed by its lower edge, so 0.005 plus half of
        // 0.11 gives 0.06, the height of the belt's ring, and 0.345 lies just in front of that
        // ring's 0.335.
        make.Chest.Block(new Vector3(0.14f, 0.11f, 0.05f), new Vector3(0, 0.005f, 0.345f), WinterFunLook.Gold, round: 0.02f);
        make.Chest.Tube(Rings.Level(0.17f, 0.42f, 14), 0.06f, Fur, steps: 2);
    }

    /// <summary>Its tip hangs down and swings.</summary>
    private static Action<FigureBuilder> Nightcap(Color cloth) => make =>
    {
        make.Head.Turned([new(0, 0.42f), new(0.3f, 0.42f), new(0.345f, 0.46f), new(0.32f, 0.58f), new(0.2f, 0.72f), new(0.1f, 0.78f),
            new(0, 0.79f)], default, cloth, round: 0.13f, sides: 20);
        make.Head.Tube(Rings.Level(0.33f, 0.45f, 16), 0.07f, Fur, steps: 2);
        // Rises to 0.34 and comes down again to 0.14 at the side, where the ball of fur continues
        // it. It belongs to Topping and not to Head, so it can move apart from the cap's rim.
        make.Topping.Tube([new(0, 0.18f, 0), new(0.12f, 0.34f, -0.02f), new(0.3f, 0.32f, -0.03f), new(0.38f, 0.14f, -0.02f)],
            0.13f, cloth, endRadius: 0.06f);
        make.Topping.Ball(0.095f, new Vector3(0.39f, 0.06f, -0.02f), Fur);
    };

    private static Action<FigureBuilder> PointedCap(Color cloth) => make =>
    {
        make.Head.Turned([new(0, 0.42f), new(0.3f, 0.42f), new(0.345f, 0.46f), new(0.26f, 0.64f), new(0.12f, 0.82f), new(0, 0.84f)],
            default, cloth, round: 0.06f, sides: 18);
        make.Head.Tube(Rings.Level(0.335f, 0.45f, 14), 0.05f, WinterFunLook.Cherry, steps: 2);
        make.Topping.Tube([new(0, 0.2f, 0), new(0.03f, 0.4f, -0.02f), new(0.14f, 0.5f, -0.02f)], 0.12f, cloth, endRadius: 0.04f);
        make.Topping.Ball(0.06f, new Vector3(0.17f, 0.5f, -0.02f), WinterFunLook.Gold);
    };

    private static void PointedEars(FigureBuilder make)
    {
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            // Multiplying x by side mirrors one ear into two. The skin is read from the figure
            // while it is being built, so the ears follow whatever Elf was given.
            make.Head.Tube([new(side * 0.29f, 0.24f, 0), new(side * 0.4f, 0.3f, -0.03f), new(side * 0.52f, 0.42f, -0.06f)], 0.08f,
                make.Figure.Skin, endRadius: 0.015f);
        }
    }
}
