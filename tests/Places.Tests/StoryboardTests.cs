using Rehearsals;

namespace Bravonauts.Places.Tests;

/// <summary>
/// Compares how stories go with what the storyboards tell: who does what, when and where, what sounds, and what comes, goes and moves. So nobody has
/// to think of each slip before it is made: a cheer that was forgotten, a lamp that stays dark, a bus that never comes.
/// </summary>
public sealed class StoryboardTests
{
    private const int MostTold = 30;

    public static TheoryData<string> Stories => [.. Storybook.Names];

    [Theory]
    [MemberData(nameof(Stories))]
    public void A_story_goes_as_it_did(string story)
    {
        string[] differences = Storybook.DifferencesIn(story);
        Assert.True(differences.Length == 0, $"""
            {differences.Length} things are otherwise:
            {string.Join('\n', differences.Take(MostTold))}
            If that is what you meant: ./rehearse --stories
            """);
    }
}
