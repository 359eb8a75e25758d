/*
 * Plays the zoo scene through a simulated finger: animals are lost, hide, are found and are led
 * home, while the reporter, the keeper, the choir and the hedge have tests of their own. The
 * constructor opens the scene and listens for the event that all have returned, which counts
 * parties and notes who is home. A round goes from WaitUntilHidden through Find for each animal to
 * LeadTo the gate. LeadTo moves a hero by repeated drags, and the other helpers and tests build on
 * it.
 */
using Bravonauts.Hands;
using Bravonauts.Music;
using Bravonauts.Places.Zoo;
using R3;
using Rehearsals;

namespace Bravonauts.Places.Tests;

/// <summary>Animals break out, hide, are found and led home, by whomever the child plays with.</summary>
public sealed class ZooTests : CornerTest
{
    private readonly Scene zoo;
    private readonly ICastingService casting;
    private int parties;
    /// <summary>
    /// Replaced at each party by the animals that the gate owns at that moment.
    /// </summary>
    private HashSet<IActor> homeAtParty = [];

    public ZooTests()
    {
        zoo = Stage.Scenes.Open(SceneName.NightclawAnimalEscapades_main);
        Stage.Step();
        casting = zoo.Container.Require<ICastingService>();
        // The sign and the owners are looked at in the very moment of the event. When a test comes
        // to look, the next group may be out already.
        zoo.Container.Require<ISceneEventsController>().OneShotEvents.Where(static told => told == ZooEvents.AllReturned).Subscribe(_ =>
        {
            parties++;
            AssertSignTells(areHome: true);
            homeAtParty = [.. Gate.allAnimals.Where(animal => casting.IsOwner(animal, Gate))];
        });
    }

    private ZooGateActivity Gate => zoo.FindAll<ZooGateActivity>().Single();

    private ZooKeeperActivity KeepersWork => zoo.FindAll<ZooKeeperActivity>().Single();

    /// <summary>
    /// A new list at each read, but of the places themselves, so setting an owner through it
    /// reaches the scene.
    /// </summary>
    private List<HidingPlace> Places => [.. zoo.FindAll<HidingPlace>()];

    private Camera Camera => zoo.Container.Require<Camera>("main");

    /// <summary>
    /// Throws nothing by itself while there is no group, but gives null then; read it after
    /// WaitUntilHidden.
    /// </summary>
    private LostAnimalGroup Group => Gate.CurrentLostAnimalGroup.Value!;

    /// <summary>Rounds until every kind was out at least once, and two at least.</summary>
    [Fact]
    public void Every_animal_breaks_out_hides_is_found_and_comes_home_with_one_hero_after_the_other()
    {
        HashSet<IActor> seen = [];
        string[] heroes = ["Nightclaw", "Kippo", "Zuvia"];
        // Goes on until both hold: two rounds are played and each animal was lost once. With three
        // lost in a round, nine animals would need three rounds at least.
        for (int round = 0; round < 2 || seen.Count < Gate.allAnimals.Count; round++)
        {
            List<IActor> lost = WaitUntilHidden();
            Assert.Equal(3, lost.Count);
            AssertSignTells(areHome: false);
            seen.UnionWith(lost);
            // Rounds 0, 1, 2 and 3 are played by Nightclaw, Kippo, Zuvia and Nightclaw again.
            MonoActor hero = Actor(heroes[round % heroes.Length]);
            foreach (IActor animal in lost)
            {
                Find(hero, animal);
            }

            LeadTo(hero, Gate.animalTargetPosition!.Position.X);
            // Exactly one party for each round: a second one for the same group would fail here as
            // well.
            Assert.True(Happens(() => parties == round + 1, within: 25), $"In round {round} not all came home: {string.Join(", ", Group.LostAnimals.Select(animal => $"{animal.Name} with {casting.GetActorOwner(animal)} at {animal.Place()}"))}");
            // The larger set comes first: all who were lost must be among those at home, and
            // others may be there too.
            Assert.Subset(homeAtParty, lost.ToHashSet());
        }
    }

