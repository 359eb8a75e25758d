/*
 * Sets up the opening scene: a heap of rubble beside the foundations and a ThuddIntroActivity that
 * gets the three actors, the heap and their marks. The workers' marks are taken from where they
 * already stand, so they must be placed before AddTo is called.
 */
namespace Bravonauts.Places.BuildingSite;

/// <summary>How it begins: between the foundations lies rubble, and somebody strong is on his way.</summary>
internal static class ArrivalCorner
{
    public static void AddTo(Scene scene, MonoActor thudd, MonoActor first, MonoActor second)
    {
        Vector3 heap = SitePlaces.Foundations + new Vector3(2.95f, 0, -0.5f);
        scene.Create("Arrival").Add<ThuddIntroActivity>(it =>
        {
            it.rubble = RubbleHeap.AddTo(scene, heap);
            (it.thudd, it.worker1, it.worker2) = (thudd, first, second);
            it.thuddStartPosition = scene.Point(new Vector3(0, 0, -2.5f));
            it.thuddJumpPosition = scene.Point(new Vector3(4.6f, 0, -2.5f));
            (it.worker1Position, it.worker2Position) = (scene.Point(it.worker1.Transform.Position), scene.Point(it.worker2.Transform.Position));
        });
    }
}
