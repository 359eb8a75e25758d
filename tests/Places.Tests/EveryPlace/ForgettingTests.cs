using System.Runtime.CompilerServices;

namespace Bravonauts.Places.Tests;

/// <summary>A place that was left goes with all its things. Whatever still knows one of them keeps the memory of the whole place.</summary>
public sealed class ForgettingTests : GameTest
{
    private const int Touched = 6;

    [Theory]
    [MemberData(nameof(EveryPlace.Names), MemberType = typeof(EveryPlace))]
    public void Nothing_keeps_a_place_that_was_left(string sceneName)
    {
        EveryPlace.Register(Stage);
        WeakReference left = PlayIn(sceneName);
        Stage.Scenes.Open(new SceneDefinition("Empty", 3, scene => scene.Create("Camera").Add<Camera>()));

        // A last laugh rings out here, and knows where it began.
        Stage.Run(3.2f);
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        Assert.False(left.IsAlive);
    }

    /// <summary>In a method of its own, or this thread itself would still know the scene.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private WeakReference PlayIn(string sceneName)
    {
        Scene scene = Stage.Scenes.Open(sceneName);
        Stage.Run(2);
        var finger = new Finger(Stage);
        foreach (MonoActor actor in scene.FindAll<MonoActor>().Take(Touched))
        {
            finger.Tap(actor.SceneObject).Drag(actor.SceneObject, Spot.Viewport(0.5f, 0.6f));
        }

        Stage.Run(2);
        return new WeakReference(scene);
    }
}
