namespace Bravonauts.Places.SpaceRescue;

/// <summary>The two colours of a wish gem. Which is which matters.</summary>
internal readonly record struct ColorCombo(Color First, Color Second)
{
    /// <summary>Both together, nearly white.</summary>
    public Color Pale => Color.Lerp(Color.Lerp(First, Second, 0.5f), Color.White, 0.9f);

    /// <summary>Every pair of two different ones, the earlier one first.</summary>
    public static IEnumerable<ColorCombo> AllOf(Color[] palette) =>
        palette.SelectMany((first, i) => palette.Skip(i + 1).Select(second => new ColorCombo(first, second)));
}
