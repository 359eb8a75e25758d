namespace Bravonauts.Places.Tests;

/// <summary>
/// For which scenes the tests in the folder of the same name hold: here for all places, in the gallery's tests for each plot of the
/// playground.
/// </summary>
internal static class EveryPlace
{
    public static TheoryData<string> Names => [.. AllPlaces.All.Select(place => place.Name)];

    public static void Register(Stage stage) => AllPlaces.Register(stage);
}
