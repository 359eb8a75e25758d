/*
 * Plays in the outdoor scene with a simulated finger and checks how heroes, villain, cat, food and
 * toys respond. Most tests begin with Enter, which opens the scene, removes the
 * RandomActivityOffering and waits for the curtains; the tests about arriving from the menu and
 * about boredom open the scene themselves. After that a test acts through Finger, or calls an
 * activity directly, and lets simulated time pass before it checks. LeadTo brings the first hero
 * and the picture to a given actor, so tests that use it go on to look at Heroes[0].
 */
using System.Numerics;
using Bravonauts.InView;
using Bravonauts.Menus;
using Bravonauts.Places.AtHome;
using R3;

namespace Bravonauts.Places.Tests;

/// <summary>Plays in the garden as a child does.</summary>
public sealed class GardenSceneTests : PlaceTest
{
    private Scene Garden => Here;

    /// <summary>
    /// His height tells whether he is there: the tests take Y above 1 as being on a perch and below
    /// -10 as gone.
    /// </summary>
    private SceneObject Villain => Garden.Find("Villain")!;

    /// <summary>
    /// Builds a new array at each reading, so traits are current. Tests that use an index rely on
    /// the scene listing the heroes in the same order each time.
    /// </summary>
    private IActor[] Heroes => [.. Garden.FindAll<MonoActor>().Where(actor => actor.Has(Traits.Hero))];

    [Fact]
    public void Who_comes_from_the_menu_sees_the_heroes_swing_in()
    {
        Stage.Scenes.Open(ShellScenes.Home);
        Stage.Run(0.2f);
        GoTo("KAH_outdoor", from: ShellScenes.Home);
        Stage.Run(1.5f);
        Assert.All(Heroes, hero => Assert.True(hero.Place().Y > 1));
        // They were all above 1 a moment ago, so this sees the landing itself. The check five
        // seconds later shows that they stay down.
        Assert.True(Happens(() => Heroes.All(hero => hero.Place().Y < 0.01f), 4));
        Stage.Run(5);
        Assert.All(Heroes, hero => Assert.Equal(0, hero.Place().Y, 0.01f));
        Assert.All(Heroes, hero => Assert.True(IsSeen(hero)));
        Assert.Empty(Stage.Get<SoundSystem>().Missing);
        Assert.All(Heroes, hero => Assert.True(hero.Has(Traits.Idle)));
    }

    [Fact]
    public void Driftwing_sails_down_and_touches_down_in_style()
    {
        Enter();
        var driftwing = (MonoActor)Heroes.Single(static hero => hero.Has(Traits.Driftwing));
        Finger.Drag(driftwing, Spot.Viewport(0.6f, 0.9f), 0.8f);
        // The touch-down animation must begin while Driftwing is still more than 0.5 above the
        // lawn.
        Assert.True(Happens(() => Moves("Touch down") && driftwing.Place().Y > 0.5f, 4));
        // Happens runs first; height and animation are then read at the very moment Driftwing
        // becomes idle, with the touch-down still playing.
        Assert.True(Happens(() => driftwing.Has(Traits.Idle), 1) && driftwing.Place().Y < 0.01f && Moves("Touch down"));
        Assert.True(Happens(() => Moves("Idle"), 1));

        bool Moves(string name) => driftwing.GetActorComponent<IAnimatorComponent>()!.Animator.CurrentState(0).Name == name;
    }

    [Fact]
    public void Who_finds_the_tree_house_full_lands_before_it()
    {
        Enter();
        LookAt(5);
        var late = (MonoActor)Heroes[0];
        // Set directly at a height of 2.52, from where the hero must reach the lawn and be idle
        // within 4 seconds.
        late.Transform.Position = new Vector3(6.87f, 2.52f, 2.59f);
        Assert.True(Happens(() => late.Has(Traits.Idle) && late.Place().Y < 0.01f, 4));
        Assert.InRange(late.Place().Z, -5, 3);
    }

    [Fact]
    public void Friends_dance_as_long_as_the_boom_box_plays()
    {
        Enter();
        BoomBox box = Garden.FindAll<BoomBox>().Single();
        Finger.Tap(box.SceneObject);
        // The first tap may miss a box that is out of view. Asking first matters, because a second
        // tap on a playing box would stop it.
        if (!box.IsActive.Value)
        {
            LookAt(box.Transform.Position.X);
            Finger.Tap(box.SceneObject);
        }

        Assert.True(Happens(() => Heroes.Count(static hero => hero.Has(Traits.Dancing)) > 1, 3));
        Finger.Tap(box.SceneObject);
        Assert.True(Happens(() => Heroes.All(static hero => !hero.Has(Traits.Dancing)), 2));
    }

