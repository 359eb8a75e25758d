/*
 * Pairs each landscape with a name and a camera place, as sheets for the sheet runner. Of only
 * wraps the building in a delegate, so nothing enters a scene until SetSheet draws it. Two of the
 * entries also lay paving of their own.
 */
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
        Of("Funfair", Landscape.Funfair, static scene =>
        {
            Color path = Color.FromHex("E3BBA8");
            scene.AddPath(path, 1.7f, [new(-16, 1.6f), new(-7, 0.4f), new(0, 1), new(8, 3.4f), new(16, 2.4f)]);
            scene.AddPath(path, 1.3f, [new(1, 1), new(-1, 5), new(-3, 12)]);
            // The second path starts at (1, 1), close to the first one's point at (0, 1); the
            // round square covers the place where they meet.
            scene.AddRoundSquare(new Vector2(1, 1), 2.6f, path);
        }),
        Of("Coast", Landscape.Coast),
        Of("Old town", Landscape.Town with { Skyline = Backdrops.Town, Tall = [], Light = Lights.Evening, IsPaved = false },
            static scene => scene.AddSquare(new Vector2(0, 1.4f), new Vector2(9, 4.4f), Color.FromHex("C9B3A6"))),
    ];

    private static SetSheet Of(string name, Landscape landscape, Action<Scene>? pave = null) =>
        new(
            $"{name} landscape",
            scene =>
            {
                landscape.AddTo(scene, 20, seed: 7);
                landscape.Plant(scene, 20, seed: 7);
                // Paving comes last, on ground that is already there; entries without any pass
                // null, which skips it.
                pave?.Invoke(scene);
            },
            new Vector3(0, 3, -12));
}
