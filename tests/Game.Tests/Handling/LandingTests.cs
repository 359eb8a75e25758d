/*
 * Checks how actors left in the air come down: on what they land, in which way they fall, and what
 * can interrupt or break a fall. Build adds ground, an area service and one FallActivity, which
 * tests adjust through FindAll before they drop anybody. AddBox and AddArea lay out obstacles and
 * marked places. Falls and Landings record what was asked of them, BrokenFall throws and Holder
 * refuses to let go, so the tests can see or force each course. Two tests go past the activity and
 * call the target calculator or a fall strategy directly.
 */
using System.Numerics;
using Bravonauts.Areas;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Tests.Handling;

public sealed class LandingTests : HandlingTest
{
    /// <summary>
    /// These are masks and can be joined as they are, whereas Layers.Default is a layer number and
    /// has to be shifted first, as in Build.
    /// </summary>
    private static readonly int Ground = Layers.Mask("Ground");
    private static readonly int Trap = Layers.Mask("Trap");
    private static readonly int Curtain = Layers.Mask("Curtain");

    private readonly Trait meadow = new() { Name = "Meadow" };

    [Theory]
    [InlineData("Drop", 0)]
    [InlineData("Over a table", 1)]
    [InlineData("With the feet in a table", 1)]
    [InlineData("Nowhere", 0)]
    public void Whoever_is_dropped_stands_on_something_soon_and_is_free(string where, float height)
    {
        // The top is at 0.5 + 1 / 2 = 1, the height expected of whoever lands on the table. It
        // reaches from x = 3.5 to 6.5.
        AddBox("Table", "Default", new Vector3(5, 0.5f, 0), new Vector3(3, 1, 1));
        MonoActor kippo = AddActor("Kippo", Vector3.Zero);
        Stage.Step();

        // The finger carries the actor by its drag anchor. Adding (5.2, 0.6, 0) to that anchor's
        // place puts the feet at 0.6, inside the table, and the actor must come up onto it.
        Finger.Down(kippo).MoveTo(OnScreen(where switch
        {
            "Drop" => new Vector3(2, 4, 0),
            "Over a table" => new Vector3(5.2f, 5, 0),
            "With the feet in a table" => kippo.Place("drag") + new Vector3(5.2f, 0.6f, 0),
            _ => new Vector3(-22, 4, 0),
        }), 0.3f).Up().Wait(3);

        Assert.Equal((nameof(IdleActivity), true), (OwnerOf(kippo), kippo.Has(Idle)));
        Assert.Equal(height, kippo.Place().Y, 0.35f);
    }

    [Fact]
    public void Who_steps_up_onto_a_belt_is_carried_off_like_whoever_falls_onto_it()
    {
        AddBox("Belt", "Default", new Vector3(5, 0.5f, 0), new Vector3(3, 1, 1));
        SceneObject belt = PlaySet.Create("Belt");
        belt.Add<Landings>();
        PlaySet.FindAll<FallActivity>()[0].optionalEndStrategyObjects.Add(belt);
        Stage.Step();

        // At 0.6 the feet are 0.4 below the top of the belt, so the actor has to go up instead of
        // falling. The end strategy must still be asked, exactly once, with the top at 1 as
        // target.
        AddActor("Kippo", new Vector3(5, 0.6f, 0));
        Finger.Wait(1);

        Assert.Equal([1f], belt.Get<Landings>()!.Heights);
    }

