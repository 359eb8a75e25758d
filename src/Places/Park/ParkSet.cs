using Bravonauts.InView;

namespace Bravonauts.Places.Park;

/// <summary>Lawn, paths and trees. Six pictures stand side by side, and each has its own toy.</summary>
internal static class ParkSet
{
    public const float Width = 52;

    /// <summary>The middles of the pictures, from left to right.</summary>
    public const float Globe = -20, PizzaStall = -12, Lawn = -4, BalloonStall = 4, Billboard = 12, Bandstand = 20;

    public static readonly float[] Middles = [Globe, PizzaStall, Lawn, BalloonStall, Billboard, Bandstand];

    /// <summary>So far one can walk.</summary>
    public const float Left = Globe - 6, Right = Bandstand + 6;

    /// <summary>A bush there would shut a bit of lawn in between itself and a tree.</summary>
    private static readonly Vector2 Gap = new(-25.9f, 6.3f);

    private static readonly Color Gravel = Color.FromHex("F3DFCB");

    /// <returns>The ground on which everybody stands.</returns>
    public static SceneObject AddTo(Scene scene)
    {
        SceneObject ground = ParkLook.Surroundings.AddTo(scene, Width, seed: 41);
        foreach (SceneObject plant in ParkLook.Surroundings.Plant(scene, Width, seed: 41, IsFree))
        {
            plant.AnswerTouch("sfx_leaves", swing: 4);

            // There are always others beside it.
            plant.Add<MayBeHidden>();
        }

        scene.AddPath(Gravel, 1.7f,
            [new(-44, 2.4f), new(-28, 1.5f), new(-16, 0.9f), new(-4, 1.7f), new(6, 0.8f), new(16, 1.7f), new(28, 0.8f), new(44, 1.4f)]);
        scene.AddPath(Gravel, 1.3f, [new(-3.6f, 1.6f), new(-3.2f, 5), new(-5, 9), new(-2, 14), new(-4, 24)]);
        scene.AddRoundSquare(new Vector2(ParkGlobe.Place.X, ParkGlobe.Place.Z), 3.6f, Gravel);
        return ground;
    }

    /// <summary>
    /// Nothing grows through the globe, the stalls or the paths, nor right behind the puppets and the cameras, where no finger finds it.
    /// </summary>
    private static bool IsFree(Vector2 at) =>
        Vector2.Distance(at, new Vector2(ParkGlobe.Place.X, ParkGlobe.Place.Z)) > 4.6f
        && MathF.Abs(at.X + 3.8f) > 1.6f
        && Vector2.Distance(at, Gap) > 0.5f
        && !(at.X is > BalloonStall - 1 and < Billboard + 2.4f && at.Y < 8)
        && (at.Y > 5.8f || at.X is < Globe - 6.5f or > Bandstand + 6.5f);
}
