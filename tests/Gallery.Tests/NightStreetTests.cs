/*
 * Opens the street with its three shining headlamps, drags Pip away from where he is, and expects
 * one pair of lamps to go out.
 */
namespace Gallery.Tests;

public sealed class NightStreetTests : GameTest
{
    [Fact]
    public void Headlamps_shine_as_long_as_somebody_drives()
    {
        GalleryScenes.Register(Stage);
        Scene street = Stage.Scenes.Open("NightStreet");
        Stage.Run(2);
        Headlamps[] lamps = [.. street.FindAll<Headlamps>()];
        Assert.Equal(3, lamps.Length);
        Assert.All(lamps, static lamp => Assert.True(Shines(lamp)));

        MonoActor pip = street.FindAll<MonoActor>().Single(static actor => actor.Name.StartsWith("Pip", StringComparison.Ordinal));
        Finger.Drag(pip.SceneObject, Spot.Viewport(0.5f, 0.9f), 0.5f);
        Stage.Run(2);
        // Single with a predicate demands exactly one dark pair, so the other two must still
        // shine.
        Assert.Single(lamps, static lamp => !Shines(lamp));
    }

    /// <summary>
    /// Light is judged by whether a Lamp is found among the children, not by a flag on Headlamps.
    /// </summary>
    private static bool Shines(Headlamps lamps) => lamps.GetInChildren<Lamp>() != null;
}