    [Theory]
    [InlineData(0.25f, 0)]
    [InlineData(0.6f, 1)]
    public void Who_is_put_down_gently_stands_and_does_not_fall(float height, int falls)
    {
        var gentle = new Trait { Name = "Gentle" };
        SceneObject strategy = PlaySet.Create("By height");
        strategy.Add<HeightBasedFallStrategy>(it =>
            it.fallMappings = [new() { maxFallDistance = 100, fallBehaviourDescriptor = Falls.Named("Hop") }]);
        PlaySet.FindAll<FallActivity>()[0].fallStrategies.Add(new() { trait = gentle, fallStrategyObject = strategy });
        MonoActor kippo = AddActor("Kippo", Vector3.Zero, template => template.Add<Falls>(fall => fall.name = "Hop"), gentle);
        Stage.Step();

        // Moving the drag anchor by the height lifts the feet by just as much, so they hang at
        // exactly 0.25 or 0.6.
        Finger.Down(kippo).MoveTo(OnScreen(kippo.Place("drag") + new Vector3(1, height, 0)), 0.3f);
        Assert.Equal((height, true), (MathF.Round(kippo.Place().Y, 2), kippo.Has(InAir)));
        Finger.Up();
        // From 0.25 the actor must be on the ground within 0.02 seconds and without a fall
        // behaviour. From 0.6 it gets a second and must play Hop once.
        Stage.Run(height < 0.3f ? 0.02f : 1);
        Assert.Equal((0, falls), (MathF.Round(kippo.Place().Y, 2), kippo.SceneObject.Get<Falls>()!.Count));
    }

    /// <summary>
    /// The table top is at 1, so the ball starts 0.45, 0.7 or 1.6 above it. However it bounces, it
    /// must be at rest on the table within four seconds.
    /// </summary>
    [Theory]
    [InlineData(1.45f)]
    [InlineData(1.7f)]
    [InlineData(2.6f)]
    public void A_ball_that_has_bounced_on_a_table_lies_on_it(float height)
    {
        AddBox("Table", "Default", new Vector3(5, 0.5f, 0), new Vector3(3, 1, 1));
        PlaySet.Create("Bounces").Add<BounceActivity>();
        MonoActor ball = AddActor("Ball", new Vector3(5, height, 0), Traits.Bouncy);
        Finger.Wait(4);
        Assert.Equal((nameof(IdleActivity), 1), (OwnerOf(ball), MathF.Round(ball.Place().Y, 2)));
    }

    [Fact]
    public void Whoever_could_not_be_had_when_it_was_left_in_the_air_falls_a_moment_later()
    {
        MonoActor kippo = AddActor("Kippo", new Vector3(0, 3, 0));
        // Drag takes Kippo before a step lets him fall, and Holder then borrows him from it. He
        // becomes idle in the air, but his owner will not give him up.
        Assert.True(Casting.TryCast(kippo, Drag, UrgencyLevel.Low, true).Result);
        PlaySet.Create("Holder").Add<Holder>(holder => holder.actor = kippo);
        kippo.AddTrait(Idle);
        Stage.Run(0.5f);
        // FallActivity cannot have him yet, so he hangs where he was. It has to try again later by
        // itself, because nothing else tells him to fall after Give.
        Assert.Equal(3, kippo.Place().Y);
        PlaySet.FindAll<Holder>().Single().Give();
        Stage.Run(3);
        Assert.Equal(0, kippo.Place().Y, 0.35f);
    }

    [Fact]
    public void A_falling_actor_can_be_caught()
    {
        MonoActor kippo = AddActor("Kippo", new Vector3(0, 30, 0));
        Finger.Wait(0.3f);
        Assert.Equal(nameof(FallActivity), OwnerOf(kippo));

        Assert.True(Casting.TryCast(kippo, Drag, UrgencyLevel.Low, true).Result);
        // Read right after the catch: the fall must stop moving him from that moment, so not even
        // a small change in height is allowed.
        float height = kippo.Place().Y;
        Finger.Wait(0.2f);
        Assert.Equal(height, kippo.Place().Y);
    }

