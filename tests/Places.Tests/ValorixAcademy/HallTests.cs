/*
 * Plays the academy's hall on a simulated stage with a finger that taps, and checks what stands in
 * the scene afterwards. ComeFrom arrives by way of the main menu and names an origin, which
 * decides whether the heroes drop in from above or already stand ready; the other tests open the
 * scene directly. Time passes through Stage.Run, Happens and the finger's Wait, so each check sees
 * the hall at a chosen moment.
 */
using Bravonauts.Places.ValorixAcademy;

namespace Bravonauts.Places.Tests;

/// <summary>The academy's hall: how one comes in, and what one finds there.</summary>
public sealed class HallTests : PlaceTest
{
    /// <summary>
    /// Here follows the scene that is open now, so after a walk through a door Hall and Heroes look
    /// into the new place.
    /// </summary>
    private Scene Hall => Here;

    private IReadOnlyList<MonoActor> Heroes => [.. Hall.FindAll<MonoActor>().Where(actor => actor.Has(Traits.Hero))];

    [Fact]
    public void Who_comes_from_the_menu_sees_the_heroes_drop_in_one_by_one_and_can_play_with_all_of_them()
    {
        ComeFrom(ShellScenes.Home);
        Stage.Run(1);
        Assert.All(Heroes, hero => Assert.True(hero.Place().Y > 6));
        Assert.True(Happens(() => Heroes.Any(hero => hero.Place().Y < 6), within: 6));
        // Happens stops as soon as the first hero is below 6, and at that moment another must
        // still be above it; if all fell together, this would fail.
        Assert.Contains(Heroes, hero => hero.Place().Y > 6);
        Assert.True(Happens(() => Heroes.All(hero => hero.Has(Traits.Idle) && hero.Place().Y < 0.1f), within: 12));
        // Passes when the blocker is gone as well as when it is switched off.
        Assert.False(Hall.Find("Blocker") is { ActiveInHierarchy: true });
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(600, 1000)]
    public void Nobody_hangs_in_the_dark_before_the_show(int width, int height)
    {
        Stage.Get<Screen>().SetShape(width, height);
        ComeFrom(ShellScenes.Home);
        Stage.Run(1);
        Camera camera = Hall.FindAll<Camera>().First(it => it.SceneObject.ActiveInHierarchy);
        Assert.All(Heroes, hero => Assert.True(camera.WorldToViewport(hero.Place()).Y > 1));
    }

    [Fact]
    public void Who_comes_back_from_a_game_plays_on_at_once()
    {
        ComeFrom("VA_ThuddBalance");
        Stage.Run(0.2f);
        Assert.All(Heroes, hero => Assert.True(hero.Has(Traits.Idle) && hero.Place().Y < 0.1f));
    }

    [Fact]
    public void Every_third_burp_brings_a_sandwich_but_never_a_heap()
    {
        Stage.Scenes.Open(SceneName.ValorixAcademy_main);
        Stage.Run(1);
        for (int i = 1; i <= 30; i++)
        {
            Finger.Tap(Hall.Find($"Pipe {i % 6 + 1}")!).Wait(0.4f);
            // The lower bound lags one tap behind to leave a sandwich time to appear: after tap 3
            // none is required yet, after tap 4 one, and from tap 13 on (12 / 3) all four.
            Assert.InRange(Sandwiches(), Math.Min(4, (i - 1) / 3), 4);
        }

        Stage.Run(2);
        Assert.Equal(4, Sandwiches());
        Finger.Tap(Hall.FindAll<MonoActor>().First(actor => actor.Has(Traits.Food)).SceneObject);
        Assert.True(Happens(() => Hall.FindAll<MonoActor>().Any(actor => actor.Has(Traits.HoldingItem)), within: 8));
    }

    [Fact]
    public void A_sleeping_television_turns_one_somersault_at_a_time()
    {
        Stage.Scenes.Open(SceneName.ValorixAcademy_main);
        Stage.Run(1);
        var television = Hall.FindAll<ValorixTrainingTVScreensaver>().Single();
        Finger.Tap(television.SceneObject);
        Assert.True(television.isAnimating.Value);
        Stage.Run(1);
        Finger.Tap(television.SceneObject);
        Stage.Run(1.2f);
        Assert.False(television.isAnimating.Value);
        // The remainder is the distance to the nearest whole turn, so 359.8 degrees counts as 0.2
        // off and not as 359.8.
        Assert.Equal(0, MathF.Abs(MathF.IEEERemainder(television.Transform.EulerAngles.Z, 360)), 0.5f);
    }

    [Fact]
    public void Doors_lead_to_the_bricks_and_back()
    {
        Stage.Scenes.Open(SceneName.ValorixAcademy_main);
        Stage.Run(2);
        Finger.Tap(Hall.Find("Door to the bricks")!);
        Assert.True(Happens(() => Here.Name == "VA_ThuddBalance", within: 6));
        Stage.Run(3);
        Finger.Tap(Here.Find("Door to the hall")!);
        Assert.True(Happens(() => Here.Name == "VA_main", within: 6));
        Stage.Run(0.3f);
        Assert.All(Heroes, hero => Assert.True(hero.Has(Traits.Idle)));
    }

    [Theory]
    [InlineData(640, 480, 6)]
    [InlineData(480, 640, 6)]
    [InlineData(2560, 1080, 6.4f)]
    [InlineData(1920, 960, 6.16f)]
    public void In_a_wide_window_the_organ_stands_farther_out(int width, int height, float place)
    {
        // The shape is set before the scene opens and a single step follows, so the organ has to
        // stand right from the beginning and may not drift there.
        Stage.Get<Screen>().SetShape(width, height);
        Stage.Scenes.Open(SceneName.ValorixAcademy_main);
        Stage.Step();
        Assert.Equal(place, Hall.FindAll<SandwichOrgan>().Single().Transform.Position.X, 0.03f);
    }

    private int Sandwiches() => Hall.FindAll<MonoActor>().Count(actor => actor.Has(Traits.Food));

    private void ComeFrom(string origin)
    {
        // The menu is the scene really left behind; the origin is only named to GoTo and need not
        // have been open.
        Stage.Scenes.Open("MainMenu");
        Stage.Run(0.2f);
        GoTo("VA_main", from: origin);
    }
}
