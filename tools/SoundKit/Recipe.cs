using System.Reflection;

namespace SoundKit;

/// <summary>How one sound is made. Each take gets dice of its own that fall alike on every run.</summary>
/// <param name="Name">The file's path below its folder, without its ending.</param>
public sealed record Recipe(string Name, int Takes, Func<Random, Rendered> Make)
{
    /// <summary>Below the sources. What only one pack or kit sounds like lies in its own folder.</summary>
    public string Folder { get; init; } = "Content/Sounds";

    /// <summary>The notes, if it is a piece of music that goes on for ever.</summary>
    public Func<Tune>? Tune { get; init; }

    /// <summary>A sound of this pack alone.</summary>
    public Recipe Of(string pack) => In($"Places/{pack}/Sounds");

    /// <summary>A sound of this kit alone.</summary>
    public Recipe OfKit(string kit) => In($"Content/Kits/{kit}/Sounds");

    public static Recipe Effect(string name, int takes, Func<Random, Wave> make) =>
        new($"effects/{name}", takes, dice => Rendered.Effect(make(dice).Ended()));

    public static Recipe Effect(string name, Func<Random, Wave> make) => Effect(name, 1, make);

    /// <summary>A take for each melody, so that no two are alike.</summary>
    public static IEnumerable<Recipe> Effects(string name, string[] melodies, Func<string, Random, Wave> make) =>
        melodies.Select((melody, i) => Effect($"{name}_{i + 1}", dice => make(melody, dice)));

    /// <summary>An effect whose end runs into its beginning.</summary>
    public static Recipe Loop(string name, Func<Random, Wave> make) => new($"effects/{name}", 1, dice => Rendered.Effect(make(dice)));

    /// <summary>Music that goes on for ever.</summary>
    public static Recipe Music(string name, Func<Tune> tune) => new(name, 1, _ => tune().Loop()) { Tune = tune };

    public IEnumerable<(string File, Func<Rendered> Make)> Files()
    {
        for (int take = 1; take <= Takes; take++)
        {
            int seed = SeedOf($"{Name} {take}");
            yield return ($"{Folder}/{(Takes == 1 ? Name : $"{Name}_{take}")}", () => Make(new Random(seed)));
        }
    }

    /// <summary>All there are: every class with a list named All is a book of recipes.</summary>
    public static Recipe[] FindAll() => [.. typeof(Recipe).Assembly.GetTypes()
        .Select(book => book.GetProperty("All", BindingFlags.Public | BindingFlags.Static)?.GetValue(null))
        .OfType<IEnumerable<Recipe>>()
        .SelectMany(book => book)];

    private static int SeedOf(string text) => text.Aggregate(17, (seed, letter) => unchecked(seed * 31 + letter));

    private Recipe In(string folder) => this with { Name = Path.GetFileName(Name), Folder = folder };
}
