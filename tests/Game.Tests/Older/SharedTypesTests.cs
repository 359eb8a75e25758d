/*
 * Exercises an actor's inventory, a tower of blocks, the listing of tappable targets and the
 * displays of an attribute on a running stage. The tests subscribe lists or counters first, then
 * act, move time on with Step or Run, and compare what was collected. A late subscription would
 * miss the first events, which the expected values include. AddBlock and AddTarget build the scene
 * objects with the pegs, colliders and input that the components work with.
 */
using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Older;
using Bravonauts.SceneServices;
using Bravonauts.Tests.Behaviours;
using R3;

namespace Bravonauts.Tests.Older;

public sealed class SharedTypesTests : BehaviourTest
{
    [Fact]
    public void The_older_view_of_hands_shows_what_they_hold_and_by_what()
    {
        MonoActor thudd = AddPerformer("Thudd", Vector3.Zero, performer => performer.Add<ActorInventoryActivity>());
        MonoActor bomb = AddActor("Bomb", new Vector3(3, 0, 0));
        // The mapping names just the hold, so the peg by which the bomb is held comes with the
        // argument of Activate.
        IHoldActorBehaviour hold =
            Give<IHoldActorBehaviour>(thudd, new TargetedHoldBehaviourSo { pegToHoldMapping = new PegToHoldMapping { holdId = Hand } });
        IInventoryComponent hands = thudd.GetActorComponent<IInventoryComponent>()!;
        List<string> told = [];
        hands.PeggedStream().Subscribe(held => told.Add($"took {held.Item1.Name}"));
        hands.UnpeggedStream().Subscribe(held => told.Add($"lost {held.Item1.Name}"));

        hold.Activate((bomb, "base"));
        Assert.Same(hold, hands.HeldActors[bomb]);
        // The refusal must leave the bomb in the hand, or the same removal on behalf of
        // IdleActivity could not succeed next.
        Assert.False(hands.RemoveActor(bomb, new Bystander()));
        Assert.True(hands.RemoveActor(bomb, IdleActivity));
        Assert.Equal((0, IdleActivity), (hands.HeldActors.Count, Casting.GetActorOwner(bomb)));

        hold.Activate((bomb, "base"));
        // The bomb is picked up again first because the removal above emptied the hand. Its
        // destruction is checked after a step, not right after the call.
        Assert.True(hands.DestroyHeldActor(bomb, IdleActivity));
        Stage.Step();
        Assert.Equal((0, true), (hands.HeldActors.Count, bomb.IsDestroyed));
        // The refused removal adds no entry, and destroying a held actor is told as a loss just
        // like letting go of it.
        Assert.Equal(["took Bomb", "lost Bomb", "took Bomb", "lost Bomb"], told);
    }

    [Fact]
    public void Blocks_stand_on_each_other_also_when_the_next_one_flies_early()
    {
        VisualBuilding house = New<VisualBuilding>();
        house.Transform.Position = new Vector3(2, 0.5f, 1);
        AnchoringComponent[] blocks = [AddBlock(), AddBlock(), AddBlock()];
        int landed = 0;
        house.Add(blocks[0]).Subscribe(_ => landed++);
        house.Add(blocks[1]).Subscribe(_ => landed++);
        // A block at rest on the ground floor has its centre at 0.5 + 0.5 = 1.0. Being above 1.2
        // after 0.2 seconds shows that it flies in over its place instead of sliding straight to
        // it.
        Stage.Run(0.2f);
        Assert.True(blocks[0].Transform.Position.Y > 1.2f);
        Stage.Run(0.3f);
        // The third block joins half a second after the first two, so the house has to accept
        // blocks at different stages of building.
        house.Add(blocks[2]).Subscribe(_ => landed++);
        Stage.Run(0.5f);

        Assert.Equal(3, landed);
        // Blocks are one unit high, so the bases belong at heights 0.5, 1.5 and 2.5 above the same
        // spot. The tolerance absorbs rounding in the flight.
        Assert.All(blocks.Select((block, floor) => (block, floor)),
            it => Assert.True(Vector3.Distance(it.block.GetPosition("base"), new Vector3(2, 0.5f + it.floor, 1)) < 0.01f));
        house.Clear();
        Stage.Step();
        Assert.True(house.IsEmpty && blocks.All(block => block.IsDestroyed));
    }

