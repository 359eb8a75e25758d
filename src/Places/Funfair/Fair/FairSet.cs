namespace Bravonauts.Places.Funfair;

/// <summary>Trodden ground between the tents, with lamps on cords above it.</summary>
internal static class FairSet
{
    public static readonly Vector3 Wheel = new(0, 0, 3.8f);
    public static readonly Vector3 Striker = new(-9.6f, 0, 4);
    public static readonly Vector3 TargetPractice = new(9.6f, 0, 4);

    public static readonly RideColors WheelColors = new(FunfairLook.Cream, FunfairLook.Brick, FunfairLook.Sun, Bright.Teal, Bright.Grape, FunfairLook.Sunset);

    private const float Width = 30;
    private const int Seed = 10;

    /// <returns>The ground on which everybody stands.</returns>
    public static SceneObject AddTo(Scene scene)
    {
        SceneObject ground = FunfairLook.Ground.AddTo(scene, Width, Seed);
        foreach (SceneObject plant in FunfairLook.Ground.Plant(scene, Width, Seed, static place => place.Y > 6.5f))
        {
            plant.AnswerTouch("sfx_leaves", swing: 4);
        }

        scene.AddRoundSquare(new Vector2(0, 2.6f), 4.4f, Color.FromHex("E2BCA8"));
        scene.AddPath(Color.FromHex("E2BCA8"), 1.7f, [new(-9.3f, 2.8f), new(-6, 0.6f), new(0, 0.2f), new(6, 0.6f), new(9.3f, 2.8f)]);
        return ground;
    }
}