    [Fact]
    public void Quick_taps_that_never_end_drive_the_villain_away_for_a_while()
    {
        Enter();
        SceneObject villain = Garden.Find("Cacklor_Character")!;
        // Gives up after 14 taps, about 11 seconds, so a villain who stays fails the test instead
        // of keeping the loop going.
        for (int taps = 0; Villain.Transform.Position.Y > -10; taps++)
        {
            Assert.True(taps < 14, "He doesn't leave.");
            Finger.Tap(villain).Wait(0.8f);
        }

        Assert.True(Happens(() => Heroes.All(hero => Plays(hero, "Cheer")), 2));
        // Long enough for his return, so being away must not last.
        Stage.Run(22);
        Assert.True(Villain.Transform.Position.Y > 1);
    }

    [Fact]
    public void A_creature_on_the_pegs_hops_to_another_one_and_clicks_when_it_is_touched()
    {
        Enter();
        List<string> heard = [];
        using IDisposable listening = Stage.Get<SoundSystem>().Started.Subscribe(sound => heard.Add(sound.Clip.Name));
        // Takes the creature nearest in X to GardenScene.FirstView, since the test doesn't move
        // the picture before tapping.
        HopsOverPegs creature = Garden.FindAll<HopsOverPegs>().MinBy(it => MathF.Abs(it.Transform.Position.X - GardenScene.FirstView))!;
        Vector3 before = creature.Transform.LocalPosition;
        Finger.Tap(creature.SceneObject).Wait(0.6f);
        Assert.NotEqual(before, creature.Transform.LocalPosition);
        // Compares exactly, in the local coordinates the pegs use, so the hop must be finished
        // within the 0.6 seconds.
        Assert.Contains(creature.Transform.LocalPosition, creature.pegs);
        Assert.Contains(heard, name => name.Contains("brick_click", StringComparison.Ordinal));
    }

    [Fact]
    public void A_hero_posts_a_ball_of_yarn_in_the_letter_box_that_is_tapped()
    {
        Enter();
        int answers = 0;
        using IDisposable listening =
            Stage.Get<SoundSystem>().Started.Where(sound => sound.Clip.Name.Contains("letter_box", StringComparison.Ordinal))
                .Subscribe(_ => answers++);
        Finger.Tap(Garden.Find("Letter box")!);
        // No time has been run since the tap, so this is the box's own answer; the second sound
        // comes when the yarn is posted.
        Assert.Equal(1, answers);
        Assert.True(Happens(() => answers == 2, 4));
    }

    [Fact]
    public void Heroes_throw_from_their_seats_and_let_a_sleeper_sleep()
    {
        Enter();
        // The order matters: Heroes[0] gets the hammock and is the one expected to be asleep at
        // the end.
        ComposablePeggedActivity[] seats =
            [.. new[] { "Hammock", "Garden chair", "Blue chair" }.Select(name => Garden.Find(name)!.Get<ComposablePeggedActivity>()!)];
        for (int i = 0; i < seats.Length; i++)
        {
            Assert.True(seats[i].Offer(Heroes[i]));
        }

        Assert.True(Happens(() => Heroes.All(hero => hero.Has(Traits.Sitting) || hero.Has(Traits.Sleeping)), 12));
        SceneObject villain = Garden.Find("Cacklor_Character")!;
        for (int i = 0; i < 3; i++)
        {
            Finger.Tap(villain).Wait(0.8f);
        }

        Assert.True(Happens(() => Villain.Transform.Position.Y < -10, 8));
        // The villain was driven off while the hero in the hammock slept on and the two in the
        // chairs stayed awake.
        Assert.Equal([true, false, false], Heroes.Select(hero => hero.Has(Traits.Sleeping)));
    }

    [Fact]
    public void Who_is_bored_sits_down_by_himself()
    {
        // Enter would destroy the RandomActivityOffering, and here the heroes must find something
        // to do without a touch.
        Stage.Scenes.Open(SceneName.KippoladAtHome_outdoor);
        Assert.True(Happens(() => Heroes.Any(static hero => hero.Has(Traits.Sitting) || hero.Has(Traits.OnSwing)), 60));
    }

    [Fact]
    public void Left_alone_the_villain_throws_a_bomb_everybody_panics_and_he_turns_up_elsewhere()
    {
        Enter();
        Vector3 perch = Villain.Transform.Position;
        Assert.True(Happens(() => Heroes.All(hero => Plays(hero, "Freak out")), 20));
        // Ends at the first moment his position differs from the old perch. The height is read at
        // that same moment, so he must already be up at the new place.
        Assert.True(Happens(() => Villain.Transform.Position != perch, 5));
        Assert.True(Villain.Transform.Position.Y > 1);
    }

