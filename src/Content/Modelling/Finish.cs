namespace Bravonauts.Content.Modelling;

/// <summary>What a surface is like. All that has one finish is one mesh and one draw.</summary>
public enum Finish
{
    /// <summary>Toy plastic with a highlight.</summary>
    Shiny,

    /// <summary>Cloth, leaves, walls and ground.</summary>
    Dull,

    /// <summary>As dull, for hills and towers far behind: no shadow of what stands in front falls on them.</summary>
    Far,

    /// <summary>Shines by itself: lamps and lit windows.</summary>
    Glowing,

    /// <summary>One sees through it.</summary>
    Glass,

    /// <summary>Shines by itself through any haze: sun and moon.</summary>
    Heavenly,

    /// <summary>A figure's skin where its face is printed.</summary>
    Face,
}

public static class Finishes
{
    private static readonly Material[] Materials =
    [
        new("Shiny", Shaders.Plastic),
        MakeDull("Dull", isFar: false),
        MakeDull("Far", isFar: true),
        new("Glowing", Shaders.Unlit),
        MakeGlass(),
        MakeHeavenly(),
        new("Face", Shaders.Plastic),
    ];

    public static Material Of(Finish finish) => Materials[(int)finish];

    private static Material MakeGlass()
    {
        var glass = new Material("Glass", Shaders.Plastic) { Color = Color.White.WithAlpha(0.28f) };
        glass.Values.SetFloat("_Glass", 1);
        return glass;
    }

    private static Material MakeHeavenly()
    {
        var heavenly = new Material("Heavenly", Shaders.Sky);
        heavenly.Values.SetColor("_TopColor", Color.White.WithAlpha(0));
        return heavenly;
    }

    private static Material MakeDull(string name, bool isFar)
    {
        var dull = new Material(name, Shaders.Plastic);
        dull.Values.SetFloat("_Smoothness", 0);
        if (isFar)
        {
            dull.Values.SetFloat("_Far", 1);
        }

        return dull;
    }
}
