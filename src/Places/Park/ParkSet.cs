namespace Bravonauts.Places.Park;

/// <summary>Lawn, paths and trees. Five pictures stand side by side, and each has its own toy.</summary>
internal static class ParkSet
{
    public const float Width = 46;

    /// <summary>The middles of the pictures, from left to right.</summary>
    public const float Globe = -17, PizzaStall = -8.5f, Lawn = 0, BalloonStall = 8.5f, Billboard = 17;

    /// <summary>So far one can walk.</summary>
    public const float Left = Globe - 6, Right = Billboard + 6;

    private static readonly Color Gravel = Color.FromHex("F3DFCB");

    /// <returns>The ground on which everybody stands.</returns>
    public static SceneObject AddTo(Scene scene)
    {
        SceneObject ground = ParkLook.Surroundings.AddTo(scene, Width, seed: 41);
        foreach (SceneObject plant in ParkLook.Surroundings.Plant(scene, Width, seed: 41, IsFree))
        {
            plant.AnswerTouch("sfx_leaves", swing: 4);
        }

        scene.AddPath(Gravel, 1.7f, [new(-40, 2.4f), new(-24, 1.5f), new(-12, 0.9f), new(0, 1.7f), new(10, 0.8f), new(20, 1.7f), new(40, 1)]);
        scene.AddPath(Gravel, 1.3f, [new(2.6f, 1.5f), new(4, 5), new(2, 9), new(5, 14), new(3, 24)]);
        scene.AddRoundSquare(new Vector2(ParkGlobe.Place.X, ParkGlobe.Place.Z), 3.6f, Gravel);
        return ground;
    }

    /// <summary>Nothing grows through the globe, the stalls or the paths.</summary>
    private static bool IsFree(Vector2 at) =>
        Vector2.Distance(at, new Vector2(ParkGlobe.Place.X, ParkGlobe.Place.Z)) > 4.6f
        && MathF.Abs(at.X - 3.4f) > 1.5f
        && (at.Y > 5.8f || (MathF.Abs(at.X - PizzaStall) > 4 && MathF.Abs(at.X - BalloonStall) > 4 && MathF.Abs(at.X - Billboard) > 2.4f));
}