    [Fact]
    public void Targets_are_listed_as_long_as_they_can_be_hit()
    {
        SceneEvent raid = new() { Name = "Raid" };
        SceneEventsController events = New<SceneEventsController>();
        MonoTargetService service = New<MonoTargetService>();
        // Both services are bound before a target is added, so that targets find them in the
        // container.
        PlaySet.Container.Bind<ISceneEventsController>(events);
        PlaySet.Container.Bind<ITargetService>(service);
        MonoTarget gong = AddTarget<MonoTarget>("Gong", -2);
        SceneEventDependentTarget window = AddTarget<SceneEventDependentTarget>("Window", 2, it => it.allowsEmissionSceneEvent = raid);
        List<ITarget> known = [];
        service.GetTargetStream().Subscribe(known.Add);
        List<string> taps = [];
        gong.WasClicked.Subscribe(_ => taps.Add("gong"));
        window.WasClicked.Subscribe(_ => taps.Add("window"));
        Stage.Step();

        // The raid has not begun, so this tap must neither be heard nor bring the window into the
        // list.
        Finger.Tap(window.SceneObject);
        Assert.Equal([gong], known);
        events.StartEvent(raid);
        Finger.Tap(window.SceneObject);
        Finger.Tap(gong.SceneObject);
        // This list collects what the stream announces and never shrinks; departures are checked
        // on service.Targets below.
        Assert.Equal([gong, window], known);
        Assert.Equal(["window", "gong"], taps);
        // The two targets leave in different ways: the window because its event ends, the gong
        // because its object is destroyed.
        events.EndEvent(raid);
        gong.SceneObject.Destroy();
        Stage.Step();
        Assert.Empty(service.Targets);
        Assert.True(((ITarget)gong).IsDestroyed());
    }

    [Fact]
    public void An_attribute_shows_in_bars_and_pictures_and_is_heard_when_it_drops()
    {
        // No value is set, and the first check expects a full bar and four lit hearts, so an
        // attribute starts at its maximum.
        IntegerAttribute health = new() { Name = "Health", attributeMaxValue = 4 };
        List<PlayingSound> heard = Listen("ouch");
        Slider bar = New<Slider>();
        Image heart = new SceneObject("Heart").Add<Image>();
        (Sprite lit, Sprite dark) = (new Sprite(new Texture("Heart", 2, 2)), new Sprite(new Texture("Heart", 2, 2)));
        Transform row = PlaySet.Create("Row").Transform;
        New<AttributeSlider>(it => (it.attribute, it.slider) = (health, bar));
        New<AttributeSFX>(it => (it.attribute, it.attributeLoweredCustomEvent) = (health, "ouch"));
        New<AttributeSpriteBasedIndication>(it =>
        {
            it.attribute = health;
            it.activeSprite = lit;
            it.inactiveSprite = dark;
            it.attributeUnitPrefab = heart;
            it.layoutParent = row;
        });
        Stage.Step();
        Assert.Equal((1, 4), (bar.Value, LitHearts()));

        // A drop from 4 to 1 sounds once, not three times, and leaves the bar at 1 / 4 = 0.25.
        health.Value = 1;
        Stage.Step();
        Assert.Equal((0.25f, 1, 1), (bar.Value, LitHearts(), heard.Count));
        // Neither the rise to 3 nor setting the same value again may sound, so the count of sounds
        // stays at 1.
        health.Value = 3;
        health.Value = 3;
        Stage.Step();
        Assert.Equal((0.75f, 3, 1), (bar.Value, LitHearts(), heard.Count));

        // Compares by sprite instance, which works because lit and dark are separate objects even
        // though they are built alike.
        int LitHearts() => row.Children.Count(child => child.SceneObject.Get<Image>()!.ShownSprite == lit);
    }

    /// <summary>
    /// Makes a block whose pegs lie half a unit below and above its centre. The distance between
    /// them is the height by which each further floor rises. It starts away from the house so that
    /// it has a way to fly.
    /// </summary>
    private AnchoringComponent AddBlock()
    {
        SceneObject block = PlaySet.Create("Block", new Vector3(-3, 0, 0));
        return block.Add<AnchoringComponent>(anchoring =>
        {
            anchoring.positions["base"] =
                new PegProperties { pegTransform = new SceneObject("Base", block.Transform, new Vector3(0, -0.5f, 0)).Transform };
            anchoring.positions["top"] =
                new PegProperties { pegTransform = new SceneObject("Top", block.Transform, new Vector3(0, 0.5f, 0)).Transform };
        });
    }

    /// <summary>
    /// The collider and the touch input go on before the target itself, so they are present when
    /// the target is added and Finger.Tap has something to hit.
    /// </summary>
    private T AddTarget<T>(string name, float x, Action<T>? author = null) where T : Component, new()
    {
        SceneObject target = PlaySet.Create(name, new Vector3(x, 2, 0));
        target.Add<BoxCollider>();
        target.Add<TouchInputComponent>();
        return target.Add(author);
    }

    /// <summary>
    /// Grants any request, so a refusal in the test comes from the inventory and not from this
    /// activity.
    /// </summary>
    private sealed class Bystander : IActivity
    {
        public CastingResponse RequestActor(IActor actor, IActivity scenlet, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours) =>
            new(true, actor);
    }
}
