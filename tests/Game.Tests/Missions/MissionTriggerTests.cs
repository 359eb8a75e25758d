/*
 * Checks the sources that tell when a mission could begin, and the activator that turns their
 * signals into a start. Build adds the mission service to the scene of the base class, and each
 * test then creates its sources, actors and targets in it. Count subscribes to a source and
 * returns a function that reads the number of signals so far, so it has to be called before the
 * event of interest. Positions are changed by hand, and a run of the stage lets the sources
 * notice.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Missions;
using Bravonauts.SceneServices;
using Bravonauts.Tests.Casting;
using Bravonauts.Triggers;
using R3;

namespace Bravonauts.Tests.Missions;

/// <summary>The moments at which a mission fits.</summary>
public sealed class MissionTriggerTests : CastingTest
{
    private readonly Trait hero = new() { Name = "Hero" };

    [Fact]
    public void An_area_tells_when_somebody_comes_but_not_while_others_follow()
    {
        // Reaches from 4 to 6 along x, so actors at 5 are inside and those at zero are outside.
        BoxCollider cave = New<BoxCollider>(box => (box.Center, box.Size, box.IsTrigger) = (new Vector3(5, 1, 0), new Vector3(2, 2, 2), true));
        SceneObject heroes = PlaySet.FilterFor(hero);
        var always = New<ActorWithinAreaMissionTriggerSource>(it => (it.areas, it.actorFilterObject) = ([cave], heroes));
        var once = New<ActorWithinAreaMissionTriggerSource>(it => (it.areas, it.actorFilterObject, it.doOnce) = ([cave], heroes, true));
        var either = New<CombinedMissionTriggerSource>(it => it.missionTriggerSourceObjects = [always.SceneObject, once.SceneObject]);
        Func<int> fired = Count(either);
        // Stands in the area from the start but lacks the trait, so the count must stay at 0.
        AddActor("Passer-by", new Vector3(5, 0, 0));
        MonoActor[] heroesThere = [AddActor("Kippo", Vector3.Zero, hero), AddActor("Thudd", Vector3.Zero, hero)];
        Stage.Run(1.1f);
        Assert.Equal(0, fired());

        foreach (MonoActor actor in heroesThere)
        {
            actor.Transform.Position = new Vector3(5, 0, 0);
            Stage.Run(1.1f);
            // The first hero sets off both sources, which makes 2. The second comes while the
            // first is still inside, so nothing is added.
            Assert.Equal(2, fired());
        }

        // Once the area is empty, a hero who returns counts as new. Only the repeating source
        // answers, as the other has had its one turn, so the total is 3.
        Array.ForEach(heroesThere, static actor => actor.Transform.Position = Vector3.Zero);
        Stage.Run(1.1f);
        heroesThere[0].Transform.Position = new Vector3(5, 0, 0);
        Stage.Run(1.1f);
        Assert.Equal(3, fired());
    }

    [Fact]
    public void What_comes_into_the_picture_is_noticed_each_time()
    {
        MonoActor balloon = AddActor("Balloon", new Vector3(90, 0, 0));
        Func<int> anchors = Count(New<AnchorsInViewMissionTriggerSource>(it =>
            (it.objectWithAnchoringComponent, it.anchors, it.mainCamera) = (balloon.SceneObject, ["base", "drag"], Camera)));
        int seen = 0;
        // The same balloon is listed twice, and with the throttle its appearance still counts
        // once.
        New<PositionCameOnScreenTrigger>(it =>
            (it.targets, it.throttleTrigger) = ([balloon.Transform, balloon.Transform], 0.5f)).Triggered.Subscribe(_ => seen++);
        // Each pair holds a place and the total expected there. Moving from 0 to 1 stays in view
        // and adds nothing; the balloon has to leave for 90 before coming back makes 2.
        foreach ((float x, int times) in ((float, int)[])[(90, 0), (0, 1), (1, 1), (90, 1), (0, 2)])
        {
            balloon.Transform.Position = new Vector3(x, 0, 0);
            Stage.Run(1.1f);
            Assert.Equal((times, times), (anchors(), seen));
        }
    }

    [Fact]
    public void A_seat_counts_when_it_was_free_and_only_now_and_then()
    {
        MonoSnapPeg seat = New<MonoSnapPeg>();
        Func<int> fired = Count(New<ActorPeggedMissionTrigger>(it => (it.snapPeg, it.cooldown) = (seat, 2)));
        MonoActor kippo = AddActor("Kippo", Vector3.Zero);
        Stage.Step();
        // Taking the seat right after the start does not count, not even after the cooldown of 2
        // seconds has gone by.
        seat.PegActor(kippo, "base", matchRotation: false);
        Stage.Run(2.1f);
        Assert.Equal(0, fired());
        // No time passes between the rounds, so the first one counts and the other two fall into
        // its cooldown.
        for (int round = 0; round < 3; round++)
        {
            seat.UnpegActor();
            seat.PegActor(kippo, "base", matchRotation: false);
            Assert.Equal(1, fired());
        }
    }

    [Fact]
    public void Each_moment_that_passes_makes_a_mission_likelier()
    {
        MonoActor bell = AddActor("Bell", Vector3.Zero);
        SceneObject taps = PlaySet.Carrier<TappedObjectsMissionTriggerSource>(it => it.tappableObjects.Add(bell.SceneObject));
        var mission = New<Mission>();
        // With a base chance of 0, a start can only come from what the taps add to it.
        New<WeightedRandomTriggerableMissionActivator>(it =>
            (it.triggerSourceObject, it.missionObject, it.baseChanceToTrigger) = (taps, mission.SceneObject, 0));
        Stage.Step();
        for (int tap = 0; tap < 3; tap++)
        {
            Finger.Tap(bell).Wait(0.1f);
            Assert.Equal(0, mission.Starts);
        }

        // The same number of taps now has to lead to exactly one start; which of them does it is
        // left open.
        mission.IsPossible = true;
        for (int tap = 0; tap < 3; tap++)
        {
            Finger.Tap(bell).Wait(0.1f);
        }

        Assert.Equal(1, mission.Starts);
    }

    protected override void Build(Scene scene)
    {
        base.Build(scene);
        // Without the delay, missions may start from the first moment and the tests need not wait
        // for it.
        scene.Create("Missions").Add<MonoMissionService>(it => it.initialDelay = 0);
    }

    private Func<int> Count(IMissionTriggerSource source)
    {
        int times = 0;
        source.Triggered.Subscribe(_ => times++);
        return () => times;
    }

    private sealed class Mission : Component, IMission
    {
        public int Starts { get; private set; }

        public bool IsPossible { get; set; }

        /// <summary>
        /// A mission that has started does not end, so no later one follows from its ending.
        /// </summary>
        public Observable<bool> EndedStream { get; } = Observable.Never<bool>();

        public void StartMission() => Starts++;

        public bool AreMissionStartConditionsMet() => IsPossible;
    }
}
