using System.Numerics;
using Bravonauts.BrickBuilding;
using R3;

namespace Gallery.Tests;

public sealed class DrawersPlotTests : PlaygroundTest
{
    private static readonly Spot AboveWall = Spot.Viewport(0.55f, 0.6f);

    private readonly BapUIController bar;

    public DrawersPlotTests() : base("Drawers") => bar = Plot.FindAll<BapUIController>().Single();

    private IEnumerable<BuildYourOwnBrick> Bricks => Plot.FindAll<BuildYourOwnBrick>().Where(brick => brick.brickRigidbody != null);

    [Fact]
    public void A_finger_opens_a_drawer_scrolls_in_it_and_pulls_a_brick_onto_the_wall()
    {
        BapUIElement item = Open("Byo_Brick_2x2");
        Assert.Single(bar.drawers, drawer => drawer.IsOpened);
        float before = item.Transform.Position.X;
        Finger.Drag(item.SceneObject, Spot.Viewport(0.4f, 0.08f), 0.4f);
        Stage.Run(0.5f);
        Assert.Empty(Bricks);
        Assert.True(item.Transform.Position.X < before - 50);

        Pull("Byo_Brick_4x2", AboveWall);
        BuildYourOwnBrick brick = Assert.Single(Bricks);
        Assert.DoesNotContain(bar.drawers, drawer => drawer.IsOpened);
        Finger.Drag(Middle(brick), Spot.Viewport(0.5f, 0.32f), 0.6f);
        Stage.Run(1);
        Assert.True(brick.IsPeggedAndNotDragging.Value);
        Assert.Equal(ByoColor.Named("BrightRed"), brick.PrimaryRenderers[0].SharedMaterial!.Color);
    }

    [Fact]
    public void What_is_swept_away_comes_back_out_of_its_drawer()
    {
        MonoActor kippo = Actor("Kippo");
        Pull("Byo_Brick_2x2", Spot.Viewport(0.5f, 0.32f));
        Finger.Tap(bar.hooverButton!.SceneObject);
        Stage.Run(4);
        Assert.Empty(Bricks);
        Assert.False(kippo.SceneObject.ActiveInHierarchy);

        BapUIElement portrait = Open("Kippo_Character");
        Finger.Tap(portrait.SceneObject);
        Stage.Run(4);
        Assert.True(kippo.SceneObject.ActiveInHierarchy);
        Assert.Equal(Vector3.One, kippo.Transform.LocalScale);
        Assert.Equal(0, kippo.Place().Y, 0.05f);

        // One is back, so the next is new.
        Finger.Tap(portrait.SceneObject);
        Stage.Run(1);
        Assert.Equal(2, Plot.FindAll<MonoActor>().Count(actor => actor.Id == kippo.Id));
    }

    [Fact]
    public void A_newcomer_waves_once_it_stands()
    {
        Finger.Tap(bar.hooverButton!.SceneObject);
        Stage.Run(4);
        Finger.Tap(Open("Pip_Character").SceneObject);
        Animator pip = Actor("Pip").SceneObject.GetInChildren<Animator>()!;
        bool hasWaved = false;
        using IDisposable watch = Every.Frame.Subscribe(_ => hasWaved |= pip.CurrentState(layer: 1).IsNamed("Wave"));
        Stage.Run(4);
        Assert.True(hasWaved);
    }

    [Fact]
    public void Special_bricks_answer_taps_and_can_still_be_carried()
    {
        foreach (string name in (string[])["BoomBox", "Snowman", "Spark", "Yarn", "Cushion", "Present", "Frog"])
        {
            Pull($"Byo_Brick_{name}", AboveWall);
            Stage.Run(1);
            BuildYourOwnBrick brick = Bricks.Single(it => it.SceneObject.Name.Contains(name));
            Spot body = Middle(brick);
            int particles = Plot.FindAll<ParticleSystem>().Count;
            Finger.Tap(body);
            Stage.Run(0.6f);
            Assert.True(Plot.FindAll<ParticleSystem>().Exists(system => system.Count > 0) || Plot.FindAll<ParticleSystem>().Count > particles, name);
            Finger.Drag(body, Spot.Viewport(0.5f, 0.7f), 0.5f);
            Assert.True(brick.Transform.Position.Y > 1, name);
            Finger.Tap(bar.hooverButton!.SceneObject);
            Stage.Run(3);
            Assert.Empty(Bricks);
        }
    }

    [Fact]
    public void A_full_scene_greys_its_drawers_until_it_is_swept()
    {
        BapUIElement portrait = Open("Kippo_Character");
        for (int i = 0; i < 30; i++)
        {
            Finger.Tap(portrait.SceneObject);
        }

        Assert.Equal(30, Plot.FindAll<MonoActor>().Count(actor => actor.Has(Traits.Humanoid)));
        Assert.False(portrait.uiButton!.IsInteractable);
        Finger.Tap(bar.hooverButton!.SceneObject);
        Stage.Run(3);
        Assert.True(portrait.uiButton.IsInteractable);
    }

    private Spot Middle(BuildYourOwnBrick brick) => Plot.Container.Require<Camera>("main").WorldToScreen(brick.shellRenderer!.Bounds.Center).XY();

    /// <summary>Lets it go when the finger has come to rest.</summary>
    private void Pull(string name, Spot goal) => Finger.Down(Open(name).SceneObject).MoveTo(goal, 0.6f).Wait(0.2f).Up();

    /// <summary>Opens the drawer with this item.</summary>
    private BapUIElement Open(string name)
    {
        BapUIElement item = Plot.FindAll<BapUIElement>().First(it => it.SceneObject.Name == name);
        BuildAndPlayUIDrawer drawer = bar.drawers.Single(it => item.Transform.IsBelow(it.scrollRect!.Transform));
        if (!drawer.IsOpened)
        {
            Finger.Tap(drawer.button!.SceneObject);
            Stage.Run(0.5f);
        }

        // To the middle of the screen, as far as the row goes.
        drawer.scrollRect!.content.AnchoredPosition += new Vector2(Stage.Get<Screen>().Width / 2 - item.Transform.Position.X, 0);
        Stage.Run(1);
        return item;
    }
}