    [Fact]
    public void The_reporter_picks_his_camera_up_again()
    {
        MonoActor reporter = Actor("Neighbour");
        Assert.True(Happens(() => reporter.Has(Traits.Idle) && reporter.Held().Any(), within: 10));
        IActor camera = reporter.Held().Single();
        // Stopping what his present owner has him do makes him let go of the camera. The next line
        // makes sure of it, or the wait after it would prove nothing.
        zoo.Container.Require<IPersistentBehavioursService>().StopAllBehaviours(reporter, casting.GetActorOwner(reporter));
        Assert.False(reporter.Holds(camera));
        Assert.True(Happens(() => reporter.Holds(camera), within: 10));
    }

    [Fact]
    public void The_reporter_comes_along_to_the_choir_and_hides_nobody_there()
    {
        (MonoActor conductor, MonoActor reporter) = (Actor("Nightclaw"), Actor("Neighbour"));
        BirdSongPodiumActivity podium = zoo.FindAll<BirdSongPodiumActivity>().Single();
        // Set far to the left, so that she has a way to go to the podium.
        reporter.Transform.Position = new Vector3(-14, 0, -2);
        LeadTo(conductor, podium.Transform.Position.X + 2);
        Finger.Tap(podium.SceneObject);
        Assert.True(Happens(() => podium.HasConductor.Value, within: 10));
        Vector3 last = default;
        Assert.True(Happens(StandsInPicture, within: 20), "She doesn't come.");
        // In dots on the screen and with a sign, so the amount is compared: she may stand on
        // either side, but not in front of the conductor.
        float between = Camera.WorldToScreen(reporter.Place()).X - Camera.WorldToScreen(conductor.Place()).X;
        Assert.True(MathF.Abs(between) > 120, $"She stands {between} dots beside the conductor.");

        // Asked again and again by Happens. She stands when her place equals the one from the call
        // before, and the camera must see it. The value of `last` therefore has to be updated
        // after the comparison.
        bool StandsInPicture()
        {
            bool stands = reporter.Place() == last && Camera.Sees(last);
            last = reporter.Place();
            return stands;
        }
    }

    /// <summary>The close-up ends then, and the podium glides to where the finger lets go.</summary>
    [Fact]
    public void The_picture_brings_nobody_back_to_the_podium_whom_a_finger_has_pulled_off()
    {
        BirdSongPodiumActivity podium = zoo.FindAll<BirdSongPodiumActivity>().Single();
        LeadTo(Actor("Nightclaw"), podium.Transform.Position.X + 2);
        Finger.Tap(podium.SceneObject);
        Assert.True(Happens(() => podium.HasConductor.Value, within: 10));
        Stage.Run(4);
        // Takes whoever is on the peg and waits a second after letting go, time in which the
        // podium could wrongly get him back.
        Finger.Drag((MonoActor)podium.snapPeg!.PeggedActors.Value!, Spot.Viewport(0.4f, 0.5f), 0.6f).Wait(1);
        Assert.False(podium.HasConductor.Value);
    }

    [Fact]
    public void Three_who_have_come_to_stand_before_a_crate_soon_let_a_finger_at_it()
    {
        HidingPlace crate = Places.Single(place => place.Transform.Position.X is > -5 and < -4);
        Stage.Run(12);
        // The three stand 0.8 apart in a row before the crate, from -5.2 to -3.6.
        foreach ((string hero, float x) in (ReadOnlySpan<(string, float)>)[("Nightclaw", -5.2f), ("Kippo", -4.4f), ("Zuvia", -3.6f)])
        {
            Actor(hero).Transform.Position = new Vector3(x, 0, -2.3f);
        }

        Stage.Step();
        // Makes sure that they do cover the crate at first; otherwise the wait below would pass
        // without anybody stepping aside.
        Assert.False(IsFree());
        Assert.True(Happens(IsFree, within: 25));

        // Picks at a point 0.6 above the crate's origin, as a finger would, and asks whether the
        // thing hit belongs to the crate. Hitting nothing counts as not free.
        bool IsFree() => Stage.Get<Pointers>()
            .Pick(Camera.WorldToScreen(crate.Transform.Position + new Vector3(0, 0.6f, 0))
                .XY()).Object?.GetInParents<HidingPlace>() == crate;
    }

