/*
 * Sets up the play set's services, a camera bound as "main" and the maze game, then lets OpensMaze
 * activate the maze 0.2 seconds after its start, unless the component goes first.
 */
using R3;

namespace Gallery;

/// <summary>The maze by itself, opened at once.</summary>
internal static class MazeRoom
{
    public static void Build(Scene scene)
    {
        PlaySetServices.AddTo(scene);
        scene.Container.Bind(scene.Create("Camera").Add<Camera>(), "main");
        MazeGame.AddTo(scene, Color.FromHex("16394F")).SceneObject.Add<OpensMaze>();
    }
}

internal sealed class OpensMaze : Component
{
    protected override void OnStart() => After.Seconds(0.2f).Subscribe(_ => Get<Bravonauts.Puzzles.IMazeActivator>()!.Activate()).AddTo(this);
}