    [Fact]
    public void The_hidden_cat_is_pulled_down_and_cheered()
    {
        Enter();
        IActor cat = Garden.FindAll<MonoActor>().Single(actor => actor.Has(Traits.Cat));
        // Shows that the cat starts out of view, so that seeing it later is due to LeadTo.
        Assert.False(IsSeen(cat));
        LeadTo(cat);
        Assert.True(IsSeen(cat));

        Finger.Tap(((Component)cat).SceneObject);
        // Heroes[0] is the one LeadTo brought here, and so the one expected to be pleased.
        Assert.True(Happens(() => Plays(Heroes[0], "Happy"), 6));
        Assert.Equal(0, cat.Place().Y, 0.2f);
        Assert.True(IsSeen(cat));
    }

    [Fact]
    public void Who_is_called_from_the_swing_to_the_cat_gets_down_first()
    {
        Enter();
        CatRescueActivity rescue = Garden.FindAll<CatRescueActivity>().Single();
        // All pegs are cleared first so that the cat can take the third one, which gives the
        // rescue a known place.
        rescue.pegPoints.ForEach(static peg => peg.UnpegActor());
        Assert.True(rescue.pegPoints[2].PegActor(rescue.catActor!, "base", true));
        IActor hero = Heroes[0];
        Finger.Drag(((Component)hero).SceneObject, Garden.Find("Swing")!.Find("Seat")!, 0.6f).Wait(1);
        Assert.True(hero.Has(Traits.OnSwing));

        // Sent straight to the cat, so it needn't be in the picture while the hero is on the
        // swing.
        rescue.catActor!.SceneObject.Send(PointerEvent.Click, new PointerData());
        // No time has passed since the click: the hero must leave the swing at once and not when
        // the walk begins.
        Assert.False(hero.Has(Traits.OnSwing));
        Assert.True(Happens(() => hero.Place().Y < 0.01f, 1.2f));
        Assert.True(Happens(() => rescue.catActor!.Place().Y < 0.2f, 3));
    }

    [Fact]
    public void A_cat_that_is_lifted_down_onto_a_heros_hand_rests_there()
    {
        Enter();
        SceneObject cat = Garden.Find("Cat_Character")!;
        // Cat and hero must both be in the picture, because the drag runs between points on the
        // screen.
        LeadTo(cat.Get<IActor>()!);

        // Who gets it before a toy steps aside first.
        Finger.Drag(cat, Garden.Container.Require<Camera>("main").WorldToScreen(Heroes[0].Place("hold")).XY(), 1).Wait(6);
        Assert.True(Heroes[0].Has(Traits.HoldingItem));
        Vector3 place = Heroes[0].Place();
        Stage.Run(3);
        // The holder must stay where it is; walking off with the cat would show as more than 0.05
        // in three seconds.
        Assert.Equal(0, Vector3.Distance(place, Heroes[0].Place()), 0.05f);

        Finger.Drag(cat, Spot.Viewport(0.7f, 0.15f), 0.6f).Wait(1);
        Assert.Equal(0, cat.Transform.Position.Y, 0.05f);
    }

    [Theory]
    [InlineData(0.3f, false)]
    [InlineData(0.6f, true)]
    public void A_cat_whose_rescuer_is_carried_off_waits_for_the_next_or_lands_on_the_lawn(float secondsLater, bool isOnItsWay)
    {
        Enter();
        IActor cat = Garden.FindAll<MonoActor>().Single(actor => actor.Has(Traits.Cat));
        LeadTo(cat);
        // The wait decides the case: after 0.3 seconds the cat is still up when its rescuer is
        // taken away, after 0.6 it is already coming down.
        Finger.Tap(((Component)cat).SceneObject).Wait(secondsLater);
        Finger.Drag(((Component)Heroes[0]).SceneObject, Spot.Viewport(0.3f, 0.4f), 0.4f).Wait(3);
        Assert.Equal(isOnItsWay, IsOnTheLawn());

        // In the first case this calls the next rescuer; in the second the cat is down already and
        // must stay there.
        Finger.Tap(((Component)cat).SceneObject);
        Assert.True(Happens(IsOnTheLawn, 4));

        // Height alone isn't enough; the cat must also have come forward to Z below 1.
        bool IsOnTheLawn() => cat.Place() is { Y: < 0.2f, Z: < 1 };
    }

