namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>What belongs together into one bin, with its colour and its sign.</summary>
/// <param name="Pieces">What is in its bag.</param>
/// <param name="Sign">Flat, as large as a hand, facing the child.</param>
internal sealed record RubbishKind(string Name, Color Color, Model[] Pieces, Action<ModelBuilder> Sign)
{
    public static readonly RubbishKind Paper =
        new(nameof(Paper), Bright.Blue, [Rubbish.Newspaper, Rubbish.PaperBoat, Rubbish.Carton], Rubbish.PaperSign);
    public static readonly RubbishKind Cans =
        new(nameof(Cans), Bright.Tangerine, [Rubbish.SoupCan, Rubbish.Lemonade, Rubbish.Sardines], Rubbish.CanSign);
    public static readonly RubbishKind Peel =
        new(nameof(Peel), Bright.Leaf, [Rubbish.AppleCore, Rubbish.MelonRind, Rubbish.BananaPeel], Rubbish.PeelSign);

    /// <summary>The bins, from left to right, open in this order.</summary>
    public static readonly RubbishKind[] All = [Paper, Cans, Peel];

    /// <summary>All rubbish has it.</summary>
    public static readonly Trait Any = new() { Name = "Rubbish" };

    /// <summary>Only what is of this kind has it.</summary>
    public Trait Trait { get; } = new() { Name = $"{Name} rubbish" };

    /// <summary>Its bag on the truck has burst: the same for bag and bin.</summary>
    public SceneEvent BagHasBurst { get; } = new() { Name = $"The bag of {Name} has burst" };
}
