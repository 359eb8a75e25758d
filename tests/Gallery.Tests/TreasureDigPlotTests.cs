/*
 * Digs up a chest by tapping the spot twice and waits until Cacklor has taken it away. The second
 * round starts only once no chest is left, and proves that the plot resets itself.
 */
namespace Gallery.Tests;

public sealed class TreasureDigPlotTests() : PlaygroundTest("Treasure dig")
{
    [Fact]
    public void After_some_digging_a_chest_pops_out_and_somebody_makes_off_with_it_each_time_anew()
    {
        SceneObject dig = Plot.Find("Dig spot")!;
        for (int round = 0; round < 2; round++)
        {
            Finger.Tap(dig).Wait(1.1f);
            // One tap must not be enough, even after a pause.
            Assert.Null(Chest());
            Finger.Tap(dig);
            Assert.True(Happens(() => Chest() != null, 1));
            MonoActor chest = Chest()!;

            // Another tap in the middle of it changes nothing.
            Finger.Tap(dig);
            Assert.True(Happens(() => Actor("Cacklor").Holds(chest), 8));
            Assert.True(Happens(() => Chest() == null, 10));
            Stage.Run(0.2f);
        }
    }

    private MonoActor? Chest() => Plot.FindAll<MonoActor>().FirstOrDefault(actor => actor.Has(Traits.Treasure));
}