    [Fact]
    public void The_picture_rests_while_a_hero_is_put_on_the_swing_and_goes_on_from_its_edge()
    {
        Enter();
        Transform eye = Garden.Container.Require<Camera>("main").Transform;
        float first = eye.Position.X;
        SceneObject hero = ((Component)Heroes.Single(hero => hero.Has(Traits.Twirlo))).SceneObject;
        Finger.Drag(hero, Garden.Find("Swing")!.Find("Seat")!, 0.6f).Wait(2);
        Assert.True(hero.Get<IActor>()!.Has(Traits.OnSwing));
        // Carrying the hero to the swing must not shift the picture by more than 0.1.
        Assert.Equal(first, eye.Position.X, 0.1f);

        // Dropped close to the right edge, the hero draws the picture 7 to 9 units along.
        Finger.Drag(hero, Spot.Viewport(0.97f, 0.4f), 0.6f).Wait(2);
        Assert.InRange(eye.Position.X - first, 7, 9);
    }

    [Fact]
    public void Who_swings_stays_on_the_swing_when_all_others_cheer()
    {
        Enter();
        IActor hero = Heroes.Single(static hero => hero.Has(Traits.Twirlo));
        Finger.Drag((MonoActor)hero, Garden.Find("Swing")!.Find("Seat")!, 0.6f).Wait(2);
        // Triggered directly, so the cheering doesn't depend on playing through a reason for it.
        Garden.FindAll<CelebrationActivity>().Single().TriggerCelebration();
        Stage.Run(6);
        Assert.True(hero.Has(Traits.OnSwing));
    }

    /// <summary>The child's hero is led to the edge again and again, as far as the garden goes, and is well in the picture each time.</summary>
    [Theory]
    [InlineData(360, 480, 0.97f)]
    [InlineData(360, 480, 0.03f)]
    [InlineData(540, 960, 0.97f)]
    [InlineData(540, 960, 0.03f)]
    [InlineData(1024, 768, 0.97f)]
    [InlineData(2560, 1080, 0.03f)]
    public void In_a_window_of_any_shape_one_gets_from_one_end_of_the_garden_to_the_other(int width, int height, float edge)
    {
        // The shape is set before the scene opens, so the garden starts with it.
        Stage.Get<Screen>().SetShape(width, height);
        Enter();
        Camera eye = Garden.Container.Require<Camera>("main");
        IActor hero = Garden.Container.Require<IActorActivityTracker>().LastActiveHero.Value!.Actor;
        (int end, float last) = edge > 0.5f ? (1, 14) : (-1, 19);
        // Multiplying by end, 1 or -1, lets one comparison serve both directions: on the way left,
        // X -12 counts as 12 and is still short of 19. Ten taps are the limit.
        for (int i = 0; i < 10 && hero.Place().X * end < last; i++)
        {
            Finger.Tap(Spot.Viewport(edge, 0.2f)).Wait(5);
            Assert.InRange(eye.WorldToViewport(hero.Place()).X, 0.1f, 0.9f);
        }

        // Right means X from 14 to 19, left from -19 to -24, so walking far beyond the garden
        // fails as well.
        Assert.InRange(hero.Place().X * end, last, last + 5);
    }

    [Fact]
    public void Who_stands_before_a_chair_steps_aside_when_somebody_is_put_on_it()
    {
        Enter();
        SceneObject kippo = Garden.Find("Kippo_Character")!;
        SceneObject twirlo = Garden.Find("Twirlo_Character")!;
        Finger.Drag(twirlo, Spot.Viewport(0.55f, 0.25f)).Wait(3);
        Finger.Drag(kippo, Garden.Find("Blue chair")!).Wait(2);
        Assert.True(kippo.Get<IActor>()!.Has(Traits.Sitting));
        Camera eye = Garden.Container.Require<Camera>("main");
        // Measured across the screen, since two heroes at different depths could still cover each
        // other.
        Assert.True(MathF.Abs(eye.WorldToScreen(kippo.Transform.Position).X - eye.WorldToScreen(twirlo.Transform.Position).X) > 100);
    }

    [Fact]
    public void A_tickled_house_sneezes_gives_a_fright_and_somebody_gets_the_bloomers()
    {
        Enter();
        Garden.FindAll<SneezingHouse>().Single().Tickle();
        Assert.True(Happens(() => Heroes.Any(hero => Plays(hero, "Freak out")), 3.5f));
        // Checked at the moment of the fright, when the bloomers must already exist; seven seconds
        // later they must be gone.
        Assert.NotNull(Garden.FindAll<MeshRenderer>().Find(thing => thing.SceneObject.Name.StartsWith("Bloomers", StringComparison.Ordinal)));
        Stage.Run(7);
        Assert.Null(Garden.FindAll<MeshRenderer>().Find(thing => thing.SceneObject.Name.StartsWith("Bloomers", StringComparison.Ordinal)));
    }

