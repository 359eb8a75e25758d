using Rehearsals;

namespace Bravonauts.Places.Tests;

/// <summary>
/// Compares forms, colours, places, settings and what toys do with those of the record. So nobody has to think of each slip before it is made:
/// a nose on the forehead, a stage without ground, a bell that barks, a wheel that turns backward.
/// </summary>
public sealed class LooksTests
{
    private const int MostTold = 30;

    private static readonly Lazy<LooksRecord> Record = new(LooksNotebook.Read);

    public static TheoryData<string> Places => [.. LooksNotebook.Places];

    [Theory]
    [MemberData(nameof(Places))]
    public void Everything_looks_as_it_did(string place)
    {
        string[] differences = [.. Record.Value.DifferencesIn(place, LooksNotebook.Look(place, luck: 0))];
        Assert.True(differences.Length == 0, $"""
            {differences.Length} things look different:
            {string.Join('\n', differences.Take(MostTold))}
            If that is what you meant: ./rehearse --looks
            """);
    }
}
