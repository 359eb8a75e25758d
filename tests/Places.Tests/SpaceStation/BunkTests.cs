/*
 * Plays with the two heroes around the bunk and the pipe to the garden. Each test starts once
 * Barkus is free, while Bristle may still be asleep. They touch the blanket or a sleeper, or offer
 * a hero to the bunk or pipe directly, and then wait for traits and positions to change. Traits
 * tell who sleeps and who is idle; height tells ceiling from floor, and the x position tells the
 * garden.
 */
using Bravonauts.Menus;
using Bravonauts.Places.SpaceStation;
using R3;

namespace Bravonauts.Places.Tests;

/// <summary>The sleeper under his blanket, and the pipe to the garden.</summary>
public sealed class BunkTests : PlaceTest
{
    private readonly Scene scene;

    public BunkTests()
    {
        scene = Stage.Scenes.Open(SceneName.BristleandBarkusSpace_main);
        Assert.True(Happens(() => Barkus.Has(Traits.Idle), within: 15), "Barkus has come.");
    }

    private MonoActor Bristle => Hero(Traits.Bristle);

    private MonoActor Barkus => Hero(Traits.Barkus);

    [Fact]
    public void Who_comes_from_the_menu_sees_Barkus_arrive_while_Bristle_sleeps()
    {
        GoTo(UICONST.GetSceneName(SceneName.BristleandBarkusSpace_main), from: UICONST.GetSceneName(SceneName.MainMenu));
        // Looked up in the scene that is open now, since the one from the constructor has been
        // left. Sorted by name, Barkus comes first and Bristle second.
        MonoActor[] heroes = [.. Here.FindAll<MonoActor>().Where(static actor => actor.Has(Traits.Hero)).OrderBy(static actor => actor.Name)];
        Assert.True(Happens(() => heroes[0].Has(Traits.Idle), within: 14), "Barkus is free.");
        Assert.InRange(heroes[0].Transform.Position.Y, -0.1f, 0.1f);
        Assert.True(heroes[1].Has(Traits.Sleeping));
        // The search includes inactive objects, so the blocker is found even when switched off; if
        // it were missing altogether, the test would fail here.
        Assert.False(Here.FindAll<Component>(includeInactive: true)
            .First(static it => it.SceneObject.Name == "Blocker").SceneObject.ActiveInHierarchy);
    }

    [Fact]
    public void Without_his_blanket_he_snores_at_the_ceiling_until_a_touch_brings_him_down()
    {
        Assert.True(Bristle.Has(Traits.Sleeping));
        // The second round shows that bed, blanket and ceiling work again after he has been woken
        // once.
        for (int round = 1; round <= 2; round++)
        {
            Finger.Tap(scene.Find("Blanket")!);
            Assert.True(Happens(() => Bristle.Transform.Position.Y > 4, within: 4));
            Assert.True(Bristle.Has(Traits.Sleeping));
            Finger.Tap(Bristle.SceneObject);
            Assert.True(Happens(() => Bristle.Has(Traits.Idle) && Bristle.Transform.Position.Y < 0.1f, within: 4), "He is down and awake.");
            Stage.Run(1);
            // Offered to the bunk directly, as nothing else here sends him back to bed.
            scene.FindAll<SleepsAtCeiling>().Single().bunk!.Offer(Bristle);
            Assert.True(Happens(() => Bristle.Has(Traits.Sleeping), within: 8), "He goes back to bed.");
            Stage.Run(1);
        }
    }

    [Fact]
    public void Who_sleeps_stays_in_bed_when_another_goes_into_the_pipe()
    {
        scene.FindAll<Rides.VivadPipeActivity>().Single().Offer(Barkus);
        // Longer than the 12 seconds that the trip to the garden may take in the last test, so he
        // sleeps through all of it.
        Stage.Run(16);
        Assert.True(Bristle.Has(Traits.Sleeping));
    }

    [Theory]
    [InlineData("Mouth A", -4)]
    [InlineData("Mouth A", -7)]
    [InlineData("Mouth A", -12)]
    [InlineData("Mouth B", -18)]
    public void Who_is_let_go_at_a_mouth_of_the_pipe_goes_in(string mouth, float look)
    {
        LookAt(look);
        // Puts him on the floor in the middle of the view, so that the finger can reach both him
        // and the mouth.
        Barkus.GetActorComponent<IAnchoringComponent>()!.SetPosition(new Vector3(look, 0, -2), "base");
        Stage.Run(1);
        // Set by the subscription that follows. It is made before the drag, so going in during the
        // drag isn't missed.
        bool isIn = false;
        using IDisposable watching = scene.FindAll<Rides.VivadPipeActivity>().Single().Entered.Subscribe(_ => isIn = true);
        Finger.Drag(Barkus.SceneObject, scene.Find(mouth)!, 1);
        // Kept for the message, because he may have moved by the time the wait has failed.
        Vector3 at = Barkus.Place();
        Assert.True(Happens(() => isIn, within: 2), $"{at} {scene.Find(mouth)!.Transform.Position}");
    }

    [Fact]
    public void Where_one_goes_into_the_pipe_the_other_follows()
    {
        // From the bunk to the console, so that both are up.
        Finger.Tap(scene.Find("Blanket")!);
        Stage.Run(3);
        Finger.Tap(Bristle.SceneObject);
        Stage.Run(3);
        scene.FindAll<Rides.VivadPipeActivity>().Single().Offer(Barkus);
        // Near the garden's left edge or beyond it, and idle, so he has come out and isn't just
        // passing.
        Assert.True(Happens(() => Barkus.Transform.Position.X < StationPlan.Garden.Left + 4 && Barkus.Has(Traits.Idle), within: 12),
            "Barkus is in the garden.");
        // Only Barkus was offered to the pipe; Bristle has to go in by himself.
        Assert.True(Happens(() => Bristle.Transform.Position.X < StationPlan.Garden.Left + 4 && Bristle.Has(Traits.Idle), within: 20),
            "Bristle too.");
    }

    /// <summary>
    /// Throws unless exactly one actor has the trait, so a missing or doubled hero shows at once.
    /// </summary>
    private MonoActor Hero(Trait who) => scene.FindAll<MonoActor>().Single(actor => actor.Has(who));
}
