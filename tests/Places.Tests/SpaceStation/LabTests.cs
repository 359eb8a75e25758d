/*
 * Works the toy machine in the lab: bricks go into its slots, the great button sends out the toy,
 * and the tests check what the toy takes from the bricks. FillSlot taps one slot, waits until it
 * holds a brick and returns that brick's data, which tests compare with the finished toy. Toys
 * leaves out the toy that lies there from the start, known by its BABSPropDataInitializer, so its
 * count begins at 0 and grows with each one made. The constructor opens the scene for each test
 * and has Barkus lead the way to the lab.
 */
using Bravonauts.Places.SpaceStation;
using Bravonauts.Weather;

namespace Bravonauts.Places.Tests;

/// <summary>The lab as a child uses it: bricks in, toy out.</summary>
public sealed class LabTests : PlaceTest
{
    private readonly Scene scene;
    private readonly MonoActor barkus;
    private readonly BABSComposedObjectController machine;

    public LabTests()
    {
        scene = Stage.Scenes.Open(SceneName.BristleandBarkusSpace_main);
        Stage.Run(1);
        barkus = scene.FindAll<MonoActor>().Single(static actor => actor.Has(Traits.Barkus));
        machine = scene.FindAll<BABSComposedObjectController>().Single();

        // Barkus leads the way there.
        for (int i = 0; i < 6 && barkus.Place().X > StationPlan.Lab.Middle + 3; i++)
        {
            Finger.Tap(Spot.Viewport(0.03f, 0.1f));
            Stage.Run(4);
        }
    }

    /// <summary>Made by the child: one lies there from the start.</summary>
    private List<MonoActor> Toys =>
        [.. scene.FindAll<MonoActor>()
            .Where(static actor => actor.Has(StationTraits.LabToy) && actor.Has(Traits.Idle)
                && actor.Get<BABSPropDataInitializer>() == null)];

