namespace Bravonauts.Places.WinterSports;

/// <summary>By these the activities around the rink know each other.</summary>
internal static class HockeyTraits
{
    /// <summary>Gets those who come or watch.</summary>
    public static readonly Trait TakesSpectators = new() { Name = nameof(TakesSpectators) };

    /// <summary>Gets those who play, or are about to.</summary>
    public static readonly Trait TakesPlayers = new() { Name = nameof(TakesPlayers) };
}
