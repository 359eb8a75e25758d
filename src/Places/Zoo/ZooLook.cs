/*
 * Holds the zoo's colours, its palms and the landscape that is planted with them. Static fields
 * are set from top to bottom, and later ones read earlier ones: Colors takes some of its colours
 * from above, and Surroundings spreads Palms into its lists. So a field has to stay below those it
 * uses.
 */
namespace Bravonauts.Places.Zoo;

/// <summary>The colours of the zoo: ochre and jungle green, with apricot and yellow for what plays.</summary>
internal static class ZooLook
{
    public static readonly Color Ochre = Color.FromHex("D9A066");
    public static readonly Color Jungle = Color.FromHex("1F7A5C");
    public static readonly Color Apricot = Color.FromHex("FFB38A");
    public static readonly Color Yellow = Color.FromHex("FFE14D");
    public static readonly Color Fern = Color.FromHex("58B368");
    public static readonly Color Straw = Color.FromHex("F0CE86");
    public static readonly Color Timber = Color.FromHex("A8683C");
    public static readonly Color Dark = Color.FromHex("2B2A3A");

    public static readonly RideColors Colors = new(Jungle, Bright.Cream, Color.FromHex("F2703D"), Yellow, Apricot);

    public static readonly Model[] Palms = Model.Variants("Palm", 2, (make, dice) =>
    {
        make.Finish = Finish.Dull;
        make.Detail = 0.65f;
        float lean = dice.Range(-0.5f, 0.5f);
        Vector3 top = new(lean, dice.Range(3, 3.7f), 0);
        // The trunk bends: it has a fifth of its lean at 1.2 and three fifths at 2.3, and it gets
        // thinner towards the top.
        make.Tube([default, new(lean * 0.2f, 1.2f, 0), new(lean * 0.6f, 2.3f, 0), top], 0.2f, Timber, 0.13f);
        for (int i = 0; i < 5; i++)
        {
            // The rings sit at 0.35 to 2.75, below the lowest possible top of 3. Their shift grows
            // with the square of the height, to follow the bent trunk roughly.
            float up = 0.35f + i * 0.6f;
            make.Can(0.2f - i * 0.014f, 0.07f, new Vector3(lean * up * up / 11, up, 0), Straw, round: 0.03f);
        }

        for (int i = 0; i < 8; i++)
        {
            (float sine, float cosine) = MathF.SinCos(i * MathF.Tau / 8 + 0.3f);
            // Each leaf rises 0.42 above the top and then droops to 0.65 below it. The 0.8 makes
            // the crown shallower in depth than in width.
            Vector3 way = new(cosine, 0, sine * 0.8f);
            make.Tube([top, top + way * 0.8f + new Vector3(0, 0.42f, 0), top + way * 1.5f + new Vector3(0, 0.08f, 0),
                top + way * 1.9f - new Vector3(0, 0.65f, 0)], 0.21f, i % 2 == 0 ? Fern : Jungle, 0.05f, steps: 2);
        }

        make.Finish = Finish.Shiny;
        make.Ball(0.17f, top + new Vector3(0.16f, -0.16f, -0.18f), Color.FromHex("8A5230"));
        make.Ball(0.17f, top + new Vector3(-0.16f, -0.2f, -0.14f), Color.FromHex("9A6038"));
    });

    /// <summary>
    /// A changed copy, so Meadow itself stays as it is. Palms are spread into Tall twice, which
    /// gives them more entries beside the leafy trees.
    /// </summary>
    public static readonly Landscape Surroundings = Landscape.Meadow with
    {
        Ground = Color.FromHex("E9BE83"),
        Hills = [Color.FromHex("4FA873"), Color.FromHex("3B9069"), Color.FromHex("78BFA0")],
        OnHills = Palms,
        Tall = [.. Palms, .. Palms, .. Trees.Leafy],
        Middle = Plants.Bushes,
        Small = [.. Plants.Grass, .. Plants.Stones, .. Plants.Grass],
        Edge = FrontEdge.Paws,
        OnPegs = [PegFolk.Mole],
        Light = Lights.Day with
        {
            SkyTop = Color.FromHex("2FB0A8"),
            SkyMiddle = Color.FromHex("A8E0C8"),
            SkyBottom = Color.FromHex("FFF0C4"),
            Haze = Color.FromHex("E6EFC8"),
            Sun = Color.FromHex("FFEFC8"),
            Below = Color.FromHex("B98F62"),
            CloudCount = 4,
        },
    };
}
