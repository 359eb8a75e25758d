using Bravonauts.Places;

namespace Gallery.Tests;

/// <summary>Plays on one plot of the playground. The eight friends stand ready before its toy.</summary>
public abstract class PlaygroundTest : GameTest
{
    protected PlaygroundTest(string plot)
    {
        AllPlaces.Register(Stage);
        GalleryScenes.Register(Stage);
        Plot = Stage.Scenes.Open($"{Playground.Name} {plot}");

        // Only the test plays with the toy.
        Stage.Run(1);
    }

    protected Scene Plot { get; }

    protected IEnumerable<MonoActor> Everybody => Plot.FindAll<MonoActor>().Where(static actor => actor.Has(Traits.Humanoid));

    /// <summary>Ready for the next game: upright on the ground, as large as before, and nobody's.</summary>
    protected static bool IsBackOnGround(MonoActor actor) =>
        actor.Has(Traits.Idle) && MathF.Abs(actor.Place().Y) < 0.3f && actor.Transform.Up.Y > 0.99f
            && MathF.Abs(actor.Transform.WorldScale.Y - 1) < 0.01f;

    /// <summary>A friend by name, such as "Kippo", or any other actor.</summary>
    protected MonoActor Actor(string name) =>
        Plot.FindAll<MonoActor>().First(actor => actor.SceneObject.Name.StartsWith(name, StringComparison.Ordinal));
}