    [Fact]
    public void Two_who_stand_in_each_other_soon_stand_apart()
    {
        Stage.Run(12);
        (MonoActor kippo, MonoActor zuvia) = (Actor("Kippo"), Actor("Zuvia"));
        // Put almost into each other, 0.05 apart, where more than 0.8 is asked for in the end.
        zuvia.Transform.Position = kippo.Place() + new Vector3(0.05f, 0, 0);
        Assert.True(Happens(() => Vector3.Distance(kippo.Place(), zuvia.Place()) > 0.8f, within: 10));
    }

    [Fact]
    public void The_gate_lets_in_whoever_comes_before_anybody_was_lost()
    {
        // Goes to the gate at once, without waiting for a group. His being there must not keep the
        // first one from being formed.
        LeadTo(Actor("Zuvia"), Gate.animalTargetPosition!.Position.X);
        Assert.True(Happens(() => Gate.CurrentLostAnimalGroup.Value != null, within: 3));
    }

    [Fact]
    public void A_tap_low_on_the_gate_sends_somebody_before_it_not_behind_the_house()
    {
        Stage.Run(20);
        Finger.Tap(Spot.Viewport(0.44f, 0.38f));
        Stage.Run(8);
        // The tap doesn't say who will go, so the tracker is asked who was active last.
        MonoActor hero = (MonoActor)zoo.Container.Require<IActorActivityTracker>().LastActiveHero.Value!.Actor;
        Assert.Equal(Gate.animalTargetPosition!.Position.X, hero.Place().X, 2.5f);
        // Smaller Z is nearer to the child, so a place up to the gate's own Z is before the house.
        Assert.InRange(hero.Place().Z, -4, Gate.animalTargetPosition.Position.Z);
    }

    [Fact]
    public void Who_comes_from_the_menu_flies_over_the_zoo_and_can_go_home_in_the_middle_of_it()
    {
        // The first visit is left during the flight, the second flies to the end. What the first
        // left behind would show in the second.
        for (int visit = 0; visit < 2; visit++)
        {
            Stage.Scenes.Open(SceneName.MainMenu);
            Stage.Run(0.2f);
            GoTo("NC_main", from: ShellScenes.Home);
            // The scene from the menu is another one than the field `zoo`, so all is looked up in
            // this one.
            Scene visited = Here;
            Stage.Run(0.3f);
            Assert.True(visited.Container.Require<Camera>("main").Transform.Position.X > 0, "The flight begins on the right.");
            if (visit == 0)
            {
                Finger.Tap(visited.Find("Way home")!).Wait(0.3f).Tap(visited.Find("Way home")!);
                Assert.True(Happens(() => Here.Name == ShellScenes.Home, within: 8));
                continue;
            }

            ZooGateActivity gate = visited.FindAll<ZooGateActivity>().Single();
            Assert.True(Happens(() => gate.CurrentLostAnimalGroup.Value != null, within: 8));
            Stage.Run(1);
            Assert.Equal(ZooScene.FirstView, visited.Container.Require<Camera>("main").Transform.Position.X, 1f);
        }
    }

    [Fact]
    public void A_tap_on_a_place_to_which_its_animal_still_runs_changes_nothing()
    {
        HidingPlace place = null!;
        // Looks for a place that has its owner already while the animal isn't on a peg yet, and
        // keeps it for the touches below.
        Assert.True(Happens(() => Places.Find(one => one.IsOwned && !IsHidden(one.Owner!)) is { } next && (place = next) != null, within: 12));
        IActor animal = place.Owner!;
        // Touched twice on the way: the owner must remain, and the animal must still arrive. Only
        // the touch after that brings it out.
        place.Touch();
        place.Touch();
        Assert.Equal(animal, place.Owner);
        Assert.True(Happens(() => IsHidden(animal), within: 12));
        place.Touch();
        Assert.True(Happens(() => animal.Has(Traits.Following), within: 8));
    }