    [Fact]
    public void Nobody_lands_out_of_the_picture_because_the_ground_in_it_is_hidden()
    {
        PlaySet.FindAll<FallActivity>()[0].obstacleLayerMask = Curtain;
        Camera.Transform.SetPositionAndRotation(new Vector3(0, 2, -5), Quaternion.Identity);
        // The line from the camera at y = 2, z = -5 to the origin passes z = -1.6 at a height of
        // 0.64, so the cloth, which reaches from 0 to 2, hides the ground under Kippo. He must
        // still land straight below instead of somewhere visible.
        AddBox("Cloth", "Curtain", new Vector3(0, 1, -1.6f), new Vector3(20, 2, 0.05f));
        Stage.Step();

        MonoActor kippo = AddActor("Kippo", new Vector3(0, 1.5f, 0));
        Finger.Wait(2);

        Assert.Equal(Vector3.Zero, kippo.Place());
    }

    /// <summary>
    /// The depth is the z of the step that must be chosen, starting above the middle one. The tops
    /// are at 0.5 near, 0.6 in the middle and 0.55 far away, so once the middle is ruled out the
    /// far step wins over the near one by height.
    /// </summary>
    [Theory]
    [InlineData("nearest", 0)]
    [InlineData("not on what blocks", 2)]
    [InlineData("not under what blocks", 2)]
    [InlineData("not on a fence", 2)]
    [InlineData("seen before hidden", 2)]
    [InlineData("preferred before higher", -2)]
    [InlineData("nothing", null)]
    public void Good_ground_is_found(string rule, int? depth)
    {
        // Three steps of stairs toward the child and away from it.
        AddBox("Near", rule == "nothing" ? "Trap" : "Ground", new Vector3(100, 0, -2), new Vector3(2, 1, 1));
        AddBox("Middle", rule is "not on what blocks" or "nothing" ? "Trap" : "Ground", new Vector3(100, 0, 0),
            new Vector3(2, 1.2f, rule == "not on a fence" ? 0.2f : 1));
        AddBox("Far", rule == "nothing" ? "Trap" : "Ground", new Vector3(100, 0, 2), new Vector3(2, 1.1f, 1));
        switch (rule)
        {
            case "not under what blocks":
                // The roof lies between the start at 2.2 and the middle step, so that step may not
                // be used although it is itself good ground.
                AddBox("Roof", "Trap", new Vector3(100, 2, 0), new Vector3(2, 0.1f, 1));
                break;
            case "seen before hidden":
                // Seen from the camera at y = 3, z = -12, the line to the middle step passes this
                // cloth at about 0.76, between its edges at 0.6 and 1. The second cloth hides the
                // near step in the same way, and only the far one stays in view.
                AddBox("Cloth", "Curtain", new Vector3(100, 0.8f, -0.8f), new Vector3(4, 0.4f, 0.1f));
                AddBox("Cloth", "Curtain", new Vector3(100, 0.7f, -2.8f), new Vector3(4, 0.4f, 0.1f));
                break;
            case "preferred before higher":
                // Marks the near step with the preferred trait, which must outweigh that it is the
                // lowest of the three.
                AddArea(new Vector3(100, 0.5f, -2));
                break;
        }

        Camera.Transform.Position = new Vector3(100, 3, -12);
        Stage.Step();
        FallTargetData? found = FallTargetCalculator.GetGroundTargetData(
            new Vector3(100, 2.2f, 0), Ground | Trap, Trap, Curtain, Camera, PlaySet.Container.Require<IAreaService>(),
            [meadow], [], 2, 1, 0.1f, 100);

        // Rounds the target to the step it lies on, since the exact point within a step does not
        // matter here.
        Assert.Equal(depth, found == null ? null : (int?)MathF.Round(found.FallTarget.Z));
    }

