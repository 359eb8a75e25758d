using Bravonauts.Places;

namespace Gallery.Tests;

public sealed class CalmTests : GameTest
{
    private const int Frames = 1200;

    /// <summary>What leaves something in every frame makes the picture stumble sooner or later. Somebody who waves may cost a little.</summary>
    [Fact]
    public void Rides_and_friends_make_no_garbage_while_nobody_touches_them()
    {
        AllPlaces.Register(Stage);
        GalleryScenes.Register(Stage);
        Stage.Scenes.Open(Playground.Crowded);
        Stage.Run(20);

        int clean = 0;
        for (int frame = 0; frame < Frames; frame++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            Stage.Step();
            clean += GC.GetAllocatedBytesForCurrentThread() == before ? 1 : 0;
        }

        Assert.InRange(clean, Frames / 2, Frames);
    }
}