    [Fact]
    public void Who_finds_no_place_to_hide_goes_along_at_once()
    {
        // Gives all places to a hero, so that no animal finds a free one.
        Places.ForEach(place => place.SetOwner(Actor("Kippo")));
        float gate = Gate.animalTargetPosition!.Position.X;
        // Waits 8 to the right of the gate, so that the animals have to be led back to it before
        // there is a party.
        LeadTo(Actor("Kippo"), gate + 8);
        Assert.True(Happens(() => Gate.allAnimals.Exists(static animal => animal.Has(Traits.Following)), within: 20));
        LeadTo(Actor("Kippo"), gate);
        Assert.True(Happens(() => parties > 0, within: 25));
    }

    [Fact]
    public void Who_is_dropped_on_the_way_home_goes_on_following()
    {
        IActor animal = WaitUntilHidden()[0];
        MonoActor hero = Actor("Kippo");
        Find(hero, animal);
        // Pulls the animal away from its hero, after Find has made sure that it follows him.
        Finger.Drag((MonoActor)animal, Spot.Viewport(0.5f, 0.6f), 0.6f);
        Assert.True(Happens(() => animal.Has(Traits.Following), within: 8), $"{animal.Name} is with {casting.GetActorOwner(animal)}.");
    }

    [Fact]
    public void A_keeper_who_is_picked_up_on_his_way_home_still_gets_there()
    {
        MonoActor keeper = Actor("ZooKeeper");
        Assert.True(Happens(() => KeepersWork.CurrentState == ZooKeeperActivity.State.Idle, within: 8));
        Vector3 home = keeper.Transform.Position;
        // The first drag takes him from his place, the second catches him on the way back. He must
        // set out for home after both.
        for (int i = 0; i < 2; i++)
        {
            Finger.Drag(keeper, Spot.Viewport(0.3f, 0.3f), 0.4f);
            Assert.True(Happens(() => KeepersWork.CurrentState == ZooKeeperActivity.State.GoingHome, within: 5));
        }

        Assert.True(Happens(() => KeepersWork.CurrentState == ZooKeeperActivity.State.Idle, within: 25));
        Assert.InRange(Vector3.Distance(home, keeper.Transform.Position), 0, 1.2f);
    }

    [Fact]
    public void Empty_places_are_full_of_surprises_but_never_of_too_many()
    {
        WaitUntilHidden();
        // Prefers an empty place within 6 of the middle and takes any other empty one if there is
        // none.
        HidingPlace empty = Places.Find(static place => !place.IsOwned && MathF.Abs(place.Transform.Position.X) < 6)
            ?? Places.Find(static place => !place.IsOwned)!;
        int seen = 0;
        for (int i = 0; i < 60; i++)
        {
            empty.Touch();
            Stage.Run(1);
            // Keeps the highest number seen at one time. Over 60 touches, a second apart, it must
            // reach 2 and may not pass 5.
            seen = Math.Max(seen, zoo.FindAll<MonoActor>().Count(static actor => actor.Has(ZooTraits.Surprise)));
        }

        Assert.InRange(seen, 2, 5);
    }

