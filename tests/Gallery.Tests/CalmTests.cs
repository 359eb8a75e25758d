using Bravonauts.Places;

namespace Gallery.Tests;

public sealed class CalmTests : GameTest
{
    private const int Minutes = 2;
    private const int FramesOfMinute = 3600;

    /// <summary>
    /// Forty figures among twenty rides. A frame leaves something only when somebody begins to wave or to stamp, fifteen times in a
    /// minute: 2 KB for the streams by which that is suggested, watched and ended. The rest is for what is heard for the first time.
    /// </summary>
    private const long MostBytesInMinute = 50_000;

    /// <summary>What leaves something in every frame makes the picture stumble sooner or later.</summary>
    [Fact]
    public void Rides_and_friends_make_no_garbage_while_nobody_touches_them()
    {
        AllPlaces.Register(Stage);
        GalleryScenes.Register(Stage);
        Scene playground = Stage.Scenes.Open(Playground.Crowded);

        // Who begins to do something new may need room for it, some 10 KB.
        playground.FindAll<RandomActivityOffering>().ForEach(static it => it.Destroy());

        // Sounds and moves are read when they are first needed.
        Stage.Run(120);
        int clean = 0;
        long start = GC.GetAllocatedBytesForCurrentThread();
        for (int frame = 0; frame < Minutes * FramesOfMinute; frame++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            Stage.Step();
            clean += GC.GetAllocatedBytesForCurrentThread() == before ? 1 : 0;
        }

        Assert.InRange(clean, 0.99 * Minutes * FramesOfMinute, Minutes * FramesOfMinute);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - start, 0, Minutes * MostBytesInMinute);
    }
}
