/*
 * Lays out a town with a recycling corner and four figures around it.
 */
using Bravonauts.Places.KippoVsSparkjaw;

namespace Gallery;

internal static class RecyclingYard
{
    public const string Name = "RecyclingYard";

    public static void Build(Scene scene)
    {
        // The copy gets its own ground colour, so other scenes that use Landscape.Town keep
        // theirs.
        Landscape town = Landscape.Town with { Ground = Color.FromHex("C6DE6A") };
        PlaySet.AddTo(scene, ground: town.AddTo(scene, width: 26, seed: 4));
        RecyclingCorner.AddTo(scene, default);
        scene.AddFigure(Heroes.Kippo, -3.8f, -2.6f);
        scene.AddFigure(Heroes.Twirlo, 4.4f, -1.6f);
        scene.AddFigure(Heroes.Driftwing, 2.9f, -2.6f);
        scene.AddFigure(People.Tilla, -5.2f, -1.6f);
    }
}