    [Fact]
    public void The_birds_sing_with_up_to_eight_and_stop_when_the_conductor_goes()
    {
        List<string> heard = [];
        Stage.Get<SoundSystem>().Started.Select(static sound => sound.Clip.Name).Subscribe(heard.Add);
        BirdSongPodiumActivity podium = zoo.FindAll<BirdSongPodiumActivity>().Single();
        MonoActor hero = Actor("Zuvia");
        LeadTo(hero, podium.Transform.Position.X + 2);
        foreach (int size in (ReadOnlySpan<int>)[2, 3, 4, 5, 6, 7, 8])
        {
            // A tap on the podium with a conductor on it sends him away, as the end of this test
            // shows, so it is tapped only when it is empty.
            if (!podium.HasConductor.Value)
            {
                Finger.Tap(podium.SceneObject);
            }

            // Cleared before the wait, so that just the songs of this size are counted, and again
            // before the taps, so that the flourish is the answer to them.
            heard.Clear();
            Assert.True(Happens(() => Birds.Length == size && heard.Count(IsSong) == size, within: 30),
                $"{Birds.Length} of {size} birds came, {heard.Count(IsSong)} sang.");
            Assert.Equal(0, zoo.FindAll<LostAnimalUI>().Single().iconsParent!.alpha);
            Stage.Run(1);
            string[] song = [.. heard.Where(IsSong)];
            // The notes from low to high stand for the birds from left to right. If E, C and G of
            // one octave were sung, the sorted notes are C, E, G, and the birds 1, 0 and 2 are
            // tapped. ToList picks them all before the first tap, because Birds searches the scene
            // at each read.
            List<string> notes = [.. song.OrderBy(HeightOf)];
            heard.Clear();
            foreach (MonoActor bird in song.Select(note => Birds[notes.IndexOf(note)]).ToList())
            {
                Finger.Tap(bird).Wait(0.3f);
            }

            Assert.True(Happens(() => heard.Contains("choir_flourish"), within: 3), $"{size} birds were not pleased.");
        }

        Finger.Tap(podium.SceneObject);
        Assert.True(Happens(() => !podium.HasConductor.Value && hero.Has(Traits.Idle), within: 8));

        // Squawks are left out, as they would spoil the count of songs.
        static bool IsSong(string clip) => clip.StartsWith("bird_", StringComparison.Ordinal) && !clip.Contains("squawk", StringComparison.Ordinal);

        // Reads the last character as the octave and the one before it as the note. The
        // character's code serves as the number: C4 gives 52 * 7 + 0 = 364, B4 gives 370 and C5
        // gives 371, so the order holds across octaves.
        static int HeightOf(string clip) => clip[^1] * 7 + "CDEFGAB".IndexOf(clip[^2]);
    }

    [Fact]
    public void Touched_the_hedge_flies_up_and_settles_as_a_duck_and_then_as_an_elephant_again()
    {
        SceneObject hedge = zoo.Find("Hedge of birds")!;
        Transform bird = hedge.Transform.Children.First(static part => part.SceneObject.Name == "Leaf bird");
        // The bird's place in the elephant, noted before the first touch. As a duck it must sit
        // elsewhere, and after the second touch it must be back within 0.1.
        Vector3 perch = bird.LocalPosition;
        LookAt(hedge.Transform.Position.X);
        foreach (bool isDuck in (bool[])[true, false])
        {
            Hush();
            Finger.Tap(hedge);
            Assert.True(Happens(() => bird.LocalPosition.Y > 5, within: 2), "Nobody flies.");
            Stage.Run(4);
            Assert.Equal((isDuck, !isDuck), (hedge.Find("Duck")!.ActiveInHierarchy, hedge.Find("Elephant")!.ActiveInHierarchy));
            Assert.Equal(isDuck, Vector3.Distance(perch, bird.LocalPosition) > 0.1f);
            // One call of the new shape and none of the other; Hush comes before each touch so
            // that the rounds are counted apart.
            Assert.Equal(isDuck ? (1, 0) : (0, 1), (Heard("quack", hedge), Heard("trumpeting", hedge)));
        }
    }

    /// <summary>From the left, those who sit.</summary>
    private MonoActor[] Birds => [.. zoo.FindAll<BirdSongActivity>().Single().SceneObject.Scene!.FindAll<MonoActor>()
        .Where(actor => actor.Has(Traits.Bird) && !actor.Has(Traits.Flying) && casting.GetActorOwner(actor) is BirdSongActivity)
        .OrderBy(static bird => bird.Place().X)];

