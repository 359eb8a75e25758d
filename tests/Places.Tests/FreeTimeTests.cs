/*
 * Leaves places to themselves and checks what FreeTime has the actors do, and how soon they are
 * there for a finger. Each test opens a place, lets its time pass with Stage.Run, Stage.Step or
 * Happens, and then asks the actors for their traits and places. One test takes FreeTime away, to
 * see who calls the child without it.
 */
using Bravonauts.Leisure;
using Bravonauts.Menus;
using Bravonauts.Missions;
using Bravonauts.Older;
using Bravonauts.Seats;
using R3;

namespace Bravonauts.Places.Tests;

/// <summary>Every place lives while nobody touches it, and is there for the child at once.</summary>
public sealed class FreeTimeTests : PlaceTest
{
    /// <summary>
    /// The most actors that may be busy at one time, over all FreeTime components of a place
    /// together.
    /// </summary>
    private const int AtOnce = 2;

    public static TheoryData<string> Places => [.. AllPlaces.All.Select(place => place.Name)];

    /// <summary>
    /// Asks the scene anew whenever it is enumerated, so a condition given to Happens sees the
    /// present state.
    /// </summary>
    private IEnumerable<IActor> Busy => Here.FindAll<FreeTime>().SelectMany(static freeTime => freeTime.Busy);

    [Theory]
    [MemberData(nameof(Places))]
    public void Whoever_has_time_does_something_but_never_in_the_childs_way(string place)
    {
        GoTo(place, from: null);
        int missions = 0;
        // A place without this service keeps the count at 0 and is tested as one without missions.
        IMissionService? service = Here.Container.Get<IMissionService>();
        service?.MissionStartedStream.Subscribe(_ => missions++);
        service?.MissionEndedStream.Subscribe(_ => missions--);
        // Grows by one with each turn of the loop, which runs a second, so it counts seconds in a
        // row.
        int idleFrames = 0;
        for (int second = 0; second < 60; second++)
        {
            Stage.Run(1);
            Assert.InRange(Busy.Count(), 0, AtOnce);

            // During a mission everybody waits for the child.
            idleFrames = HasIdleFriends() && missions == 0 && !Busy.Any() ? idleFrames + 1 : 0;
            // Anybody busy, a mission, or no idle hero sets the count back to 0, so it takes
            // twenty such seconds on end to fail.
            Assert.True(idleFrames < 20, $"Nobody did anything for long at {second} s.");
        }

        // One touch, wherever it is. Who is on his own way has time at once.
        Finger.Tap(Spot.Viewport(0.5f, 0.93f));
        // No time is run after the tap, so FreeTime has to let go of everybody while the tap
        // itself is played.
        Assert.DoesNotContain(Here.FindAll<MonoActor>(), actor => OwnerOf(actor) is FreeTime);
    }

    [Fact]
    public void Who_makes_music_by_himself_goes_on_until_a_finger_wants_him()
    {
        GoTo("KAH_indoor", from: null);
        Assert.True(Happens(() => Busy.Any(MakesMusic), within: 200));
        // The same musician is followed through all the taps, so another who begins to play can't
        // hide that he has got up.
        IActor musician = Busy.First(MakesMusic);
        for (int taps = 0; taps < 5; taps++)
        {
            Finger.Tap(Spot.Viewport(0.5f, 0.93f)).Wait(8);
            Assert.True(MakesMusic(musician), $"{musician.Name} has got up.");
        }

        // To be dragged himself, unlike the taps before, has to end his music.
        Finger.Drag((MonoActor)musician, Spot.Viewport(0.5f, 0.2f), 0.6f).Wait(2);
        Assert.True(musician.Has(Traits.Idle));

        static bool MakesMusic(IActor actor) => actor.HasAny([Traits.PlayingDrums, Traits.PlayingGuitar, Traits.PlayingKeyboard]);
    }