    [Fact]
    public void A_hero_fetches_the_food_that_is_tapped_eats_it_and_there_is_more()
    {
        Enter();
        // Keeps this one cupcake, while Food searches anew at each call. That is how the end can
        // tell the eaten one from its successor.
        SceneObject cake = Food();
        Finger.Tap(cake);
        Stage.Run(4);
        IActor holder = Heroes.Single(hero => hero.Has(Traits.HoldingItem));
        // Sends the holder for a walk, to see whether the cupcake goes along.
        Finger.Tap(Spot.Viewport(0.6f, 0.15f));
        Stage.Run(3);
        Assert.True(Vector3.Distance(cake.Transform.Position, holder.Place()) < 1.5f, "It was left behind.");
        Finger.Tap(((Component)holder).SceneObject);
        Stage.Run(4);
        Assert.True(cake.IsDestroyed);
        Assert.False(holder.Has(Traits.HoldingItem));
        Stage.Run(2);
        Assert.NotNull(Food());

        SceneObject Food() => Garden.Find("Cupcake(Clone)")!;
    }

    [Theory]
    [InlineData(9.2f)]
    [InlineData(9.7f)]
    [InlineData(10.2f)]
    public void Who_is_given_a_drink_while_a_bomb_frightens_everybody_drinks_it_at_a_tap(float seconds)
    {
        Enter();
        // Enter has already used 1.7 seconds, so the drink is offered about 10.9, 11.4 or 11.9
        // seconds after the scene opened, at different stages of the fright.
        Stage.Run(seconds);
        SceneObject juice = Garden.Find("Juice(Clone)")!;
        Finger.Drag(juice, Garden.Find("Twirlo_Character")!, 0.8f).Wait(4).Tap(juice);
        Assert.True(Happens(() => juice.IsDestroyed, 6));
    }

    [Fact]
    public void The_table_can_be_cleared_and_laid_anew_and_food_waits_for_a_free_place()
    {
        Enter();
        SceneObject cake = Garden.Find("Cupcake(Clone)")!;
        Vector3 place = cake.Transform.Position;
        Finger.Drag(cake, Spot.Viewport(0.3f, 0.15f)).Wait(1);
        Assert.Equal(0, cake.Transform.Position.Y, 0.05f);
        // Dropped near its old place, the cupcake must settle within 0.05 of where it stood.
        Finger.Drag(cake, Garden.Find("Place 2")!).Wait(1);
        Assert.True(Vector3.Distance(place, cake.Transform.Position) < 0.05f);

        Finger.Drag(cake, Garden.Find("Kippo_Character")!.Find("Face")!).Wait(0.5f).Tap(Garden.Find("Kippo_Character")!);
        // The ball takes the free place while Kippo eats, so no new cupcake may appear.
        Finger.Drag(Garden.Find("Star ball")!, Garden.Find("Place 2")!).Wait(6);
        Assert.True(cake.IsDestroyed);
        Assert.Null(Garden.Find("Cupcake(Clone)"));
        // Clearing the place is what lets the next cupcake come, within a second.
        Finger.Drag(Garden.Find("Star ball")!, Spot.Viewport(0.3f, 0.15f)).Wait(1);
        Assert.NotNull(Garden.Find("Cupcake(Clone)"));
    }

    /// <summary>Brings a hero before whatever is up there, and the picture with it.</summary>
    private void LeadTo(IActor somebody)
    {
        // Keeps the actor's X but puts the hero on the ground at Z -1, at once and without a walk.
        Heroes[0].GetActorComponent<IAnchoringComponent>()!.SetPosition(somebody.Place() with { Y = 0, Z = -1 }, "base");
        // The picture follows the active hero, so without this signal it would stay where it was;
        // the three seconds give it time to arrive.
        Garden.Container.Require<IActorActivityTracker>().SignalAsActive(Heroes[0]);
        Stage.Run(3);
    }

    /// <summary>
    /// Tests the single point of the actor's place, not its whole body.
    /// </summary>
    private bool IsSeen(IActor actor) => Garden.Container.Require<Camera>("main").Sees(actor.Place());

    /// <summary>
    /// Leaves the clock at 1.7 seconds after opening, which tests that wait for the villain's bomb
    /// have to reckon with.
    /// </summary>
    private void Enter()
    {
        // All three stand ready, and stay.
        Stage.Scenes.Open(SceneName.KippoladAtHome_outdoor).FindAll<RandomActivityOffering>().Single().Destroy();

        // Until the curtains are open.
        Stage.Run(1.7f);
    }
}
