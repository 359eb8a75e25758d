/*
 * Travels between road and concert, which lie in the same scene: the camera goes to an X near -300
 * for the concert, whose objects are inactive until then. One test takes the scene event there and
 * the exit button back, the other rides until the stage stands by the road and taps it. Both read
 * from the manager's flag whether the concert is on.
 */
using Bravonauts.Content.Shell;
using Bravonauts.Places.RoadTrip;

namespace Bravonauts.Places.Tests;

/// <summary>Goes from the road to the concert and back, through the curtain.</summary>
public sealed class ConcertVisitTests : CornerTest
{
    [Fact]
    public void A_curtain_closes_over_the_road_and_opens_on_the_concert_and_the_button_leads_back()
    {
        // Who comes from there sees no intro.
        GoTo("POAB_Main", from: "POAB_Concert");
        SceneObject home = Here.Find(WayHome.Name)!;
        // The concert is switched off until it is visited, so a search among active objects alone
        // would miss it.
        ConcertBossBattleManager concert = Here.FindAll<ConcertBossBattleManager>(includeInactive: true).Single();
        Camera camera = Here.FindAll<Camera>()[0];

        // It comes down from above.
        Assert.Equal(8, camera.Transform.Position.Y, 0.5f);
        // The second round shows that the way back leaves everything ready for another visit.
        for (int visit = 0; visit < 2; visit++)
        {
            Stage.Run(3);
            Assert.False(concert.SceneObject.ActiveInHierarchy);
            Assert.True(camera.Transform.Position.X > -20);
            Here.Container.Require<ISceneEventsController>().OneShot(RoadEvents.ToTheConcert);
            // No frame is played in between, so the button has to vanish within the call that
            // raises the event.
            Assert.False(home.ActiveInHierarchy);
            Assert.True(Happens(() => concert.IsConcertActive.Value, within: 3));
            Assert.True(Happens(() => Here.Find("Exit")?.ActiveInHierarchy == true, within: 5));
            Assert.Equal(-300, camera.Transform.Position.X, 6f);
            Here.Container.Require<IKeyValueStorage>(KeyValueStorageID.Playthru).Read(PoabModuleController.ActiveBiome, out Trait? landscape);
            // The horizon in view has to match the landscape that was stored; `Single` also fails
            // if none or several are active.
            Assert.Equal(landscape, Landscapes.All.Single(land => Here.Find($"Horizon of {land.Trait.Name}") is { ActiveInHierarchy: true }).Trait);
            Assert.True(Happens(() => concert.IsIntroFinished.Value, within: 40));
            Stage.Run(60);
            Finger.Tap(Here.Find("Exit")!);
            Assert.True(Happens(() => home.ActiveInHierarchy, within: 8));
            Assert.False(concert.IsConcertActive.Value);
            Assert.DoesNotContain(Stage.Get<SoundSystem>().Playing, static sound => sound.Clip.Name == "wind_of_road_loop");
            Assert.All(Here.FindAll<MonoActor>().Where(actor => actor.Has(Traits.Hero)), hero => Assert.True(hero.IsSeenBy(camera)));
        }
    }

    [Fact]
    public void Sooner_or_later_the_road_leads_past_the_stage_and_a_tap_on_it_opens_the_concert()
    {
        GoTo("POAB_Main", from: null);
        ConcertBossBattleManager concert = Here.FindAll<ConcertBossBattleManager>(includeInactive: true).Single();
        IDrivingManager driving = Here.Container.Require<IDrivingManager>();
        SceneObject motorbike = Here.FindAll<MonoActor>().Single(actor => actor.Name.StartsWith("Kippo's", StringComparison.Ordinal)).SceneObject;
        Assert.True(Happens(() =>
        {
            // Every check plays three seconds by itself, which gives the motorbike time to start
            // or to stop before it is looked at again.
            Stage.Run(3);
            // Taps only while the motorbike stands and no stage is near, so that it stays where
            // the stage is found.
            if (!driving.IsDriving.Value && StageByTheRoad() == null)
            {
                Finger.Tap(motorbike);
            }

            return !driving.IsDriving.Value && StageByTheRoad() != null;
        }, within: 400));
        Hush();
        Assert.True(Happens(() => Heard("speaker_booms", StageByTheRoad()) > 0, within: 7), "It doesn't call.");
        Finger.Tap(StageByTheRoad()!);
        Assert.True(Happens(() => concert.IsConcertActive.Value, within: 3));

        // Takes a stop less than 6 units from X = 0, or null if there is none. It is asked anew
        // each time.
        SceneObject? StageByTheRoad() =>
            Here.FindAll<ConcertStopTimeoutAndTransitionTrigger>()
                .FirstOrDefault(stop => MathF.Abs(stop.Transform.Position.X) < 6)?.SceneObject;
    }
}
