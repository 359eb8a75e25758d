using Bravonauts.Places.Park;
using R3;

namespace Bravonauts.Places.Tests;

/// <summary>Cacklor comes, steals, and is pulled down, whatever the child taps; stalls are served out; and there is a life besides.</summary>
public sealed class ParkTests : PlaceTest
{
    private readonly Scene park;
    private readonly ICastingService casting;
    private int rescues;

    public ParkTests()
    {
        park = Stage.Scenes.Open(SceneName.KippoHq);
        Stage.Run(5);
        casting = park.Container.Require<ICastingService>();
        Raid.Finished.Subscribe(_ => rescues++);
        CacklorActivityCooldownSettings waits = Raid.cooldownSettings;
        (waits.minSceneResetCooldown, waits.maxSceneResetCooldown, waits.minDefeatedCooldown, waits.maxDefeatedCooldown) = (3, 6, 3, 6);
    }

    private CacklorActivity Raid => park.FindAll<CacklorActivity>().Single();

    private HoverBoard Board => park.FindAll<HoverBoard>(includeInactive: true).Single();

    private MonoActor Cacklor => Raid.cacklor!;

    public static TheoryData<string> Ways => ["hero", "villain", "board", "nobody"];

    /// <summary>By whatever is tapped, and also if nobody does anything.</summary>
    [Theory]
    [MemberData(nameof(Ways))]
    public void Raids_end_well_and_another_can_begin(string tapped)
    {
        string[] heroes = ["Kippo", "Twirlo", "Driftwing"];
        for (int raid = 0; raid < 3; raid++)
        {
            if (raid == 0)
            {
                TakeFrom(Raid.pizzaCounterPeg!);
            }

            Assert.True(Happens(() => Raid.IsCacklorFightable.Value, within: 150), $"Raid {raid} does not begin.");
            for (int taps = 0; Raid.IsCacklorFightable.Value; taps++)
            {
                Assert.True(taps < 90, $"Raid {raid} goes on for ever.");
                if (tapped != "nobody")
                {
                    Finger.Tap(tapped == "hero" ? Actor(heroes[taps % 3]).SceneObject : tapped == "villain" ? Cacklor.SceneObject : Board.SceneObject);
                }

                Stage.Run(tapped == "nobody" ? 2 : 1);
            }

            Assert.True(Happens(() => !Raid.IsActivityRunning.Value, within: 40), $"He does not leave after raid {raid}.");
            Assert.Equal(raid + 1, rescues);
            Assert.True(Happens(() => heroes.All(hero => !casting.IsOwner(Actor(hero), Raid)), within: 12));
        }
    }

    private MonoActor Actor(string name) => park.FindAll<MonoActor>().First(actor => actor.SceneObject.Name.StartsWith(name, StringComparison.Ordinal));

    private void TakeFrom(MonoSnapPeg counter)
    {
        IActor thing = counter.PeggedActors.Value!;
        Finger.Drag(((Component)thing).SceneObject, Actor("Kippo").SceneObject, seconds: 0.8f);
    }
}