    [Theory]
    [InlineData(2, false, "Hop")]
    [InlineData(6, false, "Smash")]
    [InlineData(6, true, "Splash")]
    public void How_somebody_falls_follows_from_its_traits_the_height_and_the_place(float height, bool isWater, string expected)
    {
        SceneObject byHeight = PlaySet.Create("By height");
        // Picks the behaviour by the distance fallen: 2 is below 4 and gives Hop, 6 is above it
        // and gives Smash.
        byHeight.Add<HeightBasedFallStrategy>(strategy => strategy.fallMappings =
        [
            new() { maxFallDistance = 4, fallBehaviourDescriptor = Falls.Named("Hop") },
            new() { minFallDistance = 4, maxFallDistance = 100, fallBehaviourDescriptor = Falls.Named("Smash") },
        ]);
        SceneObject intoWater = PlaySet.Create("Into water");
        // The mapping names no distances and must still fit a fall of 6.
        intoWater.Add<HeightBasedFallStrategy>(strategy => strategy.fallMappings = [new() { fallBehaviourDescriptor = Falls.Named("Splash") }]);
        SceneObject byPlace = PlaySet.Create("By place");
        byPlace.Add<TargetAreaBasedFallStrategy>(strategy =>
        {
            // Used when no mapping fits the place, so without water the height decides.
            strategy.fallbackFallStrategyObject = byHeight;
            strategy.strategyMappings.Add(new() { mustHaveAllTraits = [meadow], fallStrategyObject = intoWater });
        });
        var jumper = new Trait { Name = "Jumper" };
        PlaySet.FindAll<FallActivity>()[0].fallStrategies.Add(new() { trait = jumper, fallStrategyObject = byPlace });
        if (isWater)
        {
            // The area surrounds the landing point at y = 0, not the actor at y = 6: what counts
            // is where the fall ends.
            AddArea(new Vector3(3, 0, 0));
        }

        Stage.Step();
        MonoActor kippo = AddActor("Kippo", new Vector3(3, height, 0),
            template => Array.ForEach(["Hop", "Smash", "Splash"], name => template.Add<Falls>(fall => fall.name = name)), jumper);
        Finger.Wait(3);

        // Expects a single name, so the behaviours that were not chosen must not have been played
        // at all.
        Assert.Equal([expected], kippo.SceneObject.GetAll<Falls>().Where(fall => fall.Count > 0).Select(fall => fall.name));
        Assert.Equal((0, true), (kippo.Place().Y, kippo.Has(Idle)));
    }

    [Fact]
    public void Who_comes_to_stand_on_the_edge_of_a_board_on_his_way_down_has_landed()
    {
        AddBox("Board", "Default", new Vector3(5, 2.5f, 0), new Vector3(3, 1, 1));
        HeightBasedFallStrategy byHeight = PlaySet.Create("By height").Add<HeightBasedFallStrategy>(strategy =>
            strategy.fallMappings = [new() { fallBehaviourDescriptor = Falls.Named("Smash") }]);
        MonoActor kippo = AddActor("Kippo", new Vector3(5, 3, -0.5f), template => template.Add<Falls>(fall => fall.name = "Smash"));
        int landings = 0;
        // The board's top is at 3 and its front edge at z = -0.5, exactly where Kippo stands. No
        // time passes after this call, so the landing must be reported at once, with Smash never
        // played and Kippo still at 3.
        byHeight.Fall(kippo, new FallTargetData(new Vector3(5, 0, 0.5f), [])).Subscribe(_ => landings++);
        Assert.Equal((1, 3, 0), (landings, kippo.Place().Y, kippo.SceneObject.Get<Falls>()!.Count));
    }

    [Fact]
    public void Things_can_be_put_down_at_once()
    {
        var brick = new Trait { Name = "Brick" };
        SceneObject atOnce = PlaySet.Create("At once");
        atOnce.Add<InstantFallStrategy>(strategy => strategy.layerMask = 1 << Layers.Default);
        PlaySet.FindAll<FallActivity>()[0].fallStrategies.Add(new() { trait = brick, fallStrategyObject = atOnce });

        MonoActor stone = AddActor("Stone", new Vector3(2, 0.8f, 0), brick);
        // Falling freely, the stone would drop only about 5 centimetres in this time, so reaching
        // the ground from 0.8 shows that it was put down at once.
        Finger.Wait(0.1f);
        Assert.Equal(0, stone.Place().Y, 0.001f);
    }