    [Fact]
    public void Who_sits_by_himself_comes_to_the_high_striker_that_only_he_can_ring()
    {
        GoTo("VTDT_main", from: null);
        MonoActor strong = Here.FindAll<MonoActor>().Single(static actor => actor.Has(Traits.Thudd));
        ComposablePeggedActivity bench = Here.FindAll<ComposablePeggedActivity>().First(seats => seats.WouldSend(strong));
        // He is put on the peg directly, not by FreeTime. That is the difference to the next test,
        // where he has to sit down of his own accord.
        bench.Put(strong, bench.snapPegs.Find(static peg => peg.IsEmpty())!);
        Assert.True(strong.Has(Traits.Sitting));
        SceneObject striker = Here.Find("High striker")!;
        // The tap goes straight to the striker's own component and not through Finger, so it can't
        // land on something else.
        striker.Get<TouchInputComponent>()!.TapAt(striker.Transform.Position, Here.Container.Require<Camera>("main"));
        Assert.True(Happens(() => strong.Has(Traits.Idle), within: 20));
        // Idle alone could mean that he merely got up, so his distance to the striker is checked
        // as well.
        Assert.InRange(Vector3.Distance(strong.Place(), striker.Transform.Position), 0, 4);
    }

    [Fact]
    public void Who_had_sat_down_by_himself_stays_where_the_child_calls_him()
    {
        GoTo("VTDT_main", from: null);
        MonoActor strong = Here.FindAll<MonoActor>().Single(static actor => actor.Has(Traits.Thudd));
        // Sitting is not enough here: that Busy contains him shows that it was FreeTime that
        // seated him. His turn may be long in coming, hence the long wait.
        Assert.True(Happens(() => strong.Has(Traits.Sitting) && Busy.Contains(strong), within: 600));
        SceneObject striker = Here.Find("High striker")!;
        striker.Get<TouchInputComponent>()!.TapAt(striker.Transform.Position, Here.Container.Require<Camera>("main"));
        // A tap elsewhere makes FreeTime let go of its actors. Coming right after the call, it
        // must not undo it.
        Finger.Tap(Spot.Viewport(0.5f, 0.93f));
        Assert.True(Happens(() => strong.Has(Traits.Idle), within: 20));
        // Leaves him time to go back to his seat, if anything still sends him there.
        Stage.Run(5);
        Assert.InRange(Vector3.Distance(strong.Place(), striker.Transform.Position), 0, 4);
    }

    [Fact]
    public void They_sit_eat_and_make_music_and_the_food_comes_back()
    {
        GoTo("KAH_indoor", from: null);
        HashSet<Trait> seen = [];
        Trait[] wanted = [Traits.Sitting, Traits.HoldingItem, Traits.PlayingDrums];
        Assert.True(Happens(
            () =>
            {
                // The traits are gathered over time and over all heroes, as no single moment has
                // to show all three.
                seen.UnionWith(wanted.Where(trait => Here.FindAll<MonoActor>().Any(actor => actor.Has(Traits.Hero) && actor.Has(trait))));
                return seen.Count == wanted.Length;
            },
            within: 400), string.Join(", ", seen.Select(static trait => trait.Name)));
        // Here the three dishes have to be served at one and the same moment.
        Assert.True(Happens(() => Here.FindAll<MonoActor>().Count(static dish => dish.Has(Traits.Served)) == 3, within: 60));
    }

    /// <summary>In the gym only one of the two may leave his place, and little stands near him.</summary>
    [Fact]
    public void Whoever_has_tried_a_toy_does_something_else_before_he_comes_back_to_it()
    {
        const double secondsOfOneVisit = 5;
        GoTo("VA_KippoWebSwing", from: null);
        // Taken before the first step. A toy whose scale differs from this later on is being
        // poked.
        Dictionary<AnswersTouch, Vector3> atRest = Here.FindAll<AnswersTouch>()
            .ToDictionary(static toy => toy, static toy => toy.Transform.LocalScale);
        Dictionary<AnswersTouch, double> lastPoked = [];
        // Goes frame by frame, as a poke may be too short for samples a second apart.
        for (int frame = 0; frame < 200 * Clock.FramesPerSecond; frame++)
        {
            Stage.Step();
            foreach (AnswersTouch toy in atRest.Keys.Where(toy => toy.Transform.LocalScale != atRest[toy]))
            {
                double now = Stage.Clock.RealNow.TotalSeconds;
                // The first poke gives an endless pause and passes. Since lastPoked moves on with
                // every frame of a poke, frames of one visit lie close together: 0.02 s is fine, 8
                // s means that somebody came back too soon.
                double pause = now - lastPoked.GetValueOrDefault(toy, double.NegativeInfinity);
                Assert.True(pause is < secondsOfOneVisit or > 14, $"{toy.SceneObject.Name} is poked again after {pause} s.");
                lastPoked[toy] = now;
            }
        }

        // If no toy were poked at all, the loop above would have checked nothing.
        Assert.NotEmpty(lastPoked);
    }

