using Bravonauts.Content.Sets;

namespace Sheets;

/// <summary>What stands behind the stages, for each kind of play-set.</summary>
internal static class LandscapeSheets
{
    public static readonly ISheet[] All =
    [
        Of("Meadow", Landscape.Meadow),
        Of("Winter", Landscape.Winter),
        Of("Evening", Landscape.Evening),
        Of("Sand", Landscape.Sand),
        Of("Town", Landscape.Town),
        Of("Sea", Landscape.Sea),
    ];

    private static SetSheet Of(string name, Landscape landscape) =>
        new(
            $"{name} landscape",
            scene =>
            {
                landscape.AddTo(scene, 20, seed: 7);
                landscape.Plant(scene, 20, seed: 7);
            },
            new Vector3(0, 3, -12));
}