    [Fact]
    public void Whoever_falls_in_a_way_that_breaks_comes_down_all_the_same()
    {
        var careless = new Trait { Name = "Careless" };
        SceneObject broken = PlaySet.Create("Broken");
        broken.Add<BrokenFall>();
        PlaySet.FindAll<FallActivity>()[0].fallStrategies.Add(new() { trait = careless, fallStrategyObject = broken });
        MonoActor kippo = AddActor("Kippo", new Vector3(0, 3, 0), careless);
        Finger.Wait(2);
        Assert.Equal((0, nameof(IdleActivity)), (kippo.Place().Y, OwnerOf(kippo)));
        // The exception from the strategy must be reported exactly once, and must not keep the
        // actor from landing.
        Assert.Single(TakeErrors());
    }

    protected override void Build(Scene scene)
    {
        base.Build(scene);
        scene.Create("Areas").Add<MonoAreaService>();
        scene.Create("Ground").Add<NavSurface>();
        // Only these two layers count as something to stand on, so boxes on Trap, Curtain or Areas
        // cannot carry a falling actor.
        scene.Create("Falls").Add<FallActivity>(falls => (falls.idleTrait, falls.layerMask) = (Idle, Ground | (1 << Layers.Default)));
    }

    private void AddArea(Vector3 center) => PlaySet.Create("Area").Add<MonoArea>(area =>
    {
        // Uses a layer outside the fall activity's mask, so the area marks a place without
        // becoming ground itself.
        area.areaCollider = AddBox("Area", "Areas", center, Vector3.One);
        area.areaTraits.Add(meadow);
    });

    private BoxCollider AddBox(string name, string layer, Vector3 center, Vector3 size)
    {
        SceneObject box = PlaySet.Create(name);
        box.Layer = Layers.Named(layer);
        // The place goes into the collider's centre, and the object itself is not moved.
        return box.Add<BoxCollider>(collider => (collider.Center, collider.Size) = (center, size));
    }

    private sealed class BrokenFall : Component, IFallStrategy
    {
        public Observable<FallTargetData> Fall(IActor actor, FallTargetData fallTargetData) => throw new InvalidOperationException();
    }

    private sealed class Landings : Component, IFallEndStrategy
    {
        public List<float> Heights { get; } = [];

        /// <summary>
        /// Claims to have ended each fall it is asked about, and keeps the height of the target for
        /// the test to read.
        /// </summary>
        public bool TryEndFall(IActor actor, FallTargetData fallTargetData)
        {
            Heights.Add(fallTargetData.FallTarget.Y);
            return true;
        }
    }

    /// <summary>Only counts how often it was asked for.</summary>
    private sealed class Falls : Component, IPlayOnceBehaviour
    {
        public string name = "";

        public int Count { get; private set; }

        /// <summary>
        /// Built anew on each read, because the name is set only after the component has been
        /// constructed.
        /// </summary>
        public IReadOnlySet<IBehaviourTag> Tags => new HashSet<IBehaviourTag> { new BehaviourTag(name) };

        /// <summary>
        /// The descriptor holds a different tag object from the one in Tags, so the two have to be
        /// matched by name.
        /// </summary>
        public static BehaviourDescriptor Named(string name) => new() { mustHaves = [new ScriptableBehaviourTag { Name = name }] };

        public Observable<Unit> Activate()
        {
            Count++;
            // Gives its value and completes at once, so a fall never has to wait for this
            // behaviour.
            return Observable.Return(Unit.Default);
        }

        public void Stop()
        {
        }
    }

    /// <summary>Gives nobody up.</summary>
    private sealed class Holder : Activity
    {
        public MonoActor actor = null!;

        public void Give() => Free(actor);

        protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) => false;

        /// <summary>
        /// The actor is borrowed as soon as the activity starts, so the field has to be set when
        /// the component is added.
        /// </summary>
        protected override void OnStart() => Borrow(actor);
    }
}