    [Fact]
    public void Who_was_away_for_long_still_comes_all_the_way_home()
    {
        GoTo("KAH_outdoor", from: null);
        MonoActor hero = Here.FindAll<MonoActor>().First(static actor => actor.Has(Traits.Hero) && actor.Has(Traits.Idle));
        Vector3 home = hero.Place();
        FreeTime freeTime = Here.FindAll<FreeTime>().Single();
        SceneObject far = Here.Create("Far");
        far.Add<LongErrand>();
        // Replaces all openings, so the errand is the one thing FreeTime can offer, and this hero
        // the one it can send.
        freeTime.openings = [new Opening { actor = hero, toy = far }];
        Stage.Run(1);
        Assert.False(hero.Has(Traits.Idle));
        Assert.True(Happens(() => hero.Has(Traits.Idle), within: 20));
        // The errand leads 6 to the side and may end 0.3 short of that, so more than 5 proves that
        // he went. Without it the check for home could pass at once.
        Assert.True(Vector3.Distance(hero.Place(), home) > 5, $"He is at {hero.Place()}, and home is {home}.");
        Assert.True(Happens(() => Vector3.Distance(hero.Place(), home) < 0.5f, within: 12), $"He is at {hero.Place()}, and home is {home}.");
    }

    /// <summary>Not only to pass the time: a seller wants customers, a hero wants somebody to build with.</summary>
    [Theory]
    [InlineData(SceneName.KippoHq, "Wave")]
    [InlineData(SceneName.ThuddSmash, "Salute")]
    public void Left_alone_somebody_calls_the_child(SceneName place, string gesture)
    {
        Stage.Scenes.Open(place);
        // With FreeTime gone, a gesture seen later can't be one of its pastimes.
        Here.FindAll<FreeTime>().ForEach(static it => it.Destroy());
        Stage.Run(20);
        // At the stalls it is the sellers who have to call, elsewhere any hero.
        IActor[] callers = place == SceneName.KippoHq
            ? [.. Here.FindAll<VendingStallActivity>().Select(static stall => stall.seller!)]
            : [.. Here.FindAll<MonoActor>().Where(static actor => actor.Has(Traits.Hero))];
        Assert.True(Happens(() => callers.Any(Calls), within: 60));

        // A gesture may play on any layer of the animator, so all of them are asked.
        bool Calls(IActor somebody) => somebody.GetActorComponent<IAnimatorComponent>()!.Animator is var animator
            && Enumerable.Range(0, animator.LayerCount).Any(layer => animator.CurrentState(layer).IsNamed(gesture));
    }

    private IActivity? OwnerOf(IActor actor) => Here.Container.Require<ICastingService>().GetActorOwner(actor);

    private bool HasIdleFriends() => Here.FindAll<MonoActor>().Any(static actor => actor.Has(Traits.Idle) && actor.Has(Traits.Hero));

    /// <summary>
    /// Takes an actor 6 to the side, across the middle, and keeps him there for a while: from X =
    /// -2 he goes to 4, from 2 to -4.
    /// </summary>
    private sealed class LongErrand : Activity, IPastime
    {
        public bool TryBegin(IActor actor)
        {
            Vector3 place = actor.Place();
            float side = place.X < 0 ? 6 : -6;
            Stay stay = Borrow(actor)!;
            // The rest of the time is reckoned on arrival, so he is freed when the clock reads
            // 15.2, however long he walked: who arrives at 4 stays 11.2 s.
            stay.FreeAfter(Can.GoTo.Arrive(actor, place + new Vector3(side, 0, 0), 0.3f).SelectMany(_ => After.Seconds(15.2f - Time.Now)));
            return true;
        }
    }
}