    /// <summary>
    /// The animal must own exactly one place, or Single throws. The hero is led there before the
    /// tap, and in the end the animal follows and the place is free for another.
    /// </summary>
    private void Find(MonoActor hero, IActor animal)
    {
        HidingPlace place = Places.Single(one => one.Owner == animal);
        LeadTo(hero, place.Transform.Position.X);
        Finger.Tap(place.SceneObject);
        Assert.True(Happens(() => animal.Has(Traits.Following), within: 8), $"{animal.Name} did not come out of {place.SceneObject.Name} at {place.Transform.Position}. It is with {casting.GetActorOwner(animal)} at {animal.Place()}, {hero.Name} with {casting.GetActorOwner(hero)}.");
        Assert.False(place.IsOwned);
    }

    /// <summary>
    /// In each slot exactly one of the two ticks may be on: the collected one when all are home,
    /// the missing one while they are lost.
    /// </summary>
    private void AssertSignTells(bool areHome) => Assert.All(zoo.FindAll<LostAnimalSign>().Single().iconSlots, slot =>
        Assert.Equal((areHome, !areHome), (slot.collectedTick!.ActiveSelf, slot.missingTick!.ActiveSelf)));

    private List<IActor> WaitUntilHidden()
    {
        // The count above zero is needed because TrueForAll also holds for an empty list.
        Assert.True(Happens(() => Gate.CurrentLostAnimalGroup.Value is { LostAnimals.Count: > 0 } group
            && group.LostAnimals.TrueForAll(IsHidden), within: 45), "They did not hide.");
        // A copy, so that it stays the same for the caller when the group changes.
        return [.. Group.LostAnimals];
    }

    /// <summary>
    /// Asks for the peg and not for the owner, as a place is owned while its animal still runs to
    /// it.
    /// </summary>
    private bool IsHidden(IActor animal) => Places.Exists(place => place.hidingSpotPeg!.PeggedActors.Value == animal);

    /// <summary>Carries the hero along until the picture shows the place.</summary>
    private void LeadTo(MonoActor hero, float x)
    {
        // Who was left alone may sit on a swing far away by now.
        if (hero.Has(Traits.OnSwing) || !hero.IsSeenBy(Camera))
        {
            // Brings the camera to him, pulls him off whatever he sits on and then sets the camera
            // free again, so that it isn't held during the drags below.
            LookAt(hero.Place().X);
            Finger.Drag(hero, Spot.Viewport(0.15f, 0.25f), 0.7f);
            zoo.LookFreely();
        }

        Assert.True(Happens(() => hero.Has(Traits.Idle), within: 12), $"{hero.Name} has no time: {casting.GetActorOwner(hero)}");
        // Each turn is one drag and a second of waiting, until he is within 1.5 of the goal. After
        // 30 drags it fails instead of going on for ever.
        for (int drags = 0; MathF.Abs(hero.Transform.Position.X - x) > 1.5f; drags++)
        {
            Assert.True(drags < 30, $"{hero.Name} does not get from {hero.Transform.Position} to {x}.");
            // A goal in the picture is used as it is, say 0.6. One outside, say 1.7, becomes 0.92,
            // so he is let go at the edge and the next turn measures again from the camera's new
            // place.
            float edge = Math.Clamp(Camera.WorldToViewport(new Vector3(x, 0.4f, -2.2f)).X, 0.08f, 0.92f);
            Finger.Drag(hero, Spot.Viewport(edge, 0.3f), 0.7f);
            Stage.Run(1);
        }

        Stage.Run(1.5f);
    }

    /// <summary>
    /// Takes the first whose name begins so, and throws if there is none.
    /// </summary>
    private MonoActor Actor(string name) =>
        zoo.FindAll<MonoActor>().First(actor => actor.SceneObject.Name.StartsWith(name, StringComparison.Ordinal));
}
