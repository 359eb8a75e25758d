using Bravonauts.Places;
using Bravonauts.Tests;

namespace Gallery.Tests;

/// <summary>Plays on one plot of the playground. The eight friends stand ready before its toy.</summary>
public abstract class PlaygroundTest : GameTest
{
    protected PlaygroundTest(string plot)
    {
        AllPlaces.Register(Stage);
        GalleryScenes.Register(Stage);
        Plot = Stage.Scenes.Open($"{Playground.Name} {plot}");
        Finger = new Finger(Stage);
        Stage.Run(1);
    }

    protected Scene Plot { get; }

    protected Finger Finger { get; }

    /// <summary>A friend by name, such as "Kippo", or any other actor.</summary>
    protected MonoActor Actor(string name) => Plot.FindAll<MonoActor>().First(actor => actor.SceneObject.Name.StartsWith(name, StringComparison.Ordinal));

    /// <summary>Answers whether it came about in time.</summary>
    protected bool RunUntil(Func<bool> condition, float seconds)
    {
        for (float time = 0; time < seconds && !condition(); time += Clock.FrameSeconds)
        {
            Stage.Step();
        }

        return condition();
    }
}