    [Fact]
    public void Any_three_bricks_make_a_toy_that_looks_and_sounds_like_them()
    {
        for (int i = 0; i < 3; i++)
        {
            Finger.Tap(scene.Find("Arrow button")!);
            Stage.Run(1);
            // The collection is built at once, so the slots are filled here in order and bricks[n]
            // belongs to slot n.
            BABSBrickData[] bricks = [.. machine.parts.Select(FillSlot)];
            // Fetched before the button is pressed. The toy that comes out must be this very actor
            // and not a copy of it.
            MonoActor shown = machine.spawnPoint!.SceneObject.GetInChildren<MonoActor>()!;
            Finger.Tap(scene.Find("Great button")!);
            // Toys of earlier rounds stay in the scene, so round i ends with i + 1 of them.
            Assert.True(Happens(() => Toys.Count == i + 1, within: 6));
            Assert.Same(shown, Toys[^1]);
            BABSBrickData worn = Toys[^1].GetActorComponent<IBABSPropDataUpdaterComponent>()!.Data!;
            // Each slot decides one trait: the first the colour, the second the looping particles,
            // the third the sound.
            Assert.Equal(
                (bricks[0].Color, bricks[1].LoopingParticleSystem, bricks[2].MainSoundGroup),
                (worn.Color, worn.LoopingParticleSystem, worn.MainSoundGroup));
            Stage.Run(1);
            Assert.True(shown.IsSeenBy(scene.Container.Require<Camera>("main")) && shown.Transform.LocalScale == Vector3.One);
            // Empty slots are needed for the next round, in which FillSlot waits for them to fill
            // again.
            Assert.All(machine.parts, static slot => Assert.True(slot.IsFree));
        }
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1024, 768)]
    [InlineData(2560, 1080)]
    public void A_brick_goes_into_the_slot_before_which_the_finger_lets_it_go(int width, int height)
    {
        // The shape changes after the scene is open, and the two seconds let the view settle
        // before slots are aimed at. The three shapes run from about 1.33 to 2.37 in width to
        // height.
        Stage.Get<Screen>().SetShape(width, height);
        Stage.Run(2);
        foreach (BABSComposableBrickPartControlActivityAction slot in machine.parts)
        {
            // Bricks in the machine or on a peg are passed over, so each slot gets a loose one and
            // none is pulled out of a slot filled before.
            MonoActor brick = scene.FindAll<MonoActor>()
                .First(static brick => brick.Has(StationTraits.LabBrick) && !brick.HasAny([StationTraits.InMachine, Traits.Pegged]));
            Finger.Drag(brick.SceneObject, slot.SceneObject, 1);
            Assert.True(Happens(() => !slot.IsFree, within: 2), $"{slot.SceneObject.Name} is still empty.");
            // The slot must hold the data of the dragged brick itself; another brick that got in
            // first would not do.
            Assert.Same(brick.Get<BABSBrickPropertyData>()!.Data, slot.Data.Value.Data);
        }
    }

    [Fact]
    public void Every_toy_stands_on_the_floor_and_not_in_it()
    {
        foreach (MonoActor template in machine.actorList)
        {
            MonoActor toy = template.Spawn(default, Quaternion.Identity);
            // Spawned at the origin, so the lowest edge of all its meshes should be at height 0,
            // give or take 0.03.
            Assert.Equal(0, toy.SceneObject.GetAllInChildren<MeshRenderer>().Min(static part => part.Bounds.Min.Y), 0.03f);
        }
    }

    /// <summary>
    /// Goes through the kinds and not the bricks lying in the scene, so an incomplete kind is
    /// reported by name even if it is seldom seen.
    /// </summary>
    [Fact]
    public void Nobody_can_choose_bricks_that_make_nothing() =>
        Assert.All(BrickKinds.All,
            static brick => Assert.True(brick.SceneObject.Get<BABSBrickPropertyData>()!.Data.IsComplete, brick.SceneObject.Name));

    [Fact]
    public void Who_tastes_a_toy_looks_like_it_afterwards()
    {
        BABSBrickData[] bricks = [.. machine.parts.Select(FillSlot)];
        Finger.Tap(scene.Find("Great button")!);
        Assert.True(Happens(() => Toys.Count == 1, within: 6));
        Stage.Run(1);
        MonoActor taster = scene.FindAll<MonoActor>().Single(static actor => actor.Has(StationTraits.Taster));
        Finger.Drag(Toys[0].SceneObject, taster.SceneObject, 1);
        // Until the taster has taken something on, Data may be null; that equals no colour, and
        // the wait goes on.
        Assert.True(Happens(() => taster.GetActorComponent<IBABSPropDataUpdaterComponent>()!.Data?.Color == bricks[0].Color, within: 6));
        Stage.Run(1);
        Color print = scene.FindAll<FootstepTrail>().Single().Get<TrailRenderer>()!.startColor;
        // The expected colour borrows the print's own alpha, so only red, green and blue are
        // compared and a print may be see-through.
        Assert.Equal(bricks[0].Color.WithAlpha(print.A), print);
    }

    [Fact]
    public void The_great_button_only_shakes_while_something_is_missing()
    {
        FillSlot(machine.parts[0]);
        // The button's parent is what shakes, so its position is watched.
        Transform post = scene.Find("Great button")!.Transform.Parent!;
        Vector3 rest = post.Position;
        Finger.Tap(scene.Find("Great button")!);
        // Polled, because the shake is brief: a single look could fall on a moment when the post
        // is at rest.
        Assert.True(Happens(() => post.Position != rest, within: 0.4f));
        Stage.Run(4);
        Assert.Equal(rest.X, post.Position.X, 0.01f);
        Assert.Empty(Toys);
        // A refused press must not cost the child the brick that is already in.
        Assert.False(machine.parts[0].IsFree);
    }

    [Fact]
    public void Tidying_up_waits_for_a_toy_that_is_on_its_way()
    {
        machine.parts.ForEach(slot => FillSlot(slot));
        Finger.Tap(scene.Find("Great button")!);
        // One second after the press the toy is still on its way. Both calls to Reset fall into
        // that time and may neither stop it nor prepare the machine twice.
        Stage.Run(1);
        machine.Reset();
        machine.Reset();
        Assert.True(Happens(() => Toys.Count == 1, within: 5));
        Stage.Run(2);
        // Exactly one unfinished toy may be there, the machine's next one; two would mean that
        // both resets had made one.
        Assert.Single(scene.FindAll<MonoActor>(), static actor => actor.Has(StationTraits.LabToy) && !actor.Has(Traits.Idle));
        // The finished toy must keep its colour although the slots it came from were cleared.
        Assert.NotEqual(BABSBrickData.NoColor, Toys[0].GetActorComponent<IBABSPropDataUpdaterComponent>()!.Data!.Color);
    }

    [Fact]
    public void A_machine_that_was_tidied_up_takes_bricks_again()
    {
        FillSlot(machine.parts[0]);
        machine.Reset();
        Assert.True(machine.parts[0].IsFree);
        // The check is inside FillSlot, which fails if the slot does not take a brick.
        FillSlot(machine.parts[0]);
    }

    [Fact]
    public void Who_holds_out_a_brick_that_the_machine_no_longer_needs_is_free_once_it_is_taken()
    {
        // The first thing found in any of his hands, or null when they are empty.
        IActor? Held() => barkus.GetActorComponent<INewInventoryComponent>()!.Hands.Select(static hand => hand.Value)
            .FirstOrDefault(static held => held != null);
        // Nobody touches him: he picks a brick up by himself, which may take up to twenty seconds.
        Assert.True(Happens(() => Held() != null, within: 20));
        foreach (BABSComposableBrickPartControlActivityAction slot in machine.parts)
        {
            // Bricks are offered directly and the held one is left out, so the machine fills up
            // while he still stands there with his own.
            slot.OfferActor(scene.FindAll<MonoActor>()
                .First(brick => brick.Has(StationTraits.LabBrick) && !brick.Has(StationTraits.InMachine) && brick != Held()));
            Assert.True(Happens(() => !slot.IsFree, within: 3));
        }

        Finger.Tap(barkus.SceneObject);
        Assert.True(Happens(() => Held() == null && barkus.Has(Traits.Idle), within: 3));
    }

    [Fact]
    public void However_many_bricks_are_taken_out_only_some_lie_about()
    {
        for (int i = 0; i < 14; i++)
        {
            MonoActor next = scene.FindAll<MonoActor>()
                .First(static brick => brick.Has(StationTraits.LabBrick) && brick.Has(Traits.Resident)
                    && !brick.Has(StationTraits.InMachine));
            // Lets the bricks go side by side, from 0.2 to 0.72 of the screen's width, so that
            // they do not land on one spot.
            Finger.Drag(next.SceneObject, Spot.Viewport(0.2f + 0.04f * i, 0.1f), 0.4f);
            Stage.Run(2.5f);
        }

        // Fourteen were taken out, so with at most eight left idle the rest must have been cleared
        // away, yet never all of them.
        Assert.InRange(scene.FindAll<MonoActor>().Count(static brick => brick.Has(StationTraits.LabBrick) && brick.Has(Traits.Idle)), 4, 8);
    }

    [Fact]
    public void Nothing_of_a_burst_stays_on_the_toy()
    {
        MonoActor toy = scene.FindAll<MonoActor>().First(static actor => actor.Has(StationTraits.LabToy) && actor.Has(Traits.Idle));
        // The toy may carry particles of its own, so the end is compared with this count and not
        // with 0.
        int before = toy.SceneObject.GetAllInChildren<ParticleSystem>().Count();
        for (int i = 0; i < 3; i++)
        {
            toy.Get<TouchInputComponent>()!.ForcePointerClick(new PointerData(0));
            Stage.Run(0.5f);
        }

        // Shows that there was a burst at all; without it the last check would pass even if
        // nothing had happened.
        Assert.True(toy.SceneObject.GetAllInChildren<ParticleSystem>().Count() > before);
        Assert.True(Happens(() => toy.SceneObject.GetAllInChildren<ParticleSystem>().Count() == before, within: 8));
    }

    private BABSBrickData FillSlot(BABSComposableBrickPartControlActivityAction slot)
    {
        // Meant for an empty slot: the wait ends as soon as the slot holds something, so with a
        // full one it would prove little.
        Finger.Tap(slot.SceneObject);
        Assert.True(Happens(() => !slot.IsFree, within: 3));
        return slot.Data.Value.Data!;
    }
}
